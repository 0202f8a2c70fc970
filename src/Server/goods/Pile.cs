namespace Felthaven.Server.Goods;

/// <summary>So many of one kind.</summary>
public sealed class Pile
{
    public long Serial { get; set; }

    /// <summary>Row of the kind's table.</summary>
    public int Index { get; set; }

    public int Amount { get; set; }

    public long Created { get; set; }
}
