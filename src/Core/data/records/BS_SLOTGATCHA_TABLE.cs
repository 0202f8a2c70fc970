using System.Globalization;

namespace Felthaven.Core.Data.Records;

/// <summary>One outcome of a slot machine: what the reels show and what it pays.</summary>
[Table("SlotGachaTable")]
public partial class BS_SLOTGATCHA_TABLE : BS_BASE_DATA
{
    public int Result_Group { get; init; }
    [Row(typeof(BS_SLOTREEL_TABLE))] public int Slotreel_Result1 { get; init; }
    [Row(typeof(BS_SLOTREEL_TABLE))] public int Slotreel_Result2 { get; init; }
    [Row(typeof(BS_SLOTREEL_TABLE))] public int Slotreel_Result3 { get; init; }
    public int Rate { get; init; }
    public int Effect_On { get; init; }
    public int Win_Effect { get; init; }
    public int Reward_Exp { get; init; }
    public int Reward_Type1 { get; init; }
    [Thing(nameof(Reward_Type1), ThingKinds.Reward)] public int Reward_Index1 { get; init; }
    public int Reward_Value1_1 { get; init; }
    public int Reward_Value1_2 { get; init; }
    public int Reward_Type2 { get; init; }
    [Thing(nameof(Reward_Type2), ThingKinds.Reward)] public int Reward_Index2 { get; init; }
    public int Reward_Value2_1 { get; init; }
    public int Reward_Value2_2 { get; init; }
    public int Reward_Type3 { get; init; }
    [Thing(nameof(Reward_Type3), ThingKinds.Reward)] public int Reward_Index3 { get; init; }
    public int Reward_Value3_1 { get; init; }
    public int Reward_Value3_2 { get; init; }

    /// <summary>The text form of <see cref="Tree_Id"/>, the kind of outcome. A row in which this is no number is left out.</summary>
    [NumberOf(typeof(SLOT_TREE_TYPE))] public string meno { get; init; } = "";

    public SLOT_TREE_TYPE Tree_Id { get; private set; }

    protected internal override void Prepare() => Tree_Id = (SLOT_TREE_TYPE)(int)float.Parse(meno, CultureInfo.InvariantCulture);
}
