using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Layers;

/// <summary>Sounds of things that are hit. They ring in their own tones; the longer the touch lasts, the duller they sound.</summary>
public static class Struck
{
    /// <summary>
    /// ring 2650 4300 fades 9 6 levels 0 -4 hit 0.2: two tones that fade within 9 and 6 ms, the second 4 dB softer; the touch lasts 0.2 ms.
    /// </summary>
    public static Track Ring(Line line, SeededRandom random)
    {
        double[] tones = line.Main(random);
        if (tones.Length == 0) throw line.Mistake("'ring' wants the frequencies that ring");
        return Track.Mono(Ring(
            tones, line.Get("fades", 20, tones.Length, random), line.Get("levels", 0, tones.Length, random), line.Get("hit", 0.3, random)));
    }

    /// <summary>thud 140 70 drop 15 fade 80: a deep tone that falls from 140 to 70 Hz.</summary>
    public static Track Thud(Line line, SeededRandom random)
    {
        double[] tones = line.Main(random);
        if (tones.Length != 2) throw line.Mistake("'thud' wants the tone it falls from and the one it falls to");
        Envelope envelope = Envelope.Read(line, random, 1.5, 0, 80);
        double drop = Track.Samples(line.Get("drop", 15, random)), turns = 0;
        float[] sound = new float[envelope.Length];
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] = Wave.Sine(turns) * envelope.At(i);
            turns += (tones[1] + (tones[0] - tones[1]) * Math.Exp(-i / drop)) / Track.Rate;
        }

        return Track.Mono(sound);
    }

    public static float[] Ring(double[] tones, double[] fades, double[] levels, double hit)
    {
        int touch = Math.Max(1, Track.Samples(hit));
        float[] push = new float[touch];
        for (int i = 0; i < touch; i++) push[i] = (float)(Math.Sin((i + 0.5) * Math.PI / touch) * Math.PI / 2 / touch);
        float[] sound = new float[touch + Track.Samples(fades.Max() * 1.15)];
        for (int t = 0; t < tones.Length; t++)
        {
            if (tones[t] > Track.Rate * 0.45) continue;
            double angle = 2 * Math.PI * tones[t] / Track.Rate, keep = Wave.Shrink(fades[t]), last = 0, before = 0;
            double turn = 2 * keep * Math.Cos(angle), gain = Math.Sin(angle) * Track.Gain(levels[t]);
            int end = Math.Min(sound.Length, touch + Track.Samples(fades[t] * 1.3));
            for (int i = 0; i < end; i++)
            {
                double now = turn * last - keep * keep * before + (i < touch ? push[i] * gain : 0);
                (before, last) = (last, now);
                sound[i] += (float)now;
            }
        }

        return sound;
    }
}
