// Dormant until the game can film shots, and there is a discussion board or social network to post the videos to.
namespace Felthaven.Game.Dormant;

/// <summary>Access to a discussion board. A desktop has none, so here nothing is posted and no callback runs.</summary>
public class CafeKit
{
    /// <param name="video">Path of a file, or a link to watch the video.</param>
    /// <param name="then">Called once the player has posted the video.</param>
    public virtual void Post(string video, Action then) { }
}
