/*
 * Lists what a ranking pays, by rank and by movement between leagues; BS_LEAGUETABLE refers to one
 * row for its weekly and one for its monthly rewards.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>Prizes of a ranking: for good ranks, and for moving up a league, staying in it or moving down.</summary>
[Table("RankPrize")]
public partial class BS_RANKPRIZETABLE : BS_BASE_DATA
{
    public string rankprize_Memo { get; init; } = "";
    public ERANKPRIZE_TYPE rankprize_Type { get; init; }
    /// <summary>
    /// These four amounts have no type of their own, unlike the prizes further down.
    /// </summary>
    public int rankPrize1 { get; init; }
    public int rankPrize2 { get; init; }
    public int rankPrize3 { get; init; }
    public int rankPrize4 { get; init; }
    /// <summary>
    /// From here on each type stands right before its value. Columns are read in this order, so
    /// swapping the two would read an amount as a type.
    /// </summary>
    public ERANKPRIZE_TYPE advancePrize1_Type { get; init; }
    public int advancePrize1_Value { get; init; }
    public ERANKPRIZE_TYPE advancePrize2_Type { get; init; }
    public int advancePrize2_Value { get; init; }
    public ERANKPRIZE_TYPE remainPrize1_Type { get; init; }
    public int remainPrize1_Value { get; init; }
    public ERANKPRIZE_TYPE remainPrize2_Type { get; init; }
    public int remainPrize2_Value { get; init; }
    public ERANKPRIZE_TYPE demotePrize1_Type { get; init; }
    public int demotePrize1_Value { get; init; }
    public ERANKPRIZE_TYPE demotePrize2_Type { get; init; }
    public int demotePrize2_Value { get; init; }
}
