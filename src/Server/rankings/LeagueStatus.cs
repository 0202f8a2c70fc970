using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;

namespace Felthaven.Server.Rankings;

static class LeagueStatus
{
    [Command("puts a player into a league, from 101 on")]
    public static void League(RequestContext context, Player player, int league)
    {
        RankingWeek week = RankingWeek.Now(context);
        // Otherwise a week that has ended might soon move the player again.
        EndOfWeek.Settle(player);
        player.Purse.Grade = context.Row<BS_LEAGUETABLE>(league).index;
        week.Winners.Move(player.Serial, RankingKind.League, league);
    }

    /// <summary>The rank is 0 for a player who hasn't won anything this week.</summary>
    [Answers]
    public static void Send(RequestContext context, rq_my_league_status _)
    {
        const int Thousandths = 1000;
        RankingWeek week = RankingWeek.Now(context);
        Ranking ranking = week.RankWith(context.Player.Serial, RankingKind.League);
        int rank = ranking.RankOf(context.Player.Serial);
        context.Answer(new rs_my_league_status
        {
            grade = week.LeagueOf(context.Player.Serial),
            rank = rank,
            rankRate = rank * Thousandths / Math.Max(ranking.Count, 1),
        });
    }
}
