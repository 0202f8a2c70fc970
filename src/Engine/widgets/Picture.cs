using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Widgets;

/// <summary>Shows a texture, which may come later or change at any time; the laid-out size stays.</summary>
public sealed class Picture : Widget
{
    public Texture? Texture { get; set; }

    /// <summary>The part that shows, in fractions from the lower left.</summary>
    public Rect Source { get; set; } = new(0f, 0f, 1f, 1f);

    public Fill Fill { get; set; }

    protected internal override object? Material => Texture;

    protected internal override void Paint(Canvas canvas) => canvas.Texture(Texture, Area, Source, Colour, Fill);
}
