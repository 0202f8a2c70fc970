namespace Felthaven.Game.Tests.Together.Menus.Screens;

/// <summary>A widget on the screen. All places are in units from the middle of the screen.</summary>
/// <param name="Widget">The widget itself.</param>
/// <param name="Place">What it covers; nothing for a text, and for a widget that only holds others.</param>
/// <param name="Lines">The capitals of each line of a text.</param>
/// <param name="View">The part of the screen that shows it: less than the whole screen in a list.</param>
sealed record Sight(Widget Widget, Rect Place, Rect[] Lines, Rect View)
{
    const float LeastAlpha = 0.5f, CapHeight = 0.72f;

    public static readonly Rect Whole = Rect.Centred(Screen.UnitsWide, Screen.UnitsHigh);

    public bool IsInList => View != Whole;

    /// <summary>0 for all but texts.</summary>
    public float LetterSize => Lines.Length == 0 ? 0f : Lines[0].Height / CapHeight;

    /// <summary>All that shows in front of the last page or cover that fills the screen, from the lowest to the highest.</summary>
    public static List<Sight> All()
    {
        List<Sight> all = [];
        Outline outline = new();
        foreach (Camera camera in Camera.All)
        {
            foreach (Panel panel in PanelOrder.Sorted())
            {
                if (!camera.Sees(panel.Object.Layer)) continue;
                Rect view = ViewOf(panel, camera);
                foreach (Widget widget in panel.Drawn)
                {
                    if (widget.FinalAlpha < LeastAlpha) continue;
                    Matrix3x2 place = camera.Place(widget.Object);
                    Rect painted = widget is Label ? default : outline.Of(widget, place).CutBy(view);
                    Rect[] lines = widget is Label label ? [.. LinesOf(label).Select(line => On(place, line))] : [];
                    if (Fills(painted)) all.Clear();
                    all.Add(new(widget, painted, lines, view));
                }
            }
        }

        HitArea[] covers = [.. Stage.FindAll<HitArea>().Where(static area => area.ActiveAndEnabled && Fills(PlaceOf(area)))];
        all.RemoveAll(sight => Array.Exists(covers, cover => IsBehind(sight.Widget, cover)));
        return all;
    }

    public static Rect PlaceOf(HitArea area) =>
        Camera.Of(area.Object.Layer) is { } camera ? On(camera.Place(area.Object), area.Area) : default;

    static bool Fills(Rect place) => place.CutBy(Whole) is { Width: > 1200f, Height: > 680f };

    static bool IsBehind(Widget widget, HitArea cover)
    {
        if (widget.Panel is not { } panel || cover.Object.GetInParents<Panel>() is not { } other) return false;
        return panel == other ? TreeOrder.Compare(widget.Object, cover.Object) < 0 : panel.StartingQueue < other.StartingQueue;
    }

    static Rect ViewOf(Panel panel, Camera camera)
    {
        Rect view = Whole;
        for (Panel? above = panel; above != null; above = above.Object.Parent?.GetInParents<Panel>())
        {
            if (above.Clip != null) view = view.CutBy(On(camera.Place(above.Object), above.View));
        }

        return view;
    }

    static IEnumerable<Rect> LinesOf(Label label)
    {
        TextLayout text = label.Writing;
        Rect box = label.Area;
        float size = text.SizeInUse, height = size * text.LineHeight, others = (text.LineCount - 1) * height;
        float middle = text.Level switch
        {
            Level.Top => box.Top - (height / 2),
            Level.Bottom => box.Bottom + (height / 2) + others,
            _ => box.Centre.Y + (others / 2),
        };
        foreach (TextLayout.Line line in text.Lines)
        {
            float width = line.Width * size;
            float left = text.Align switch { Align.Left => box.Left, Align.Right => box.Right - width, _ => box.Centre.X - (width / 2) };
            if (width > 0f) yield return new Rect(left, middle - (size * CapHeight / 2), width, size * CapHeight);
            middle -= height;
        }
    }

    public static Rect On(Matrix3x2 place, Rect area)
    {
        Vector2 from = new(float.MaxValue), to = new(float.MinValue);
        foreach (Vector2 corner in (ReadOnlySpan<Vector2>)
        [
            new(area.Left, area.Bottom), new(area.Right, area.Bottom), new(area.Left, area.Top), new(area.Right, area.Top),
        ])
        {
            Vector2 there = Vector2.Transform(corner, place);
            (from, to) = (Vector2.Min(from, there), Vector2.Max(to, there));
        }

        return Rect.Between(from.X, from.Y, to.X, to.Y);
    }

    /// <summary>Returns the kind of a thing, with its name and those of the things that hold it.</summary>
    public static string NameOf(SceneObject thing)
    {
        List<string> names = [];
        for (SceneObject? one = thing; one != null; one = one.Parent)
        {
            if (one.Name != "") names.Insert(0, one.Name);
        }

        return $"{thing.Get<Widget>()?.GetType().Name ?? "Area"} {string.Join('/', names.TakeLast(3))}";
    }

    public override string ToString() =>
        Widget is Label label ? $"\"{label.Writing.PlainText.ReplaceLineEndings(" ")}\" ({NameOf(Widget.Object)})" : NameOf(Widget.Object);
}
