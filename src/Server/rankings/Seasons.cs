namespace Felthaven.Server.Rankings;

/// <summary>When weeks and seasons end.</summary>
static class Seasons
{
    /// <summary>The night to Monday.</summary>
    public static DateTime WeekEnd(DateTime now) => now.Date.AddDays(7 - (((int)now.DayOfWeek + 6) % 7));

    /// <summary>Clubs fight for rooms a month long.</summary>
    public static DateTime SeasonEnd(DateTime now) => new DateTime(now.Year, now.Month, 1).AddMonths(1);

    public static void Tell(Work work)
    {
        Tell(work, 1, WeekEnd(work.Now));
        Tell(work, 2, SeasonEnd(work.Now));
    }

    static void Tell(Work work, int type, DateTime end) =>
        work.Answer(new rs_update_timer { type = type, time = (long)(end - work.Now).TotalSeconds });
}
