namespace Felthaven.Game.Shots;

/// <summary>The base of all cards that show a shot: at the left lies cloth, in the colour of the game.</summary>
abstract class ShotCard() : Slab(plane, Wide, High)
{
    public const int Wide = 444, High = 164;

    protected const int ClothWide = 150;

    const float Round = 24f, Side = 6f;

    protected static Sheet Sheet { get; } = new(Wide, High);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Round, Side = 0x0F121A, Depth = Side };

    protected Colour Cloth { get; set; }

    protected override void Paint(Canvas canvas)
    {
        base.Paint(canvas);
        Rect area = Area, cloth = Rect.Between(area.Left, area.Bottom + Side, area.Left + ClothWide, area.Top);
        canvas.PushClip(cloth);
        canvas.Plane(Planes.Cloth(Cloth, Round), cloth with { Width = cloth.Width + Round }, Colour);
        canvas.PopClip();
    }
}
