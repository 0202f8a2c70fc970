namespace Felthaven.Game.Friends;

/// <summary>What the server says about a friend.</summary>
/// <param name="State">Whether the friend could play now.</param>
/// <param name="Room">The room in which the player and the friend last played; 0 for none.</param>
public readonly record struct FriendPresence(FriendState State, int Room);

/// <summary>Numbered as in the server's messages.</summary>
public enum FriendState
{
    Here = 0,
    Away = 1,
    Playing = 2,
}
