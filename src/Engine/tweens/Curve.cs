namespace Felthaven.Engine.Tweens;

public enum Curve
{
    Linear,
    EaseIn,
    EaseOut,
    EaseInOut,

    /// <summary>Reaches the target, rebounds in shrinking arcs and ends on it.</summary>
    BounceIn,

    /// <summary><see cref="BounceIn"/> played backwards: growing arcs first, then on to the target.</summary>
    BounceOut,
}

public static class Curves
{
    /// <summary>How far a movement has come, from 0 to 1, when the share <paramref name="t"/> of its time is over.</summary>
    public static float At(this Curve curve, float t) => curve switch
    {
        Curve.EaseIn => 1f - MathF.Cos(t * MathF.PI / 2f),
        Curve.EaseOut => MathF.Sin(t * MathF.PI / 2f),
        Curve.EaseInOut => (1f - MathF.Cos(t * MathF.PI)) / 2f,
        Curve.BounceIn => Bounce(t),
        Curve.BounceOut => 1f - Bounce(1f - t),
        _ => t,
    };

    /// <summary>A dropped ball: it lands at 4/11 of the time, and each arc after that is half as long as the one before.</summary>
    static float Bounce(float t)
    {
        const float Landing = 4f / 11f;
        const float Steepness = 1f / (Landing * Landing);
        if (t < Landing) return Steepness * t * t;

        float start = Landing;
        for (float half = Landing / 2f; ; half /= 2f)
        {
            if (t < start + 2f * half || half < 0.05f)
            {
                float fromTop = t - start - half;
                return Math.Min(1f, 1f - Steepness * (half * half - fromTop * fromTop));
            }

            start += 2f * half;
        }
    }
}
