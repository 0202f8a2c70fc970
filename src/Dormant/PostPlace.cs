// Dormant until the game can film shots, and there is a discussion board or social network to post the videos to.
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
