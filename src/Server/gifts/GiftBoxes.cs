using Felthaven.Server.Goods;
using Felthaven.Server.Money;

namespace Felthaven.Server.Gifts;

/// <summary>The free chest that comes every few hours, and the one for wins. The client opens each as soon as it receives it.</summary>
static class GiftBoxes
{
    const int Done = 0, NotFull = 1;
    const int ForWins = 8003;

    [Answers]
    public static void TakeForWins(RequestContext context, rq_reward_win_box _)
    {
        Player player = context.Player;
        int price = context.Data.Parameters.MaxWinChestCount;
        // A chest that is paid for may still be unopened.
        bool isPaid = player.Boxes.All.Exists(box => box.Index == ForWins), isFull = player.Purse.PvpCoins >= price;
        context.Answer(new rs_reward_win_box { result = isPaid || isFull ? Done : NotFull });
        context.NextBatch();
        if (isPaid)
        {
            Remind(player);
        }
        else if (isFull)
        {
            player.Purse.PvpCoins -= price;
            player.Boxes.Add(ForWins, 1);
        }
    }

    /// <summary>Sends unopened chests again: the connection may have been lost before the client could open them.</summary>
    public static void Remind(Player player) => player.Boxes.Remind(TimedGifts.FreeBox(player.Context), ForWins);
}
