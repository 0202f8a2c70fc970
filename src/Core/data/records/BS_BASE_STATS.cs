/*
 * Holds one level of a cue part, with up to three materials as numbered pairs of ID and count. The
 * two arrays at the end gather these pairs so that callers can loop over them.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>What one part of a cue adds at a level, and what the next level costs.</summary>
public abstract partial class BS_BASE_STATS : BS_BASE_DATA
{
    /// <summary>
    /// Shared by the levels of one part; Lvl tells them apart.
    /// </summary>
    public int LvlUp_ID { get; init; }
    public int Lvl { get; init; }
    public int Param { get; init; }
    public int Gold { get; init; }
    public int Crystal { get; init; }
    [Row(typeof(BS_MATERIAL))] public int Material1_ID { get; init; }
    public int Material1_Count { get; init; }
    [Row(typeof(BS_MATERIAL))] public int Material2_ID { get; init; }
    public int Material2_Count { get; init; }
    [Row(typeof(BS_MATERIAL))] public int Material3_ID { get; init; }
    public int Material3_Count { get; init; }

    /// <summary>
    /// Built on the first read and then handed out again, so callers must not change it. Position i
    /// belongs to position i of RequiredMaterials_Count.
    /// </summary>
    public int[] RequiredMaterials_ID => field ??= [Material1_ID, Material2_ID, Material3_ID];
    public int[] RequiredMaterials_Count => field ??= [Material1_Count, Material2_Count, Material3_Count];
}
