using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Music;

/// <summary>
/// A small band that plays through written chords. What each player makes of them is left to chance, within
/// the habits of a quiet evening: much space, few notes, a tune that comes back.
/// </summary>
public sealed class Song
{
    // Where chords fall in a bar of eight steps, and how long they stay.
    static readonly (int At, int Length, double Strength)[][] touches =
    [
        [(0, 8, 0.5)],
        [(0, 3, 0.5), (3, 5, 0.42)],
        [(0, 6, 0.52)],
        [(3, 5, 0.46)],
        [(0, 2, 0.42), (5, 3, 0.48)],
        [(0, 5, 0.48), (6, 2, 0.35)],
    ];

    // Rhythms of a tune over two bars.
    static readonly (int At, int Length)[][] phrases =
    [
        [(2, 1), (3, 3), (6, 2), (8, 6)],
        [(0, 3), (3, 1), (4, 4), (11, 5)],
        [(3, 2), (5, 1), (6, 1), (7, 6)],
        [(1, 1), (2, 1), (3, 2), (5, 3), (9, 5)],
        [(4, 2), (6, 1), (7, 3), (10, 1), (11, 5)],
        [(0, 6), (7, 1), (8, 7)],
    ];

    readonly Recipe recipe;
    readonly Dictionary<char, List<(Chord First, Chord Second)>> parts = [];
    readonly List<(char Part, bool Tune)> form = [];
    readonly double beat;
    readonly double swing;

    public Song(Recipe recipe)
    {
        this.recipe = recipe;
        (beat, swing) = (60000 / 72.0, 0.5);
        foreach (Line line in recipe.Lines)
        {
            if (line.Kind == "tempo")
            {
                beat = 60000 / line.Main(new(recipe.Name))[0];
                swing = line.Get("swing", 50, new(recipe.Name)) / 100;
                line.RefuseUnknown();
            }
            else if (line.Kind == "part") ReadPart(line);
            else if (line.Kind == "form") ReadForm(line);
        }
    }

    public static bool Owns(Line line) => line.Kind is "tempo" or "part" or "form" or "with";

    public int Length => Track.Samples(form.Sum(section => parts[section.Part].Count) * 4 * beat);

    public Track Play()
    {
        var whole = new Track(Length);
        foreach (Line line in recipe.Lines.Where(line => line.Kind == "with"))
        {
            string player = line.Name();
            var dice = new Dice($"{recipe.Name} {line.Text}");
            double busy = line.Get("busy", 0.5, dice), level = line.Get("level", 0, dice), pan = line.Get("pan", 0, dice);
            line.RefuseUnknown();
            var track = new Track(Length);
            switch (player)
            {
                case "piano": Accompany(track, busy, dice); break;
                case "bass": Walk(track, busy, dice); break;
                case "brushes": Brush(track, busy, dice); break;
                case "vibes" or "tune": Sing(track, player == "vibes" ? "vibes" : "piano", busy, dice); break;
                default: throw line.Mistake($"nobody in the band plays '{player}'");
            }

            whole.Add(track, 0, Track.Gain(level), pan);
        }

        return whole;
    }

