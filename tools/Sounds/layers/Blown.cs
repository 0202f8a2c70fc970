using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Layers;

/// <summary>Sounds that last: air, cloth, rolling, humming.</summary>
public static class Blown
{
    /// <summary>
    /// noise 300 2000 to 800 5000 attack 5 hold 20 fade 100: noise between two frequencies, which may move. "wobble 8 0.5" makes its
    /// loudness vary by up to half, about 8 times a second; "grain 30" thins it out to 30 crackles a second.
    /// </summary>
    public static Track Noise(Line line, SeededRandom random, int loop)
    {
        double[] band = line.Main(random);
        if (band.Length != 2) throw line.Mistake("'noise' wants its lowest and its highest frequency");
        double[] end = line.Has("to") ? line.Get("to", 0, 2, random) : band;
        Envelope envelope = Envelope.Read(line, random, 1, 0, 60);
        bool throughout = Throughout(line, loop);
        int length = throughout ? loop : envelope.Length;
        Wobble wobble = new(line.Get("wobble", 1, random), length, random);
        double depth = line.Get("wobble", 0, 2, random)[1];
        float[] sound = Raw(length, line.Get("grain", 0, random), random), result = new float[length];
        Filter low = new(band[0]), high = new(band[1]);
        // A loop is rendered twice and the second round is kept: it begins with the filters in the state in which it ends.
        for (int i = throughout ? -length : 0; i < length; i++)
        {
            int at = i < 0 ? i + length : i;
            if (i % 32 == 0 && end != band)
            {
                double way = (double)at / length;
                low.Tune(band[0] * Math.Pow(end[0] / band[0], way));
                high.Tune(band[1] * Math.Pow(end[1] / band[1], way));
            }

            low.Step(sound[at]);
            high.Step(low.High);
            result[at] = high.Low * (float)(1 - depth * wobble.At(at)) * (throughout ? 1 : envelope.At(at));
        }

        return Track.Mono(result);
    }

    /// <summary>
    /// tone A3 E4 wave 0 -12 -20 attack 50 hold 200 fade 300 glide 5: a chord with overtones of these levels, which rises by 5 semitones.
    /// "shiver 7 0.5" makes its loudness vary by up to half, 7 times a second.
    /// </summary>
    public static Track Tone(Line line, SeededRandom random, int loop)
    {
        double[] tones = line.Main(random);
        Envelope envelope = Envelope.Read(line, random, 10, 100, 200);
        bool throughout = Throughout(line, loop);
        float[] sound = new float[throughout ? loop : envelope.Length];
        double[] wave = line.Get("wave", 0, 6, random), shiver = line.Get("shiver", 0, 2, random);
        int overtones = line.Has("wave") ? wave.Length : 1;
        double glide = line.Get("glide", 0, random);
        float[] levels = [.. wave.Take(overtones).Select(level => Track.Gain(level))];
        foreach (double tone in tones)
        {
            double turns = 0, shake = throughout ? Whole(shiver[0], loop) : shiver[0];
            double step = (throughout ? Whole(tone, loop) : tone) / Track.Rate, climb = Math.Pow(2, glide / 12 / sound.Length);
            for (int i = 0; i < sound.Length; i++)
            {
                double sum = 0;
                for (int o = 0; o < overtones; o++) sum += Wave.Sine(turns * (o + 1)) * levels[o];
                double breath = 1 - shiver[1] * (0.5 - 0.5 * Wave.Sine(shake * i / Track.Rate + 0.25));
                sound[i] += (float)(sum * breath) * (throughout ? 1 : envelope.At(i));
                turns += step;
                step *= climb;
            }
        }

        return Track.Mono(sound);
    }

    static bool Throughout(Line line, int loop)
    {
        bool throughout = line.Has("throughout");
        return throughout && loop == 0 ? throw line.Mistake("'throughout' is for sounds with a 'loop' length") : throughout;
    }

    // Rounds a frequency to whole turns in a loop, so that the end of the loop meets its beginning.
    static double Whole(double frequency, int loop) => Math.Round(frequency * loop / Track.Rate) * Track.Rate / loop;

    static float[] Raw(int length, double grain, SeededRandom random)
    {
        float[] sound = new float[length];
        double chance = grain == 0 ? 1 : grain / Track.Rate;
        for (int i = 0; i < length; i++)
            if (chance == 1 || random.Chance(chance)) sound[i] = random.Noise();
        return sound;
    }
}
