namespace Felthaven.Core.Data.Records;

[Table("TrophyInfo")]
public partial class BS_TROPHY : BS_BASE_DATA
{
    public string Memo { get; init; } = "";

    /// <summary>1 for 8-ball, 2 for 3-cushion and 4-ball, 3 for 9-ball.</summary>
    public int groupIndex { get; init; }

    public int groupOrder { get; init; }
    [Picture("{0}_on"), Picture("{0}_off")] public string trophyFile { get; init; } = "";
    [Text] public string trophyNameLoc { get; init; } = "";
}
