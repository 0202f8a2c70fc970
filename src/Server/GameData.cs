using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Views;

namespace Felthaven.Server;

/// <summary>Tables, parameters and texts as a server reads them. They never change, so several servers may share one set.</summary>
public sealed class GameData(DocumentTable tables, PAM parameters, TextBook texts)
{
    public DocumentTable Tables => tables;

    public PAM Parameters => parameters;

    public TextBook Texts => texts;

    public TableViews Views { get; } = new(tables, parameters);

    /// <summary>The data that ships with the game.</summary>
    public static GameData Load(string resourceFolder, Action<string> report)
    {
        var tables = new DocumentTable();
        tables.LoadBuiltIn(resourceFolder);
        var parameters = File.ReadAllText(Path.Combine(resourceFolder, "BPConfig.txt"));
        var language = TextBook.Languages[0];
        var texts = File.ReadAllBytes(Path.Combine(resourceFolder, "Table", language + ".txt"));
        return new(tables, new PAM().With(parameters, report), new(new(language, texts)));
    }
}
