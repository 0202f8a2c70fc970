namespace Felthaven.Core.Rules;

/// <summary>The pool balls that a player has to pot.</summary>
public enum PlayBallType
{
    None = 0,
    SolidBall = 1,
    StripeBall = 2,

    /// <summary>All that lie there, for both players. Every game in which they share the balls has this number.</summary>
    NineBall = 3,
}
