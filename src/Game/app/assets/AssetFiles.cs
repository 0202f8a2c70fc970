using Felthaven.Engine.Services.Resources;

namespace Felthaven.Game.App.Assets;

/// <summary>The one way to the game's resources: tables, texts, sounds, pictures and templates by their path.</summary>
public sealed class AssetFiles : ScriptSingleton<AssetFiles>
{
    /// <summary>Name of the folder that a designer's tools keep the resources in; loading doesn't depend on it.</summary>
    public string AssetFilesPath { get; private set; } = "";

    /// <summary>Null, with the path in the log, when nothing lies there.</summary>
    public object? LoadAsset(string path) => LoadAsset<object>(path);

    /// <inheritdoc cref="LoadAsset(string)"/>
    public T? LoadAsset<T>(string path) where T : class
    {
        T? asset = Stage.Resources.Load<T>(path);
        if (asset == null) LogFile.Write(this, $"{path} Not found.");
        return asset;
    }

    /// <summary>The same for large files: no frame waits for them.</summary>
    public static Task<T?> LoadAssetAside<T>(string path) where T : class => Stage.Resources.LoadAside<T>(path);

    public static string RemoveFileExtension(string path) => ResourceFolder.WithoutExtension(path);

    public void SetAssetFilesPath(string path) => AssetFilesPath = path;

    /// <summary>Lets go of all resources that nobody uses any more.</summary>
    public void ClearAssetAll() => Stage.Resources.UnloadUnused();

    protected internal override void OnEnabled()
    {
        LogFile.Register(this);
        LogFile.SetConsoleView(this, false);
    }

    protected override void OnDisabled() => LogFile.Unregister(this);
}
