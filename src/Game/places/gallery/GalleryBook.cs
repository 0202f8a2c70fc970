/*
 * Keeps the gallery's pages in one array and shows one at a time. Build hands Back and Next to the
 * page, and both lead to Turn, which swaps the open one.
 */
using Felthaven.Game.Ui.Look;

namespace Felthaven.Game.Places.Gallery;

/// <summary>All pages of the gallery behind each other; the arrow keys and the title bar's cubes turn them.</summary>
sealed class GalleryBook : Component
{
    SceneObject[] pages = [];
    int open;

    public static SceneObject Build()
    {
        GalleryBook book = new() { Name = "Pages" };
        book.pages = [PiecesPage.Build(book.Back, book.Next)];
        book.Children = book.pages;
        for (int i = 1; i < book.pages.Length; i++) book.pages[i].On = false;
        InterfaceRoot root = InterfaceRoot.WithCamera("Gallery");
        root.Children = [new Panel { Name = "Panel", Children = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Depth = -1 }, book] }];
        return new SceneObject { Children = [root] };
    }

    void Next() => Turn(1);

    void Back() => Turn(-1);

    void Turn(int by)
    {
        pages[open].On = false;
        // Adding the length keeps the index from falling below 0: with three pages, back from 0
        // gives (0 - 1 + 3) % 3 = 2.
        open = (open + by + pages.Length) % pages.Length;
        pages[open].On = true;
    }
}
