using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Currencies;

/// <summary>Gold.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Purchase/CoinPurchasePopup")]
sealed partial class CoinPurchasePopupController() : MoneyShopController("12500003", Palette.Missions, "70210001", ["65000001", "65000000", "65000002"])
{
    protected override ESHOP_SHOP_TYPE Sold => ESHOP_SHOP_TYPE.GOLD_GLOBAL;

    protected override DailyPack Pack => CoinPurchasePopupModel.Instant.Pack;

    protected override int PackKind => 6;

    [Hears(nameof(ReferenceManager.OpenCoinShopPopup))]
    void Open()
    {
        if (!TutorialManager.IsTutorialMode) ShowView();
    }

    protected override MoneySources NewSources() =>
        new("70210020", Palette.Missions, "gold_single", HideView, ("UI_BALL_08", "70210021"), ("place_gift", "70210022"), ("place_practice", "70210023"));

    protected override string PictureOf(BS_SHOPTABLE row) => $"shop_gold_0{row.shop_TabOrder - 1}";

    /// <summary>The day's part of the pack; the special offers fetch it too.</summary>
    [Hears(nameof(ReferenceManager.DailyGold))]
    void OnDailyPart(rs_register_attendance message)
    {
        if (message.result != 0) return;
        CoinPurchasePopupModel.Instant.TakeToday();
        ShowPrices();
        PopupManager.Instant.AddToastMsg(null, $"{Texts.Get("70210001")} {AmountText.Times(DailyPart)}");
    }
}
