using Felthaven.Sounds.Layers;
using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Music;

/// <summary>
/// The instruments that recipes can name. Strength goes from 0 to 1; length is how long a key or string is held, in milliseconds.
/// </summary>
public static class Instruments
{
    public delegate float[] Instrument(double frequency, double length, double strength, SeededRandom random);

    public static Instrument? Find(string name) => name switch
    {
        "wood" => Wood,
        "chime" => Chime,
        "piano" => Piano,
        "bass" => Bass,
        "vibes" => Vibes,
        _ => null,
    };

    /// <summary>A wooden bar, struck with a soft mallet.</summary>
    static float[] Wood(double frequency, double length, double strength, SeededRandom random)
    {
        double fade = Math.Min(length, 620 * Math.Pow(330 / frequency, 0.6));
        return Struck.Ring([frequency, frequency * 3.95, frequency * 9.4], [fade, fade * 0.22, fade * 0.07], [0, -13, -17], 1.6 - strength);
    }

    /// <summary>A small plate of brass, never shrill.</summary>
    static float[] Chime(double frequency, double length, double strength, SeededRandom random)
    {
        double fade = Math.Min(length, 1500 * Math.Pow(880 / frequency, 0.5));
        return Struck.Ring(
            [frequency, frequency * 2.002, frequency * 2.76, frequency * 5.41],
            [fade, fade * 0.6, fade * 0.35, fade * 0.12], [0, -22, -15, -18], 0.9 - 0.5 * strength);
    }

    /// <summary>A metal bar above a pipe, whose turning lid makes the tone tremble.</summary>
    public static float[] Vibes(double frequency, double length, double strength, SeededRandom random)
    {
        float[] sound = Struck.Ring([frequency, frequency * 3.98, frequency * 9.9], [3200, 700, 90], [0, -19, -26], 1.5 - 0.6 * strength);
        Damp(sound, length, 350);
        double lid = random.Next();
        for (int i = 0; i < sound.Length; i++) sound[i] *= 0.84f + 0.16f * Wave.Sine(4.2 * i / Track.Rate + lid);
        return sound;
    }

    /// <summary>An electric piano: its tone begins bright and grows duller.</summary>
    public static float[] Piano(double frequency, double length, double strength, SeededRandom random)
    {
        double fade = 16000 * Math.Pow(220 / frequency, 0.5), step = frequency / Track.Rate, turns = 0;
        float[] sound = new float[Track.Samples(Math.Min(fade, length + 400))];
        double bend = (0.75 + 1.7 * strength * strength) * Math.Min(1, 330 / frequency + 0.3) / (2 * Math.PI),
            bell = 0.3 * strength, body = 1;
        double bendShrinks = Wave.Shrink(7000), bellShrinks = Wave.Shrink(620), bodyShrinks = Wave.Shrink(fade);
        int press = Track.Samples(2.5);
        for (int i = 0; i < sound.Length; i++)
        {
            double tone = Wave.Sine(turns + bend * Wave.Sine(turns));
            if (bell > 0.0001) tone += bell * Wave.Sine(turns * 6.98);
            sound[i] = (float)(tone * body * (i < press ? (double)i / press : 1));
            turns += step;
            bend *= bendShrinks;
            bell *= bellShrinks;
            body *= bodyShrinks;
        }

        Damp(sound, length, 260);
        return sound;
    }

    /// <summary>The gut string of a double bass, plucked near the end of the fingerboard.</summary>
    public static float[] Bass(double frequency, double length, double strength, SeededRandom random)
    {
        float[] sound = new float[Track.Samples(length + 260)];
        int pluck = Track.Samples(6);
        for (int overtone = 1; overtone <= 9; overtone++)
        {
            double level = Math.Abs(Math.Sin(overtone * Math.PI * 0.22)) / Math.Pow(overtone, 1.45 - 0.35 * strength);
            double fade = 2600 / (1 + 0.55 * (overtone - 1)), shrinks = Wave.Shrink(fade);
            // The overtones of a thick string are a little sharp, and at first the whole string is, because the finger has stretched it.
            double step = frequency * overtone * (1 + 0.00013 * overtone * overtone) / Track.Rate,
                pull = 0.012, relaxes = Wave.Shrink(240), turns = 0;
            int end = Math.Min(sound.Length, Track.Samples(fade));
            for (int i = 0; i < end; i++)
            {
                sound[i] += (float)(Wave.Sine(turns) * level * (i < pluck ? (double)i / pluck : 1));
                turns += step * (1 + pull);
                level *= shrinks;
                pull *= relaxes;
            }
        }

        Filter finger = new(650, 1.2);
        for (int i = 0; i < Math.Min(sound.Length, Track.Samples(45)); i++)
        {
            finger.Step(random.Noise());
            sound[i] += finger.Band * 0.22f * (float)Math.Exp(-i / 420.0);
        }

        Damp(sound, length, 120);
        return sound;
    }

    static void Damp(float[] sound, double length, double milliseconds)
    {
        int from = Track.Samples(length);
        double keep = Wave.Shrink(milliseconds), gain = 1;
        for (int i = from; i < sound.Length; i++) sound[i] *= (float)(gain *= keep);
    }
}
