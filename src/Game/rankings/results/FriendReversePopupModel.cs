namespace Felthaven.Game.Rankings.Results;

/// <summary>Whom among his friends the player has overtaken with his last match.</summary>
public sealed class FriendReversePopupModel : MenuModel<FriendReversePopupModel>
{
    /// <summary>0 before the first look.</summary>
    int rankBefore;

    /// <summary>A match has ended; the next ranking tells what it has changed.</summary>
    public bool ReceiveDataMode { get; set; }

    public Ranking? Own { get; private set; }

    /// <summary>He stands right below now.</summary>
    public Ranking? Overtaken { get; private set; }

    /// <summary>Between matches friends win, too, and new ones come: only what the match itself has changed counts.</summary>
    public void SortMyRank(List<Ranking> friends, Ranking own)
    {
        if (ReceiveDataMode && own.rank < rankBefore && own.rank < friends.Count)
        {
            (Own, Overtaken) = (own, friends[own.rank]);
            QueueManager.QueueFriendReverse();
        }

        (ReceiveDataMode, rankBefore) = (false, own.rank);
    }
}
