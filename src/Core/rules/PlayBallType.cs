namespace Felthaven.Core.Rules;

/// <summary>The pool balls that a player has to pot.</summary>
public enum PlayBallType
{
    None = 0,
    SolidBall = 1,
    StripeBall = 2,

    /// <summary>All balls on the table, for both players. Used by every game in which they share the balls.</summary>
    NineBall = 3,
}
