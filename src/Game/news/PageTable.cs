namespace Felthaven.Game.News;

/// <summary>
/// A table that fills the screen, with one of several pages on its cloth. Arrows, a drag or the wheel turn the pages, from the last to the
/// first as well. Below the cloth there is a ball for each page.
/// </summary>
sealed class PageTable : Component
{
    public const int Wide = 1004, High = 476;

    const int Rail = 26;
    const float MarksDown = -272f, Arrows = 582f;

    static readonly PlaneStyle frame = Planes.PopUp with { Radius = 40f };

    readonly ScrollArea area = new(Wide, High) { Sideways = true, Depth = 1 };
    readonly CentreOnChild centre = new();
    readonly RecycledList row = RecycledList.Carousel(Wide);
    readonly SceneObject pages = new("Pages"), marks = new("Marks");
    readonly IconButton left = new("icon_back") { Name = "Page back", At = new(-Arrows, 52f) };
    readonly IconButton right = new("icon_forward") { Name = "Next page", At = new(Arrows, 52f) };
    readonly TableBed bed;

    public PageTable(Colour cloth)
    {
        (left.Clicked, right.Clicked) = (() => Turn(-1), () => Turn(1));
        centre.Changed += Arrive;
        pages.Components = [row, centre];
        area.Children = [pages];
        area.At = new(0f, 56f);
        Children =
        [
            new Slab(frame, Wide + 2 * Rail, High + 2 * Rail + 8) { At = new(0f, 52f) },
            bed = new TableBed(cloth, Wide, High, Rail) { At = area.At, Across = 12, Down = 6, IsWhole = true },
            area,
            new Panel { Name = "Frame", Depth = 2, Children = [new Sprite("page_frame", Wide + 8, High + 8) { At = area.At }] },
            left, right, marks,
        ];
    }

    /// <summary>Called when another page is shown.</summary>
    public Action<int>? Chosen { get; init; }

    /// <summary>The greatest width of the row of balls below the cloth.</summary>
    public float MarksWide { get; init; } = 512f;

    /// <summary>Index of the page that is shown.</summary>
    public int Page { get; private set; }

    public Colour Cloth
    {
        set => bed.Cloth = value;
    }

    /// <summary>Replaces all pages.</summary>
    /// <param name="shown">The pages, each as large as the cloth.</param>
    /// <param name="first">Index of the page to begin with.</param>
    public void Fill(IReadOnlyList<SceneObject> shown, int first)
    {
        pages.DestroyChildren();
        for (int i = 0; i < shown.Count; i++) shown[i].Name = $"Page {i}";
        pages.Children = shown;
        left.On = right.On = shown.Count > 1;
        area.View.Dragging = shown.Count > 1 ? Dragging.Always : Dragging.Never;
        marks.DestroyChildren();
        if (shown.Count > 1) marks.Children = [.. shown.Select((_, i) => new Sprite("UI_BALL_00") { Name = $"Mark {i}" })];
        Page = Math.Clamp(first, 0, Math.Max(0, shown.Count - 1));
        row.ReStart();
        if (shown.Count > 0) centre.CentreOn(shown[Page], atOnce: true);
        ShowMarks();
    }

    void Turn(int by)
    {
        int count = pages.Children.Count;
        if (centre.Centred is { } now && centre.IsInMiddle(now)) centre.CentreOn(pages.Children[(Page + by + count) % count]);
    }

    void Arrive(SceneObject page)
    {
        int place = pages.Children.ToList().IndexOf(page);
        if (place < 0 || place == Page) return;
        Page = place;
        ShowMarks();
        Chosen?.Invoke(place);
    }

    void ShowMarks()
    {
        const float Farthest = 64f;
        const int Large = 46, Small = 32;
        float apart = Math.Min(Farthest, MarksWide / Math.Max(1, marks.Children.Count - 1));
        for (int i = 0; i < marks.Children.Count; i++)
        {
            Sprite mark = marks.Children[i].Get<Sprite>()!;
            mark.Size = i == Page ? (Large, Large) : (Small, Small);
            mark.Colour = i == Page ? Colour.White : Palette.DisabledText.MixedWith(Palette.Ink0, 0.4f);
            mark.At = new((i - (marks.Children.Count - 1) / 2f) * apart, MarksDown);
        }
    }
}
