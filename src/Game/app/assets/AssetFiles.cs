using Felthaven.Engine.Services.Resources;

namespace Felthaven.Game.App.Assets;

/// <summary>Loads the game's resources by their path: tables, texts, sounds, pictures and templates.</summary>
public sealed class AssetFiles : ScriptSingleton<AssetFiles>
{
    /// <summary>Name of the folder that a designer's tools keep the resources in; loading doesn't depend on it.</summary>
    public string AssetFilesPath { get; private set; } = "";

    /// <summary>Null, with the path in the log, if there is no such resource.</summary>
    public object? LoadAsset(string path) => LoadAsset<object>(path);

    /// <inheritdoc cref="LoadAsset(string)"/>
    public T? LoadAsset<T>(string path) where T : class
    {
        T? asset = Stage.Resources.Load<T>(path);
        if (asset == null) LogFile.Write(this, $"{path} Not found.");
        return asset;
    }

    /// <summary>Loads large files in the background, so that no frame has to wait for them.</summary>
    public static Task<T?> LoadAssetAsync<T>(string path) where T : class => Stage.Resources.LoadAsync<T>(path);

    public static string RemoveFileExtension(string path) => ResourceFolder.WithoutExtension(path);

    public void SetAssetFilesPath(string path) => AssetFilesPath = path;

    /// <summary>Unloads all resources that are no longer used.</summary>
    public void ClearAssetAll() => Stage.Resources.UnloadUnused();

    protected internal override void OnEnabled()
    {
        LogFile.Register(this);
        LogFile.SetConsoleView(this, false);
    }

    protected override void OnDisabled() => LogFile.Unregister(this);
}
