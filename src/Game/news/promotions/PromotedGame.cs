namespace Felthaven.Game.News.Promotions;

/// <summary>A game with its pictures: one for banners, one for the way out, one for the lists of rooms.</summary>
public sealed class PromotedGame
{
    readonly string link, package;

    /// <param name="picture">Of the banner; the others lie beside it.</param>
    /// <param name="link">Its page in a store.</param>
    /// <param name="package">By which the machine knows whether it has the game.</param>
    /// <param name="place">In the server's list.</param>
    public PromotedGame(string picture, string link, string package, int place)
    {
        (this.link, this.package) = (link, package);
        string beside = AssetFiles.RemoveFileExtension(picture);
        NetData pictures = NetData.Instant;
        pictures.DownloadPictureLocalCache(picture, Banner, UIDefine.CrossPromotionBaseID + place);
        pictures.DownloadPictureLocalCache($"{beside}_EXIT.jpg", Exit, UIDefine.CrossPromotionExitID + place);
        pictures.DownloadPictureLocalCache($"{beside}_ROOM.jpg", Room, UIDefine.CrossPromotionRoomID + place);
    }

    public Textures Banner { get; } = new();

    public Textures Exit { get; } = new();

    public Textures Room { get; } = new();

    /// <summary>Whoever has the game plays it; a desktop never starts programs, so there it is always the page.</summary>
    public void Open()
    {
        if (Stage.Host.AskFlag("SearchInstalledApp", package)) Stage.Host.Call("ExcuteInstalledApp", package);
        else Stage.Links.Open(link);
    }
}
