namespace Felthaven.Game.Ui.Pieces;

/// <summary>A small table, seen from above, with marks on its rails. Prizes and texts lie on it.</summary>
public sealed class TableBed : Widget
{
    readonly float rail;
    readonly float sight;
    PlaneStyle style = Planes.Chalk;

    public TableBed(Colour cloth, int width, int height, int rail = 20)
    {
        Size = (width, height);
        this.rail = rail;
        sight = rail < 16 ? 5f : 8f;
        Cloth = cloth;
        IsWhole = height > width;
        Across = width > 800 ? 16 : width > 200 ? 8 : 4;
        Down = IsWhole ? 8 : 4;
    }

    public Colour Cloth
    {
        set => style = Planes.Cloth(value, rail < 16f ? 12f : 24f);
    }

    /// <summary>Number of parts into which marks divide the upper rail; 0 for a rail without marks.</summary>
    public int Across { get; init; }

    /// <summary>Number of parts into which marks divide each side rail; 0 for rails without marks.</summary>
    public int Down { get; init; }

    /// <summary>Whether the lower rail has marks, too. By default only on upright tables.</summary>
    public bool IsWhole { get; init; }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(style, area, Colour);
        float aside = rail / 2f;
        for (int i = 1; i < Across; i++)
        {
            float x = area.Left + area.Width * i / Across;
            PaintSight(canvas, x, area.Top + aside);
            if (IsWhole) PaintSight(canvas, x, area.Bottom - aside);
        }

        for (int i = 1; i < Down; i++)
        {
            float y = area.Top - area.Height * i / Down;
            PaintSight(canvas, area.Left - aside, y);
            PaintSight(canvas, area.Right + aside, y);
        }
    }

    void PaintSight(Canvas canvas, float x, float y) =>
        canvas.Sprite("sight", Rect.Centred(new Vector2(x, y), sight, sight), Palette.Ink2.Faded(Colour.Alpha));
}
