/*
 * Opens a window that holds only three ways to earn crystals, and hides it again through their
 * close button. It has no products or prices to keep up to date, so it builds on PopupController
 * directly.
 */
namespace Felthaven.Game.Shop.Currencies;

/// <summary>Shows where to find crystals, which aren't sold by themselves.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Purchase/CrystalPurchasePopup")]
sealed partial class CrystalPurchasePopupController : PopupController
{
    public CrystalPurchasePopupController() => Window =
    [
        new MoneySources(
            Say.WhereToFindCrystals, Palette.ThreeCushion, "crystal", HideView,
            ("place_practice", Say.MissionsOfTheDayAndStagesPay),
            ("place_gift", Say.ChestsForWonMatchesMayHold),
            ("place_ranking", Say.FromLevel15OnLevelsBring)),
    ];

    [Hears(nameof(ReferenceManager.OpenCrystalShopPopup))] void Open() => ShowView();
}
