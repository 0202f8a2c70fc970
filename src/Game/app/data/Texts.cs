namespace Felthaven.Game.App.Data;

/// <summary>The texts that the running game shows, in the player's language.</summary>
public static class Texts
{
    static TextBook book = new(new(TextBook.Languages[0], []));

    /// <summary>Name of the loaded language.</summary>
    public static string Language => book.Language;

    /// <summary>Replaces all texts that were loaded before.</summary>
    /// <param name="spare">More texts of the same language, for keys that the first file lacks.</param>
    public static void Load(TextAsset language, TextAsset? spare = null) => book = new(language, spare);

    public static string Get(string? key) => book.Get(key);

    public static string Get(int key) => book.Get(key);

    /// <summary>
    /// Translates words from the server. The server's own come as "@" and the key of a text, or as several of these, whose texts are joined
    /// by colons. Words that players have written stay as they are.
    /// </summary>
    public static string Translate(string words)
    {
        if (!words.StartsWith('@')) return words;
        string[] keys = words[1..].Split('@'), texts = [.. keys.Select(book.Get)];
        return keys.Intersect(texts).Any() ? words : string.Join(": ", texts);
    }

    /// <summary>Fills in {0}, {1} and so on. Placeholders without an argument stay as they are.</summary>
    public static string Format(string key, params ReadOnlySpan<object?> arguments) => book.Format(key, arguments);
}
