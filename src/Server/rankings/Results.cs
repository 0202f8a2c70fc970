using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Gifts;
using Felthaven.Server.Money;
using Felthaven.Server.Orders;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Rankings;

/// <summary>After each login the game asks for the prizes of days, weeks and seasons that have ended meanwhile. Each comes once.</summary>
public sealed class Results : PlayerPart
{
    const int Due = 0, NothingDue = 1;

    /// <summary>Rank in the league on the day that has ended; 0 when nothing is due.</summary>
    public int DayRank { get; set; }

    public int RankBefore { get; set; }

    /// <summary>The same for the week.</summary>
    public int WeekRank { get; set; }

    [Order("ends the day for a player at this rank of his league")]
    public static void EndDay(Work _, Player player, int rank = 12, int before = 20) =>
        End(player, results => (results.DayRank, results.RankBefore) = (rank, before));

    [Order("ends the week for a player; by his rank he moves up, stays or moves down")]
    public static void EndWeek(Work _, Player player, int rank = 3) => End(player, results => results.WeekRank = rank);

    [Answers]
    public static void Daily(Work work, rq_confirm_daily_rank_reward _)
    {
        Results results = work.Player.Get<Results>();
        if (results.DayRank == 0)
        {
            work.Answer(new rs_confirm_daily_rank_reward { result = NothingDue });
            return;
        }

        Purse purse = work.Player.Purse;
        int prize = work.Row<BS_LEAGUETABLE>(purse.Grade).league_dailyReward;
        purse.Gold += prize;
        work.Answer(new rs_confirm_daily_rank_reward { result = Due, grade = purse.Grade, oldRank = results.RankBefore, rank = results.DayRank, amount = prize });
        results.DayRank = 0;
    }

    [Answers]
    public static void Weekly(Work work, rq_rb_confirm_weekresult _)
    {
        Results results = work.Player.Get<Results>();
        work.Answer(results.WeekRank == 0 ? new rs_rb_confirm_weekresult { result = NothingDue } : results.PayWeek());
        results.WeekRank = 0;
    }

    [Answers]
    public static void Champions(Work work, rq_champ_confirm_weekresult _) => work.Answer(new rs_champ_confirm_weekresult { result = NothingDue });

    /// <summary>Whoever is here asks for the prizes at once, and all others at their next login.</summary>
    static void End(Player player, Action<Results> what)
    {
        what(player.Get<Results>());
        Attendance.Tell(player);
    }

    /// <summary>A prize for the rank, and two for what becomes of the player's league.</summary>
    rs_rb_confirm_weekresult PayWeek()
    {
        const int League = 2, Up = 5, Stays = 6, Down = 7;
        Purse purse = Owner.Purse;
        BS_LEAGUETABLE league = Work.Row<BS_LEAGUETABLE>(purse.Grade);
        BS_RANKPRIZETABLE prizes = Work.Row<BS_RANKPRIZETABLE>(league.league_weeklyRewardIndex);
        rs_rb_confirm_weekresult answer = new() { result = Due, rewardInfo = [0, WeekRank, 0, 0] };
        int ofRank = WeekRank switch { 1 => prizes.rankPrize1, 2 => prizes.rankPrize2, 3 => prizes.rankPrize3, <= 10 => prizes.rankPrize4, _ => 0 };
        if (ofRank > 0) Pay(League, prizes.rankprize_Type, ofRank);
        if (WeekRank <= league.league_promotionRanking && league.league_promotionIndex != 0)
        {
            purse.Grade = league.league_promotionIndex;
            Pay(Up, prizes.advancePrize1_Type, prizes.advancePrize1_Value);
            Pay(Up, prizes.advancePrize2_Type, prizes.advancePrize2_Value);
        }
        else if (WeekRank >= league.league_demotionRanking && league.league_demotionIndex != 0)
        {
            purse.Grade = league.league_demotionIndex;
            Pay(Down, prizes.demotePrize1_Type, prizes.demotePrize1_Value);
            Pay(Down, prizes.demotePrize2_Type, prizes.demotePrize2_Value);
        }
        else
        {
            Pay(Stays, prizes.remainPrize1_Type, prizes.remainPrize1_Value);
            Pay(Stays, prizes.remainPrize2_Type, prizes.remainPrize2_Value);
        }

        return answer;

        void Pay(int group, ERANKPRIZE_TYPE type, int amount)
        {
            answer.rewardGroup.Add(group);
            answer.rewardType.Add((int)type);
            answer.rewardValue.Add(amount);
            if (amount > 0) purse.Add(type == ERANKPRIZE_TYPE.ERANKPRIZE_PRIZE_TYPE_CASH ? ServerMoneyType.Diamond : ServerMoneyType.Gold, amount);
        }
    }
}
