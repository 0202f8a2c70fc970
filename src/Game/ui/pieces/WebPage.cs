namespace Felthaven.Game.Ui.Pieces;

/// <summary>Shows a page of text that comes with the game, over the screen as far as its insets let it.</summary>
public sealed class WebPage : Component
{
    const float FadeTime = 0.4f;
    const int Side = 28;

    readonly ScrollArea area;
    readonly Slab paper;
    readonly Label text;
    readonly AlphaTween fade;
    readonly Panel panel;

    public WebPage()
    {
        With = [panel = new Panel { Alpha = 0f }, fade = new AlphaTween { Duration = FadeTime, Enabled = false }];
        area = new ScrollArea(100, 100) { Children = [text = new Label("", Letters.Body.OnChalk()) { Pivot = Pivot.TopLeft }] };
        area.View.Margin = area.Panel.Softness = new Vector2(0f, 12f);
        Children = [paper = new Slab(Planes.ChalkCard, 100, 100) { With = [new HitArea()] }, area];
        SetInsets(0, 0, 0, 0);
        On = false;
    }

    /// <summary>Distances from the edges of the picture, in its pixels.</summary>
    public void SetInsets(int left, int top, int right, int bottom)
    {
        float unit = Screen.PixelsPerUnit;
        float wide = Screen.UnitsWide / 2f, high = Screen.UnitsHigh / 2f;
        Rect page = Rect.Between(left / unit - wide, bottom / unit - high, wide - right / unit, high - top / unit);
        paper.Size = ((int)page.Width, (int)page.Height);
        paper.At = page.Centre;
        Rect seen = page.Grown(-Side);
        area.Panel.Clip = seen;
        text.LineWidth = seen.Width;
        text.At = new Vector2(seen.Left, seen.Top);
    }

    /// <summary>False where it lies on chalk already.</summary>
    public bool HasPaper
    {
        set => paper.Enabled = value;
    }

    /// <summary>Marks in it count.</summary>
    public string Text
    {
        get => text.Text;
        set
        {
            text.Text = value;
            area.View.ToStart();
        }
    }

    /// <summary>A text by its path among the resources. False, and an empty page, where there is none.</summary>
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

    void SwitchOff() => On = panel.Alpha > 0f;

    void Fade(float to)
    {
        (fade.From, fade.To) = (panel.Alpha, to);
        fade.Reset();
        fade.PlayForward();
    }
}
