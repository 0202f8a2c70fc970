namespace Felthaven.Game.Ui.Pieces;

/// <summary>The bed of a small table, with the sights on the rail around it. Prizes lie on it.</summary>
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

    /// <summary>Parts between the sights of the upper rail: eight on a large table, twice as many where it fills the screen. 0: words stand there.</summary>
    public int Across { get; init; }

    /// <summary>The same on the rails at its sides.</summary>
    public int Down { get; init; }

    /// <summary>A table that fills its pop-up is seen whole; else words stand at its foot.</summary>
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
