using Felthaven.Game.Shop.Events;

namespace Felthaven.Game.Shop;

/// <summary>Asks for the list of sales, and raises an event when sales or the player's boxes have changed.</summary>
public sealed class GoodsSaleManager : MonoSingleton<GoodsSaleManager>
{
    bool rvFirstSaleData;

    public event Action? RefreshGoodsEvent;

    /// <summary>Whether there are packages or deals for a limited time.</summary>
    public static bool isEventPackageAvailable =>
        EventPurchaseFullPopupModel.Instant is { EventPurchasePacks.Count: > 0 } or { isDealReady: true };

    /// <summary>Whether the player can try a cue for free.</summary>
    public static bool isTrialCueFree => GetTrialCueGrade != 0;

    /// <summary>The rareness of the cue that can be tried; 0 for none.</summary>
    public static int GetTrialCueGrade => ShopProducts.Instant.GetDataList(BS_DATA.ESHOP_SHOP_GROUP.NORMAL)
        .FindLast(static product => product is { data.shop_Type: BS_DATA.ESHOP_SHOP_TYPE.CUE, CurrentSaleCost: 0f, remainBuyCount: > 0 }
            && !Buying.IsUserCueOwned(product.data, get: false))
        is { } trial ? TableUtil.Find<BS_CUETABLE>(trial.data.shop_CueIndex)?.Rareness ?? 0 : 0;

    /// <summary>Whether the player has the shop's free box already, or can get it now.</summary>
    public static bool isShopFreeChest => ShopProducts.Instant.GetData(ChestModel.shopFreeChestIndex) is { } product
        && (ChestModel.Instant.GetChestUnit(product.data.shop_BoxIndex) != null
            || (product.remainPeriodTime != default && product.remainPeriodTime <= ServerTime.Clock()));

    /// <summary>Does nothing once a list of sales has come.</summary>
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
