/*
 * Loads the texts, tables and parameters below one folder in the constructor, so that a finished
 * object can be checked and written out. The text and table readers get the same Problems, and the
 * checks add to it afterwards. Texts come first and are closed with End, then come the tables that
 * the game knows, then the parameters.
 */
using Felthaven.Content.Rows;
using Felthaven.Content.Languages;
using Felthaven.Core.Data;

namespace Felthaven.Content;

/// <summary>All that a designer wrote, and what is wrong with it.</summary>
public sealed class Sources
{
    public const string ParameterFile = "BPConfig.txt";

    readonly Dictionary<string, List<Row>> tables = [];

    public Sources(string folder)
    {
        Folder = folder;
        Texts = new(Problems, GameLanguage.All);
        foreach (var file in FilesOf("texts", "*.tsv"))
            Texts.Read(file);
        // Only now are all keys known, so the free key that End proposes for a twin can't be one
        // from a later file.
        Texts.End();
        foreach (var table in Core.Data.Tables.All)
            tables[table.Name] = ReadTable(table);
        foreach (var unknown in FilesOf("tables", "*.tsv").Where(file => !tables.ContainsKey(Path.GetFileNameWithoutExtension(file))))
            Problems.Add(new(unknown, 1), "The game has no table of this name.");
        Parameters = ReadParameters();
    }

    public string Folder { get; }

    public Problems Problems { get; } = new();

    public TextSource Texts { get; }

    public string Parameters { get; }

    /// <summary>Rows by the name of their table.</summary>
    public IReadOnlyDictionary<string, List<Row>> Tables => tables;

    /// <summary>In the same order on every machine.</summary>
    public IEnumerable<string> FilesOf(string subfolder, string pattern)
    {
        var folder = Path.Combine(Folder, subfolder);
        return Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            : [];
    }

    List<Row> ReadTable(TableForm table)
    {
        var file = Path.Combine(Folder, "tables", table.Name + ".tsv");
        if (File.Exists(file))
            return new TableSource(table, Problems).Read(file);
        // The empty list keeps an entry for the table, so checks can look it up by name without
        // failing.
        Problems.Add(new(file, 1), "This table is missing.");
        return [];
    }

    string ReadParameters()
    {
        var file = Path.Combine(Folder, ParameterFile);
        // A folder without this file is no problem and gives no parameters.
        if (!File.Exists(file))
            return "";
        // The game splits parameters at CR LF only.
        return string.Join("\r\n", File.ReadAllLines(file)) + "\r\n";
    }
}
