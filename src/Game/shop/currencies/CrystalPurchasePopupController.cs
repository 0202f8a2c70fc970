namespace Felthaven.Game.Shop.Currencies;

/// <summary>Crystals are never sold.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Purchase/CrystalPurchasePopup")]
sealed partial class CrystalPurchasePopupController : PopupController
{
    public CrystalPurchasePopupController() => Window =
    [
        new MoneySources(
            "70210002", Palette.ThreeCushion, "crystal", HideView, ("place_practice", "70210003"), ("place_gift", "70210004"), ("place_ranking", "70210005")),
    ];

    [Hears(nameof(ReferenceManager.OpenCrystalShopPopup))] void Open() => ShowView();
}
