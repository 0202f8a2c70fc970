namespace Felthaven.Server.Rankings;

/// <summary>Takes over the rankings of earlier releases, which stored all players of a week in one object.</summary>
static class FormerWeeks
{
    /// <summary>Called once, before the first week; does nothing in a new file.</summary>
    public static void TakeOver(Calendar calendar)
    {
        RequestContext context = calendar.Context;
        FormerCalendar former = context.Get<FormerCalendar>();
        if (former.Week == 0) return;
        foreach (int number in (int[])[former.Before, former.Week])
        {
            FormerWeek week = context.Get<FormerWeek>(number);
            calendar.Begin(number, week.MadeUp.SelectMany(static (players, league) =>
                players.Select(player => new ScoreEntry(player, MadeUpLeagues.Lowest + league))));
            // The best first, so that each one comes at the end of the lists by gold: anywhere else, adding a row takes longer.
            foreach ((long player, FormerWinner won) in week.Winners.OrderByDescending(static winner => winner.Value.Gold)
                .ThenBy(static winner => winner.Key))
            {
                new Winners(context, number).Add(player, won.Grade, won.Country, won.Gold, won.Points);
                // The prizes of the week before have been given.
                if (number == former.Week) EndOfWeek.Await(context.PlayerOf(player), number);
            }

            context.Remove(week);
        }

        context.Remove(former);
    }
}

[StorageName("Calendar")]
sealed class FormerCalendar : Entity
{
    public int Week { get; set; }

    public int Before { get; set; }
}

[StorageName("RankingWeek")]
sealed class FormerWeek : Entity
{
    /// <summary>Serials of made-up players by league, the lowest league first.</summary>
    public List<List<long>> MadeUp { get; set; } = [];

    public Dictionary<long, FormerWinner> Winners { get; set; } = [];
}

sealed class FormerWinner
{
    public long Gold { get; set; }

    public int Points { get; set; }

    public int Grade { get; set; }

    public int Country { get; set; }
}
