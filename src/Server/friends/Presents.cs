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
    public static void Send(Work work, rq_send_post asked)
    {
        Friend friend = work.Player.Get<FriendBook>().Current.FirstOrDefault(one => one.Player == asked.toUserSerial) ?? throw new Refused(Refusal.UnknownPlayer);
        if (HasOne(work, friend) || !Send(work.Player, friend)) throw new Refused(Refusal.PresentTooEarly);
        work.Answer(new rs_send_post { toUserSerial = friend.Player, presentFriendCount = CountersOf(work.Player).presentFacebookFriendCount });
    }

    /// <summary>Each step has an answer of its own; clients add them up.</summary>
    [Answers]
    public static void SendAll(Work work, rq_send_post_all _)
    {
        long sender = work.Player.Serial;
        IEnumerable<long> friends = work.Player.Get<FriendBook>().Current.Where(friend => !HasOne(work, friend)).Select(static friend => friend.Player);
        work.InSteps(friends.Chunk(AtOnce).DefaultIfEmpty([]), 1, (step, some) => SendSome(step.PlayerOf(sender), some));
    }

    public static rs_facebook_friend_list_end CountersOf(Player player)
    {
        FriendBook book = player.Get<FriendBook>();
        List<Friend> friends = book.All;
        return new()
        {
            inviteFacebookFriendCount = book.Invited,
            presentFacebookFriendCount = friends.Count(friend => HasOne(player.Work, friend)),
            presentRewardType = (int)ServerMoneyType.Gold,
            presentRewardValue = Gold,
            maxDailyPresentCount = friends.Count,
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
    /// Seconds since the player has last sent the friend a present. One dated later than now was sent just before the machine's clock was set back. If
    /// the clock was more than a day ahead, the present counts as a day old.
    /// </summary>
    public static long Since(Work work, Friend friend) => friend.LastPresent - work.Seconds > Day ? Day : Math.Max(0, work.Seconds - friend.LastPresent);

    static void SendSome(Player player, long[] friends)
    {
        FriendBook book = player.Get<FriendBook>();
        List<long> sent = [];
        foreach (long one in friends)
        {
            player.Work.DoForOneOfMany(one, () =>
            {
                if (book.Find(one) is { } friend && !HasOne(player.Work, friend) && Send(player, friend)) sent.Add(one);
            });
        }

        player.Tell(new rs_send_post_all { toUserSerial = [.. sent], elapsePresentTime = [.. sent.Select(static _ => 0L)] });
    }

    static bool HasOne(Work work, Friend friend) => Since(work, friend) < Day;

    static bool Send(Player player, Friend friend)
    {
        // Nobody ever opens the mails of a made-up player.
        if (Bot.Find(friend.Player) == null && !Deliver(player.Serial, player.Work.PlayerOf(friend.Player))) return false;
        friend.LastPresent = player.Work.Seconds;
        return true;
    }
}
