using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Mail;

namespace Felthaven.Server.Rankings;

/// <summary>The first ten champions of a week get diamonds by mail.</summary>
static class ChampionPrizes
{
    const int Prizes = 500;

    public static void Send(RankingWeek week)
    {
        Ranking champions = week.Champions(1);
        if (champions.Count < 2) return;
        BS_RANKPRIZETABLE prizes = week.Work.Row<BS_RANKPRIZETABLE>(Prizes);
        foreach (long player in week.Winners.Keys)
        {
            int prize = prizes.PrizeOf(champions.RankOf(player));
            if (prize > 0) week.Work.PlayerOf(player).Get<Mailbox>().Add(new Letter { Gift = Item.Of(WeekPrizes.MoneyOf(prizes.rankprize_Type), prize), Text = "@70230012" });
        }
    }
}
