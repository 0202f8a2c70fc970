using Felthaven.Sounds.Layers;
using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Music;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds;

/// <summary>Turns recipes into sound.</summary>
public sealed class Studio(RecipeBook book)
{
    // The highest peak of a sound, in decibels; 0 is the most that a file can hold.
    const double highestTip = -1;

    // The most by which peaks are compressed, in decibels: a click's peak is too short for the loss to be heard.
    const double pressed = 7;

    static double Level(Use use) => use switch
    {
        Use.Interface => -35,
        Use.Music => -34,
        Use.Ambience => -42,
        _ => -24,
    };

    public Track Render(Recipe recipe)
    {
        SeededRandom random = new SeededRandom(recipe.Name);
        Track track = Mix(recipe, recipe.Name, 0);
        bool looped = recipe.Use is Use.Music or Use.Ambience || recipe.Head.Has("loop");
        if (!looped)
        {
            // Players' speakers can't play lower tones, whose peaks would only make the rest softer.
            Filter.Keep(track.Left, 32, 20000);
            Filter.Keep(track.Right, 32, 20000);
            track.Trim(Track.Gain(-72) * Loudness.Peak(track));
        }

        double loudness = looped ? Loudness.Average(track) : Loudness.Loudest(track);
        double wanted = Level(recipe.Use) + recipe.Head.Get("loud", 0, random) - loudness;
        track.Scale(Math.Min(Track.Gain(wanted), Track.Gain(highestTip + pressed) / Math.Max(Loudness.Peak(track), 1e-6f)));
        track.Press(Track.Gain(highestTip));
        return track;
    }

    Track Mix(Recipe recipe, string seed, int depth)
    {
        if (depth > 8) throw recipe.Head.Mistake($"'{recipe.Name}' plays itself");
        Score? score = recipe.Lines.Exists(Score.Owns) ? new Score(recipe) : null;
        SeededRandom random = new SeededRandom(seed);
        int loop = score?.Samples ?? Track.Samples(recipe.Head.Get("loop", 0, random));
        _ = recipe.Head.Has("loud");
        recipe.Head.RefuseUnknown();

        Track track = score is null ? new Track(loop) : new Band(score).Play(recipe);
        foreach (Line line in recipe.Lines.Where(line => !Score.Owns(line)))
        {
            if (line.Kind == "room") AddRoom(track, line, random);
            else if (line.Kind == "keep") Keep(track, line, random);
            else AddLayer(track, line, seed, loop, depth);
            line.RefuseUnknown();
        }

        if (loop > 0) track.Fold(loop);
        return track;
    }

    /// <summary>Plays a layer, with the words that all layers know: when it sounds, how often, how loud, how high and from where.</summary>
    void AddLayer(Track track, Line line, string seed, int loop, int depth)
    {
        SeededRandom all = new SeededRandom($"{seed}|{line.Text}");
        var instrument = Instruments.Find(line.Kind);
        double[] notes = instrument is null ? [] : line.Main(all);
        int times = instrument is null ? (int)line.Get("times", 1, all) : notes.Length;
        double at = line.Get("at", 0, all), slower = 1;
        for (int i = 0; i < times; i++)
        {
            SeededRandom random = new SeededRandom($"{seed}|{line.Text}|{i}");
            Track sound = instrument is null
                ? Layer(line, random, seed, loop, depth, i)
                : Track.Mono(Signal(instrument, notes[i], line.Get("length", 3000, random), line.Get("strength", 0.5, random), random));
            double level = line.Get("level", 0, random) - i * line.Get("softer", 0, random);
            double pitch = line.Get("pitch", 0, random) + i * line.Get("higher", 0, random);
            track.Add(sound.Pitched(pitch), Track.Samples(at), Track.Gain(level), line.Get("pan", 0, random));
            at += line.Get("every", 0, random) * slower;
            slower *= line.Get("slower", 1, random);
        }
    }

    // Makes a held note die away. The band plays its notes without this, since it would leave holes in a song.
    static float[] Signal(Instruments.Instrument instrument, double note, double length, double strength, SeededRandom random)
    {
        float[] sound = instrument(note, length, strength, random);
        double gain = 1, shrinks = Wave.Shrink(1.8 * length + 600);
        for (int i = 0; i < sound.Length; i++) sound[i] *= (float)(gain *= shrinks);
        return sound;
    }

    Track Layer(Line line, SeededRandom random, string seed, int loop, int depth, int turn) => line.Kind switch
    {
        "ring" => Struck.Ring(line, random),
        "thud" => Struck.Thud(line, random),
        "noise" => Blown.Noise(line, random, loop),
        "tone" => Blown.Tone(line, random, loop),
        "voice" => Voices.Voice(line, random),
        "talk" => Voices.Talk(line, random, loop),
        "play" => Mix(FindRecipe(line), $"{seed}|{line.Text}|{turn}", depth + 1),
        _ => throw line.Mistake($"there is nothing called '{line.Kind}' to play"),
    };

    Recipe FindRecipe(Line line) =>
        line.Name() is var name && book.Find(name) is { } recipe ? recipe : throw line.Mistake($"there is no piece '{name}'");

    /// <summary>room 300 -14 dull 3000: adds an echo that lasts 300 ms, 14 dB softer than the sound and dulled above 3000 Hz.</summary>
    static void AddRoom(Track track, Line line, SeededRandom random)
    {
        if (line.Main(random) is not [var length, var level]) throw line.Mistake("'room' wants its length and its level");
        track.Add(Room.Answer(track, length, line.Get("dull", 4500, random)), 0, Track.Gain(level));
    }

    /// <summary>keep 200 3000: removes what is below 200 Hz or above 3000 Hz.</summary>
    static void Keep(Track track, Line line, SeededRandom random)
    {
        if (line.Main(random) is not [var low, var high]) throw line.Mistake("'keep' wants the lowest and the highest frequency");
        track.Add(new Track(Track.Samples(60)), track.Length);
        Filter.Keep(track.Left, low, high);
        Filter.Keep(track.Right, low, high);
    }
}
