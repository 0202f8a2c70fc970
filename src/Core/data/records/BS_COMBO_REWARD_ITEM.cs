/*
 * Describes up to three rewards in four parallel arrays, where the same position in each belongs
 * to the same reward.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>The reward for potting a ball in the bonus pocket.</summary>
[Table("ComboRewardItem")]
public partial class BS_COMBO_REWARD_ITEM : BS_BASE_DATA
{
    [Picture] public string Reward_Image { get; init; } = "";
    public int Reward_Value { get; init; }
    /// <summary>
    /// Decides what kind of thing the number in Reward_Item refers to, so read both at the same
    /// position.
    /// </summary>
    [Interleaved, NumberOf(typeof(PocketBonusType))] public int[] Reward_Type { get; init; } = new int[3];
    [Interleaved, Thing(nameof(Reward_Type), ThingKinds.PocketBonus)] public int[] Reward_Item { get; init; } = new int[3];
    [Interleaved] public int[] Reward_Param1 { get; init; } = new int[3];
    [Interleaved] public int[] Reward_Param2 { get; init; } = new int[3];
}
