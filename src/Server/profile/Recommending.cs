using Felthaven.Core.Data;
using Felthaven.Server.Accounts;
using Felthaven.Server.Goods;
using Felthaven.Server.Mail;
using Felthaven.Server.World;

namespace Felthaven.Server.Profile;

static class Recommending
{
    const int Unknown = 1;
    const int Refused = 2;

    /// <summary>Gold for each of the two: the new player, and the friend who brought them.</summary>
    public const int Gift = 1000;

    /// <summary>For how many new players a friend is rewarded. Without a limit it would pay to create guests by the hundred.</summary>
    public const int MostThanked = 10;

    [Answers]
    public static void Name(RequestContext context, rq_register_recommender asked)
    {
        Account account = context.Player.Account;
        Player? recommender = Names.Find(context, asked.nickname.Trim());
        bool isRefused = recommender == context.Player || (account.Recommender != 0 && account.Recommender != recommender?.Serial);
        int result = recommender == null ? Unknown : isRefused ? Refused : 0;
        // A client that names the same friend again hasn't received the first answer.
        if (result == 0 && account.Recommender == 0)
        {
            account.Recommender = recommender!.Value.Serial;
            if (recommender.Value.Account.Brought++ < MostThanked) Thank(recommender.Value, "@70230009");
            Thank(context.Player, "@70230010");
        }

        context.Answer(new rs_register_recommender { result = (sbyte)result });
    }

    [Command("sets how many friends a player has brought into the game")]
    public static void Brought(RequestContext _, Player player, int friends) => player.Account.Brought = friends;

    static void Thank(Player player, string text)
    {
        // Made-up players never open their mails.
        if (Bot.Find(player.Serial) == null)
            player.Get<Mailbox>().Add(new Letter { Gift = Item.Of(ServerMoneyType.Gold, Gift), Text = text });
    }
}
