namespace Felthaven.Game.Shots.Sharing;

/// <summary>The state of a stored shot on the server: not shared, shared, or one of the best.</summary>
public enum SharedState
{
    None = 0,
    Shared = 1,
    BestShot = 2,

    /// <summary>The best shot of its game in the last round.</summary>
    Winner = 3,
}
