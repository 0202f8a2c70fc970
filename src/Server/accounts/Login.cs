using Felthaven.Server.Cues;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Rankings;

namespace Felthaven.Server.Accounts;

static class Login
{
    /// <summary>For no reason that the player could change.</summary>
    public const int Failed = 2;

    const int Unknown = 0;
    const int Done = 1;
    const int Blocked = 11;

    [Answers(BeforeLogin = true)]
    public static void ById(Work work, rq_uid_login asked)
    {
        if (work.Get<NextLogin>().Take() is { } ordered && ordered != Done)
        {
            Refuse(work, ordered);
            return;
        }

        SessionKey key = work.Client!.Key;
        if (AccountIds.Find(work, key.Decipher(asked.publicId), key.Decipher(asked.privateId)) is not { } player) Refuse(work, Unknown);
        else if (player.Account.IsBlocked) Refuse(work, Blocked);
        else
        {
            // A game that names itself in another way than before is found by that alone.
            AccountIds.SetDevice(player, work.Client.Device);
            Enter(work, player);
        }
    }

    [Leaves]
    public static void Leave(Player player) => player.Account.LastSeen = player.Work.Seconds;

    static void Refuse(Work work, int result) => work.Answer(new rs_login { result = result });

    static void Enter(Work work, Player player)
    {
        // Weeks end for everybody at once, also when nobody is here.
        RankingWeek.Now(work);
        work.DropElsewhere(player, (byte)DisconnectReason.eDuplicateLogin);
        work.SignIn(player);
        Account account = player.Account;
        Purse purse = player.Purse;
        account.LastSeen = work.Seconds;
        work.Answer(new rs_login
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
        FirstData.Tell(work, player);
        long serial = player.Serial;
        // By itself: whatever happens there keeps nobody from signing in.
        work.After(TimeSpan.Zero, later => LostConnections.Wake(later.PlayerOf(serial)));
    }
}
