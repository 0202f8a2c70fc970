using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>All texts of one language, by key. For a key without a text the key itself is returned.</summary>
/// <param name="language">Named after the language. Each line is a key, a tab and the text, with \n for line breaks.</param>
/// <param name="spare">More texts of the same language, for keys that the first file lacks.</param>
public sealed class TextBook(TextAsset language, TextAsset? spare = null)
{
    readonly Dictionary<string, string> texts = Read($"{spare?.Text}\n{language.Text}");

    /// <summary>The names of all languages of the game.</summary>
    public static IReadOnlyList<string> Languages { get; } = [.. GameLanguage.All.Select(static language => language.Name)];

    public string Language => language.Name;

    public string Get(string? key) => key == null ? "" : texts.GetValueOrDefault(key.Trim(), key);

    public string Get(int key) => Get(key.ToString(CultureInfo.InvariantCulture));

    /// <summary>Fills in {0}, {1} and so on. Placeholders without an argument stay as they are.</summary>
    public string Format(string key, params ReadOnlySpan<object?> arguments)
    {
        var text = Get(key);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, arguments);
        }
        catch (FormatException)
        {
            for (var place = 0; place < arguments.Length; place++)
                text = text.Replace($"{{{place}}}", Convert.ToString(arguments[place], CultureInfo.InvariantCulture));
            return text;
        }
    }

    static Dictionary<string, string> Read(string lines)
    {
        var read = new Dictionary<string, string>();
        foreach (var line in lines.Split('\n'))
        {
            var tab = line.IndexOf('\t');
            if (tab > 0)
                read[line[..tab].Trim()] = line[(tab + 1)..].TrimEnd('\r').Replace("\\n", "\n");
        }
        return read;
    }
}
