namespace Felthaven.Server.Rankings;

/// <summary>The weeks of the rankings. Their numbers only rise, even if the machine's clock was far ahead for a while.</summary>
[StorageName("RankingWeeks"), FormerProperties("Removed")]
public sealed class Calendar : Entity
{
    const int DaysOfWeek = 7;

    /// <summary>
    /// The stored weeks, the current one last. Clients look back to the one before; older ones are removed once everybody has their prizes.
    /// </summary>
    public List<int> Weeks { get; set; } = [];

    /// <summary>By how many weeks the numbers are ahead of the machine's clock.</summary>
    public int Ahead { get; set; }

    DateTime Begins => BeginOf(Weeks[^1] - Ahead);

    static DateTime BeginOf(int week) => DateTime.MinValue.AddDays(week * (double)DaysOfWeek);

    /// <summary>Share of the current week that has passed at this time, from 0 to 1. Only whole seconds count.</summary>
    internal double PassedAt(DateTime time) =>
        Math.Clamp((time.AddTicks(-(time.Ticks % TimeSpan.TicksPerSecond)) - Begins).TotalDays / DaysOfWeek, 0, 1);

    /// <summary>Ends weeks that are over, and begins the current one.</summary>
    internal void CatchUp()
    {
        if (Weeks.Count == 0) FormerWeeks.TakeOver(this);
        // Day 0 was a Monday, so weeks begin on Mondays.
        int today = (int)(Context.Now - DateTime.MinValue).TotalDays / DaysOfWeek;
        // If the machine's clock was far ahead and is right again, the current week goes on as this one. A week that begins within a day
        // stays: the clock was perhaps only set back by a moment when this week had just begun.
        if (Weeks.Count > 0 && Weeks[^1] - Ahead > today && Begins > Context.Now.AddDays(1)) Ahead = Weeks[^1] - today;
        int now = today + Ahead;
        // If nobody has asked for rankings for several weeks, only the last of these weeks is created: clients look back no further.
        for (int next = Math.Max(Weeks.LastOrDefault() + 1, now - 1); next <= now; next++)
        {
            if (Weeks.Count == 0) Begin(next, MadeUpLeagues.AtFirst(next));
            else Begin(next, End(new(Context, Weeks[^1]), next));
        }

        EndOfWeek.GoOn(this);
    }

    internal void Begin(int week, IEnumerable<ScoreEntry> madeUp)
    {
        string list = new Winners(Context, week).MadeUp;
        foreach (ScoreEntry player in madeUp) Context.SetScore(list, player.Number, player.Score);
        Weeks.Add(week);
        Context.Get<MadeUpRankings>().Clear();
    }

    /// <summary>Ends the week for champions and made-up players. All others follow one by one; see <see cref="EndOfWeek"/>.</summary>
    static IEnumerable<ScoreEntry> End(RankingWeek week, int next)
    {
        ChampionPrizes.Send(week);
        return MadeUpLeagues.After(week, next);
    }
}
