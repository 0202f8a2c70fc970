using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data.Views;

/// <summary>What slot machines show and pay, and what matches drop.</summary>
public sealed class SlotViews(DocumentTable tables)
{
    /// <summary>Outcomes by group and the effect of the win; outcomes without an effect are left out.</summary>
    public Dictionary<int, Dictionary<int, List<BS_SLOTGATCHA_TABLE>>> SlotPrizeInfo_ByGroup { get; } = tables.Rows<BS_SLOTGATCHA_TABLE>()
        .GroupBy(row => row.Result_Group)
        .ToDictionary(group => group.Key, group => group
            .Where(row => row.Win_Effect != 0)
            .GroupBy(row => row.Win_Effect)
            .ToDictionary(effect => effect.Key, effect => effect.ToList()));

    /// <summary>The least that each kind of outcome pays, by group.</summary>
    public Dictionary<int, SlotGachaGroupInfo> SlotGacha_ByGroupInfo { get; } = tables.Rows<BS_SLOTGATCHA_TABLE>()
        .GroupBy(row => row.Result_Group)
        .ToDictionary(group => group.Key, group => new SlotGachaGroupInfo([.. group]));

    /// <summary>Symbols of each machine in the order of its reels.</summary>
    public Dictionary<int, List<BS_SLOTREEL_TABLE>> SlotReel_BySlotNum { get; } = tables.Rows<BS_SLOTREEL_TABLE>()
        .GroupBy(row => row.slot_Index)
        .ToDictionary(machine => machine.Key, machine => machine.ToList());

    /// <summary>What a room can drop, by the number that the room names.</summary>
    public Dictionary<int, List<BS_DROPTABLE>> dropMaterialsByDropIndex { get; } = tables.Rows<BS_DROPTABLE>()
        .Where(row => row.Rate > 0)
        .GroupBy(row => row.DropIndex)
        .ToDictionary(group => group.Key, group => group.ToList());
}
