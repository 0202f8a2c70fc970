/*
 * Builds places for tools that stand alone, without an arrival or a server of the game. DottedLine
 * strings a line between marks that NewMark makes draggable. Update and Question print their
 * results to the console, so there is little or nothing to see in their scenes.
 */
namespace Felthaven.Game.Places;

/// <summary>Tools that no scene of the game needs.</summary>
static class WorkbenchPlaces
{
    [Place("dotted-line", "a dotted line that grows shorter until Y is pressed; its corners can be dragged")]
    public static SceneObject DottedLine()
    {
        Slab[] marks = [.. new Vector2[] { new(-520, -200), new(-180, 180), new(160, -120), new(520, 200) }.Select(NewMark)];
        InterfaceRoot root = InterfaceRoot.WithCamera("Dotted line");
        // The line is given the marks' own objects rather than copies of their places, which is
        // how a dragged mark takes its corner along.
        CircleLine line = new() { Positions = [.. marks.Select(static mark => mark.Object)] };
        root.Children = [new Panel { Children = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh), line, .. marks] }];
        return new SceneObject { Children = [root] };
    }

    [Place(
        "update",
        "checks downloads for updates: archives, checksums, versions; the console prints the results, prop.ini holds the password")]
    public static SceneObject Update()
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("Update");
        root.Children =
        [
            new Panel
            {
                Children =
                [
                    new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh),
                    new Label("The console prints the results.", TextStyles.Title),
                ],
            },
        ];
        // The password is read once, while the place is being built, so a change to the file shows
        // only when the place is opened again.
        return new SceneObject { Children = [root, new UpdateScene { Password = FilesReadWrite.ReadStringFromPropFile("password") }] };
    }

    [Place("message-box", "a question box for tools; the console prints the answer")]
    public static SceneObject Question()
    {
        // Show doesn't hand back the answer; it arrives later through the callback. The scene
        // returned below is empty, because the box is no child of it.
        MessageBox.Show(static answer => LogFile.WriteConsole(answer), "Are all balls on the table?", "No", "Yes");
        return new();
    }

    static Slab NewMark(Vector2 place)
    {
        TouchListener touches = new();
        Slab mark = new(Planes.Icon, 52, 52) { At = place, With = [new HitArea(), touches] };
        // Drags come in pixels and places are in units. At 2 pixels per unit, a drag of 10 pixels
        // moves the mark by 5.
        touches.Dragged += by => mark.At += by / Screen.PixelsPerUnit;
        return mark;
    }
}
