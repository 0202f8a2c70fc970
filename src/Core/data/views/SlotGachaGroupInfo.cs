using Felthaven.Core.Data.Records;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Core.Data.Views;

/// <summary>
/// The prizes that a slot machine announces: for each kind of outcome the smallest, so that nobody gets less than announced.
/// </summary>
public sealed class SlotGachaGroupInfo(IReadOnlyList<BS_SLOTGATCHA_TABLE> outcomes)
{
    readonly Dictionary<SLOT_TREE_TYPE, SlotPrize> prizes = outcomes
        .GroupBy(row => row.Tree_Id)
        .ToDictionary(tree => tree.Key, tree => Find(tree.Key, [.. tree]));

    public int MinExp { get; } = outcomes.Min(row => row.Reward_Exp);

    /// <summary>For a kind of outcome that this machine doesn't have, the amounts are int.MaxValue.</summary>
    public SlotPrize this[SLOT_TREE_TYPE tree] => prizes.GetValueOrDefault(tree, new(int.MaxValue, 0, 0, int.MaxValue));

    static SlotPrize Find(SLOT_TREE_TYPE tree, List<BS_SLOTGATCHA_TABLE> rows)
    {
        // Of several equal prizes, MinBy returns the first.
        var least = rows.MinBy(row => row.Reward_Value1_1)!;
        var leastItem = rows.MinBy(row => row.Reward_Value2_1)!;
        return tree switch
        {
            SLOT_TREE_TYPE.BASIC => new(least.Reward_Value1_1, least.Reward_Type1, least.Reward_Index1, int.MaxValue),
            SLOT_TREE_TYPE.BIGWIN or SLOT_TREE_TYPE.MEGAWIN or SLOT_TREE_TYPE.ULTRAWIN =>
                new(least.Reward_Value1_1, leastItem.Reward_Type2, leastItem.Reward_Index2, leastItem.Reward_Value2_1),
            SLOT_TREE_TYPE.JACKPOT => new(least.Reward_Value1_1, least.Reward_Type2, least.Reward_Index2, least.Reward_Value2_1),
            _ => new(least.Reward_Value1_1, 0, 0, int.MaxValue),
        };
    }
}

/// <summary>The money that an outcome pays, and the item that comes with it.</summary>
public readonly record struct SlotPrize(int Amount, int ItemType, int ItemIndex, int ItemAmount);
