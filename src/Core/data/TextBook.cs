using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>All texts of one language, by key. A key without a text answers itself.</summary>
/// <param name="language">Each line is a key, a tab and the text, in which \n breaks the line. Its name is the language's.</param>
/// <param name="spare">Of the same language, for keys without a text there.</param>
public sealed class TextBook(TextAsset language, TextAsset? spare = null)
{
    readonly Dictionary<string, string> texts = Read($"{spare?.Text}\n{language.Text}");

    /// <summary>The names of all languages of the game.</summary>
    public static IReadOnlyList<string> Languages { get; } = [.. Tongue.All.Select(static tongue => tongue.Name)];

    public string Language => language.Name;

    public string Get(string? key) => key == null ? "" : texts.GetValueOrDefault(key.Trim(), key);

    public string Get(int key) => Get(key.ToString(CultureInfo.InvariantCulture));

    /// <summary>Fills {0}, {1} and so on. What has no argument stays as it is written.</summary>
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
