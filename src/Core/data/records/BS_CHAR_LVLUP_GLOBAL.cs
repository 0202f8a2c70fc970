/*
 * Pairs an active and a passive skill, each with its own rate and value. BS_CHAR_GLOBAL refers to
 * LvlUp_ID, which the levels of a character share, so Lvl is needed to pick one record.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>Skills of a character at one level.</summary>
[Table("CharLevelUp")]
public partial class BS_CHAR_LVLUP_GLOBAL : BS_BASE_DATA
{
    public int LvlUp_ID { get; init; }
    public int Lvl { get; init; }
    [Row(typeof(BS_CHAR_SKILL_GLOBAL))] public int Skill_Index { get; init; }
    public int Active_Rate { get; init; }
    public int Active_Value { get; init; }
    [Row(typeof(BS_CHAR_SKILL_GLOBAL))] public int Passive_Skill_Index { get; init; }
    public int Passive_Rate { get; init; }
    public int Passive_Value { get; init; }
}
