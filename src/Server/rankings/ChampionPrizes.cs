/*
 * Mails the real players among a week's ten best champions the diamonds or other goods that one
 * prize row sets for their rank.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Mail;
using Felthaven.Server.World;

namespace Felthaven.Server.Rankings;

/// <summary>The first ten champions of a week get diamonds by mail.</summary>
static class ChampionPrizes
{
    const int Prizes = 500, Best = 10;

    public static void Send(RankingWeek week)
    {
        Ranking champions = week.RankChampions();
        if (champions.Count < 2) return;
        BS_RANKPRIZETABLE prizes = week.Context.Row<BS_RANKPRIZETABLE>(Prizes);
        // Made-up players are dropped after the ten rows are taken: with four of them, at most six
        // letters go out.
        foreach (Ranked champion in champions.Rows(0, Best).Where(static champion => Bot.Find(champion.Player) == null))
        {
            int prize = prizes.PrizeOf(champion.Rank);
            Letter letter = new() { Gift = Item.Of(WeekPrizes.MoneyOf(prizes.rankprize_Type), prize), Text = "@70230012" };
            // A failure for one champion doesn't keep the others from their letters.
            if (prize > 0)
                week.Context.DoOrSkip(champion.Player, () => week.Context.PlayerOf(champion.Player).Get<Mailbox>().Add(letter));
        }
    }
}
