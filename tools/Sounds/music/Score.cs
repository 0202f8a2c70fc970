using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Music;

/// <summary>A note of the tune; it begins at one of the eight steps of its bar.</summary>
public readonly record struct Note(int Step, int Length, double Frequency);

/// <summary>A bar with one or two chords. Number counts from the start of its part.</summary>
public sealed record Bar(int Number, Chord First, Chord Second, Note[] Tune);

/// <summary>The music that the band plays: chords and tunes of the parts, and the order in which to play them.</summary>
public sealed class Score
{
    readonly Dictionary<char, List<(Chord First, Chord Second)>> chords = [];
    readonly Dictionary<char, List<List<Note>>> tunes = [];
    readonly List<Bar> bars = [];
    readonly double beat = 60000 / 72.0;
    readonly double swing = 0.5;

    public Score(Recipe recipe)
    {
        foreach (Line line in recipe.Lines)
        {
            if (line.Kind == "tempo")
            {
                SeededRandom random = new SeededRandom(recipe.Name);
                beat = line.Main(random) is [var tempo] ? 60000 / tempo : throw line.Mistake("'tempo' wants the beats a minute");
                swing = line.Get("swing", 50, random) / 100;
                line.RefuseUnknown();
            }
            else if (line.Kind == "part") ReadChords(line);
            else if (line.Kind == "tune") ReadTune(line);
            else if (line.Kind == "form") ReadForm(line);
        }

        if (bars.Count == 0) throw recipe.Head.Mistake("a song wants parts, and a 'form' that says in which order they are played");
    }

    public IReadOnlyList<Bar> Bars => bars;

    /// <summary>How long a step is, in milliseconds: half a beat.</summary>
    public double Step => beat / 2;

    public int Samples => Track.Samples(bars.Count * 4 * beat);

    public static bool Owns(Line line) => line.Kind is "tempo" or "part" or "tune" or "form" or "with";

    /// <summary>Returns the next bar; after the last one comes the first.</summary>
    public Bar After(int bar) => bars[(bar + 1) % bars.Count];

    /// <summary>When a step of the song begins, in milliseconds. With swing, the steps between the beats come late.</summary>
    public double Time(int step) => (step / 2 + (step % 2 == 0 ? 0 : swing)) * beat;

    void ReadChords(Line line)
    {
        List<(Chord, Chord)> part = Part(chords, line);
        foreach (string[] names in BarsOf(line))
        {
            Chord[] read = [.. names.Select(name => Chord.Read(name) ?? throw line.Mistake($"the band doesn't know the chord '{name}'"))];
            if (read.Length > 2) throw line.Mistake("a bar has one chord or two");
            part.Add((read[0], read[^1]));
        }
    }

    /// <summary>tune A | - - A5 . G5 E5 . . |: "." holds the note, "-" is silence.</summary>
    void ReadTune(Line line)
    {
        List<List<Note>> part = Part(tunes, line);
        foreach (string[] words in BarsOf(line))
        {
            if (words.Length != 8) throw line.Mistake($"'{string.Join(' ', words)}' isn't a bar of eight steps");
            part.Add([]);
            for (int step = 0; step < 8; step++)
            {
                if (Amount.TryRead(words[step], out Amount note)) part[^1].Add(new(step, 1, note.Low));
                else if (words[step] == ".") Hold(part);
                else if (words[step] == "-") part[^1].Add(new(step, 1, 0));
                else throw line.Mistake($"'{words[step]}' is no note");
            }
        }
    }

    static void Hold(List<List<Note>> part)
    {
        if (part.FindLast(bar => bar.Count > 0) is { } bar) bar[^1] = bar[^1] with { Length = bar[^1].Length + 1 };
    }

    void ReadForm(Line line)
    {
        foreach (char section in line.Rest)
        {
            if (section == ' ') continue;
            char part = char.ToUpperInvariant(section);
            if (!chords.TryGetValue(part, out var played)) throw line.Mistake($"there is no part {part}");
            List<List<Note>>? tune = char.IsUpper(section) ? tunes.GetValueOrDefault(part) : null;
            for (int i = 0; i < played.Count; i++)
                bars.Add(new(
                    i, played[i].First, played[i].Second,
                    tune is null || i >= tune.Count ? [] : [.. tune[i].Where(note => note.Frequency > 0)]));
        }
    }

    static List<T> Part<T>(Dictionary<char, List<T>> parts, Line line)
    {
        if (line.Rest is not [>= 'A' and <= 'Z' and var name, ' ', ..]) throw line.Mistake($"'{line.Kind}' wants the letter of a part");
        if (!parts.TryGetValue(name, out var part)) parts[name] = part = [];
        return part;
    }

    static IEnumerable<string[]> BarsOf(Line line) => line.Rest[1..]
        .Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries));
}
