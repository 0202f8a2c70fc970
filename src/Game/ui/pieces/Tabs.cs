namespace Felthaven.Game.Ui.Pieces;

/// <summary>A row of tabs, of which one is chosen. <code>new Tabs("Friends", "Requests") { Chosen = view.ShowTab }</code></summary>
public sealed class Tabs : Widget
{
    const int Edge = 5;
    const float SlideTime = 0.14f;

    readonly Tab[] tabs;
    int index;
    Vector2 from;
    float way = 1f;

    public Tabs(params string[] names)
    {
        base.Height = 52;
        tabs = [.. names.Select((name, place) => new Tab(name) { Clicked = Choose(place) })];
        Children = [.. tabs];
        tabs[0].Chosen = true;
    }

    /// <summary>The chosen tab, from 0; -1 for none. Setting it calls <see cref="Chosen"/>, as a click does.</summary>
    public int Index
    {
        get => index;
        set
        {
            if (index == value || value < -1 || value >= tabs.Length) return;
            // If no tab was chosen, there is no place to slide from.
            (from, way) = index < 0 ? (default, 1f) : (Plane, 0f);
            if (index >= 0) tabs[index].Chosen = false;
            index = value;
            if (value < 0) return;
            tabs[value].Chosen = true;
            Chosen?.Invoke(value);
        }
    }

    /// <summary>Whether the tabs lie on a pop-up: the chosen tab is dark there.</summary>
    public bool IsOnChalk
    {
        get;
        set
        {
            field = value;
            foreach (Tab tab in tabs) tab.IsOnChalk = value;
        }
    }

    /// <summary>Called with the number of the tab that has just been chosen.</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>Called when the chosen tab is pressed again.</summary>
    public Action? Repeated { get; set; }

    /// <summary>The tab with a red dot, because something waits there; -1 for none.</summary>
    public int Marked
    {
        set
        {
            for (int i = 0; i < tabs.Length; i++) tabs[i].IsMarked = i == value;
        }
    }

    /// <summary>Shows on a tab how many things wait there; 0 shows nothing.</summary>
    public void ShowCount(int tab, int count) => tabs[tab].Count = count;

    /// <summary>Shows an icon in place of a tab's text, or after it.</summary>
    /// <param name="tab">Counted from 0.</param>
    /// <param name="onChalk">The icon's colour while the tab is chosen.</param>
    /// <param name="keepsWord">Whether the text stays.</param>
    public void ShowSign(int tab, string sprite, Colour onChalk, bool keepsWord = false) => tabs[tab].ShowSign(sprite, onChalk, keepsWord);

    /// <summary>Shows or hides a tab. If the chosen tab is hidden, the first one is chosen.</summary>
    public void Offer(int tab, bool isOffered)
    {
        tabs[tab].On = isOffered;
        if (!isOffered && index == tab) Index = 0;
    }

    public override int Width
    {
        get
        {
            int width = 2 * Edge;
            foreach (Tab tab in tabs) width += WidthOf(tab);
            return width;
        }
        set { }
    }

    /// <summary>Least width of the row. If the names need less, the tabs share the rest.</summary>
    public int LeastWidth { get; init; }

    Action Choose(int place) => () =>
    {
        if (place == index) Repeated?.Invoke();
        else Index = place;
    };

    /// <summary>Left edge and width of the plane behind the chosen tab, also while it slides there.</summary>
    Vector2 Plane
    {
        get
        {
            float left = Edge;
            for (int i = 0; i < index; i++) left += WidthOf(tabs[i]);
            return Vector2.Lerp(from, new Vector2(left, tabs[index].Width), Curve.EaseOut.At(way));
        }
    }

    protected override void OnMotion()
    {
        if (way < 1f) way = MathF.Min(1f, way + Clock.RealDelta / SlideTime);
    }

    protected override void OnLayout()
    {
        if (Width < LeastWidth)
        {
            foreach (Tab tab in tabs) tab.Spare += (LeastWidth - Width) / tabs.Length;
        }

        float left = Area.Left + Edge;
        foreach (Tab tab in tabs)
        {
            tab.At = new Vector2(left + tab.Width / 2f, Area.Centre.Y);
            left += WidthOf(tab);
        }
    }

    static int WidthOf(Tab tab) => tab.On ? tab.Width : 0;

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(IsOnChalk ? Planes.RowOnChalk : Planes.Row, area, Colour);
        if (index < 0) return;
        Vector2 plane = Plane;
        Rect chosen = new(area.Left + plane.X, area.Bottom + Edge, plane.Y, area.Height - 2 * Edge);
        canvas.Plane(IsOnChalk ? Planes.ChosenTabOnChalk : Planes.ChosenTab, chosen, Colour);
    }
}
