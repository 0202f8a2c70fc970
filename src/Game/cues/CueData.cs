namespace Felthaven.Game.Cues;

/// <summary>A cue at its grade and level.</summary>
public sealed class CueData
{
    static readonly int[] worthless = [1, 1, 1, 1];

    public required int Index { get; init; }
    public required int Grade { get; init; }
    public required int CurrLvl { get; init; }

    /// <summary>Levels of the four parts, in the order of <see cref="CueStat"/>.</summary>
    public int[] CurrStatLvs { get; init; } = [1, 1, 1, 1];

    public int Rareness => TableUtil.Find<BS_CUETABLE>(Index)?.Rareness ?? (int)CueRareness.Normal;

    /// <summary>What the level gives.</summary>
    public int[] CurrBaseStats => TableUtil.Cues.LevelUpTable(Index, CurrLvl)?.Stats ?? worthless;

    /// <summary>What the parts add.</summary>
    public int[] CurrExtraStats =>
        [.. CurrStatLvs.Select((level, part) => TableUtil.Cues.PartTable(Index, (CueStat)part, level)?.Param ?? 1)];

    /// <summary>Name and picture; null for a cue that the tables don't know.</summary>
    public BS_CUE_EVOLUTION? EvolutionTable => TableUtil.Cues.EvolutionTable(Index, Grade);
}
