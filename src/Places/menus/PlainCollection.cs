namespace Felthaven.Game.Places.Menus;

/// <summary>Another screen below the shared bar.</summary>
[Menu("Places/ComponentMenu/PlainCollection")]
sealed partial class PlainCollection : ComponentMenuController
{
    public PlainCollection()
    {
        Title = "Collection";
        Money = [];
        Window = [new Label("Nothing collected yet.", Letters.Item)];
    }

    [Hears(nameof(ReferenceManager.OpenLibraryMenu))] void Open() => ShowView();
}
