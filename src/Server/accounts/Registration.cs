using Felthaven.Server.Clubs;
using Felthaven.Server.Connections;
using Felthaven.Server.Friends;
using Felthaven.Server.Matches;
using Felthaven.Server.Rankings;
using Felthaven.Server.Rooms;
using Felthaven.Server.Shots;

namespace Felthaven.Server.Accounts;

static class Registration
{
    const int GuestAccount = 1;

    [Answers(BeforeLogin = true)]
    public static void DeviceInfo(Work work, rq_device_info asked)
    {
        work.WhenDone(() => work.Client!.Device = asked.email);
        int found = AccountIds.OfDevice(work, asked.email) == null ? 0 : 1;
        work.Answer(new rs_device_info { result = found, accountType = found * GuestAccount });
    }

    /// <summary>
    /// Makes an account, or recovers the device's own. If there is none to recover, it fails: a new account instead could go unnoticed.
    /// </summary>
    [Answers(BeforeLogin = true)]
    public static void Register(Work work, rq_regist_account asked)
    {
        string? device = work.Client!.Cipher.Decrypt(asked.email);
        if ((asked.recovery == 1 ? AccountIds.OfDevice(work, device) : MakeAccount(work, work.Client)) is not { } player)
        {
            work.Answer(new rs_regist_account());
            return;
        }

        AccountIds.SetDevice(player, device);
        (byte[] open, byte[] secret) = AccountIds.Renew(player);
        work.Answer(new rs_regist_account { result = 1, publicId = Hide(open), privateId = Hide(secret) });

        List<sbyte> Hide(byte[] id) => work.Client.Key.Encipher(id.Select(value => (sbyte)value));
    }

    /// <summary>Accepts everybody: this server can't ask a social network who its people are.</summary>
    [Answers]
    public static void Prove(Work work, rq_facebook_verify _) => work.Answer(new rs_facebook_verify { result = 1 });

    [Answers]
    public static void Unregister(Work work, rq_unregist_account _)
    {
        // Once the club can be read again, it would have a member without an account.
        if (work.Player is { HasClub: true, Club: null }) throw new Refused();
        Matchmaking.StopLooking(work.Player);
        Leavetaking.Leave(work.Player);
        work.Player.Club?.Leave(work.Player);
        Challenges.Forget(work.Player, InviteAnswer.Away);
        RankingWeek.Forget(work.Player);
        ShotRound.Forget(work.Player);
        AccountIds.RememberDeleted(work.Player);
        work.Remove(work.Player);
        work.SignOut();
        work.Answer(new rs_unregist_account { result = 1 });
    }

    static Player? MakeAccount(Work work, Client client)
    {
        if (!work.Server.Arrivals.MayMakeAccount(client)) return null;
        work.WhenDone(() => work.Server.Arrivals.Count(client));
        Player player;
        do player = work.PlayerOf(work.NewSerial());
        while (player.Account.Created != 0);
        player.Account.Created = work.Seconds;
        StartStock.GiveTo(player);
        Newcomers.Welcome(player);
        return player;
    }
}
