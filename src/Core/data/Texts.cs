namespace Felthaven.Core.Data;

/// <summary>The texts that the running game shows, in the player's language.</summary>
public static class Texts
{
    static TextBook book = new(new(TextBook.Languages[0], []));

    /// <summary>Name of the loaded language.</summary>
    public static string Language => book.Language;

    /// <summary>Replaces all texts.</summary>
    /// <param name="language">The new ones.</param>
    /// <param name="spare">Of the same language, for keys without a text there.</param>
    public static void Load(TextAsset language, TextAsset? spare = null) => book = new(language, spare);

    public static string Get(string? key) => book.Get(key);

    public static string Get(int key) => book.Get(key);

    /// <summary>
    /// Words from the server. What it says itself reads alike in no two languages, so it sends "@" and a key, or several: what it speaks of comes
    /// first. Players' own words stay as they are.
    /// </summary>
    public static string Told(string words)
    {
        if (!words.StartsWith('@')) return words;
        string[] keys = words[1..].Split('@'), texts = [.. keys.Select(book.Get)];
        return keys.Intersect(texts).Any() ? words : string.Join(": ", texts);
    }

    /// <summary>Fills {0}, {1} and so on. What has no argument stays as it is written.</summary>
    public static string Format(string key, params ReadOnlySpan<object?> arguments) => book.Format(key, arguments);
}
