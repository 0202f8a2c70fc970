/*
 * Turns the chords, tunes and form of a recipe into one mixed track. The constructor only reads
 * the lines; Play then gives each "with" line its own dice and its own track, lets Accompany,
 * Walk, Brush or Sing fill it, and adds it to the whole. These players go through Bars, which
 * unrolls the form, and place their sounds by bar and step through Time. A bar has four beats of
 * two steps each. Within a player the dice are rolled in a fixed order, so an added or moved roll
 * changes what that player does afterwards.
 */
using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Music;

/// <summary>
/// A small band that plays through written chords. What each player makes of them is left to chance, within
/// the habits of a quiet evening: much space, few notes, a tune that comes back.
/// </summary>
public sealed class Song
{
    // Where chords fall in a bar of eight steps.
    static readonly (int At, double Strength)[][] touches =
    [
        [(0, 0.5)],
        [(0, 0.5), (3, 0.42)],
        [(0, 0.52), (5, 0.36)],
        [(0, 0.42), (5, 0.48)],
        [(0, 0.46), (3, 0.4), (6, 0.36)],
        [(0, 0.48), (6, 0.35)],
    ];

    readonly Recipe recipe;
    readonly Dictionary<char, List<(Chord First, Chord Second)>> parts = [];
    /// <summary>
    /// Step counts from the start of the part's tune, not of the bar, and Length is in steps. A
    /// frequency of 0 marks a rest.
    /// </summary>
    readonly Dictionary<char, List<(int Step, int Length, double Frequency)>> tunes = [];
    /// <summary>
    /// Tune is true where the form has a capital letter; a small letter plays the chords of that
    /// part without its tune.
    /// </summary>
    readonly List<(char Part, bool Tune)> form = [];
    readonly double beat;
    /// <summary>
    /// The share of a beat that passes before an odd step begins: 0.5 is even, 0.66 is late.
    /// </summary>
    readonly double swing;

    public Song(Recipe recipe)
    {
        this.recipe = recipe;
        (beat, swing) = (60000 / 72.0, 0.5);
        // A form must stand below the parts it names, since ReadForm looks them up at once. It
        // keeps only their letters, so bars added to a part further down still count.
        foreach (Line line in recipe.Lines)
        {
            if (line.Kind == "tempo")
            {
                beat = 60000 / line.Main(new(recipe.Name))[0];
                swing = line.Get("swing", 50, new(recipe.Name)) / 100;
                line.RefuseUnknown();
            }
            else if (line.Kind == "part") ReadPart(line);
            else if (line.Kind == "tune") ReadTune(line);
            else if (line.Kind == "form") ReadForm(line);
        }
    }

    public static bool Owns(Line line) => line.Kind is "tempo" or "part" or "tune" or "form" or "with";

    /// <summary>
    /// A step is half a beat: 8 bars at 72 beats a minute are 64 * 833.3 / 2 = 26667 ms.
    /// </summary>
    public int Length => Track.Samples(Steps * beat / 2);

    int Steps => 8 * form.Sum(section => parts[section.Part].Count);

    public Track Play()
    {
        var whole = new Track(Length);
        foreach (Line line in recipe.Lines.Where(line => line.Kind == "with"))
        {
            string player = line.Name();
            // The name and the whole text of the line start the dice, so editing a line gives its
            // player other chances and leaves the other players alone.
            var dice = new Dice($"{recipe.Name} {line.Text}");
            double busy = line.Get("busy", 0.5, dice), level = line.Get("level", 0, dice), pan = line.Get("pan", 0, dice);
            // Must come after the Gets, because a word counts as known only once it has been asked
            // for.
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
            // A bar with one chord stores it twice; Accompany and Walk recognise such a bar by its
            // equal halves.
            bars.Add((chords[0], chords[^1]));
        }
    }

    /// <summary>tune A | - - A5 . G5 E5 . . |: eight steps a bar; "." holds the note, "-" is silence.</summary>
    void ReadTune(Line line)
    {
        if (!tunes.TryGetValue(line.Rest[0], out var tune)) tunes[line.Rest[0]] = tune = [];
        // A further line for the same part goes on at the next full bar: a last note at step 14
        // with length 2 gives (14 + 2 + 7) / 8 * 8 = 16.
        int step = tune.Count == 0 ? 0 : (tune[^1].Step + tune[^1].Length + 7) / 8 * 8;
        foreach (string bar in line.Rest[1..].Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] words = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length != 8) throw line.Mistake($"'{bar}' isn't a bar of eight steps");
            foreach (string word in words)
            {
                // A rest is stored like a note, so that a "." after it lengthens the silence and
                // not the note before. A "." at the start of a bar holds the last note over the
                // bar line.
                if (Amount.TryRead(word, out Amount note)) tune.Add((step, 1, note.Low));
                else if (word == "-") tune.Add((step, 1, 0));
                else if (word == "." && tune.Count > 0) tune[^1] = tune[^1] with { Length = tune[^1].Length + 1 };
                else throw line.Mistake($"'{word}' is no note");
                step++;
            }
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

    /// <summary>
    /// Bar counts through the whole song, Inside from the start of the current part.
    /// </summary>
    IEnumerable<(int Bar, Chord First, Chord Second, char Part, bool Tune, int Inside)> Bars()
    {
        int bar = 0;
        foreach (var (part, tune) in form)
            for (int i = 0; i < parts[part].Count; i++) yield return (bar++, parts[part][i].First, parts[part][i].Second, part, tune, i);
    }

