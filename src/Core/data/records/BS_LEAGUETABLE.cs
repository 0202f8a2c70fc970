namespace Felthaven.Core.Data.Records;

/// <summary>A league; its number is the index less 100.</summary>
[Table("LeagueInfo")]
public partial class BS_LEAGUETABLE : BS_BASE_DATA
{
    public string league_Memo { get; init; } = "";
    public LEAGUE_TYPE league_Type { get; init; }
    [Text] public int league_Name { get; init; }
    public int league_RankHint { get; init; }
    [Row(typeof(BS_LEAGUETABLE))] public int league_promotionIndex { get; init; }
    [Row(typeof(BS_GAMETABLE))] public int league_promotionTournamentIndex1 { get; init; }
    [Row(typeof(BS_GAMETABLE))] public int league_promotionTournamentIndex2 { get; init; }
    public int league_promotionTournamentWinCnt { get; init; }
    public int league_promotionRanking { get; init; }
    [Row(typeof(BS_LEAGUETABLE))] public int league_demotionIndex { get; init; }
    public int league_demotionRanking { get; init; }
    public int league_dailyReward { get; init; }
    [Row(typeof(BS_RANKPRIZETABLE))] public int league_weeklyRewardIndex { get; init; }
    [Row(typeof(BS_RANKPRIZETABLE))] public int league_monthlyRewardIndex { get; init; }
    [Row(typeof(BS_LEAGUE_VIP))] public int league_VIPIndex { get; init; }

    /// <summary>
    /// Where a player moves who ends the week on this rank: 1 is up a league, -1 down a league, 0 nowhere. Rank 0 means no rank.
    /// </summary>
    public int MoveOf(int rank) =>
        rank <= 0 ? 0
        : league_promotionIndex != 0 && rank <= league_promotionRanking ? 1
        : league_demotionIndex != 0 && rank >= league_demotionRanking ? -1
        : 0;

    /// <summary>The next league of a player who ends the week on this rank.</summary>
    public int LeagueAfter(int rank) => MoveOf(rank) switch
    {
        1 => league_promotionIndex,
        -1 => league_demotionIndex,
        _ => index,
    };
}
