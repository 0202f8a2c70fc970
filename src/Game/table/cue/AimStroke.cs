namespace Felthaven.Game.Table.Cue;

/// <summary>A line on the cloth, from its object's place along the object's x axis. A dark edge keeps it readable on every cloth.</summary>
sealed class AimStroke : Widget
{
    const float Edge = 1f;
    const float HeadLong = 18f;
    const float HeadWide = 15f;

    public AimStroke(float thickness, float strength = 1f)
    {
        Thickness = thickness;
        Strength = strength;
        Height = (int)MathF.Ceiling(thickness);
        Pivot = Pivot.Left;
    }

    public float Thickness { get; }

    /// <summary>How bright the line is, from 0 to 1.</summary>
    public float Strength { get; }

    /// <summary>The length left out at the start, where a ball lies; <see cref="After"/> is left out at the end.</summary>
    public float Before { get; init; }

    public float After { get; init; }

    public bool HasHead { get; init; }

    protected override void Paint(Canvas canvas)
    {
        float end = Width - After;
        float stroke = HasHead ? end - HeadLong * 0.7f : end;
        Colour chalk = Palette.Chalk.Faded(Colour.Alpha * Strength);
        if (stroke > Before + 1f)
        {
            Vector2 from = new(Before, 0f), to = new(stroke, 0f);
            canvas.Line(from, to, Thickness + 2f * Edge, Palette.Ink0.Faded(0.25f * Colour.Alpha * Strength));
            canvas.Line(from, to, Thickness, chalk);
        }

        if (HasHead && end > Before + HeadLong)
            canvas.Sprite("aim_arrow", new Rect(end - HeadLong, -HeadWide / 2f, HeadLong, HeadWide), chalk);
    }
}
