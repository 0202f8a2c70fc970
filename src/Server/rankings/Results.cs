using Felthaven.Core.Data.Records;
using Felthaven.Server.Gifts;
using Felthaven.Server.Money;

namespace Felthaven.Server.Rankings;

/// <summary>After each login, and at midnight, the game asks for the prizes of days, weeks and seasons that have ended. Each comes once.</summary>
[KeptAs("Results")]
public sealed class Results : PlayerPart
{
    const int Due = 0, NothingDue = 1;

    /// <summary>Until this day the player has been asked for his daily prize.</summary>
    public DateTime Day { get; set; }

    /// <summary>Rank in the league on the day that has ended; 0 when nothing is due.</summary>
    public int DayRank { get; set; }

    /// <summary>The league of that day.</summary>
    public int DayLeague { get; set; }

    public int RankBefore { get; set; }

    /// <summary>What the last week has brought; null when the game knows it.</summary>
    public rs_rb_confirm_weekresult? Week { get; set; }

    [Order("ends the day for a player at this rank of his league")]
    public static void EndDay(Work work, Player player, int rank = 12, int before = 20) => End(player, results =>
        (results.Day, results.DayRank, results.DayLeague, results.RankBefore) = (work.Now.Date, rank, player.Purse.Grade, before));

    [Order("ends the week for a player; by his rank he moves up, stays or moves down")]
    public static void EndWeek(Work _, Player player, int rank = 3) => End(player, _ => WeekPrizes.Award(player, [0, rank, 0, 0], static _ => true));

    [Answers]
    public static void Daily(Work work, rq_confirm_daily_rank_reward _)
    {
        Results results = work.Player.Get<Results>();
        results.EndDay();
        if (results.DayRank == 0)
        {
            work.Answer(new rs_confirm_daily_rank_reward { result = NothingDue });
            return;
        }

        int prize = work.Row<BS_LEAGUETABLE>(results.DayLeague).league_dailyReward;
        work.Player.Purse.Gold += prize;
        work.Answer(new rs_confirm_daily_rank_reward
        {
            result = Due,
            grade = results.DayLeague,
            oldRank = results.RankBefore == 0 ? results.DayRank : results.RankBefore,
            rank = results.DayRank,
            amount = prize,
        });
        (results.RankBefore, results.DayRank) = (results.DayRank, 0);
    }

    [Answers]
    public static void Weekly(Work work, rq_rb_confirm_weekresult _)
    {
        Results results = work.Player.Get<Results>();
        if (results.Week is { } week) WeekPrizes.Pay(work.Player, week);
        work.Answer(results.Week ?? new rs_rb_confirm_weekresult { result = NothingDue });
        results.Week = null;
    }

    /// <summary>Theirs come by mail.</summary>
    [Answers]
    public static void Champions(Work work, rq_champ_confirm_weekresult _) => work.Answer(new rs_champ_confirm_weekresult { result = NothingDue });

    /// <summary>The last day of a week ends with it.</summary>
    public void EndWeek(int league, int rank, rs_rb_confirm_weekresult result) => (Week, DayLeague, DayRank) = (result, league, rank);

    /// <summary>Where the player stood last midnight, if nobody has looked since. Days on which he wasn't here are not made up for.</summary>
    void EndDay()
    {
        DateTime today = Work.Now.Date;
        if (Day == today) return;
        Day = today;
        RankingWeek week = RankingWeek.Now(Work);
        if (!week.Winners.TryGetValue(Number, out Winner? winner)) return;
        (DayLeague, DayRank) = (winner.Grade, week.Rank(RankingKind.League, Number, week.PassedAt(today)).RankOf(Number));
    }

    /// <summary>Whoever is here asks for the prizes at once, and all others at their next login.</summary>
    static void End(Player player, Action<Results> what)
    {
        what(player.Get<Results>());
        Attendance.Tell(player);
    }
}
