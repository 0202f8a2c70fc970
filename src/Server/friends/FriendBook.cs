using Felthaven.Server.Accounts;
using Felthaven.Server.Rankings;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

/// <summary>A player's friends, and players who have asked to be one.</summary>
[StorageName("FriendBook")]
public sealed class FriendBook : PlayerPart
{
    /// <summary>Limited, since each new friend means reading and writing the whole list.</summary>
    const int Most = 200;

    /// <summary>The oldest friend first.</summary>
    public List<Friend> All { get; set; } = [];

    /// <summary>Players who have asked for friendship and got no answer yet.</summary>
    public List<Asker> Askers { get; set; } = [];

    /// <summary>How many people of a social network the player has invited.</summary>
    public int Invited { get; set; }

    /// <summary>When a made-up friend last sent something.</summary>
    public long LastGift { get; set; }

    /// <summary>The day for which <see cref="Presents"/> counts.</summary>
    public DateTime PresentDay { get; set; }

    /// <summary>How many presents others have sent to the player on <see cref="PresentDay"/>.</summary>
    public int Presents { get; set; }

    /// <summary>Friends who still have an account.</summary>
    internal IEnumerable<Friend> Current => All.Where(friend => Exists(Context, friend.Player));

    /// <summary>False for a deleted account. One that can't be read still exists.</summary>
    internal static bool Exists(RequestContext context, long player) =>
        Bot.Find(player) != null || context.ReadOrDefault(player, () => context.PlayerOf(player).Account.Created != 0, otherwise: true);

    /// <summary>Makes room in a full list by removing friends who have deleted their accounts; true if it is still full.</summary>
    internal bool IsFull()
    {
        if (All.Count >= Most) All.RemoveAll(friend => !Exists(Context, friend.Player));
        return All.Count >= Most;
    }

    internal Friend? Find(long player) => All.Find(friend => friend.Player == player);

    /// <summary>False if the two are friends already.</summary>
    internal bool Add(long player)
    {
        Askers.RemoveAll(asker => asker.Player == player);
        if (Find(player) != null) return false;
        EndOfWeek.Settle(Owner);
        if (IsFull()) throw new RefusedException(Context.Client?.Account == Number ? Refusal.OwnFriendsFull : Refusal.OthersFriendsFull);
        All.Add(new Friend { Player = player });
        return true;
    }

    /// <summary>Ends the friendship in this book; the friend's own book is another one. False if the two were no friends.</summary>
    internal bool Remove(long player)
    {
        EndOfWeek.Settle(Owner);
        return All.RemoveAll(friend => friend.Player == player) > 0;
    }

    /// <summary>
    /// Counts a present; false above the daily limit. Without that limit, two players could end and renew their friendship all day, for a
    /// new present each time.
    /// </summary>
    internal bool TakePresent()
    {
        const int MostADay = 100;
        if (PresentDay != Context.Today) (PresentDay, Presents) = (Context.Today, 0);
        return ++Presents <= MostADay;
    }

    /// <summary>Notes time and room of a match that the player has finished, if the opponent is a friend.</summary>
    internal void Remember(long opponent, int room)
    {
        if (Find(opponent) is { } friend) (friend.LastMatch, friend.LastRoom) = (Context.Seconds, room);
    }

    /// <summary>
    /// Called at the login: shows the friendship requests that the player hasn't seen yet, and may have a made-up friend send a present.
    /// </summary>
    internal void Welcome()
    {
        foreach (Asker asker in Askers.Where(asker => !asker.IsKnown && Exists(Context, asker.Player))) FriendRequests.Send(Owner, asker);
        FriendlyBots.ThinkOf(Owner);
    }
}

/// <summary>A friend in a player's book. The friend's own book has an entry for the player, unless the friend is made up.</summary>
public sealed class Friend
{
    public long Player { get; set; }

    /// <summary>When the two last played; 0 for never. All times are seconds as messages carry them.</summary>
    public long LastMatch { get; set; }

    /// <summary>Room of the last match.</summary>
    public int LastRoom { get; set; }

    /// <summary>When the book's owner last sent a present.</summary>
    public long LastPresent { get; set; }
}

/// <summary>A player who has asked for friendship and waits for an answer.</summary>
public sealed class Asker
{
    public long Player { get; set; }

    /// <summary>The day of the request.</summary>
    public DateTime Day { get; set; }

    /// <summary>Whether the request has been shown, so that the next login doesn't show it again.</summary>
    public bool IsKnown { get; set; }
}
