namespace Felthaven.Core.Data.Records;

/// <summary>Stats of all cues of a level group at one level.</summary>
[Table("CueLevelUp")]
public partial class BS_CUE_LVLUP : BS_BASE_DATA
{
    public int LvlUp_ID { get; init; }
    public int Lvl { get; init; }
    public long Exp { get; init; }
    public int Crystal { get; init; }
    public int Copy_Material_Count { get; init; }
    public int Power { get; init; }
    public int Aim { get; init; }
    public int Spin { get; init; }
    public int Time { get; init; }

    /// <summary>In the order of <see cref="CueStat"/>.</summary>
    public int[] Stats => field ??= [Power, Aim, Spin, Time];
}
