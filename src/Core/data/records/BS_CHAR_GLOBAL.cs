namespace Felthaven.Core.Data.Records;

/// <summary>A character card.</summary>
[Table("CharTable")]
public partial class BS_CHAR_GLOBAL : BS_BASE_DATA
{
    [Text] public string Char_Name { get; init; } = "";
    public string Desc_Loc { get; init; } = "";
    public int Display_Order { get; init; }
    public string Memo { get; init; } = "";
    public int Grade { get; init; }
    public int TypeIndex { get; init; }
    [Row(typeof(BS_CHAR_LVLUP_GLOBAL), nameof(BS_CHAR_LVLUP_GLOBAL.LvlUp_ID))] public int LvlUp_ID { get; init; }
    public int Peice_Count { get; init; }

    /// <summary>0 means that the character has no condition at all, not even the second one; below 0 only this one is missing.</summary>
    [Row(typeof(BS_CHAR_CONDITION))] public int Condition_Id01 { get; init; }

    [Row(typeof(BS_CHAR_CONDITION))] public int Condition_Id02 { get; init; }
    public int Skill_Use_Count { get; init; }
    public int Reward_Type { get; init; }
    public int Reward_Value { get; init; }

    /// <summary>The character's name and "_p". Portrait and puzzle have the same name with other endings.</summary>
    [Picture] public string CharSprite_name { get; init; } = "";

    [Picture] public string TypeSprite_name { get; init; } = "";
    public string CharPeace_name { get; init; } = "";
    [Picture] public string Portrait_name { get; init; } = "";
    [Picture] public string CharGradeSprite_name { get; init; } = "";
    [Picture] public string CharPeaceSprite_name { get; init; } = "";
    [Row(typeof(BS_SLOT_TABLE))] public int Reward_slot_index { get; init; }
}