    void ReadPart(Line line)
    {
        char name = line.Rest[0];
        if (!parts.TryGetValue(name, out var bars)) parts[name] = bars = [];
        foreach (string bar in line.Rest[1..].Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] names = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            Chord[] chords = [.. names.Select(chord => Chord.Read(chord) ?? throw line.Mistake($"the band doesn't know the chord '{chord}'"))];
            bars.Add((chords[0], chords[^1]));
        }
    }

    void ReadForm(Line line)
    {
        foreach (char section in line.Rest.Where(char.IsLetter))
        {
            char part = char.ToUpperInvariant(section);
            if (!parts.ContainsKey(part)) throw line.Mistake($"there is no part {part}");
            form.Add((part, char.IsUpper(section)));
        }
    }

    IEnumerable<(int Bar, Chord First, Chord Second, char Part, bool Tune, int Inside)> Bars()
    {
        int bar = 0;
        foreach (var (part, tune) in form)
            for (int i = 0; i < parts[part].Count; i++) yield return (bar++, parts[part][i].First, parts[part][i].Second, part, tune, i);
    }

    Chord After(int bar)
    {
        int count = form.Sum(section => parts[section.Part].Count);
        return Bars().First(found => found.Bar == (bar + 1) % count).First;
    }

    // Steps between the beats come late: that is the swing.
    double Time(int bar, int step) => (bar * 4 + step / 2 + (step % 2 == 0 ? 0 : swing)) * beat;

    void Play(Track track, string instrument, int key, int bar, int step, double length, double strength, Dice dice, double late = 0)
    {
        double time = Math.Max(0, Time(bar, step) + late + dice.Between(-7, 9)), force = Math.Clamp(strength + dice.Between(-0.07, 0.07), 0.05, 1);
        float[] sound = Instruments.Find(instrument)!(Amount.Frequency(key), length * beat / 2, force, dice);
        track.Add(Track.Mono(sound), Track.Samples(time), 0.25 + 0.75 * force);
    }

    void Accompany(Track track, double busy, Dice dice)
    {
        int[] hand = [];
        bool early = false;
        foreach (var (bar, first, second, _, tune, _) in Bars())
        {
            (int At, int Length, double Strength)[] touch = first != second ? [(0, 4, 0.48), (4, 4, 0.45)]
                : early ? [(3, 4, 0.38)]
                : touches[dice.Falls(busy) ? 1 + (int)(dice.Next() * (touches.Length - 1)) : 0];
            foreach (var (at, length, strength) in touch)
                Press(at < 4 ? first : second, bar, at, length, strength - (tune ? 0.06 : 0));

            // Now and then the next chord comes half a beat before its bar.
            early = touch[^1].At + touch[^1].Length < 8 && dice.Falls(0.5 * busy);
            if (early) Press(After(bar), bar, 7, 4, 0.42);
        }

        Turn(track);

        void Press(Chord chord, int bar, int step, int length, double strength)
        {
            hand = chord.Under(hand);
            double late = 0, spread = dice.Between(3, 16);
            foreach (int key in hand) Play(track, "piano", key, bar, step, length - 0.15, strength, dice, late += spread);
        }
    }

    // The amplifier of the piano moves its sound slowly from side to side.
    static void Turn(Track track)
    {
        double turns = Math.Round(0.85 * track.Length / Track.Rate);
        Span<float> left = track.Left, right = track.Right;
        for (int i = 0; i < left.Length; i++)
        {
            float side = (float)(0.16 * Math.Sin(2 * Math.PI * turns * i / left.Length));
            left[i] *= 1 + side;
            right[i] *= 1 - side;
        }
    }

    void Walk(Track track, double busy, Dice dice)
    {
        foreach (var (bar, first, second, _, _, _) in Bars())
        {
            int root = Low(first.Root), next = Low(After(bar).Root);
            if (first != second)
            {
                Play(track, "bass", root, bar, 0, 3.6, 0.6, dice);
                Play(track, "bass", Low(second.Root), bar, 4, 3.6, 0.55, dice);
                continue;
            }

            bool step = dice.Falls(busy), fifth = dice.Falls(0.6);
            Play(track, "bass", root, bar, 0, fifth ? 3.7 : step ? 5.6 : 7.4, 0.62, dice);
            if (fifth) Play(track, "bass", root + (root > 36 ? -5 : 7), bar, 4, step ? 1.8 : 3.6, 0.48, dice);
            if (step) Play(track, "bass", next + (next > root ? -1 : next < root ? 1 : 7), bar, 6, 1.7, 0.45, dice);
        }

        static int Low(int root) => root < 4 ? 36 + root : 24 + root;
    }

    void Brush(Track track, double busy, Dice dice)
    {
        foreach (var (bar, _, _, _, _, _) in Bars())
            for (int at = 0; at < 4; at++)
            {
                // One brush draws circles, the other taps on two and four.
                Stroke(bar, at * 2, beat * 0.42, beat * 0.5, at % 2 == 0 ? 0.16 : 0.11);
                if (at % 2 == 1) Stroke(bar, at * 2, 2, 130, 0.5);
                if (dice.Falls(0.35 * busy)) Stroke(bar, at * 2 + 1, 3, 70, 0.2);
            }

        void Stroke(int bar, int step, double attack, double fade, double strength)
        {
            var envelope = new Layers.Envelope(attack, 0, fade);
            float[] sound = new float[envelope.Length];
            Filter low = new(1500), high = new(5200 + 2500 * strength, 0.6);
            for (int i = 0; i < sound.Length; i++)
            {
                low.Step(dice.Noise());
                high.Step(low.High);
                sound[i] = high.Low * envelope.At(i);
            }

            track.Add(Track.Mono(sound), Track.Samples(Math.Max(0, Time(bar, step) + dice.Between(-4, 6))), strength * dice.Between(0.8, 1.1));
        }
    }

    void Sing(Track track, string instrument, double busy, Dice dice)
    {
        foreach (var (bar, first, second, part, tune, inside) in Bars())
        {
            if (!tune || inside % 2 == 1) continue;
            // The part's own dice: whenever it comes back, so does its tune. The last phrase of every four rests more.
            var own = new Dice($"{recipe.Name} tune {part} {inside / 2 % 2}");
            var phrase = phrases[(int)(own.Next() * phrases.Length)];
            int start = 72 + (int)own.Between(-2, 5), way = own.Of(-1, 1), key = start;
            if (!dice.Falls(busy + (inside % 4 == 0 ? 0.3 : 0))) continue;
            for (int i = 0; i < phrase.Length; i++)
            {
                var (at, length) = phrase[i];
                Chord chord = at < 4 ? first : at < 8 ? second : After(bar);
                key = chord.Near(Math.Clamp(key, 66, 81));
                Play(track, instrument, key, bar, at, length - 0.1, i == phrase.Length - 1 ? 0.46 : own.Between(0.34, 0.52), dice);
                if (own.Falls(0.3)) way = -way;
                key += way * own.Of(2, 2, 3, 5);
            }
        }
    }
}
