// Dormant until the game films shots, and there is a board or a network to post them to.
namespace Felthaven.Game.Dormant;

/// <summary>What a discussion board's own kit does for the game. A desktop has none: nothing is written there, and nobody hears of it.</summary>
public class CafeKit
{
    /// <param name="video">A file, or a link to watch it.</param>
    /// <param name="then">Runs once the player has posted his article.</param>
    public virtual void Post(string video, Action then) { }
}
