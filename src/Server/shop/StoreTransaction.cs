namespace Felthaven.Server.Shop;

/// <summary>A purchase for real money, from the order to the goods.</summary>
[StorageName("StoreTransaction")]
public sealed class StoreTransaction : Entity
{
    public long Buyer { get; set; }

    /// <summary>Row of the shop table; 0 if there is no transaction with this number.</summary>
    public int Row { get; set; }

    public bool IsDelivered { get; set; }
}
