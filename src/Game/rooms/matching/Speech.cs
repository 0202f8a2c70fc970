/*
 * Draws a bubble that fits its text: Speak sets the words and fades the bubble in, and Paint draws
 * the plate behind them in the current colour.
 */
namespace Felthaven.Game.Rooms.Matching;

/// <summary>A speech bubble with a few words.</summary>
sealed class Speech : Widget
{
    const int Sides = 22;

    readonly Label words;
    readonly AlphaTween fade = new() { Enabled = false };

    public Speech(float letters = 22f)
    {
        With = [fade];
        Children = [words = new Label("", letters, Weight.Bold) { Colour = Palette.Ink0, At = new Vector2(0f, 2f) }];
        base.Height = (int)(letters + 28f);
    }

    /// <summary>Whether a tip at the lower edge points to the speaker.</summary>
    public bool PointsDown { get; init; }

    public override int Width
    {
        // Follows the words, with 22 on either side: a text 100 wide gives 144. The setter ignores
        // values, so the width can't drift from the text.
        get => words.Width + 2 * Sides;
        set { }
    }

    public void Speak(string text)
    {
        words.Text = text;
        On = true;
        // Each call restarts the fade, even if the bubble is already visible.
        TweenUtils.Set(fade, 0.3f, 1f, 0.5f, Curve.Linear);
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(Planes.Chalk, area, Colour);
        if (PointsDown)
            canvas.Sprite("tip", new Rect(area.Centre.X - 10f, area.Bottom - 12f, 20f, 13f), Palette.ChalkSide.Faded(Colour.Alpha));
    }
}
