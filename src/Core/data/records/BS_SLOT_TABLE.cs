/*
 * Ties a slot machine to its costs and its possible outcomes. Shop rows and coin amounts cover the
 * cost, while the reward fields lead to rows of BS_SLOTGATCHA_TABLE. The machine's type is not
 * stored but computed from the index, so renumbering a row changes it: index 2 gives 5 - 2 = 3,
 * PLATINUM, and an index outside 1 to 5 gives BRONZE.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>A slot machine: what spins cost, and the groups of their outcomes.</summary>
[Table("SlotTable")]
public partial class BS_SLOT_TABLE : BS_BASE_DATA
{
    [Row(typeof(BS_SHOPTABLE))] public int spin1_Shop_Index { get; init; }
    [Row(typeof(BS_SHOPTABLE))] public int spin10_Shop_Index { get; init; }
    public SLOT_COIN_TYPE need_Coin_Type { get; init; }
    public int spin_Coin_Value { get; init; }
    public int spin10_Coin_Value { get; init; }
    public int spin10_Need_Gold { get; init; }
    /// <summary>
    /// Refers to Result_Group instead of the index, so one number here can stand for several
    /// outcome rows.
    /// </summary>
    [Row(typeof(BS_SLOTGATCHA_TABLE), nameof(BS_SLOTGATCHA_TABLE.Result_Group))] public int spin_Reward { get; init; }
    [Row(typeof(BS_SLOTGATCHA_TABLE), nameof(BS_SLOTGATCHA_TABLE.Result_Group))] public int spin10_Reward { get; init; }
    [Row(typeof(BS_SLOTGATCHA_TABLE), nameof(BS_SLOTGATCHA_TABLE.Result_Group))] public int Event_spin_Reward { get; init; }
    [Row(typeof(BS_SLOTGATCHA_TABLE), nameof(BS_SLOTGATCHA_TABLE.Result_Group))] public int Event_spin10_Reward { get; init; }
    [Row(typeof(BS_SLOTGATCHA_TABLE), nameof(BS_SLOTGATCHA_TABLE.Result_Group))] public int jackpot_Reward { get; init; }
    public string memo { get; init; } = "";
    public string Bonus_10spin_icon { get; init; } = "";
    /// <summary>
    /// The starting length sets how many values are read, so another length would also shift
    /// Room_index after it.
    /// </summary>
    [Row(typeof(BS_CHAR_GLOBAL))] public int[] Char_reward_index { get; init; } = new int[5];
    [Row(typeof(BS_GAMETABLE))] public int[] Room_index { get; init; } = new int[5];

    /// <summary>The index counts from 1 for diamond to 5 for bronze, the type from 0 for bronze to 4 for diamond.</summary>
    public SLOT_TYPE slot_Type => index is >= 1 and <= 5 ? (SLOT_TYPE)(5 - index) : SLOT_TYPE.BRONZE;
}
