using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;

namespace Felthaven.Server.Rankings;

static class LeagueStatus
{
    [Order("puts a player into a league, from 101 on")]
    public static void League(Work work, Player player, int league)
    {
        RankingWeek week = RankingWeek.Now(work);
        // Otherwise a week that has ended might soon move the player again.
        WeekEnd.Settle(player);
        player.Purse.Grade = work.Row<BS_LEAGUETABLE>(league).index;
        week.Winners.Move(player.Serial, RankingKind.League, league);
    }

    /// <summary>The rank is 0 for a player who hasn't won anything this week.</summary>
    [Answers]
    public static void Tell(Work work, rq_my_league_status _)
    {
        const int Thousandths = 1000;
        RankingWeek week = RankingWeek.Now(work);
        Ranking ranking = week.RankWith(work.Player.Serial, RankingKind.League);
        int rank = ranking.RankOf(work.Player.Serial);
        work.Answer(new rs_my_league_status
        {
            grade = week.LeagueOf(work.Player.Serial),
            rank = rank,
            rankRate = rank * Thousandths / Math.Max(ranking.Count, 1),
        });
    }
}
