using Felthaven.Server.Cues;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Rankings;

namespace Felthaven.Server.Accounts;

static class Login
{
    /// <summary>The login has failed for a reason that the player can't change.</summary>
    public const int Failed = 2;

    const int Unknown = 0;
    const int Done = 1;
    const int Blocked = 11;
    const int Deleted = 12;

    [Answers(BeforeLogin = true)]
    public static void ById(RequestContext context, rq_uid_login asked)
    {
        SessionKey key = context.Client!.Key;
        List<sbyte> open = key.Decipher(asked.publicId);
        if (AccountIds.Find(context, open, key.Decipher(asked.privateId)) is not { } player)
            Refuse(context, AccountIds.IsOfDeleted(context, open) ? Deleted : Unknown);
        else if (player.Account.IsBlocked) Refuse(context, Blocked);
        else
        {
            // The device's id may have changed since the last login. From now on only the new one recovers the account.
            AccountIds.SetDevice(player, context.Client.Device);
            Enter(context, player);
        }
    }

    [OnDisconnect]
    public static void Leave(Player player) => player.Account.LastSeen = player.Context.Seconds;

    static void Refuse(RequestContext context, int result) => context.Answer(new rs_login { result = result });

    static void Enter(RequestContext context, Player player)
    {
        // Closes a ranking week that has ended meanwhile, since that may change the player's league.
        RankingWeek.Now(context);
        EndOfWeek.Settle(player);
        context.DisconnectElsewhere(player, (byte)DisconnectReason.eDuplicateLogin);
        context.SignIn(player);
        Account account = player.Account;
        Purse purse = player.Purse;
        account.LastSeen = context.Seconds;
        context.Answer(new rs_login
        {
            result = Done,
            userSerial = player.Serial,
            nickName = account.Name,
            grade = purse.Grade,
            lv = purse.Level,
            exp = purse.Experience,
            expStock = purse.StockedExperience,
            cash = purse.Diamonds,
            coin = purse.Gold,
            crystal = purse.Crystals,
            battleCoin = purse.PvpCoins,
            slotCoin = [.. purse.SlotCoins],
            location = account.Country,
            eventMask = account.EventMask,
            equippedCueSerial = player.Cues.InUse,
        });
        FirstData.Send(context, player);
        long serial = player.Serial;
        // In a request of its own, so that a fault there can't keep the player from signing in.
        context.After(TimeSpan.Zero, later => LostConnections.Wake(later.PlayerOf(serial)));
    }
}
