namespace Felthaven.Game.Friends;

/// <summary>What the server knows of a friend.</summary>
/// <param name="State">Whether he could play now.</param>
/// <param name="Room">Where the two have played last; 0 for nowhere.</param>
public readonly record struct FriendPresence(FriendState State, int Room);

/// <summary>As the server numbers it.</summary>
public enum FriendState
{
    Here = 0,
    Away = 1,
    Playing = 2,
}
