namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// A dark pill on which icons and words can be read in front of a picture. It is as wide as they are.
/// <code>new Pill(new Sprite("check", 20, 20), new Label("Owned", TextStyles.Label))</code>
/// </summary>
public sealed class Pill : Widget
{
    const float Sides = 16f, Gap = 8f;

    static readonly PlaneStyle plane = new() { Radius = PlaneStyle.Round, Face = Palette.Ink0.WithAlpha(0.82f) };

    readonly Widget[] parts;

    public Pill(params Widget[] parts)
    {
        this.parts = parts;
        base.Height = 36;
        Children = [.. parts];
    }

    public override int Width
    {
        get
        {
            float width = 2f * Sides - Gap;
            foreach (Widget part in parts)
            {
                if (part.On) width += WidthOf(part) + Gap;
            }

            return (int)MathF.Round(width);
        }
        set { }
    }

    protected override void OnLayout()
    {
        float left = Area.Left + Sides;
        foreach (Widget part in parts)
        {
            if (!part.On) continue;
            part.Pivot = Pivot.Left;
            part.At = new(left, Area.Centre.Y);
            left += WidthOf(part) + Gap;
        }
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);

    static float WidthOf(Widget part) => part is Label label ? label.Writing.Width : part.Width;
}
