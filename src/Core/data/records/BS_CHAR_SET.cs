namespace Felthaven.Core.Data.Records;

/// <summary>A bonus for having certain characters in the team together.</summary>
[Table("CharSet")]
public partial class BS_CHAR_SET : BS_BASE_DATA
{
    /// <summary>1 for a set of suits, 2 for a set of rarenesses.</summary>
    public int Set_Type { get; init; }

    /// <summary>One bit for each suit or rareness of the set.</summary>
    public long Set_Param { get; init; }

    /// <summary>If a team has two sets, the one with the higher priority counts; on a tie the one by rareness.</summary>
    public int Set_Priority { get; init; }

    [Text] public int Localize_01 { get; init; }
    [Text] public int Localize_02 { get; init; }
    [Row(typeof(BS_CHAR_SKILL_GLOBAL))] public int Skill_Index { get; init; }
    public int Skill_Rate { get; init; }
    public int Skill_Value { get; init; }
    public string Memo { get; init; } = "";
    [Picture] public string card_Img01 { get; init; } = "";
    [Picture] public string card_Img02 { get; init; } = "";
    [Picture] public string card_Img03 { get; init; } = "";
}
