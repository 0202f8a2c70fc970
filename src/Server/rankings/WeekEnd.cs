namespace Felthaven.Server.Rankings;

/// <summary>
/// Gives players the prizes of a week that has ended, and moves them to their next league. For all at once this would take seconds in which nobody is
/// answered. So each player's turn comes as soon as somebody opens their purse, and the others follow in small steps.
/// </summary>
static class WeekEnd
{
    /// <summary>The list of players by the last week in which they have won something, until they have the prizes of that week.</summary>
    const string Awaiting = "Awaiting the week's end";

    const int PlayersAtOnce = 20;

    /// <summary>Leaves time for players' requests between two steps.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(15);

    /// <summary>How soon a server that was ended between two steps goes on, after the first request that needs rankings.</summary>
    static readonly TimeSpan delay = TimeSpan.FromSeconds(10);

    /// <summary>Lets the player take part in the prizes at the end of this week.</summary>
    public static void Await(Player player, int week) => player.Work.SetScore(Awaiting, player.Serial, week);

    public static void Forget(Player player) => player.Work.SetScore(Awaiting, player.Serial, 0);

    /// <summary>Gives the player the prizes of the last week with winnings, if it has ended and they haven't got them yet.</summary>
    public static void Settle(Player player)
    {
        Work work = player.Work;
        int week = (int)work.Scores(Awaiting).ScoreOf(player.Serial);
        if (week == 0 || week == work.Get<Calendar>().Weeks[^1]) return;
        work.SetScore(Awaiting, player.Serial, 0);
        RankingWeek ended = new(work, week);
        if (ended.Winners.GoldOf(player.Serial) > 0) WeekPrizes.Award(player, ended);
    }

    /// <summary>Plans the next step, if one is left.</summary>
    public static void GoOn(Calendar calendar) => Plan(calendar, delay);

    static void Plan(Calendar calendar, TimeSpan time)
    {
        if (IsAwaited(calendar) || calendar.Weeks.Count > 2) calendar.Work.After(time, Step, Awaiting);
    }

    static bool IsAwaited(Calendar calendar) => calendar.Work.Scores(Awaiting) is { Count: > 0 and var count } all && all[count - 1].Score < calendar.Weeks[^1];

    static void Step(Work work)
    {
        Calendar calendar = work.Get<Calendar>();
        if (IsAwaited(calendar))
        {
            // The last rows are those of the oldest week.
            ScoreList all = work.Scores(Awaiting);
            for (int i = 0; i < PlayersAtOnce && IsAwaited(calendar); i++) Settle(work.PlayerOf(all[all.Count - 1].Number));
        }
        else if (calendar.Weeks.Count > 2)
        {
            string[] lists = [.. new Winners(work, calendar.Weeks[0]).Lists];
            if (!work.RemoveSomeScores(lists[calendar.Removed])) calendar.Removed++;
            if (calendar.Removed == lists.Length)
            {
                calendar.Weeks.RemoveAt(0);
                calendar.Removed = 0;
            }
        }

        Plan(calendar, pause);
    }
}
