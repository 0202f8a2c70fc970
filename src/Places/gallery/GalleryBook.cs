/*
 * Builds the gallery pages once and keeps one of them on at a time. Build makes the pages, hands
 * Back and Next to their title bars and turns on the one at index first, which has to be a valid
 * index. The arrow keys read in OnFrame end in the same two methods, and both go through Turn,
 * which moves the shared index open.
 */
namespace Felthaven.Game.Places.Gallery;

/// <summary>All pages of the gallery behind each other; the arrow keys and the title bar turn them.</summary>
sealed class GalleryBook : Component
{
    SceneObject[] pages = [];
    int open;

    public static SceneObject Build(int first = 0)
    {
        GalleryBook book = new() { Name = "Pages", open = first };
        book.pages =
        [
            PiecesPage.Build(book.Back, book.Next),
            book.Page("Lists", ListsPage.Build()),
            book.Page("Cards", CardsPage.Build()),
            book.Page("Pop-ups", PopUpsPage.Build()),
            book.Page("Text", TextPage.Build()),
            book.Page("Motion", MotionPage.Build()),
            book.Page("Turning", TurningPage.Build()),
            book.Page("Small", SmallPage.Build()),
        ];
        book.Children = book.pages;
        for (int i = 0; i < book.pages.Length; i++) book.pages[i].On = i == first;
        InterfaceRoot root = InterfaceRoot.WithCamera("Gallery");
        root.Children =
        [
            new Panel { Name = "Panel", Children = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Depth = -1 }, book] },
        ];
        return new SceneObject { Children = [root] };
    }

    protected override void OnFrame()
    {
        // With a text field selected, the arrow keys belong to its caret, so the page stays.
        if (Pointer.Selected.IsAlive() && Pointer.Selected.Get<TextInput>() != null) return;
        if (Keys.WentDown(Key.Right)) Next();
        if (Keys.WentDown(Key.Left)) Back();
    }

    SceneObject Page(string title, SceneObject content) =>
        new(title) { Children = [content, new TitleBar(title) { Back = Back, Close = title == "Pop-ups" ? null : Next }] };

    void Next() => Turn(1);

    void Back() => Turn(-1);

    void Turn(int by)
    {
        pages[open].On = false;
        // Adding the length keeps the sum from going negative: back from page 0, (0 - 1 + 8) % 8
        // is 7; on from page 7 it is 0.
        open = (open + by + pages.Length) % pages.Length;
        pages[open].On = true;
    }
}
