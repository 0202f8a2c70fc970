using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Currencies;

/// <summary>Diamonds.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Purchase/CashPurchasePopup")]
sealed partial class CashPurchasePopupController() : MoneyShopController("12500002", Palette.NineBall, "22000188", ["22000190", "22000189", "22000191"])
{
    protected override ESHOP_SHOP_TYPE Sold => ESHOP_SHOP_TYPE.GEM;

    protected override DailyPack Pack => CashPurchasePopupModel.Instant.Pack;

    protected override int PackKind => 5;

    [Hears(nameof(ReferenceManager.OpenCashShopPopup))] void Open() => ShowView();

    protected override MoneySources NewSources() =>
        new("70210024", Palette.NineBall, "diamond_single", HideView, ("place_ranking", "70210025"), ("place_gift", "70210026"), ("place_practice", "70210027"));

    protected override string PictureOf(BS_SHOPTABLE row) => $"{UIDefine.CashShopSpritePrefix}{row.shop_TabOrder - 1}";

    /// <summary>Beside a table there is no place for the diamonds themselves.</summary>
    protected override void Present(rs_purchase_item message)
    {
        if (ReferenceManager.IsHeard((Action<string>)ReferenceManager.ShowObtainCashFXPopup)) Present((int)message.purchaseItemAmount[0], "22000100");
        else base.Present(message);
    }

    /// <summary>The day's part of the pack. A refused one brings nothing.</summary>
    [Hears(nameof(ReferenceManager.DailyCash))]
    void OnDailyPart(rs_register_attendance message)
    {
        if (message.result != 0) return;
        CashPurchasePopupModel.Instant.TakeToday();
        ShowPrices();
        Present(DailyPart, "22000188");
    }

    static void Present(int diamonds, string title)
    {
        ObtainCashFullPopupModel.Instant.CashAmount = diamonds;
        ReferenceManager.ShowObtainCashFXPopup(Texts.Get(title));
    }
}
