namespace Felthaven.Game.Tests.Together.Menus.Screens;

/// <summary>
/// Finds the part of a widget's area that it really paints. Shadows around it don't count, and neither does what one can look through.
/// </summary>
sealed class Outline : IRenderer
{
    const int Opaque = 128;

    readonly Canvas canvas;
    Vector2 from, to;

    public Outline() => canvas = new(this, Stage.Sprites);

    public bool ShowsPixels => false;

    public Rect Picture => new(0f, 0f, Canvas.UnitsWide, Canvas.UnitsHigh);

    /// <param name="widget">Any widget but a text.</param>
    /// <param name="place">Where the widget stands, in units from the middle of the screen.</param>
    public Rect Of(Widget widget, Matrix3x2 place)
    {
        if (widget is Slab { Style.Face.A: < Opaque }) return default;
        canvas.Begin();
        canvas.Place(place, 1f);
        widget.Paint(canvas);
        canvas.End();
        Vector2 middle = Picture.Centre;
        return from.X >= to.X
            ? default
            : Rect.Between(from.X - middle.X, middle.Y - to.Y, to.X - middle.X, middle.Y - from.Y).CutBy(Sight.On(place, widget.Area));
    }

    bool IRenderer.Show(Batch batch)
    {
        (from, to) = (new(float.MaxValue), new(float.MinValue));
        foreach (ref readonly Vertex corner in batch.Vertices)
        {
            if (corner.Colour >> 24 >= Opaque) (from, to) = (Vector2.Min(from, corner.Place), Vector2.Max(to, corner.Place));
        }

        return true;
    }
}
