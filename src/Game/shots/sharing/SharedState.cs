namespace Felthaven.Game.Shots.Sharing;

/// <summary>What the server has made of a shot that the player keeps.</summary>
public enum SharedState
{
    None = 0,
    Shared = 1,
    BestShot = 2,

    /// <summary>The best of its game.</summary>
    Winner = 3,
}
