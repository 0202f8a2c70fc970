/*
 * Shows the vector pictures in pages of 96, each with its name below. SpritesPlace puts a
 * SpriteSheet between two buttons that change its Page, and the sheet paints the names that fall
 * on that page. Both buttons can be pressed at either end, because Page keeps itself in range.
 */
namespace Felthaven.Game.Places;

/// <summary>All vector pictures with their names, page by page, for those who draw them.</summary>
static class SpritesPlace
{
    [Place("sprites", "every vector picture with its name")]
    public static SceneObject Build()
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("Sprites");
        SpriteSheet sheet = new() { Size = (1280, 720) };
        root.Children =
        [
            new Panel { Children = [sheet, Turn("icon_back", -600, () => sheet.Page--), Turn("icon_forward", 600, () => sheet.Page++)] },
        ];
        return new SceneObject { Children = [root] };
    }

    static Slab Turn(string icon, float x, Action clicked) => new(Planes.Icon, 52, 52)
    {
        Name = icon,
        At = new(x, -326),
        Depth = 1,
        With = [new HitArea(), new Button { WhenClicked = clicked }],
        Children = [new Sprite(icon, 31, 31) { Colour = Palette.Chalk, Depth = 2, At = new(0, 2) }],
    };
}

/// <summary>One page of the sprites, in the order of their files.</summary>
sealed class SpriteSheet : Widget
{
    const int Columns = 16;
    const int Rows = 6;

    readonly string[] names = [.. Stage.Sprites.Names];
    /// <summary>
    /// Keeps the laid-out names, so that each is laid out once, when its page is first painted.
    /// </summary>
    readonly Dictionary<string, TextLayout> labels = [];

    /// <summary>
    /// With 96 names the last page is 0, with 97 it is 1. With no names, -1 / 96 rounds to 0, so
    /// the range stays valid.
    /// </summary>
    public int Page { get; set => field = Math.Clamp(value, 0, (names.Length - 1) / (Columns * Rows)); }

    protected override void Paint(Canvas canvas)
    {
        canvas.Plane(Planes.Ground, Rect.Centred(1280, 720));
        // Stops at the end of the page or of the names, whichever comes first, so the last page
        // may be partly filled.
        for (int i = 0; i < Columns * Rows && (Page * Columns * Rows) + i < names.Length; i++)
        {
            string name = names[(Page * Columns * Rows) + i];
            // The 18th picture, i = 17, is in column 1 of row 1, with its middle at (-516.5, 212).
            Vector2 middle = new(-596 + (i % Columns * 79.5f), 316 - (i / Columns * 104)), size = canvas.SizeOf(name);
            // Fits the picture into 70 by 70 and keeps its shape: 140 by 70 is halved to 70 by 35,
            // while 35 by 35 is doubled.
            float fit = Math.Min(70 / size.X, 70 / size.Y);
            canvas.Sprite(name, Rect.Centred(middle, size.X * fit, size.Y * fit));
            if (!labels.TryGetValue(name, out TextLayout? label))
            {
                label = new TextLayout(name, 11) { Sizing = TextSizing.Shrink, BoxWidth = 76, BoxHeight = 14 };
                labels.Add(name, label);
            }

            canvas.Text(label, middle - new Vector2(0, 46), Palette.QuietOnInk);
        }
    }
}
