using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Currencies;

/// <summary>The shop for diamonds.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Purchase/CashPurchasePopup")]
sealed partial class CashPurchasePopupController() : MoneyShopController(
    Say.Diamonds, Palette.NineBall, Say.DailyDiamonds, [Say.Form.DiamondsAtOnce, Say.Form.DiamondsADayForDays, Say.Form.DiamondsInTotal])
{
    protected override ESHOP_SHOP_TYPE Sold => ESHOP_SHOP_TYPE.GEM;

    protected override DailyPack Pack => CashPurchasePopupModel.Instant.Pack;

    protected override int PackKind => 5;

    [Hears(nameof(ReferenceManager.OpenCashShopPopup))] void Open() => ShowView();

    protected override MoneySources NewSources() =>
        new(
            Say.WhereToFindDiamonds, Palette.NineBall, "diamond_single", HideView,
            ("place_ranking", Say.WhoeverMovesUpALeagueGets),
            ("place_gift", Say.LoginRewardsBringThemEveryFew),
            ("place_practice", Say.MissionsStagesAndNewLevelsPay));

    protected override string PictureOf(BS_SHOPTABLE row) => $"{UIDefine.CashShopSpritePrefix}{row.shop_TabOrder - 1}";

    /// <summary>Shows the diamonds in a pop-up of their own. During a match there is none, and a short message has to do.</summary>
    protected override void Present(rs_purchase_item message)
    {
        if (ReferenceManager.IsHeard((Action<string>)ReferenceManager.ShowObtainCashFXPopup))
            Present((int)message.purchaseItemAmount[0], Say.YouBoughtDiamonds);
        else base.Present(message);
    }

    /// <summary>Called with the server's answer when the player collects the daily pack's diamonds.</summary>
    [Hears(nameof(ReferenceManager.DailyCash))]
    void OnDailyPart(rs_register_attendance message)
    {
        if (message.result != 0) return;
        CashPurchasePopupModel.Instant.TakeToday();
        ShowPrices();
        Present(DailyPart, Say.DailyDiamonds);
    }

    static void Present(int diamonds, string title)
    {
        ObtainCashFullPopupModel.Instant.CashAmount = diamonds;
        ReferenceManager.ShowObtainCashFXPopup(Texts.Get(title));
    }
}
