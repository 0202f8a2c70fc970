namespace Felthaven.Server.Goods;

/// <summary>A number of goods of the same kind.</summary>
public sealed class ItemStack
{
    public long Serial { get; set; }

    /// <summary>Row of the table that lists this kind of goods.</summary>
    public int Index { get; set; }

    public int Amount { get; set; }

    public long Created { get; set; }
}
