using Felthaven.Server.Accounts;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

/// <summary>A player's friends, and who would like to be one.</summary>
[KeptAs("FriendBook")]
public sealed class FriendBook : PlayerPart
{
    /// <summary>Nobody knows more by name, and each new one costs reading and writing them all.</summary>
    const int Most = 200;

    /// <summary>The oldest friend first.</summary>
    public List<Friend> All { get; set; } = [];

    /// <summary>Who has asked for friendship and got no answer yet.</summary>
    public List<Asker> Askers { get; set; } = [];

    /// <summary>How many people of a social network the player has invited.</summary>
    public int Invited { get; set; }

    /// <summary>When a made-up friend last sent something.</summary>
    public long LastGift { get; set; }

    /// <summary>The day of these presents.</summary>
    public DateTime PresentDay { get; set; }

    /// <summary>How many others have sent on it.</summary>
    public int Presents { get; set; }

    /// <summary>Without those who have deleted their account.</summary>
    internal IEnumerable<Friend> Current => All.Where(friend => Exists(Work, friend.Player));

    internal static bool Exists(Work work, long player) => Bot.Find(player) != null || work.PlayerOf(player).Account.Created != 0;

    /// <summary>Friends who have deleted their accounts are shown to nobody, and make room.</summary>
    internal bool IsFull()
    {
        if (All.Count >= Most) All.RemoveAll(friend => !Exists(Work, friend.Player));
        return All.Count >= Most;
    }

    internal Friend? Find(long player) => All.Find(friend => friend.Player == player);

    /// <summary>False for who is a friend already.</summary>
    internal bool Add(long player)
    {
        Askers.RemoveAll(asker => asker.Player == player);
        if (Find(player) != null) return false;
        if (IsFull()) throw new Refused(Work.Client?.Account == Number ? Refusal.OwnFriendsFull : Refusal.OthersFriendsFull);
        All.Add(new Friend { Player = player });
        return true;
    }

    /// <summary>
    /// Another present comes in. Nobody has so many friends that one gets lost, but whoever makes the same ones again and again could live on it.
    /// </summary>
    internal bool TakePresent()
    {
        const int MostADay = 100;
        if (PresentDay != Work.Now.Date) (PresentDay, Presents) = (Work.Now.Date, 0);
        return ++Presents <= MostADay;
    }

    /// <summary>These two have finished a match.</summary>
    internal void Remember(long opponent, int room)
    {
        if (Find(opponent) is { } friend) (friend.LastMatch, friend.LastRoom) = (Work.Seconds, room);
    }

    /// <summary>The player signs in, and hears who has asked for him meanwhile.</summary>
    internal void Welcome()
    {
        foreach (Asker asker in Askers.Where(asker => !asker.IsKnown && Exists(Work, asker.Player))) FriendRequests.Tell(Owner, asker);
        FriendlyBots.ThinkOf(Owner);
    }
}

/// <summary>One of two: the other one's book has an entry, too, unless he is made up.</summary>
public sealed class Friend
{
    public long Player { get; set; }

    /// <summary>When the two last played; 0 for never. All times are seconds as messages carry them.</summary>
    public long LastMatch { get; set; }

    /// <summary>Where that was.</summary>
    public int LastRoom { get; set; }

    /// <summary>When the book's owner last sent a present.</summary>
    public long LastPresent { get; set; }
}

/// <summary>Somebody who waits for an answer.</summary>
public sealed class Asker
{
    public long Player { get; set; }

    /// <summary>The player has been shown it; once is enough.</summary>
    public bool IsKnown { get; set; }
}
