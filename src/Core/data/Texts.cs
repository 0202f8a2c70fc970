using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>The texts of the chosen language, by key. A key without a text answers itself.</summary>
public static class Texts
{
    static Dictionary<string, string> texts = [];

    /// <summary>All languages of the game. The first one is the model for the others.</summary>
    public static IReadOnlyList<string> Languages { get; } = ["English", "Portuguese", "Spanish"];

    /// <summary>Name of the loaded language.</summary>
    public static string Language { get; private set; } = Languages[0];

    /// <summary>Replaces all texts. Each line of the file is a key, a tab and the text, in which \n breaks the line.</summary>
    public static void Load(TextAsset language)
    {
        var loaded = new Dictionary<string, string>();
        foreach (var line in language.Text.Split('\n'))
        {
            var tab = line.IndexOf('\t');
            if (tab > 0)
                loaded[line[..tab].Trim()] = line[(tab + 1)..].TrimEnd('\r').Replace("\\n", "\n");
        }
        texts = loaded;
        Language = language.Name;
    }

    public static string Get(string? key) => key == null ? "" : texts.GetValueOrDefault(key.Trim(), key);

    public static string Get(int key) => Get(key.ToString(CultureInfo.InvariantCulture));

    /// <summary>Fills {0}, {1} and so on. What has no argument stays as it is written.</summary>
    public static string Format(string key, params ReadOnlySpan<object?> arguments)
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
}
