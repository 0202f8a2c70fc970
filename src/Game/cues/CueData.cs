namespace Felthaven.Game.Cues;

/// <summary>A cue at its grade and level: the player's own, or one that is only shown.</summary>
public sealed class CueData : ICueDataType
{
    static readonly int[] worthless = [1, 1, 1, 1];

    /// <summary>The server's number of an owned cue; 0 for all others.</summary>
    public long Serial { get; init; }

    public required int Index { get; init; }
    public required int Grade { get; set; }
    public required int CurrLvl { get; set; }

    /// <summary>Experience within the level.</summary>
    public long CurrExp { get; set; }

    /// <summary>Levels of the four parts, in the order of <see cref="CueStat"/>.</summary>
    public int[] CurrStatLvs { get; set; } = [1, 1, 1, 1];

    public bool Owned { get; set; }

    /// <summary>False for a cue on trial.</summary>
    public bool Permanent { get; set; } = true;

    /// <summary>When the trial of this cue ends, by <see cref="ServerTime.CurrentTime"/>; 0 for a cue that stays.</summary>
    public long RemainingTime { get; set; }

    /// <summary>The highest level at this grade.</summary>
    public int MaxLvl => Grade * UIDefine.CueGradeMaxLvlMult;

    /// <summary>Experience that leads to the next level; 0 at the highest one.</summary>
    public long MaxExp => CurrLvl == MaxLvl ? 0 : TableUtil.Cues.LevelUpTable(Index, CurrLvl)?.Exp ?? 0;

    public string Name => CueUtils.CueName(EvolutionTable);

    public int CueIndex => Index;

    public int MaxGrade => Table?.Max_Evolution ?? 0;

    public int Rareness => Table?.Rareness ?? (int)CueRareness.Normal;

    public Texture? Image => CueUtils.CueTextureByEvolutionTable(EvolutionTable);

    public IReadOnlyList<CueStat> CueSpecialityType => Table?.Speciality_ID ?? [];

    /// <summary>The stats that the cue has at its level, without the parts.</summary>
    public int[] CurrBaseStats => TableUtil.Cues.LevelUpTable(Index, CurrLvl)?.Stats ?? worthless;

    /// <summary>What the parts add to the stats.</summary>
    public int[] CurrExtraStats =>
        [.. CurrStatLvs.Select((level, part) => TableUtil.Cues.PartTable(Index, (CueStat)part, level)?.Param ?? 1)];

    /// <summary>Power, aim, spin and time, the parts included.</summary>
    public int[] Stats => [.. CurrBaseStats.Zip(CurrExtraStats, static (own, parts) => own + parts)];

    /// <summary>Name and picture; null for a cue that the tables don't know.</summary>
    public BS_CUE_EVOLUTION? EvolutionTable => TableUtil.Cues.EvolutionTable(Index, Grade);

    public BS_CUETABLE? Table => TableUtil.Find<BS_CUETABLE>(Index);
}
