namespace Felthaven.Game.Ui.Pieces;

/// <summary>The bed of a small table, with the sights on the rail around it. Prizes lie on it.</summary>
public sealed class TableBed : Widget
{
    readonly PlaneStyle style;
    readonly float rail;
    readonly float sight;

    public TableBed(Colour cloth, int width, int height, int rail = 20)
    {
        Size = (width, height);
        this.rail = rail;
        sight = rail < 16 ? 5f : 8f;
        style = Planes.Cloth(cloth, rail < 16 ? 12f : 24f);
    }

    /// <summary>Sights along the upper rail; one for each eighth of a large table.</summary>
    int Across => Width > 200 ? 8 : 4;

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(style, area, Colour);
        float up = area.Top + rail / 2f, aside = rail / 2f;
        for (int i = 1; i < Across; i++) PaintSight(canvas, area.Left + area.Width * i / Across, up);
        for (int i = 1; i < 4; i++)
        {
            float y = area.Top - area.Height * i / 4f;
            PaintSight(canvas, area.Left - aside, y);
            PaintSight(canvas, area.Right + aside, y);
        }
    }

    void PaintSight(Canvas canvas, float x, float y) =>
        canvas.Sprite("sight", Rect.Centred(new Vector2(x, y), sight, sight), Palette.Ink2.Faded(Colour.Alpha));
}
