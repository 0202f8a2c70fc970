/*
 * Paints rails, cloth, cushions and sights as layers, later ones over earlier ones, then a dark
 * veil and the pockets. LampUp and LampDown share one field with Paint: the tween writes the
 * darkness, and Paint turns it into the veil's opacity. The table starts dark.
 */
namespace Felthaven.Game.Rooms.Matching;

/// <summary>The middle part of a table, seen from close by. Its rails run past both edges of the screen.</summary>
sealed class MatchTable : Widget
{
    const float Darkest = 0.38f;

    /// <summary>
    /// Distances from the screen's left edge, 158 apart. The step at 640, the middle, is left out,
    /// where the pockets are.
    /// </summary>
    static readonly float[] sights = [166, 324, 482, 798, 956, 1114];
    static readonly Colour railLight = 0xEDE6D6, railSide = 0x968F80;

    readonly ValueTween lamp;
    float darkness = Darkest;

    public MatchTable()
    {
        Size = (Screen.UnitsWide, 518);
        At = new Vector2(0f, 13f);
        With = [new HitArea(), lamp = new ValueTween { Enabled = false, Moved = value => darkness = value }];
    }

    public Colour Cloth { get; set; } = Palette.EightBall;

    /// <summary>Carom tables have none.</summary>
    public bool HasPockets { get; set; } = true;

    public void LampUp() => TweenUtils.Set(lamp, darkness, 0f, 0.2f, Curve.EaseOut);

    public void LampDown()
    {
        // Stops a tween that is still running, which would otherwise overwrite the darkness set
        // next.
        lamp.Enabled = false;
        darkness = Darkest;
    }

    protected override void Paint(Canvas canvas)
    {
        float alpha = Colour.Alpha;
        Colour cushion = Cloth.MixedWith(Colour.White, 0.1f), shade = Palette.Ink0.WithAlpha(0.45f), clear = Palette.Ink0.WithAlpha(0f);
        Strip(88, 512, railLight);
        Strip(600, 6, railSide);
        Strip(88, 2, Colour.White.WithAlpha(0.45f));
        Strip(120, 448, Cloth.MixedWith(Palette.Ink0, 0.5f));
        canvas.Plane(Planes.Cloth(Cloth, 0f), From(122, 444), Colour);
        canvas.Box(From(380, 186), clear, Cloth.MixedWith(Palette.Ink0, 0.7f).Faded(alpha * 0.9f));
        Strip(122, 15, cushion);
        canvas.Box(From(137, 12), shade.Faded(alpha), clear);
        Strip(550, 16, cushion);
        foreach (float sight in sights)
        {
            Sight(sight, 105);
            Sight(sight, 583);
        }

        // Drawn before the pockets, so they are not dimmed with the rest.
        if (darkness > 0f) canvas.Box(From(88, 518), Palette.Ink0.WithAlpha(darkness * alpha));
        if (!HasPockets) return;
        Pocket(canvas, new Vector2(0f, 231f), 34f, alpha);
        Pocket(canvas, new Vector2(0f, -225f), 34f, alpha);

        void Strip(float down, float height, Colour colour) => canvas.Box(From(down, height), colour.Faded(alpha));

        void Sight(float right, float down) =>
            canvas.Sprite("sight", Rect.Centred(new Vector2(right - 640f, 347f - down), 13f, 13f), Palette.Ink2.Faded(alpha));
    }

    /// <summary>Draws one of the table's pockets, or the larger one in which the loser's ball lies.</summary>
    public static void Pocket(Canvas canvas, Vector2 middle, float radius, float alpha)
    {
        // From large to small, since each disc covers the middle of the last and leaves a ring:
        // radius 34 gives about 40.5, 35.7 and 34.
        Disc(radius * 1.19f, 0x1B202C);
        Disc(radius * 1.05f, 0x0A1714);
        Disc(radius, 0x05070C);

        void Disc(float size, Colour colour) => canvas.Plane(Planes.White, Rect.Centred(middle, 2f * size, 2f * size), colour.Faded(alpha));
    }

    /// <summary>A strip across the whole screen, measured from the screen's top.</summary>
    static Rect From(float down, float height) => new(-640f, 347f - down - height, 1280f, height);
}
