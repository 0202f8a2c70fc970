namespace Felthaven.Core.Data.Records;

/// <summary>Extras for players of a league; the index is the league's number, from 1 on.</summary>
[Table("LeagueVipInfo")]
public partial class BS_LEAGUE_VIP : BS_BASE_DATA
{
    public int vipFreecoin { get; init; }
    public int vipAttendance { get; init; }
    public int vipBonus { get; init; }
    public int vipSpin { get; init; }
    public int vipGachaDrop { get; init; }

    /// <summary>How many more of each limited product the player can buy a day.</summary>
    public int vipDailyCount { get; init; }
}
