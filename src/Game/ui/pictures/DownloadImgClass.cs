namespace Felthaven.Game.Ui.Pictures;

/// <summary>A picture to download. The ID comes back with the news that it is there.</summary>
public sealed record DownloadImgClass(string URL, int ID)
{
    public Textures Texture { get; } = new();
}
