namespace Felthaven.Game.App.Assets;

/// <summary>Names of files, and where the game may write.</summary>
public static class Configuration
{
    public static string TemplateFileExtension { get; set; } = ".template";

    public static string AssetBundleFileExtension { get; set; } = ".asb";

    public static string AssetFilesFolderName { get; set; } = "resources";

    public static string AssetFilesListName { get; set; } = "FullPatchList.bytes";

    /// <summary>The user's own folder.</summary>
    public static string GetWritablePath() => Stage.Folders.Data;
}
