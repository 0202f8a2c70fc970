using Felthaven.Core.Data.Records;
using Felthaven.Server.Gifts;
using Felthaven.Server.Money;

namespace Felthaven.Server.Rankings;

/// <summary>Prizes for days and weeks that have ended, each paid once. Clients ask for them after each login and at midnight.</summary>
[StorageName("Results")]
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

    [Command("ends the day for a player, at this rank of the league")]
    public static void EndDay(RequestContext context, Player player, int rank = 12, int before = 20) => End(player, results =>
        (results.Day, results.DayRank, results.DayLeague, results.RankBefore) = (context.Today, rank, player.Purse.Grade, before));

    [Command("ends the week for a player; the rank decides whether they move up, stay or move down")]
    public static void EndWeek(RequestContext _, Player player, int rank = 3) =>
        End(player, _ => WeekPrizes.Award(player, [0, rank, 0, 0], static _ => true));

    [Answers]
    public static void Daily(RequestContext context, rq_confirm_daily_rank_reward _)
    {
        Results results = context.Player.Get<Results>();
        results.EndDay();
        if (results.DayRank == 0)
        {
            context.Answer(new rs_confirm_daily_rank_reward { result = NothingDue });
            return;
        }

        int prize = context.Row<BS_LEAGUETABLE>(results.DayLeague).league_dailyReward;
        context.Player.Purse.Gold += prize;
        context.Answer(new rs_confirm_daily_rank_reward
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
    public static void Weekly(RequestContext context, rq_rb_confirm_weekresult _)
    {
        EndOfWeek.Settle(context.Player);
        Results results = context.Player.Get<Results>();
        if (results.Week is { } week) WeekPrizes.Pay(context.Player, week);
        context.Answer(results.Week ?? new rs_rb_confirm_weekresult { result = NothingDue });
        results.Week = null;
    }

    /// <summary>Never brings anything: champions get their prizes by mail.</summary>
    [Answers]
    public static void Champions(RequestContext context, rq_champ_confirm_weekresult _) =>
        context.Answer(new rs_champ_confirm_weekresult { result = NothingDue });

    /// <summary>Notes the prizes of a week, and the rank for the daily prize of its last day.</summary>
    public void EndWeek(int league, int rank, rs_rb_confirm_weekresult result) => (Week, DayLeague, DayRank) = (result, league, rank);

    /// <summary>Notes the player's rank at last midnight, once a day. There are no prizes for earlier days without a login.</summary>
    void EndDay()
    {
        DateTime today = Context.Today;
        if (Day == today) return;
        Day = today;
        RankingWeek week = RankingWeek.Now(Context);
        EndOfWeek.Settle(Owner);
        if (!week.Winners.Has(Number)) return;
        week = week with { Passed = Context.Get<Calendar>().PassedAt(today) };
        (DayLeague, DayRank) = (week.LeagueOf(Number), week.RankWith(Number, RankingKind.League).RankOf(Number));
    }

    /// <summary>
    /// Ends a day or a week by a command. The client asks for the prizes at once, or at the next login if the player is away.
    /// </summary>
    static void End(Player player, Action<Results> what)
    {
        what(player.Get<Results>());
        Attendance.Send(player);
    }
}
