using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Rankings;

/// <summary>Prizes for the ranks that players have reached in a week. Their ranks also decide who changes league.</summary>
static class WeekPrizes
{
    const int Due = 0, PrizesForFriends = 200, PrizesForCountry = 300, PrizesForEverybody = 400;

    /// <summary>Groups of prizes, as the client numbers them.</summary>
    const int EverybodyGroup = 1, Up = 5, Stays = 6, Down = 7;

    /// <summary>Awards the prizes of a week that has ended.</summary>
    public static void Award(Player player, RankingWeek week)
    {
        Ranking[] rankings = [.. Enum.GetValues<RankingKind>().Select(kind => week.RankWith(player.Serial, kind))];
        // A player who is alone in a ranking has beaten nobody, and gets no prize there.
        Award(player, [.. rankings.Select(ranking => ranking.RankOf(player.Serial))], ranking => rankings[(int)ranking].Count > 1);
    }

    /// <summary>
    /// Moves the player at once to the league to which the rank leads; the prizes are paid when the client asks for them.
    /// </summary>
    /// <param name="ranks">The player's rank in each ranking, in the order of <see cref="RankingKind"/>.</param>
    /// <param name="pays">Whether a ranking has prizes for this player.</param>
    public static void Award(Player player, List<int> ranks, Predicate<RankingKind> pays)
    {
        (Purse purse, Results results) = (player.Purse, player.Get<Results>());
        BS_LEAGUETABLE league = player.Context.Row<BS_LEAGUETABLE>(purse.Grade);
        BS_RANKPRIZETABLE ofLeague = player.Context.Row<BS_RANKPRIZETABLE>(league.league_weeklyRewardIndex);
        rs_rb_confirm_weekresult result = new() { result = Due, rewardInfo = ranks };
        foreach (RankingKind kind in Enum.GetValues<RankingKind>())
        {
            BS_RANKPRIZETABLE prizes = kind switch
            {
                RankingKind.League => ofLeague,
                RankingKind.Country => player.Context.Row<BS_RANKPRIZETABLE>(PrizesForCountry),
                RankingKind.Friends => player.Context.Row<BS_RANKPRIZETABLE>(PrizesForFriends),
                _ => player.Context.Row<BS_RANKPRIZETABLE>(PrizesForEverybody),
            };
            int prize = pays(kind) ? prizes.PrizeOf(ranks[(int)kind]) : 0;
            if (prize > 0) Add(EverybodyGroup + (int)kind, prizes.rankprize_Type, prize);
        }

        int rank = ranks[(int)RankingKind.League];
        switch (league.MoveOf(rank))
        {
            case 1:
                Add(Up, ofLeague.advancePrize1_Type, ofLeague.advancePrize1_Value);
                Add(Up, ofLeague.advancePrize2_Type, ofLeague.advancePrize2_Value);
                break;
            case -1:
                Add(Down, ofLeague.demotePrize1_Type, ofLeague.demotePrize1_Value);
                Add(Down, ofLeague.demotePrize2_Type, ofLeague.demotePrize2_Value);
                break;
            default:
                Add(Stays, ofLeague.remainPrize1_Type, ofLeague.remainPrize1_Value);
                Add(Stays, ofLeague.remainPrize2_Type, ofLeague.remainPrize2_Value);
                break;
        }

        purse.Grade = league.LeagueAfter(rank);
        results.EndWeek(league.index, rank, result);

        void Add(int group, ERANKPRIZE_TYPE type, int amount)
        {
            result.rewardGroup.Add(group);
            result.rewardType.Add((int)type);
            result.rewardValue.Add(amount);
        }
    }

    public static void Pay(Player player, rs_rb_confirm_weekresult result)
    {
        for (int i = 0; i < result.rewardType.Count; i++)
        {
            if (result.rewardValue[i] > 0) player.Purse.Add(MoneyOf((ERANKPRIZE_TYPE)result.rewardType[i]), result.rewardValue[i]);
        }
    }

    public static ServerMoneyType MoneyOf(ERANKPRIZE_TYPE type) =>
        type == ERANKPRIZE_TYPE.ERANKPRIZE_PRIZE_TYPE_CASH ? ServerMoneyType.Diamond : ServerMoneyType.Gold;

    extension(BS_RANKPRIZETABLE prizes)
    {
        /// <summary>0 from rank 11 on, and without a rank.</summary>
        public int PrizeOf(int rank) => rank switch
        {
            1 => prizes.rankPrize1,
            2 => prizes.rankPrize2,
            3 => prizes.rankPrize3,
            >= 4 and <= 10 => prizes.rankPrize4,
            _ => 0,
        };
    }
}
