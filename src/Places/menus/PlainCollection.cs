namespace Felthaven.Game.Places.Menus;

/// <summary>A nearly empty screen, below the bar that menus share.</summary>
[Menu("Places/ComponentMenu/PlainCollection")]
sealed partial class PlainCollection : ComponentMenuController
{
    public PlainCollection()
    {
        Title = "Collection";
        Money = [];
        Window = [new Label("Nothing collected yet.", TextStyles.Item)];
    }

    [Hears(nameof(ReferenceManager.OpenLibraryMenu))] void Open() => ShowView();
}
