/*
 * Reads the .tsv files given to the compiler and writes a class through which code uses the named
 * texts. Read picks the usable lines, and Write splits them by whether the English text has gaps
 * such as {0}. A text without gaps becomes a constant with its key; one with gaps becomes a method
 * that formats it, and its key goes into the nested class Form.
 */
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Felthaven.Generators.Texts;

/// <summary>Adds each text that has a name to the class Say, so that code reads like what the player sees.</summary>
[Generator]
public sealed class SayGenerator : IIncrementalGenerator
{
    /// <summary>
    /// Places of the cells in a line. English is the last, so the length check in Read covers all
    /// three.
    /// </summary>
    const int Key = 0, Name = 1, English = 2;

    /// <summary>
    /// Finds {0} as well as {1:N0} and captures the number.
    /// </summary>
    static readonly Regex hole = new(@"\{(\d+)[^}]*\}", RegexOptions.Compiled);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var texts = context.AdditionalTextsProvider
            .Where(file => file.Path.EndsWith(".tsv", StringComparison.Ordinal))
            .Select((file, cancelled) => new EquatableList<NamedText>(file.GetText(cancelled)?.Lines.SelectMany(Read) ?? []))
            .Collect();
        context.RegisterSourceOutput(texts, (output, files) =>
        {
            // Other projects share this generator and show no texts.
            if (files.Length > 0)
                output.AddSource("Say.g.cs", Write([.. files.SelectMany(file => file).OrderBy(text => text.Name, StringComparer.Ordinal)]));
        });
    }

    static IEnumerable<NamedText> Read(TextLine line)
    {
        string[] cells = line.ToString().Split('\t');
        // Drops lines that are too short, have no name, or have a key with anything but digits, as
        // a heading would.
        if (cells.Length > English && cells[Name] != "" && cells[Key].All(char.IsDigit))
            yield return new(cells[Key], cells[Name], cells[English]);
    }

    static string Write(List<NamedText> texts)
    {
        ILookup<bool, NamedText> byHoles = texts.ToLookup(text => hole.IsMatch(text.English));
        Code code = new();
        code.Line("namespace Felthaven.Game;").Line();
        code.Line("/// <summary>What the game says. A plain text is its key, which widgets look up when they show it; one with gaps is filled and returned.</summary>");
        code.Block("public static class Say", () =>
        {
            foreach (NamedText text in byHoles[false])
                code.Line(Comment(text)).Line($"public const string {text.Name} = \"{text.Key}\";").Line();
            foreach (NamedText text in byHoles[true]) code.Line(Comment(text)).Line(Filled(text)).Line();
            code.Line("/// <summary>Keys of texts with gaps, for code that first chooses among several.</summary>");
            code.Block("public static class Form", () =>
            {
                // The name is already taken by the method in Say, so the key needs a class of its
                // own.
                foreach (NamedText text in byHoles[true])
                    code.Line(Comment(text)).Line($"public const string {text.Name} = \"{text.Key}\";").Line();
            });
        });
        return code.ToString();
    }

    static string Filled(NamedText text)
    {
        // The highest number counts, not how many gaps there are: {0} and {2} need three
        // parameters, {0} twice only one. Max needs a match, so only texts with gaps may come
        // here.
        int gaps = 1 + hole.Matches(text.English).Cast<Match>().Max(match => int.Parse(match.Groups[1].Value));
        string[] names = [.. Enumerable.Range(0, gaps).Select(gap => $"gap{gap}")];
        return $"public static string {text.Name}({string.Join(", ", names.Select(name => $"object? {name}"))}) => "
            + $"global::Felthaven.Game.App.Data.Texts.Format(\"{text.Key}\", {string.Join(", ", names)});";
    }

    /// <summary>
    /// The ampersand goes first, or those that the other replacements add would be escaped again. A
    /// line break written as a backslash and n becomes a space.
    /// </summary>
    static string Comment(NamedText text) =>
        $"/// <summary>{text.English.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;").Replace("\\n", " ")}</summary>";
}
