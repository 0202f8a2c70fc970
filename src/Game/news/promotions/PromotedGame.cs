namespace Felthaven.Game.News.Promotions;

/// <summary>A promoted game with its three pictures. So far only the one for lists of rooms is shown.</summary>
public sealed class PromotedGame
{
    readonly string link, package;

    /// <param name="picture">Address of the banner's picture. Those of the other two differ only at the end.</param>
    /// <param name="link">Address of the game's page in a store.</param>
    /// <param name="package">Name by which a phone knows whether the game is installed.</param>
    /// <param name="place">Index in the server's list.</param>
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

    /// <summary>Starts the game if it is installed, and opens its page in the store otherwise. A desktop always opens the page.</summary>
    public void Open()
    {
        if (Stage.Host.AskFlag("SearchInstalledApp", package)) Stage.Host.Call("ExcuteInstalledApp", package);
        else Stage.Links.Open(link);
    }
}
