namespace Felthaven.Server.Shop;

/// <summary>A purchase for real money, from the first press to the goods.</summary>
[KeptAs("StoreTransaction")]
public sealed class StoreTransaction : Kept
{
    public long Buyer { get; set; }

    /// <summary>Of the shop's table; 0 for a number that was never given out.</summary>
    public int Row { get; set; }

    public bool IsDelivered { get; set; }
}
