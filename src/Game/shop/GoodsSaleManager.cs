namespace Felthaven.Game.Shop;

/// <summary>Sales for a limited time: asks for them, and tells when they or the player's boxes have changed.</summary>
public sealed class GoodsSaleManager : MonoSingleton<GoodsSaleManager>
{
    bool rvFirstSaleData;

    public event Action? RefreshGoodsEvent;

    /// <summary>Only while no list has come in this run.</summary>
    public void RequestFirstSaleData()
    {
        if (!rvFirstSaleData) NetworkSession.Instant.On_rq_item_sale_data();
    }

    public void Refresh() => RefreshGoodsEvent?.Invoke();

    public void SalesComplete()
    {
        rvFirstSaleData = true;
        Refresh();
    }

    protected override void OnCreated() => Ready();
}
