namespace Felthaven.Game.Ui.Pictures;

/// <summary>A picture to download, with the number that is reported when it has come.</summary>
public sealed record DownloadImgClass(string URL, int ID)
{
    public Textures Texture { get; } = new();
}
