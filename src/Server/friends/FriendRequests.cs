using Felthaven.Server.Accounts;
using Felthaven.Server.Profile;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

/// <summary>Two players become friends once each has asked for the other: accepting a request means asking back.</summary>
static class FriendRequests
{
    /// <summary>Open requests that a player can have. A further one replaces the oldest, but none of the same day.</summary>
    const int MostAskers = 20;

    [Answers]
    public static void AskByName(RequestContext context, rq_invite_friend_nickname asked)
    {
        Player other = Names.Find(context, asked.nickname.Trim()) ?? throw new RefusedException(Refusal.UnknownPlayer);
        context.Answer(
            new rs_invite_friend_nickname { nickname = PlayerInfo.Of(context, other.Serial).nickname, userSerial = other.Serial });
        Ask(context.Player, other);
    }

    /// <summary>The client gets its answer only when the other player has agreed.</summary>
    [Answers]
    public static void Ask(RequestContext context, rq_invite_friend_serial asked) =>
        Ask(context.Player, context.PlayerOf(asked.userSerial));

    [Answers]
    public static void Part(RequestContext context, rq_remove_friend asked)
    {
        context.Player.Get<FriendBook>().Remove(asked.userSerial);
        Player other = context.PlayerOf(asked.userSerial);
        bool wasFriend = Bot.Find(other.Serial) == null && other.Get<FriendBook>().Remove(context.Player.Serial);
        if (wasFriend) other.Send(new rs_remove_friend { userSerial = context.Player.Serial });
        context.Answer(new rs_remove_friend { userSerial = asked.userSerial });
    }

    /// <summary>Called when the home screen opens, because there a client shows the requests that came during a match.</summary>
    public static void CountAsShown(Player player) => player.Get<FriendBook>().Askers.ForEach(static asker => asker.IsKnown = true);

    public static void Befriend(Player player, Player other)
    {
        Add(player, other);
        Add(other, player);

        static void Add(Player player, Player other)
        {
            if (Bot.Find(player.Serial) == null && player.Get<FriendBook>().Add(other.Serial))
                player.Send(new rs_invite_friend_serial { userSerial = other.Serial });
        }
    }

    public static void Send(Player player, Asker asker)
    {
        asker.IsKnown = !Challenges.IsPlaying(player);
        player.Send(new rs_friend_invited { userSerial = asker.Player, nickname = PlayerInfo.Of(player.Context, asker.Player).nickname });
    }

    static void Ask(Player player, Player other)
    {
        if (other.Serial == player.Serial) throw new RefusedException(Refusal.Oneself);
        if (!FriendBook.Exists(player.Context, other.Serial)) throw new RefusedException(Refusal.UnknownPlayer);
        FriendBook book = player.Get<FriendBook>();
        if (book.Find(other.Serial) != null) throw new RefusedException(Refusal.FriendAlready);
        if (book.IsFull()) throw new RefusedException(Refusal.OwnFriendsFull);
        if (book.Askers.Exists(asker => asker.Player == other.Serial)) Befriend(player, other);
        else if (Bot.Find(other.Serial) != null) FriendlyBots.Befriend(player, other);
        else if (other.Account.RefusesFriends) throw new RefusedException(Refusal.NoRequests);
        else if (other.Get<FriendBook>().IsFull()) throw new RefusedException(Refusal.OthersFriendsFull);
        else AskPerson(player, other);
    }

    /// <summary>
    /// Shows only the player's first request of a day: clients don't report a "No", and nobody should have to repeat it.
    /// </summary>
    static void AskPerson(Player player, Player other)
    {
        List<Asker> askers = other.Get<FriendBook>().Askers;
        Asker asker = new() { Player = player.Serial, Day = player.Context.Today };
        if (askers.Exists(last => last.Player == asker.Player && last.Day == asker.Day)) return;
        askers.RemoveAll(last => last.Player == asker.Player);
        if (askers.Count >= MostAskers)
        {
            if (askers[0].Day == asker.Day) throw new RefusedException(Refusal.ManyRequests);
            askers.RemoveAt(0);
        }

        askers.Add(asker);
        if (player.Context.OnlinePlayers.Contains(other.Serial)) Send(other, asker);
    }
}
