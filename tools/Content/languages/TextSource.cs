using System.Text.RegularExpressions;
using Felthaven.Content.Rows;
using Felthaven.Core.Data;

namespace Felthaven.Content.Languages;

/// <summary>Reads the texts and checks that no language lacks a text or a placeholder.</summary>
public sealed partial class TextSource(Problems problems, IReadOnlyList<GameLanguage> languages)
{
    /// <summary>Two columns stand before the languages: the text's key, and its name in code, which the compiler checks.</summary>
    const int FirstLanguage = 2;

    readonly Dictionary<string, SourceText> known = [];
    readonly List<(Place Place, string Key)> twins = [];

    /// <summary>Unfinished languages at the end may lack their columns, since files are translated one at a time.</summary>
    readonly int fewestColumns = FirstLanguage + 1 + languages.ToList().FindLastIndex(static language => !language.IsUnfinished);

    public IReadOnlyCollection<SourceText> All => known.Values;

    public bool Has(string key) => known.ContainsKey(key);

    public void Read(string file)
    {
        var lines = SourceLine.Read(file).ToList();
        string[] header = ["key", "name", .. languages.Select(static language => language.Name.ToLowerInvariant())];
        var columns = lines.Count == 0 ? [] : lines[0].Cells;
        var isGood = columns.Length >= fewestColumns && header.AsSpan().StartsWith(columns);
        if (!isGood)
            problems.Add(lines.Count == 0 ? new(file, 1) : lines[0].Place, $"The first line must be: {string.Join(", ", header)}.");
        foreach (var line in lines.Skip(1))
            Add(line, isGood ? columns.Length : line.Cells.Length);
    }

    /// <summary>Has to be called after the last file. Reports each key that is used twice, and a free one for it.</summary>
    public void End()
    {
        var taken = known.Keys.ToHashSet();
        foreach (var (place, key) in twins)
        {
            var free = long.Parse(key);
            while (!taken.Add($"{free}"))
                free++;
            var earlier = known[key].Place;
            problems.Add(place, $"Text {key} already stands in {earlier.File}({earlier.Line}); {free} is free.");
        }
    }

    void Add(SourceLine line, int columns)
    {
        var key = line.Cells[0].Trim();
        // More digits might not fit into a long.
        if (key.Length is 0 or > 18 || !key.All(char.IsAsciiDigit))
            problems.Add(line.Place, $"\"{key}\" is no key; keys are numbers.");
        else if (known.ContainsKey(key))
            twins.Add((line.Place, key));
        else
            Check(known[key] = new(line.Place, key, Translations(line)), line, columns);
    }

    /// <summary>In unfinished languages, missing texts are replaced by those of the first language.</summary>
    string[] Translations(SourceLine line)
    {
        var written = line.Cells.Skip(FirstLanguage).Take(languages.Count).ToList();
        written.AddRange(Enumerable.Repeat("", languages.Count - written.Count));
        return [.. written.Select((text, place) => text == "" && languages[place].IsUnfinished ? written[0] : text)];
    }

    void Check(SourceText text, SourceLine line, int columns)
    {
        if (line.Cells.Length <= FirstLanguage || line.Cells.Length > columns)
        {
            problems.Add(
                text.Place,
                $"Text {text.Key} has {Math.Max(0, line.Cells.Length - FirstLanguage)} languages instead of {columns - FirstLanguage}.");
            return;
        }

        if (line.Cells.Any(static cell => cell.Contains('\uFFFD')))
            problems.Add(text.Place, $"Text {text.Key} has letters that aren't saved as UTF-8.");
        var expected = Placeholders(text.Translations[0]);
        for (var language = 1; language < languages.Count && language < columns - FirstLanguage; language++)
        {
            // Where the English text is empty, the others may be, too: some places show nothing.
            if (text.Translations[0] != "" && text.Translations[language] == "")
                problems.Add(text.Place, $"Text {text.Key} lacks {languages[language].Name}.");
            else if (Placeholders(text.Translations[language]) != expected)
                problems.Add(
                    text.Place,
                    $"Text {text.Key} has other placeholders in {languages[language].Name} than in {languages[0].Name} ({expected}).");
        }
    }

    static string Placeholders(string text) =>
        string.Join(' ', Placeholder().Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\d+[^}]*\}")]
    private static partial Regex Placeholder();
}
