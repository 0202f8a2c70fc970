namespace Felthaven.Game.Rankings.Results;

/// <summary>Finds the friend whom the player has overtaken with the last match.</summary>
public sealed class FriendReversePopupModel : MenuModel<FriendReversePopupModel>
{
    /// <summary>The player's rank among friends when it was last known; 0 before the first time.</summary>
    int rankBefore;

    /// <summary>Set after a match: the next ranking shows whether the player has overtaken a friend.</summary>
    public bool ReceiveDataMode { get; set; }

    public Ranking? Own { get; private set; }

    /// <summary>The friend who is now one rank below the player.</summary>
    public Ranking? Overtaken { get; private set; }

    /// <summary>
    /// Compares the player's rank with the last one. Only a better rank right after a match counts: otherwise a removed friend could count
    /// as overtaken.
    /// </summary>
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
