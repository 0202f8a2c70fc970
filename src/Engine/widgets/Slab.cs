using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Widgets;

/// <summary>A rounded plane in one of the game's looks, in any size.</summary>
public class Slab : Widget
{
    public Slab()
    {
    }

    public Slab(PlaneStyle style, int width, int height)
    {
        Style = style;
        Size = (width, height);
    }

    public PlaneStyle? Style { get; set; }

    protected internal override void Paint(Canvas canvas)
    {
        if (Style != null) canvas.Plane(Style, Area, Colour);
    }
}
