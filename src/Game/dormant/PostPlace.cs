// Dormant until the game films shots, and there is a board or a network to post them to.
namespace Felthaven.Game.Dormant;

/// <summary>Where a shot's video can go.</summary>
public enum PostPlace
{
    /// <summary>Among the player's own videos.</summary>
    Gallery = 0,

    /// <summary>The discussion board.</summary>
    Cafe = 1,
    SocialNetwork = 2,
}
