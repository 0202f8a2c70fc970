namespace Felthaven.Game.Places.Menus;

/// <summary>
/// A screen with tabs, below the bar that menus share. A button leads to the collection, which returns to the home screen when it closes.
/// </summary>
[Menu("Places/ComponentMenu/PlainShop")]
sealed partial class PlainShop : ComponentMenuController
{
    public PlainShop()
    {
        Title = "Shop";
        Row = [new Anchor(Pivot.TopLeft) { Children = [new Tabs("Cues", "Balls", "Chests") { TopLeft = (32, 96) }] }];
        Window = [new MenuButton("To the collection") { Clicked = GoToCollection }];
    }

    [Hears(nameof(ReferenceManager.OpenShopMenu))] void Open() => ShowView();

    void GoToCollection()
    {
        BackButtonManager.Instant.PreviousMenu = UIControllerManager.Find<PlainCollection>();
        HideView();
    }
}