    /// <summary>
    /// The first chord of the next bar. The last bar leads back to bar 0, so the harmony also fits
    /// when the song is looped.
    /// </summary>
    Chord After(int bar)
    {
        int count = form.Sum(section => parts[section.Part].Count);
        return Bars().First(found => found.Bar == (bar + 1) % count).First;
    }

    // Steps between the beats come late: that is the swing.
    double Time(int bar, int step) => (bar * 4 + step / 2 + (step % 2 == 0 ? 0 : swing)) * beat;

    /// <summary>
    /// Length is in steps, late in milliseconds.
    /// </summary>
    void Play(Track track, string instrument, double frequency, int bar, int step, double length, double strength, Dice dice, double late = 0)
    {
        // The small shifts in time and force keep the band from sounding mechanical. Without the
        // Max, a note on the very first step could begin up to 7 ms before the track.
        double time = Math.Max(0, Time(bar, step) + late + dice.Between(-7, 9)), force = Math.Clamp(strength + dice.Between(-0.07, 0.07), 0.05, 1);
        float[] sound = Instruments.Find(instrument)!(frequency, length * beat / 2, force, dice);
        track.Add(Track.Mono(sound), Track.Samples(time), 0.25 + 0.75 * force);
    }

    void Accompany(Track track, double busy, Dice dice)
    {
        // All touches are planned before any is played, because a chord's length depends on when
        // the next one falls.
        List<(int Step, Chord Chord, double Strength)> plan = [];
        bool early = false;
        foreach (var (bar, first, second, _, tune, _) in Bars())
        {
            (int At, double Strength)[] touch = first != second ? [(0, 0.48), (4, 0.45)]
                : early ? [(4, 0.36)]
                : touches[dice.Falls(busy) ? 1 + (int)(dice.Next() * (touches.Length - 1)) : 0];
            foreach (var (at, strength) in touch) plan.Add((bar * 8 + at, at < 4 ? first : second, strength - (tune ? 0.06 : 0)));

            // Now and then the next chord comes half a beat before its bar.
            early = touch[^1].At < 5 && dice.Falls(0.5 * busy);
            // Step 7 belongs to this bar but already has the next bar's chord. If that bar has a
            // single chord, it is then touched only at step 4.
            if (early) plan.Add((bar * 8 + 7, After(bar), 0.42));
        }

        // Each chord is laid out from the hand before it, so the plan must be played in order.
        int[] hand = [];
        for (int i = 0; i < plan.Count; i++)
        {
            var (step, chord, strength) = plan[i];
            int next = i + 1 < plan.Count ? plan[i + 1].Step : Steps;
            hand = chord.Under(hand);
            // Mostly the pedal holds a chord until the next one; sometimes there is air between them.
            double length = (next - step) * (dice.Falls(0.2 * busy) ? 0.75 : 0.98), late = 0, spread = dice.Between(3, 16);
            // The keys are rolled, not struck together: with a spread of 10 they come 10, 20, 30
            // ms late and so on.
            foreach (int key in hand) Play(track, "piano", Amount.Frequency(key), step / 8, step % 8, length, strength, dice, late += spread);
        }

        Turn(track);
    }

    // The amplifier of the piano moves its sound slowly from side to side.
    static void Turn(Track track)
    {
        // Rounded to whole turns so that the sway ends where it began and a loop has no jump: 26.7
        // seconds give 22.7, hence 23 turns.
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
                Pluck(root, bar, 0, 3.6, 0.6);
                Pluck(Low(second.Root), bar, 4, 3.6, 0.55);
                continue;
            }

            bool step = dice.Falls(busy), fifth = dice.Falls(0.6);
            // The root is held until about the next pluck: step 4 for the fifth, step 6 for the
            // leading note, otherwise the end of the bar.
            Pluck(root, bar, 0, fifth ? 3.7 : step ? 5.6 : 7.4, 0.62);
            // Above key 36 the fifth is taken an octave lower, 5 keys below the root, which keeps
            // the line deep.
            if (fifth) Pluck(root + (root > 36 ? -5 : 7), bar, 4, step ? 1.8 : 3.6, 0.48);
            // Leads into the next root from a semitone away, on the side the bass comes from: from
            // 33 to 38 it plays 37. If the root stays, its fifth is played instead.
            if (step) Pluck(next + (next > root ? -1 : next < root ? 1 : 7), bar, 6, 1.7, 0.45);
        }

        void Pluck(int key, int bar, int step, double length, double strength) =>
            Play(track, "bass", Amount.Frequency(key), bar, step, length, strength, dice);

        // Roots 0 to 3 go up an octave, so that root 4, key 28, is the lowest: 24 + 3 would be 27.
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
            // The first filter takes away the low part of the noise, the second the high part. A
            // harder stroke is brighter: strength 0.5 gives 5200 + 1250 = 6450.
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
        foreach (var (bar, _, _, part, tune, inside) in Bars())
        {
            // Two bars make a phrase. Now and then one is left out, to be missed.
            if (!tune || inside % 2 == 1 || !tunes.TryGetValue(part, out var notes) || !dice.Falls(busy)) continue;
            // Picks the 16 steps of this phrase and puts each note in its first or second bar:
            // with inside 2, step 26 falls in bar + 1 at step 2.
            foreach (var (step, length, frequency) in notes)
                if (frequency > 0 && step / 16 == inside / 2)
                    Play(track, instrument, frequency, bar + step / 8 % 2, step % 8, length - 0.1, length > 2 ? 0.5 : 0.4, dice, 12);
        }
    }
}
