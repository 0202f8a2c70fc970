using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Currencies;

/// <summary>Diamonds.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Purchase/CashPurchasePopup")]
sealed partial class CashPurchasePopupController() : MoneyShopController(Say.Diamonds, Palette.NineBall, Say.DailyDiamonds, [Say.Form.DiamondsAtOnce, Say.Form.DiamondsADayForDays, Say.Form.DiamondsInTotal])
{
    protected override ESHOP_SHOP_TYPE Sold => ESHOP_SHOP_TYPE.GEM;

    protected override DailyPack Pack => CashPurchasePopupModel.Instant.Pack;

    protected override int PackKind => 5;

    [Hears(nameof(ReferenceManager.OpenCashShopPopup))] void Open() => ShowView();

    protected override MoneySources NewSources() =>
        new(Say.WhereToFindDiamonds, Palette.NineBall, "diamond_single", HideView, ("place_ranking", Say.WhoeverMovesUpALeagueGets), ("place_gift", Say.LoginRewardsBringThemEveryFew), ("place_practice", Say.MissionsStagesAndNewLevelsPay));

    protected override string PictureOf(BS_SHOPTABLE row) => $"{UIDefine.CashShopSpritePrefix}{row.shop_TabOrder - 1}";

    /// <summary>Beside a table there is no place for the diamonds themselves.</summary>
    protected override void Present(rs_purchase_item message)
    {
        if (ReferenceManager.IsHeard((Action<string>)ReferenceManager.ShowObtainCashFXPopup)) Present((int)message.purchaseItemAmount[0], Say.YouBoughtDiamonds);
        else base.Present(message);
    }

    /// <summary>The day's part of the pack. A refused one brings nothing.</summary>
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
