// Dormant until players can earn achievements.
namespace Felthaven.Core.Data.Records;

[Table("Achievement")]
public partial class BS_ACHIEVEMENT : BS_BASE_DATA
{
    /// <summary>
    /// The enum is inherited from BS_DATA. Its members start at 1, so a record that sets none holds
    /// 0, which has no name.
    /// </summary>
    public ACHIEVEMENT_SORT_TYPE achievement_Sort_Type { get; init; }
    public int achievement_Order { get; init; }
    public int achievement_Type { get; init; }
    public int achievement_Value { get; init; }
    public string achievement_Memo { get; init; } = "";
    /// <summary>
    /// Holds the number of a text, unlike the memo, which holds its own words.
    /// </summary>
    [Text] public int achievement_Name { get; init; }
    [Text] public int achievement_Desc { get; init; }
    public string achievement_Icon { get; init; } = "";
}
