using Felthaven.Core.Data.Records;
using Felthaven.Server.Gifts;
using Felthaven.Server.Money;

namespace Felthaven.Server.Rankings;

/// <summary>Prizes for days and weeks that have ended, each paid once. Clients ask for them after each login and at midnight.</summary>
[KeptAs("Results")]
public sealed class Results : PlayerPart
{
    const int Due = 0, NothingDue = 1;

    /// <summary>The last day on which the player's rank was looked up for the daily prize.</summary>
    public DateTime Day { get; set; }

    /// <summary>Rank in the league at the end of the last day; 0 when no daily prize is due.</summary>
    public int DayRank { get; set; }

    /// <summary>The league in which the player had <see cref="DayRank"/>.</summary>
    public int DayLeague { get; set; }

    public int RankBefore { get; set; }

    /// <summary>The prizes of the last week; null once the client has got them.</summary>
    public rs_rb_confirm_weekresult? Week { get; set; }

    [Order("ends the day for a player, at this rank of the league")]
    public static void EndDay(Work work, Player player, int rank = 12, int before = 20) => End(player, results =>
        (results.Day, results.DayRank, results.DayLeague, results.RankBefore) = (work.Today, rank, player.Purse.Grade, before));

    [Order("ends the week for a player; the rank decides whether they move up, stay or move down")]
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
        WeekEnd.Settle(work.Player);
        Results results = work.Player.Get<Results>();
        if (results.Week is { } week) WeekPrizes.Pay(work.Player, week);
        work.Answer(results.Week ?? new rs_rb_confirm_weekresult { result = NothingDue });
        results.Week = null;
    }

    /// <summary>Never brings anything: champions get their prizes by mail.</summary>
    [Answers]
    public static void Champions(Work work, rq_champ_confirm_weekresult _) => work.Answer(new rs_champ_confirm_weekresult { result = NothingDue });

    /// <summary>Notes the prizes of a week, and the rank for the daily prize of its last day.</summary>
    public void EndWeek(int league, int rank, rs_rb_confirm_weekresult result) => (Week, DayLeague, DayRank) = (result, league, rank);

    /// <summary>Notes the player's rank at last midnight, once a day. There are no prizes for earlier days without a login.</summary>
    void EndDay()
    {
        DateTime today = Work.Today;
        if (Day == today) return;
        Day = today;
        RankingWeek week = RankingWeek.Now(Work);
        WeekEnd.Settle(Owner);
        if (!week.Winners.Has(Number)) return;
        week = week with { Passed = Work.Get<Calendar>().PassedAt(today) };
        (DayLeague, DayRank) = (week.LeagueOf(Number), week.RankWith(Number, RankingKind.League).RankOf(Number));
    }

    /// <summary>Ends a day or a week by order. The client asks for the prizes at once, or at the next login if the player is away.</summary>
    static void End(Player player, Action<Results> what)
    {
        what(player.Get<Results>());
        Attendance.Tell(player);
    }
}
