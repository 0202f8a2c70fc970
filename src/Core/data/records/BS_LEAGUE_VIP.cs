namespace Felthaven.Core.Data.Records;

/// <summary>What players of a league get on top; the index is the league number.</summary>
[Table("LeagueVipInfo")]
public partial class BS_LEAGUE_VIP : BS_BASE_DATA
{
    public int vipFreecoin { get; init; }
    public int vipAttendance { get; init; }
    public int vipBonus { get; init; }
    public int vipSpin { get; init; }
    public int vipGachaDrop { get; init; }

    /// <summary>More daily purchases of each limited shop row.</summary>
    public int vipDailyCount { get; init; }
}
