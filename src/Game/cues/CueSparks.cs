namespace Felthaven.Game.Cues;

/// <summary>Small lights that rise from a legendary cue.</summary>
/// <param name="from">Where the lights begin along the cue.</param>
/// <param name="to">Where they end.</param>
/// <param name="thickness">Of the cue; 1 is that at the table.</param>
sealed class CueSparks(float from, float to, float thickness) : Widget
{
    const int Count = 14;
    const float Life = 2.2f;

    /// <summary>The golden ratio less 1. The fractions of its multiples never repeat, so the lights stay scattered.</summary>
    const float Golden = 0.618034f;

    protected override void Paint(Canvas canvas)
    {
        for (int i = 0; i < Count; i++)
        {
            float age = Clock.Game / Life + i * Golden, way = age % 1f;
            float along = from + (to - from) * ((i + MathF.Floor(age) * 5f) * Golden % 1f);
            float aside = (i % 2 == 0 ? 1f : -1f) * (3f + 15f * way) * thickness;
            float side = (3 + i % 3) * (0.8f + 0.4f * thickness);
            canvas.Sprite("sight", Rect.Centred(new(along, aside), side, side), Colour.Faded(MathF.Sin(way * MathF.PI)));
        }
    }
}
