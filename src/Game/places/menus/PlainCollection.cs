/*
 * Shows a menu with a single line of text whenever OpenLibraryMenu is raised.
 */
namespace Felthaven.Game.Places.Menus;

/// <summary>Another screen below the shared bar.</summary>
[Menu("Places/ComponentMenu/PlainCollection")]
sealed class PlainCollection : ComponentMenuController
{
    public PlainCollection()
    {
        Title = "Collection";
        Money = [];
        Window = [new Label("Nothing collected yet.", Letters.Item)];
    }

    void Open() => ShowView();

    protected override void Listen() => ReferenceManager.OpenLibraryMenu += Open;

    /// <summary>
    /// Must remove the same handler that Listen added, or the event would go on calling this menu.
    /// </summary>
    protected override void StopListening() => ReferenceManager.OpenLibraryMenu -= Open;
}
