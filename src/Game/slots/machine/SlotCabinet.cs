/*
 * Paints the table frame in layers, from the rail through the cloth to the line and the marks, all
 * measured from the widget's area. The cloth has a default until Metal sets it from a machine's
 * look.
 */
namespace Felthaven.Game.Slots.Machine;

/// <summary>
/// The frame around the reels: a small billiard table with marks on its rails, and a line through the middle of the reels.
/// </summary>
sealed class SlotCabinet : Widget
{
    public const int CabinetWidth = 904, CabinetHeight = 440;

    const float Rail = 20f, ToTheLine = 246f, BetweenSights = 72f, FirstSight = 92f, Side = 8f;

    static readonly PlaneStyle rail = Planes.PopUp with { Radius = 32f };

    PlaneStyle cloth = Planes.Panel;

    public SlotCabinet() => Size = (CabinetWidth, CabinetHeight);

    public SlotLook Metal
    {
        set => cloth = Planes.Cloth(value.Cloth, 20f);
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(rail, area, Colour);
        // The bottom edge is 8 units thicker than the others, so the bed is 864 by 392 and lies
        // slightly above the middle.
        Rect bed = new(area.Left + Rail, area.Bottom + Rail + Side, area.Width - 2f * Rail, area.Height - 2f * Rail - Side);
        canvas.Plane(cloth, bed, Colour);
        float line = area.Top - ToTheLine;
        canvas.Box(new Rect(bed.Left, line - 1.25f, bed.Width, 2.5f), Palette.Chalk.Faded(Colour.Alpha));
        // Marks stand at 92, 164 and so on up to 812, eleven in all, which leaves 92 units free at
        // both ends. The next would be at 884, past the limit of 858.
        for (float x = area.Left + FirstSight; x < area.Right - FirstSight / 2f; x += BetweenSights)
        {
            PaintSight(canvas, new(x, area.Top - Rail / 2f), 8f);
            PaintSight(canvas, new(x, area.Bottom + Side + Rail / 2f), 8f);
        }

        PaintSight(canvas, new(area.Left + Rail / 2f, line), 14f);
        PaintSight(canvas, new(area.Right - Rail / 2f, line), 14f);
    }

    void PaintSight(Canvas canvas, Vector2 place, float side) =>
        canvas.Sprite("sight", Rect.Centred(place, side, side), Palette.Ink2.Faded(Colour.Alpha));
}
