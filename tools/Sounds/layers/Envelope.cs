/*
 * Shapes the volume of a layer: a caller makes Length samples and multiplies sample i by At(i),
 * counted from the layer's start.
 */
using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Layers;

/// <summary>How a layer swells, stays and fades, in milliseconds.</summary>
public readonly record struct Envelope(double Attack, double Hold, double Fade)
{
    public int Length => Track.Samples(Attack + Hold + Fade * 1.15);

    public static Envelope Read(Line line, SeededRandom random, double attack, double hold, double fade) =>
        new(line.Get("attack", attack, random), line.Get("hold", hold, random), line.Get("fade", fade, random));

    public float At(int sample)
    {
        double time = sample * 1000.0 / Track.Rate;
        // Half a cosine wave from 0 to 1. An Attack of 0 fails the test, so nothing divides by
        // zero.
        if (time < Attack) return 0.5f - 0.5f * Wave.Sine(time / Attack / 2 + 0.25);
        time -= Attack + Hold;
        // exp(-6.9) is about 0.001, so Fade is the time in which the sound sinks by 60 dB.
        return time <= 0 ? 1 : (float)Math.Exp(-6.9 * time / Fade);
    }
}
