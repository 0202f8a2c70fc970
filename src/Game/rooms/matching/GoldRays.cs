namespace Felthaven.Game.Rooms.Matching;

/// <summary>Wide rays of light that spread from behind a prize, fade out on their way and turn slowly.</summary>
sealed class GoldRays : Widget
{
    const int Rays = 16;
    const float Length = 860f;

    readonly float width;

    /// <param name="width">Of each ray, in degrees.</param>
    /// <param name="seconds">For a whole turn; below 0 the rays turn clockwise.</param>
    public GoldRays(float width, float alpha, float seconds)
    {
        this.width = float.DegreesToRadians(width);
        Colour = Palette.One.WithAlpha(alpha);
        With =
        [
            new RotationTween { To = new(0f, 0f, MathF.CopySign(360f, seconds)), Duration = MathF.Abs(seconds), Style = TweenStyle.Loop },
        ];
    }

    protected override void Paint(Canvas canvas)
    {
        for (int i = 0; i < Rays; i++)
        {
            float angle = i * MathF.Tau / Rays;
            canvas.Ray(Vector2.Zero, End(angle - width / 2f), End(angle + width / 2f), Colour);
        }
    }

    static Vector2 End(float angle)
    {
        (float sine, float cosine) = MathF.SinCos(angle);
        return new Vector2(cosine, sine) * Length;
    }
}
