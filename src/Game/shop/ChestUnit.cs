namespace Felthaven.Game.Shop;

/// <summary>Boxes of one kind that the player owns.</summary>
public sealed class ChestUnit
{
    public required long boxSerial { get; init; }
    public required int boxIndex { get; init; }
    public required int boxAmount { get; set; }

    /// <summary>By the server's clock.</summary>
    public required long createDate { get; init; }
}
