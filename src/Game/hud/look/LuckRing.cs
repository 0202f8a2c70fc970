namespace Felthaven.Game.Hud.Look;

/// <summary>A clover in a ring that fills up as the player scores. An empty ring is hidden, a full one pulses.</summary>
public sealed class LuckRing : Widget
{
    const float Beat = 0.9f;

    static readonly Colour leaf = Palette.GoodLight;

    public LuckRing()
    {
        Name = "LuckyGauge";
        Size = (30, 30);
    }

    /// <summary>How full the ring is, from 0 to 1.</summary>
    public float Share { get; set; }

    public bool IsFull { get; set; }

    /// <summary>Whether the points that fill the ring were made with a legendary cue, which colours it.</summary>
    public bool IsLegendary { get; set; }

    protected override void Paint(Canvas canvas)
    {
        if (Share <= 0f) return;
        float beat = IsFull ? 1f + 0.12f * MathF.Abs(MathF.Sin(Clock.Game / Beat * MathF.PI)) : 1f;
        Rect area = Rect.Centred(Vector2.Zero, Width * beat, Height * beat);
        canvas.Plane(Planes.White, area.Grown(1.5f), Palette.Ink0);
        canvas.Plane(Planes.White, area, Palette.Ink3);
        canvas.Sprite(
            "luck_ring", area, IsLegendary ? Palette.Legend : IsFull ? Palette.One : leaf,
            new Fill(FillKind.Clockwise, Math.Min(1f, Share)));
        canvas.Sprite(UIDefine.TypeCloverSprite, Rect.Centred(Vector2.Zero, 16f * beat, 16f * beat), IsFull ? Palette.One : Palette.Chalk);
    }
}
