namespace Felthaven.Core.Data.Records;

/// <summary>
/// A cue. Its stats are in <see cref="BS_CUE_LVLUP"/>, its looks in <see cref="BS_CUE_EVOLUTION"/>. Each of its four parts adds to a stat.
/// </summary>
[Table("CueTable")]
public partial class BS_CUETABLE : BS_BASE_DATA
{
    [Text] public int cue_Name { get; init; }
    public int Library_Order { get; init; }
    public string Memo { get; init; } = "";

    [NumberOf(typeof(CueRareness))] public int Rareness { get; init; }

    public int Max_Evolution { get; init; }
    [Row(typeof(BS_CUE_LVLUP), nameof(BS_CUE_LVLUP.LvlUp_ID))] public int LvlUp_ID { get; init; }
    [Row(typeof(BS_CUE_EVOLUTION), nameof(BS_CUE_EVOLUTION.Evolution_ID))] public int Evolution_ID { get; init; }
    [Row(typeof(BS_STATS_POWER), nameof(BS_STATS_POWER.LvlUp_ID))] public int Power_ID { get; init; }
    [Row(typeof(BS_STATS_AIM), nameof(BS_STATS_AIM.LvlUp_ID))] public int Aim_ID { get; init; }
    [Row(typeof(BS_STATS_SPIN), nameof(BS_STATS_SPIN.LvlUp_ID))] public int Spin_ID { get; init; }
    [Row(typeof(BS_STATS_TIME), nameof(BS_STATS_TIME.LvlUp_ID))] public int Time_ID { get; init; }
    public int Use_Lvl { get; init; }

    /// <summary>Bits 1 to 4 mark the stats in which this cue is special; bit 0 means nothing.</summary>
    public long speciality_ID { get; init; }

    /// <summary>The LvlUp_ID of each of the four parts, in the order of <see cref="CueStat"/>.</summary>
    public int[] Stat_ID => field ??= [Power_ID, Aim_ID, Spin_ID, Time_ID];

    public bool[] speciality_IDBool => field ??= [.. Enumerable.Range(1, 4).Select(bit => (speciality_ID >> bit & 1) != 0)];

    /// <summary>The stats in which the cue is special, followed by UNDEFINED up to a length of four.</summary>
    public CueStat[] Speciality_ID => field ??= ListSpecialities();

    CueStat[] ListSpecialities()
    {
        var stats = new CueStat[4];
        Array.Fill(stats, CueStat.UNDEFINED);
        var found = 0;
        for (var stat = 0; stat < stats.Length; stat++)
            if (speciality_IDBool[stat])
                stats[found++] = (CueStat)stat;
        return stats;
    }
}
