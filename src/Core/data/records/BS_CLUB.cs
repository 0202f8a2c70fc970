/*
 * Ties a club level to the points it needs, its member count and its gacha.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>A club level.</summary>
[Table("ClubInfo")]
public partial class BS_CLUB : BS_BASE_DATA
{
    public int NeedPoint { get; init; }
    public int MemberCount { get; init; }
    public int GachaIndex { get; init; }
    public int GachaCount { get; init; }
}
