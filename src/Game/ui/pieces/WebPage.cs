namespace Felthaven.Game.Ui.Pieces;

/// <summary>Shows a page of text that comes with the game. It covers the screen except for the insets.</summary>
public sealed class WebPage : Component
{
    const float FadeTime = 0.4f;
    const int Side = 28;
    const int LongestLine = 760;

    /// <summary>Darker than body text on a pop-up usually is, so that long pages are easy to read.</summary>
    static readonly TextStyle letters = TextStyles.Body with { Colour = Palette.Ink3, LineHeight = 1.55f };

    readonly ScrollArea area;
    readonly Slab paper;
    readonly Label heading = new("", TextStyles.SmallCard.OnChalk()) { Pivot = Pivot.TopLeft };
    readonly Label text = new("", letters) { Pivot = Pivot.TopLeft, Writing = { Markup = true } };
    readonly ScrollTrack track;
    readonly AlphaTween fade;
    readonly Panel panel;

    public WebPage()
    {
        With = [panel = new Panel { Alpha = 0f }, fade = new AlphaTween { Duration = FadeTime, Enabled = false }];
        area = new ScrollArea(100, 100) { Children = [heading, text] };
        track = new ScrollTrack(area, 100, isOnChalk: true);
        area.View.Margin = area.Panel.Softness = new Vector2(0f, 14f);
        Children = [paper = new Slab(Planes.ChalkCard, 100, 100) { With = [new HitArea()] }, area, track];
        SetInsets(0, 0, 0, 0);
        On = false;
    }

    /// <summary>Sets how far the page stays from the edges of the screen, in pixels.</summary>
    public void SetInsets(int left, int top, int right, int bottom)
    {
        float unit = Screen.PixelsPerUnit;
        float wide = Screen.UnitsWide / 2f, high = Screen.UnitsHigh / 2f;
        Rect page = Rect.Between(left / unit - wide, bottom / unit - high, wide - right / unit, high - top / unit);
        paper.Size = ((int)page.Width, (int)page.Height);
        paper.At = page.Centre;
        Rect seen = HasPaper ? page.Grown(-Side) : page;
        area.Panel.Clip = seen;
        text.LineWidth = MathF.Min(LongestLine, seen.Width - Side);
        heading.At = new Vector2(seen.Left, seen.Top);
        track.Length = Math.Max(0, (int)seen.Height - 14);
        track.At = new Vector2(page.Right - 8f, seen.Centre.Y);
        PlaceText();
    }

    /// <summary>False if the page lies on a light plane already, and needs none of its own.</summary>
    public bool HasPaper
    {
        get => paper.Enabled;
        set => paper.Enabled = value;
    }

    /// <summary>The page's text, which may have marks such as [b]. A bold first line becomes the heading.</summary>
    public string Text
    {
        get;
        set
        {
            field = value;
            int end = value.StartsWith("[b]", StringComparison.Ordinal) ? value.IndexOf("[/b]\n", StringComparison.Ordinal) : -1;
            heading.Text = end < 0 ? "" : value[3..end];
            text.Text = (end < 0 ? value : value[(end + 5)..]).Replace("[b]", "[0C0E13][b]").Replace("[/b]", "[/b][-]");
            PlaceText();
            area.View.ToStart();
        }
    } = "";

    /// <summary>Loads a text by its resource path. If there is none, returns false and leaves the page empty.</summary>
    public bool Load(string path)
    {
        string page = AssetFiles.Instant.LoadAsset<TextAsset>(path)?.Text ?? "";
        Text = path.EndsWith(".html", StringComparison.OrdinalIgnoreCase) ? PageMarks.Read(page) : page;
        return Text.Length > 0;
    }

    public void Show()
    {
        On = true;
        Fade(1f);
    }

    public void Hide()
    {
        fade.Finished.AddOnce(SwitchOff);
        Fade(0f);
    }

    void PlaceText() => text.At = heading.At - new Vector2(0f, heading.Text == "" ? 0f : heading.Height + 13f);

    void SwitchOff() => On = panel.Alpha > 0f;

    void Fade(float to)
    {
        (fade.From, fade.To) = (panel.Alpha, to);
        fade.Reset();
        fade.PlayForward();
    }
}
