using System.Text.RegularExpressions;
using Felthaven.Content.Rows;
using Felthaven.Core.Data;

namespace Felthaven.Content.Languages;

/// <summary>Reads the texts and sees that no language lacks a text or a placeholder.</summary>
public sealed partial class TextSource(Problems problems)
{
    /// <summary>Key and name come before it. The name is what code calls the text; the compiler sees that it is a good one.</summary>
    const int FirstLanguage = 2;

    static IReadOnlyList<string> Languages => TextBook.Languages;

    readonly Dictionary<string, SourceText> known = [];

    public IReadOnlyCollection<SourceText> All => known.Values;

    public bool Has(string key) => known.ContainsKey(key);

    public void Read(string file)
    {
        var lines = SourceLine.Read(file).ToList();
        var header = $"key\tname\t{string.Join('\t', Languages).ToLowerInvariant()}";
        if (lines.Count == 0 || string.Join('\t', lines[0].Cells) != header)
            problems.Add(lines.Count == 0 ? new(file, 1) : lines[0].Place, $"The first line must be: {header.Replace("\t", ", ")}.");
        foreach (var line in lines.Skip(1))
            Add(line);
    }

    void Add(SourceLine line)
    {
        var key = line.Cells[0].Trim();
        if (line.Cells.Length != Languages.Count + FirstLanguage)
            problems.Add(line.Place, $"Text {key} has {line.Cells.Length - FirstLanguage} languages instead of {Languages.Count}.");
        else if (key == "" || !key.All(char.IsAsciiDigit))
            problems.Add(line.Place, $"\"{key}\" is no key; keys are numbers.");
        else if (known.TryGetValue(key, out var earlier))
            problems.Add(line.Place, $"Text {key} already stands in {earlier.Place.File}({earlier.Place.Line}).");
        else if (line.Cells.Any(cell => cell.Contains('\uFFFD')))
            problems.Add(line.Place, $"Text {key} has letters that aren't saved as UTF-8.");
        else
            Check(known[key] = new(line.Place, key, line.Cells[FirstLanguage..]));
    }

    void Check(SourceText text)
    {
        // An empty English text is meant: some places show nothing.
        var expected = Placeholders(text.Translations[0]);
        for (var language = 1; language < Languages.Count; language++)
        {
            if (text.Translations[0] != "" && text.Translations[language] == "")
                problems.Add(text.Place, $"Text {text.Key} lacks {Languages[language]}.");
            else if (Placeholders(text.Translations[language]) != expected)
                problems.Add(text.Place, $"Text {text.Key} has other placeholders in {Languages[language]} than in {Languages[0]} ({expected}).");
        }
    }

    static string Placeholders(string text) => string.Join(' ', Placeholder().Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\d+[^}]*\}")]
    private static partial Regex Placeholder();
}
