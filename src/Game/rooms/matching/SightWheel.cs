namespace Felthaven.Game.Rooms.Matching;

/// <summary>A ring of twenty sights, like those on a table's rails. A light runs along it, by one sight every 70 ms.</summary>
sealed class SightWheel : Widget
{
    const int Sights = 20;
    const int Lit = 6;
    const float Step = 0.07f;

    /// <summary>The wide ring fits around a ball, the narrow one around a coin.</summary>
    public const float WideRadius = 110f, NarrowRadius = 86f;

    float time;

    public SightWheel() => Size = (240, 240);

    public float Radius { get; set; } = WideRadius;

    /// <summary>White during the search for an opponent, yellow once there is a winner.</summary>
    public Colour Light { get; set; } = Palette.Chalk;

    protected override void OnFrame() => time += Clock.Delta;

    protected override void Paint(Canvas canvas)
    {
        int head = (int)(time / Step) % Sights;
        for (int i = 0; i < Sights; i++)
        {
            int behind = (head - i + Sights) % Sights;
            float alpha = behind < Lit ? 1f - behind * 0.12f : 0.22f;
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / Sights);
            canvas.Sprite("sight", Rect.Centred(new Vector2(sine, cosine) * Radius, 14f, 14f), Light.Faded(alpha * Colour.Alpha));
        }
    }
}
