using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;
using Felthaven.Core.Rules.Stages;

namespace Felthaven.Server;

/// <summary>Tables, parameters and texts as a server reads them. They never change, so several servers may share one set.</summary>
public sealed class GameData(DocumentTable tables, PAM parameters, TextBook texts, BlockedWords blockedWords)
{
    public DocumentTable Tables => tables;

    public PAM Parameters => parameters;

    public TextBook Texts => texts;

    public BlockedWords BlockedWords => blockedWords;

    public TableViews Views { get; } = new(tables, parameters);

    /// <summary>Null if the stage's file is missing.</summary>
    public StageFile? StageOf(BS_MISSIONSTAGE stage) => Stages.GetValueOrDefault(stage.missionPath);

    /// <summary>By file name, without the extension.</summary>
    public IReadOnlyDictionary<string, StageFile> Stages { get; init; } = new Dictionary<string, StageFile>();

    public IReadOnlyList<WeeklyEvent> WeeklyEvents { get; init; } = [];

    /// <summary>The data that ships with the game.</summary>
    public static GameData Load(string resourceFolder, Action<string> report)
    {
        var tables = new DocumentTable();
        tables.LoadBuiltIn(resourceFolder);
        var stages = new Dictionary<string, StageFile>();
        foreach (var path in Directory.EnumerateFiles(Path.Combine(resourceFolder, StageFile.Folder)))
            if (StageFile.Parse(File.ReadAllText(path)) is { } stage) stages.Add(Path.GetFileNameWithoutExtension(path), stage);
        return new(
            tables, new PAM().With(Read("BPConfig.txt").Text, report), new(Read($"Table/{TextBook.Languages[0]}.txt")),
            new(Read("Table/BlockWord_Table.csv")))
        {
            Stages = stages,
            WeeklyEvents = WeeklyEvent.Parse(Read(WeeklyEvent.FileName).Text),
        };

        TextAsset Read(string path) => new(Path.GetFileNameWithoutExtension(path), File.ReadAllBytes(Path.Combine(resourceFolder, path)));
    }
}
