using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Output;

/// <summary>The list by which the game finds its sounds. One blank or "=" between two words, CR LF behind each line.</summary>
public static class SoundList
{
    public static string Write(IEnumerable<Recipe> sounds) => string.Concat(sounds
        .OrderBy(sound => sound.Name, StringComparer.Ordinal)
        .Select(sound => $"id={sound.Name} type={Type(sound.Use)} group=GLOBAL name={sound.Name}\r\n"));

    static string Type(Use use) => use switch
    {
        Use.Music => "BGM",
        Use.Ambience => "ENVIROMENT",
        Use.Interface => "UI",
        _ => "EFFECT",
    };
}
