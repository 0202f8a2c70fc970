namespace Felthaven.Core.Data.Records;

/// <summary>Name and icon of a skill. The index is a CHAR_SKILL_TYPE value, or 303 for the skill that sets give.</summary>
[Table("CharSkill")]
public partial class BS_CHAR_SKILL_GLOBAL : BS_BASE_DATA
{
    [Text] public string SkillName { get; init; } = "";
    [Text] public string SkillDescription { get; init; } = "";
    public string Memo { get; init; } = "";
    [Picture] public string SkillIcon { get; init; } = "";
}
