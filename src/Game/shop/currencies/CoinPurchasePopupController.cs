/*
 * Sells gold by filling in what MoneyShopController leaves open: the kind of product, the state of
 * the daily pack, its number for the server and the pictures. The base class builds the window
 * from these members and handles purchases, while this class opens the shop and reacts when the
 * daily gold is collected.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Currencies;

/// <summary>The shop for gold.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Purchase/CoinPurchasePopup")]
sealed partial class CoinPurchasePopupController() : MoneyShopController(
    Say.GoldAsMoney, Palette.Missions, Say.DailyGold, [Say.Form.GoldAtOnce, Say.Form.GoldADayForDays, Say.Form.GoldInTotal])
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
        new(
            Say.WhereToFindGold, Palette.Missions, "gold_single", HideView,
            ("UI_BALL_08", Say.EveryMatchThatYouWinPays),
            ("place_gift", Say.FreeGiftsAndLoginRewardsHold),
            ("place_practice", Say.MissionsOfTheDayAndStages));

    /// <summary>
    /// With the pack first in the shop's order, the pictures count from one place later: a tab
    /// order of 2 gives shop_gold_01.
    /// </summary>
    protected override string PictureOf(BS_SHOPTABLE row) => $"shop_gold_0{row.shop_TabOrder - 1}";

    /// <summary>
    /// Called with the server's answer when the player collects the daily pack's gold. Opening the special offers collects it, too.
    /// </summary>
    [Hears(nameof(ReferenceManager.DailyGold))]
    void OnDailyPart(rs_register_attendance message)
    {
        if (message.result != 0) return;
        CoinPurchasePopupModel.Instant.TakeToday();
        // Reads Pack again, so the model must have recorded the collection before this call.
        ShowPrices();
        PopupManager.Instant.AddToastMsg(null, $"{Texts.Get(Say.DailyGold)} {AmountText.Times(DailyPart)}");
    }
}
