using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Views;

namespace Felthaven.Server;

/// <summary>Tables, parameters and texts as a server reads them. They never change, so several servers may share one set.</summary>
public sealed class GameData(DocumentTable tables, PAM parameters, TextBook texts, BlockedWords blockedWords)
{
    public DocumentTable Tables => tables;

    public PAM Parameters => parameters;

    public TextBook Texts => texts;

    public BlockedWords BlockedWords => blockedWords;

    public TableViews Views { get; } = new(tables, parameters);

    /// <summary>The data that ships with the game.</summary>
    public static GameData Load(string resourceFolder, Action<string> report)
    {
        var tables = new DocumentTable();
        tables.LoadBuiltIn(resourceFolder);
        return new(tables, new PAM().With(Read("BPConfig.txt").Text, report), new(Read($"Table/{TextBook.Languages[0]}.txt")), new(Read("Table/BlockWord_Table.csv")));

        TextAsset Read(string path) => new(Path.GetFileNameWithoutExtension(path), File.ReadAllBytes(Path.Combine(resourceFolder, path)));
    }
}
