/*
 * Splits a sound into low, middle and high parts at once. Tune sets the frequency, then each Step
 * takes one sample and leaves its results in Low, Band and High until the next.
 */
namespace Felthaven.Sounds.Mixing;

/// <summary>A two-pole filter, whose frequency may change while the sound runs through.</summary>
public struct Filter
{
    /// <summary>
    /// What the filter remembers between samples. Tune leaves both alone, so a new frequency makes
    /// no break in the sound.
    /// </summary>
    float first;
    float second;
    float corner;
    float damping;
    float share;

    public Filter(double frequency, double resonance = 0.707) => Tune(frequency, resonance);

    public float Low { get; private set; }

    public float Band { get; private set; }

    public float High { get; private set; }

    public void Tune(double frequency, double resonance = 0.707)
    {
        // The tangent grows without bounds towards half the sample rate, hence the upper limit.
        corner = (float)Math.Tan(Math.PI * Math.Clamp(frequency, 5, Track.Rate * 0.49) / Track.Rate);
        damping = (float)(1 / resonance);
        share = 1 / (1 + corner * (corner + damping));
    }

    public void Step(float sample)
    {
        // High depends on Band and Low of the same sample, which depend on High; share solves that
        // circle, so High must come first.
        High = (sample - (damping + corner) * first - second) * share;
        Band = corner * High + first;
        first = corner * High + Band;
        Low = corner * Band + second;
        second = corner * Band + Low;
    }

    /// <summary>Removes what isn't between two frequencies.</summary>
    public static void Keep(Span<float> sound, double low, double high)
    {
        Filter below = new(low), above = new(high);
        foreach (ref float sample in sound)
        {
            below.Step(sample);
            above.Step(below.High);
            sample = above.Low;
        }
    }
}
