using Felthaven.Sounds.Layers;
using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Music;

/// <summary>
/// Plays a score. Chance decides what each musician makes of it, in the style of a quiet evening: few notes, long pauses, a tune that
/// returns.
/// </summary>
public sealed class Band(Score score)
{
    // Rhythms for the chords of a bar. Chance picks one; a piano that isn't busy mostly plays the first.
    static readonly (int Step, double Strength)[][] touches =
    [
        [(0, 0.5)],
        [(0, 0.5), (3, 0.42)],
        [(0, 0.52), (5, 0.36)],
        [(0, 0.42), (5, 0.48)],
        [(0, 0.46), (3, 0.4), (6, 0.36)],
        [(0, 0.48), (6, 0.35)],
    ];

    public Track Play(Recipe recipe)
    {
        var together = new Track(score.Samples);
        foreach (Line line in recipe.Lines.Where(line => line.Kind == "with"))
        {
            string player = line.Name();
            SeededRandom random = new SeededRandom($"{recipe.Name} {line.Text}");
            double busy = line.Get("busy", 0.5, random), level = line.Get("level", 0, random), pan = line.Get("pan", 0, random);
            line.RefuseUnknown();
            var track = new Track(score.Samples);
            switch (player)
            {
                case "piano": Accompany(track, busy, random); break;
                case "bass": Walk(track, busy, random); break;
                case "brushes": Brush(track, busy, random); break;
                case "vibes": Sing(track, Instruments.Vibes, busy, random); break;
                case "tune": Sing(track, Instruments.Piano, busy, random); break;
                default: throw line.Mistake($"nobody in the band plays '{player}'");
            }

            together.Add(track, 0, Track.Gain(level), pan);
        }

        return together;
    }

    /// <summary>Plays a note a little early or late, and a little softer or stronger, as people do.</summary>
    void Play(
        Track track, Instruments.Instrument instrument, double frequency, int step, double length,
        double strength, SeededRandom random, double late = 0)
    {
        double time = Math.Max(0, score.Time(step) + late + random.Between(-7, 9)),
            force = Math.Clamp(strength + random.Between(-0.07, 0.07), 0.05, 1);
        float[] sound = instrument(frequency, length * score.Step, force, random);
        track.Add(Track.Mono(sound), Track.Samples(time), 0.25 + 0.75 * force);
    }

    void Accompany(Track track, double busy, SeededRandom random)
    {
        List<(int Step, Chord Chord, double Strength)> plan = [];
        bool early = false;
        for (int i = 0; i < score.Bars.Count; i++)
        {
            Bar bar = score.Bars[i];
            (int Step, double Strength)[] touch = bar.First != bar.Second ? [(0, 0.48), (4, 0.45)]
                : early ? [(4, 0.36)]
                : touches[random.Chance(busy) ? 1 + (int)(random.Next() * (touches.Length - 1)) : 0];
            foreach (var (step, strength) in touch)
                plan.Add((i * 8 + step, step < 4 ? bar.First : bar.Second, strength - (bar.Tune.Length > 0 ? 0.06 : 0)));

            // Now and then the next chord comes half a beat before its bar.
            early = touch[^1].Step < 5 && random.Chance(0.5 * busy);
            if (early) plan.Add((i * 8 + 7, score.After(i).First, 0.42));
        }

        int[] hand = [];
        for (int i = 0; i < plan.Count; i++)
        {
            var (step, chord, strength) = plan[i];
            int next = i + 1 < plan.Count ? plan[i + 1].Step : score.Bars.Count * 8;
            hand = chord.Under(hand);
            // Mostly the pedal holds a chord until the next one; sometimes there is a short gap.
            double length = (next - step) * (random.Chance(0.2 * busy) ? 0.75 : 0.98), late = 0, spread = random.Between(3, 16);
            foreach (int key in hand) Play(track, Instruments.Piano, Amount.Frequency(key), step, length, strength, random, late += spread);
        }

        Turn(track);
    }

    // The amplifier of the piano moves its sound slowly from side to side.
    void Turn(Track track)
    {
        double turns = Math.Round(0.85 * score.Samples / Track.Rate) / score.Samples;
        Span<float> left = track.Left, right = track.Right;
        for (int i = 0; i < left.Length; i++)
        {
            float side = 0.16f * Wave.Sine(turns * i);
            left[i] *= 1 + side;
            right[i] *= 1 - side;
        }
    }

    void Walk(Track track, double busy, SeededRandom random)
    {
        for (int i = 0; i < score.Bars.Count; i++)
        {
            Bar bar = score.Bars[i];
            int root = Low(bar.First), next = Low(score.After(i).First);
            if (bar.First != bar.Second)
            {
                Pluck(root, 0, 3.6, 0.6);
                Pluck(Low(bar.Second), 4, 3.6, 0.55);
                continue;
            }

            bool leads = random.Chance(busy), fifth = random.Chance(0.6);
            Pluck(root, 0, fifth ? 3.7 : leads ? 5.6 : 7.4, 0.62);
            if (fifth) Pluck(root + (root > 38 ? -5 : 7), 4, leads ? 1.8 : 3.6, 0.48);
            if (leads) Pluck(next + (next > root ? -1 : next < root ? 1 : 7), 6, 1.7, 0.45);

            void Pluck(int key, int step, double length, double strength) =>
                Play(track, Instruments.Bass, Amount.Frequency(key), i * 8 + step, length, strength, random);
        }

        // From A1 up to G sharp 2: small speakers can't play lower notes.
        static int Low(Chord chord) => chord.Root < 9 ? 36 + chord.Root : 24 + chord.Root;
    }

    void Brush(Track track, double busy, SeededRandom random)
    {
        for (int beat = 0; beat < score.Bars.Count * 4; beat++)
        {
            // One brush draws circles, the other taps on two and four.
            bool tap = beat % 2 == 1;
            Stroke(beat * 2, score.Step * 0.84, score.Step, tap ? 0.11 : 0.16);
            if (tap) Stroke(beat * 2, 2, 130, 0.5);
            if (random.Chance(0.35 * busy)) Stroke(beat * 2 + 1, 3, 70, 0.2);
        }

        void Stroke(int step, double attack, double fade, double strength)
        {
            var envelope = new Envelope(attack, 0, fade);
            float[] sound = new float[envelope.Length];
            Filter low = new(1500), high = new(5200 + 2500 * strength, 0.6);
            for (int i = 0; i < sound.Length; i++)
            {
                low.Step(random.Noise());
                high.Step(low.High);
                sound[i] = high.Low * envelope.At(i);
            }

            track.Add(
                Track.Mono(sound),
                Track.Samples(Math.Max(0, score.Time(step) + random.Between(-4, 6))),
                strength * random.Between(0.8, 1.1));
        }
    }

    void Sing(Track track, Instruments.Instrument instrument, double busy, SeededRandom random)
    {
        bool sings = true;
        for (int i = 0; i < score.Bars.Count; i++)
        {
            // Two bars make a phrase. Chance leaves out some phrases.
            if (score.Bars[i].Number % 2 == 0) sings = random.Chance(busy);
            if (!sings) continue;
            foreach (Note note in score.Bars[i].Tune)
                Play(track, instrument, note.Frequency, i * 8 + note.Step, note.Length - 0.1, note.Length > 2 ? 0.5 : 0.4, random, 12);
        }
    }
}
