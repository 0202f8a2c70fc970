/*
 * Tells a client whether its device has an account, makes or recovers one, and deletes it on
 * request. Register answers with a renewed pair of ids, enciphered with the session key;
 * Login.ById deciphers such a pair to find the player again. Unregister takes the player out of
 * matches, club, friend lists and rankings before it removes the account.
 */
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
    public static void DeviceInfo(RequestContext context, rq_device_info asked)
    {
        context.WhenDone(() => context.Client!.Device = asked.email);
        int found = AccountIds.OfDevice(context, asked.email) == null ? 0 : 1;
        // With an account both fields are 1, without one both are 0.
        context.Answer(new rs_device_info { result = found, accountType = found * GuestAccount });
    }

    /// <summary>
    /// Makes an account, or recovers the device's own. If there is none to recover, it fails: a new account instead could go unnoticed.
    /// </summary>
    [Answers(BeforeLogin = true)]
    public static void Register(RequestContext context, rq_regist_account asked)
    {
        string? device = context.Client!.Cipher.Decrypt(asked.email);
        // Only recovery 1 looks for the device's account; any other value makes a new one. Null
        // from either way, be it no match or the account limit, ends in the bare answer below.
        if ((asked.recovery == 1 ? AccountIds.OfDevice(context, device) : MakeAccount(context, context.Client)) is not { } player)
        {
            context.Answer(new rs_regist_account());
            return;
        }

        AccountIds.SetDevice(player, device);
        (byte[] open, byte[] secret) = AccountIds.Renew(player);
        context.Answer(new rs_regist_account { result = 1, publicId = Hide(open), privateId = Hide(secret) });

        // The cast keeps the bits of each byte: 200 becomes -56.
        List<sbyte> Hide(byte[] id) => context.Client.Key.Encipher(id.Select(value => (sbyte)value));
    }

    /// <summary>Accepts everybody: this server can't ask a social network who its people are.</summary>
    [Answers]
    public static void Prove(RequestContext context, rq_facebook_verify _) => context.Answer(new rs_facebook_verify { result = 1 });

    [Answers]
    public static void Unregister(RequestContext context, rq_unregist_account _)
    {
        // Once the club can be read again, it would have a member without an account.
        if (context.Player is { HasClub: true, Club: null }) throw new RefusedException();
        // These steps read the player's club and friends, so they must run before Remove.
        Matchmaking.StopLooking(context.Player);
        Leaving.Leave(context.Player);
        context.Player.Club?.Leave(context.Player);
        Challenges.Forget(context.Player, InviteAnswer.Away);
        foreach (Friend friend in context.Player.Get<FriendBook>().All)
            context.Send(friend.Player, new rs_remove_friend { userSerial = context.Player.Serial });
        RankingWeek.Forget(context.Player);
        ShotRound.Forget(context.Player);
        // Lets a later login with the same id be answered with Deleted (12) instead of Unknown
        // (0).
        AccountIds.RememberDeleted(context.Player);
        context.Remove(context.Player);
        context.SignOut();
        context.Answer(new rs_unregist_account { result = 1 });
    }

    static Player? MakeAccount(RequestContext context, Client client)
    {
        if (!context.Server.AccountLimit.MayMakeAccount(client)) return null;
        context.WhenDone(() => context.Server.AccountLimit.Count(client));
        Player player;
        // A Created other than 0 means that the serial is taken, so another is drawn. Setting
        // Created below is what claims it.
        do player = context.PlayerOf(context.NewSerial());
        while (player.Account.Created != 0);
        player.Account.Created = context.Seconds;
        StartStock.GiveTo(player);
        Newcomers.Welcome(player);
        return player;
    }
}
