using Felthaven.Core.Data;
using Felthaven.Server.Goods;
using Felthaven.Server.Mail;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

/// <summary>Friends send each other a little gold, each of them once a day.</summary>
static class Presents
{
    const int Gold = 25;
    const long Day = 24 * 60 * 60;

    /// <summary>Presents sent in one step. Each changes the friend's book and mailbox, which may hold hundreds of entries.</summary>
    const int AtOnce = 20;

    [Answers]
    public static void Send(RequestContext context, rq_send_post asked)
    {
        Friend friend = context.Player.Get<FriendBook>().Current.FirstOrDefault(one => one.Player == asked.toUserSerial)
            ?? throw new RefusedException(Refusal.UnknownPlayer);
        if (HasOne(context, friend) || !Send(context.Player, friend)) throw new RefusedException(Refusal.PresentTooEarly);
        context.Answer(
            new rs_send_post { toUserSerial = friend.Player, presentFriendCount = CountersOf(context.Player).presentFacebookFriendCount });
    }

    /// <summary>Each step has an answer of its own; clients add them up.</summary>
    [Answers]
    public static void SendAll(RequestContext context, rq_send_post_all _)
    {
        long sender = context.Player.Serial;
        IEnumerable<long> friends = context.Player.Get<FriendBook>().Current
            .Where(friend => !HasOne(context, friend)).Select(static friend => friend.Player);
        context.InSteps(friends.Chunk(AtOnce).DefaultIfEmpty([]), 1, (step, some) => SendSome(step.PlayerOf(sender), some));
    }

    public static rs_facebook_friend_list_end CountersOf(Player player)
    {
        FriendBook book = player.Get<FriendBook>();
        Friend[] friends = [.. book.Current];
        return new()
        {
            inviteFacebookFriendCount = book.Invited,
            presentFacebookFriendCount = friends.Count(friend => HasOne(player.Context, friend)),
            presentRewardType = (int)ServerMoneyType.Gold,
            presentRewardValue = Gold,
            maxDailyPresentCount = friends.Length,
        };
    }

    /// <returns>False if the player has already had as many presents as one can get in a day.</returns>
    public static bool Deliver(long from, Player to)
    {
        if (!to.Get<FriendBook>().TakePresent()) return false;
        to.Get<Mailbox>().Add(new Letter { From = from, Gift = Item.Of(ServerMoneyType.Gold, Gold), Text = "@70230008" });
        return true;
    }

    /// <summary>
    /// Seconds since the player has last sent the friend a present. One dated later than now was sent just before the machine's clock was
    /// set back. If the clock was more than a day ahead, the present counts as a day old.
    /// </summary>
    public static long Since(RequestContext context, Friend friend) =>
        friend.LastPresent - context.Seconds > Day ? Day : Math.Max(0, context.Seconds - friend.LastPresent);

    static void SendSome(Player player, long[] friends)
    {
        FriendBook book = player.Get<FriendBook>();
        List<long> sent = [];
        foreach (long one in friends)
        {
            player.Context.DoOrSkip(one, () =>
            {
                if (book.Find(one) is { } friend && !HasOne(player.Context, friend) && Send(player, friend)) sent.Add(one);
            });
        }

        player.Send(new rs_send_post_all { toUserSerial = [.. sent], elapsePresentTime = [.. sent.Select(static _ => 0L)] });
    }

    static bool HasOne(RequestContext context, Friend friend) => Since(context, friend) < Day;

    static bool Send(Player player, Friend friend)
    {
        // Nobody ever opens the mails of a made-up player.
        if (Bot.Find(friend.Player) == null && !Deliver(player.Serial, player.Context.PlayerOf(friend.Player))) return false;
        friend.LastPresent = player.Context.Seconds;
        return true;
    }
}
