using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data.Views;

/// <summary>Levels, grades and parts of the cues. Each is found by the group that a cue refers to, then by level or grade.</summary>
public sealed class CueChains(DocumentTable tables)
{
    /// <summary>A cue of grade 3 has level 30, and so have its parts.</summary>
    public const int LevelsPerGrade = 10;

    /// <summary>Stats, experience and crystals, by level group and level.</summary>
    public Dictionary<int, Dictionary<int, BS_CUE_LVLUP>> LevelUpInfo { get; } =
        tables.Rows<BS_CUE_LVLUP>().ByGroup(row => row.LvlUp_ID, row => row.Lvl);

    public Dictionary<int, Dictionary<int, BS_CUE_EVOLUTION>> EvolutionInfo { get; } =
        tables.Rows<BS_CUE_EVOLUTION>().ByGroup(row => row.Evolution_ID, row => row.Grade);

    /// <summary>The four parts in the order of <see cref="CueStat"/>.</summary>
    public Dictionary<int, Dictionary<int, BS_BASE_STATS>>[] StatsTables { get; } =
    [
        Parts<BS_STATS_POWER>(tables), Parts<BS_STATS_AIM>(tables), Parts<BS_STATS_SPIN>(tables), Parts<BS_STATS_TIME>(tables),
    ];

    /// <summary>Name, picture and prices of a cue at a grade.</summary>
    public BS_CUE_EVOLUTION? EvolutionTable(int cue, int grade) =>
        tables.FindData<BS_CUETABLE>(cue) is { } row ? EvolutionInfo.Find(row.Evolution_ID, grade) : null;

    public BS_CUE_LVLUP? LevelUpTable(int cue, int level) =>
        tables.FindData<BS_CUETABLE>(cue) is { } row ? LevelUpInfo.Find(row.LvlUp_ID, level) : null;

    /// <summary>What a part of a cue adds at a level.</summary>
    public BS_BASE_STATS? PartTable(int cue, CueStat part, int level) =>
        tables.FindData<BS_CUETABLE>(cue) is { } row ? StatsTables[(int)part].Find(row.Stat_ID[(int)part], level) : null;

    /// <summary>Power, aim, spin and time of a cue as players get it, with parts of the cue's own level.</summary>
    public int[] StatsOf(int cue, int grade)
    {
        int level = grade * LevelsPerGrade;
        return
        [
            .. (LevelUpTable(cue, level)?.Stats ?? new int[4])
                .Select((own, part) => own + (PartTable(cue, (CueStat)part, level)?.Param ?? 0)),
        ];
    }

    static Dictionary<int, Dictionary<int, BS_BASE_STATS>> Parts<T>(DocumentTable tables) where T : BS_BASE_STATS =>
        tables.Rows<T>().ByGroup<BS_BASE_STATS, int>(row => row.LvlUp_ID, row => row.Lvl);
}
