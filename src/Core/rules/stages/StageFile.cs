using System.Text.Json;
using Felthaven.Core.Data;

namespace Felthaven.Core.Rules.Stages;

/// <summary>
/// A mission stage as a designer wrote it: tables to solve, one after the other. Its texts may be keys of translated texts.
/// </summary>
public sealed class StageFile
{
    /// <summary>The folder of all stages, among the game's files.</summary>
    public const string Folder = "Missions/";

    StageFile(JsonElement file, Action<string> report)
    {
        gamemode = (GameMode)file.Whole("gamemode");
        title = file.Words("title");
        desc = file.Words("desc");
        timelimit = file.Whole("timelimit");
        targetscore = file.Whole("targetscore");
        waves = file.TryGetProperty("waves", out JsonElement list)
            ? [.. list.EnumerateArray().Select(wave => ReadWave(wave, report)).OfType<StageWave>()]
            : [];
        isFreePlay = file.Words("mode") switch
        {
            "scenario" => false,
            "freeplay" => true,
            _ => waves.Count <= 1,
        };
    }

    /// <summary>3-cushion or 4-ball.</summary>
    public GameMode gamemode { get; }
    public string title { get; }
    public string desc { get; }
    public int timelimit { get; }
    public int targetscore { get; }
    public bool isFreePlay { get; }

    /// <summary>The stage's tables. Any that can't be read is left out.</summary>
    public IReadOnlyList<StageWave> waves { get; }

    /// <summary>Null if the text is no stage; the log says why.</summary>
    public static StageFile? Parse(string text) => Parse(text, problem => Log.Error($"MissionStageData::Parse - {problem}"));

    /// <summary>Null if the text is no stage.</summary>
    public static StageFile? Parse(string text, Action<string> report)
    {
        try
        {
            using JsonDocument file = JsonDocument.Parse(text);
            return new StageFile(file.RootElement, report);
        }
        catch (Exception problem) when (IsMistake(problem))
        {
            report(problem.Message);
            return null;
        }
    }

    static StageWave? ReadWave(JsonElement wave, Action<string> report)
    {
        try
        {
            return new StageWave(wave);
        }
        catch (Exception problem) when (IsMistake(problem))
        {
            report(problem.Message);
            return null;
        }
    }

    static bool IsMistake(Exception problem) =>
        problem is JsonException or InvalidOperationException or FormatException or KeyNotFoundException or IndexOutOfRangeException;
}
