using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Widgets;

/// <summary>A plain rectangle in one colour: dimmers, faders, lines.</summary>
public sealed class Box : Widget
{
    public Box()
    {
    }

    public Box(Colour colour, int width, int height)
    {
        Colour = colour;
        Size = (width, height);
    }

    protected internal override void Paint(Canvas canvas) => canvas.Box(Area, Colour);
}
