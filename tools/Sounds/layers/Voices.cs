/*
 * Builds voices from a buzz and some breath, shaped by the resonances of a mouth. Voice lays
 * singers over each other, while Talk strings short syllables into sentences for each speaker;
 * both get their sounds from Sing and mix them into one Track. Talk can place sounds past the end
 * of the loop, so its result needs Track.Fold to become one.
 */
using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Layers;

/// <summary>People, too far away for words to be understood.</summary>
public static class Voices
{
    const string vowels = "aeiou";

    /// <summary>
    /// Three resonances in Hz for each vowel. A letter's index in vowels picks the row here, so the
    /// two must keep the same order.
    /// </summary>
    static readonly double[][] mouths =
        [[730, 1150, 2550], [510, 1800, 2500], [300, 2200, 2950], [460, 820, 2650], [330, 720, 2500]];

    /// <summary>
    /// voice oa 180 people 12 glide -4: twelve people sing around 180 Hz, from the vowel o to a, and fall by about 4 semitones.
    /// </summary>
    public static Track Voice(Line line, SeededRandom random)
    {
        string sung = line.Name();
        if (!sung.All(vowels.Contains)) throw line.Mistake($"'{sung}' isn't made of vowels");
        var together = new Track();
        double pitch = line.Main(random) is [var first, ..] ? first : 160;
        int people = (int)line.Get("people", 1, random);
        for (int i = 0; i < people; i++)
        {
            Envelope envelope = Envelope.Read(line, random, 60, 250, 250);
            bool crowd = people > 1;
            // In a crowd, people sing from 5 semitones below the pitch to 7 above it: 180 Hz
            // becomes about 135 to 270.
            double own = pitch * (crowd ? Math.Pow(2, random.Between(-5, 7) / 12) : 1);
            float[] sound = Sing(
                sung, own, line.Get("glide", 0, random) * (crowd ? random.Between(0.6, 1.4) : 1),
                line.Get("breath", 0.15, random), envelope, random);
            // Unrelated voices add up in energy, so dividing by the root of their number keeps a
            // crowd about as loud as one person.
            together.Add(
                Track.Mono(sound), crowd ? Track.Samples(random.Between(0, 160)) : 0, 1 / Math.Sqrt(people),
                crowd ? random.Between(-0.8, 0.8) : 0);
        }

        return together;
    }

    /// <summary>talk people 8: a murmur of eight people, who talk and pause throughout a loop.</summary>
    public static Track Talk(Line line, SeededRandom random, int loop)
    {
        if (loop == 0) throw line.Mistake("'talk' is for sounds with a 'loop' length");
        var together = new Track();
        int people = (int)line.Get("people", 6, random);
        double length = loop * 1000.0 / Track.Rate;
        for (int i = 0; i < people; i++)
        {
            double own = random.Chance(0.4) ? random.Between(165, 220) : random.Between(90, 135), pan = random.Between(-0.9, 0.9);
            // Each person starts anywhere in the loop and stops 900 ms before a full round. A last
            // syllable rings for less than 400 ms, so after folding it doesn't run into the same
            // person's first one. In a loop of 900 ms or less nobody talks.
            double time = random.Between(0, length), end = time + length - 900, level = random.Between(0.4, 1);
            while (time < end)
            {
                double sentence = time + random.Between(500, 2600), pitch = own * random.Between(1.02, 1.25);
                while (time < sentence && time < end)
                {
                    double syllable = random.Between(70, 190);
                    string mouth = $"{vowels[(int)(random.Next() * 5)]}{vowels[(int)(random.Next() * 5)]}";
                    var envelope = new Envelope(random.Between(12, 40), syllable * 0.5, syllable * 1.2);
                    float[] sound = Sing(mouth, pitch, random.Between(-3, 1.5), 0.25, envelope, random);
                    together.Add(Track.Mono(sound), Track.Samples(time), level * random.Between(0.4, 1), pan);
                    time += syllable + random.Between(0, 60);
                    pitch = Math.Max(own * 0.85, pitch * 0.975);
                }

                time += random.Between(500, 3200);
            }
        }

        return together;
    }

    static float[] Sing(string sung, double pitch, double glide, double breath, Envelope envelope, SeededRandom random)
    {
        float[] sound = new float[envelope.Length];
        // Only the first and the last vowel count: 'aeo' moves straight from a to o.
        double[] from = mouths[vowels.IndexOf(sung[0], StringComparison.Ordinal)],
            to = mouths[vowels.IndexOf(sung[^1], StringComparison.Ordinal)];
        Filter[] formants = new Filter[3];
        Filter throat = new(900);
        Wobble unsteady = new(6, sound.Length, random);
        double turn = random.Next(), size = random.Between(0.94, 1.08), step = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double way = (double)i / sound.Length;
            // Sample 0 must pass here, or step and the formants would stay at zero and give
            // silence. After that, a new tuning every 1.5 ms is enough for such slow changes and
            // saves costly powers and tangents.
            if (i % 64 == 0)
            {
                step = pitch * Math.Pow(2, (glide * way + 0.5 * unsteady.At(i)) / 12) / Track.Rate;
                for (int f = 0; f < 3; f++) formants[f].Tune(size * (from[f] + (to[f] - from[f]) * way), 5 + 3 * f);
            }

            turn += step;
            if (turn >= 1) turn -= 1;
            // A saw wave with rounded corners: sharp ones would add false tones.
            double saw = 2 * turn - 1;
            // Within one step of the jump from 1 to -1, a parabola bends either side towards 0. At
            // a turn of exactly 0, for example, saw is -1 and the parabola adds 1.
            if (turn < step) saw += (turn / step - 1) * (turn / step - 1);
            else if (turn > 1 - step) saw -= ((turn - 1) / step + 1) * ((turn - 1) / step + 1);
            throat.Step((float)saw + (float)breath * 3 * random.Noise());
            float air = throat.Low, voice = 0;
            for (int f = 0; f < 3; f++)
            {
                formants[f].Step(air);
                voice += formants[f].Band / (1 + f);
            }

            sound[i] = voice * envelope.At(i);
        }

        return sound;
    }
}
