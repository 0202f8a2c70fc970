namespace Felthaven.Server.Rankings;

/// <summary>
/// Gives players the prizes of a week that has ended, and moves them to their next league. To do this for everybody at once would keep all
/// requests waiting for seconds. So it is done for players who sign in or are here at midnight, and for the others in small steps.
/// </summary>
static class EndOfWeek
{
    /// <summary>
    /// Name of a stored list: players who have won something and haven't got the prizes for it yet, by the number of that week.
    /// </summary>
    const string Awaiting = "Awaiting the week's end";

    /// <summary>
    /// Added to the week's number for players whose accounts can't be read. The steps leave them out, but they get the prizes if they can
    /// sign in again before the week is removed.
    /// </summary>
    const long Unreadable = 1L << 32;

    const int PlayersAtOnce = 20;

    /// <summary>Called with a player's first win in a week, for whose end they will get prizes.</summary>
    public static void Await(Player player, int week) => player.Context.SetScore(Awaiting, player.Serial, week);

    public static void Forget(Player player) => player.Context.SetScore(Awaiting, player.Serial, 0);

    /// <summary>Gives the player the prizes of the last week with winnings, if it has ended and they haven't got them yet.</summary>
    public static void Settle(Player player)
    {
        RequestContext context = player.Context;
        int week = (int)(context.Scores(Awaiting).ScoreOf(player.Serial) % Unreadable);
        if (week == 0 || week == context.Get<Calendar>().Weeks[^1]) return;
        RankingWeek ended = new(context, week);
        bool isDone = ended.Winners.GoldOf(player.Serial) == 0
            || context.DoOrSkip(player.Serial, () => WeekPrizes.Award(player, ended));
        context.SetScore(Awaiting, player.Serial, isDone ? 0 : Unreadable + week);
    }

    /// <summary>Makes sure that the next step is scheduled, if there is one.</summary>
    public static void GoOn(Calendar calendar) => Schedule(calendar, Steps.Delay);

    static void Schedule(Calendar calendar, TimeSpan time)
    {
        if (IsAwaited(calendar) || calendar.Weeks.Count > 2) calendar.Context.NextStep(time, Step, Awaiting);
    }

    static bool IsAwaited(Calendar calendar) =>
        calendar.Context.Scores(Awaiting) is { Count: > 0 and var count } all && all[count - 1].Score < calendar.Weeks[^1];

    static void Step(RequestContext context)
    {
        Calendar calendar = context.Get<Calendar>();
        // Prizes that couldn't be stored are already being tried again. Each further step would schedule the same tries once more.
        if (context.Server.Requests.IsStorageFailing)
        {
            Schedule(calendar, Steps.Delay);
            return;
        }

        if (IsAwaited(calendar))
        {
            // The last rows are those of the oldest week.
            ScoreList all = context.Scores(Awaiting);
            long[] players =
            [
                .. all.Rows(all.Count - PlayersAtOnce, PlayersAtOnce)
                    .Where(row => row.Score < calendar.Weeks[^1]).Select(static row => row.Number),
            ];
            // Each in a request of their own: a failure for one player would also take back the prizes of the others.
            HashSet<long> computed = [];
            foreach (long player in players)
            {
                context.NextStep(TimeSpan.Zero, alone =>
                {
                    Settle(alone.PlayerOf(player));
                    computed.Add(player);
                });
            }

            context.NextStep(TimeSpan.Zero, next => PassOver(next, players, computed));
            return;
        }

        if (calendar.Weeks.Count > 2 && !context.RemoveSomeScoresOfAll(new Winners(context, calendar.Weeks[0]).Start))
            calendar.Weeks.RemoveAt(0);
        Schedule(calendar, Steps.Pause);
    }

    /// <summary>
    /// Gives up prizes that can't be computed, and goes on with the next players. Prizes that were computed but not stored, as on a full
    /// disk, are tried again later.
    /// </summary>
    static void PassOver(RequestContext context, long[] players, HashSet<long> computed)
    {
        Calendar calendar = context.Get<Calendar>();
        long[] left =
            [.. players.Where(player => context.Scores(Awaiting).ScoreOf(player) is > 0 and var week && week < calendar.Weeks[^1])];
        foreach (long player in left.Where(player => !computed.Contains(player)))
        {
            context.Server.Log($"The prizes of a ranking week can't be computed for player {player}, who gets none.");
            Forget(context.PlayerOf(player));
        }

        Schedule(calendar, left.Any(computed.Contains) ? Steps.Delay : Steps.Pause);
    }
}
