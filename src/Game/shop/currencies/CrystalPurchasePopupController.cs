namespace Felthaven.Game.Shop.Currencies;

/// <summary>Crystals aren't sold: this tells where one finds them.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Purchase/CrystalPurchasePopup")]
sealed partial class CrystalPurchasePopupController : PopupController
{
    static readonly (string Picture, string Text)[] sources =
    [
        ("place_practice", "70210003"), ("place_gift", "70210004"), ("place_ranking", "70210005"),
    ];

    public CrystalPurchasePopupController() => Window =
    [
        new PopUpPlane(880, 448) { With = [new HitArea()] },
        new Label("", Letters.Title.OnChalk()) { Key = "70210002", Pivot = Pivot.Left, At = new(-400f, 168f) },
        new IconButton("icon_close", onChalk: true) { Name = "Close", At = new(374f, 168f), Clicked = HideView },
        .. sources.Select(static (source, place) => Card(source.Picture, source.Text, 272f * (place - 1))),
    ];

    [Hears(nameof(ReferenceManager.OpenCrystalShopPopup))] void Open() => ShowView();

    static SceneObject Card(string picture, string text, float x) => new(text)
    {
        Position = new(x, -40f, 0f),
        Children =
        [
            new ClothPlane(Palette.ThreeCushion, 256, 300),
            new Sprite(picture, 112, 112) { At = new(0f, 68f) },
            new Sprite("crystal", 56, 56) { At = new(52f, 24f) },
            new Label("", Letters.Item) { Key = text, Pivot = Pivot.Top, LineWidth = 216, At = new(0f, -20f) },
        ],
    };
}
