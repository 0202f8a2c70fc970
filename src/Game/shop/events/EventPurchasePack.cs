namespace Felthaven.Game.Shop.Events;

/// <summary>A package that is only sold for a time.</summary>
public sealed class EventPurchasePack
{
    public required int ID { get; init; }
    public Textures Texture { get; } = new();
    public Textures BannerTexture { get; } = new();

    public bool HasPicture => Message == "";

    /// <summary>Text in place of a picture.</summary>
    public string Message { get; init; } = "";

    public string Title { get; init; } = "";
    public int ShopIndex { get; init; }
    public long ShopSerial { get; init; }

    /// <summary>Whether the player has bought the package since the list of packages came.</summary>
    public bool Purchased { get; set; }

    /// <summary>By <see cref="ServerTime.CurrentTime"/>.</summary>
    public long EndsTime { get; init; }
}
