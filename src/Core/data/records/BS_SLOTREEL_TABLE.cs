/*
 * Describes a reel symbol by its icon and effect; slot_Index ties it to a machine, and an outcome
 * in BS_SLOTGATCHA_TABLE names three such rows.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>A symbol on the reels.</summary>
[Table("SlotReelTable")]
public partial class BS_SLOTREEL_TABLE : BS_BASE_DATA
{
    [Row(typeof(BS_SLOT_TABLE))] public int slot_Index { get; init; }
    public string icon_Path { get; init; } = "";
    [Picture] public string icon_Name { get; init; } = "";
    public SLOTREEL_EFFECT_TYPE eff_Type { get; init; }
    public string memo { get; init; } = "";
}
