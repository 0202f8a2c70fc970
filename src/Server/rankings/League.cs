using Felthaven.Server.Money;

namespace Felthaven.Server.Rankings;

static class League
{
    /// <summary>Who has not played has no rank.</summary>
    [Answers]
    public static void Status(Work work, rq_my_league_status _) => work.Answer(new rs_my_league_status { grade = work.Player.Purse.Grade });
}
