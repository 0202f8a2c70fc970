namespace Felthaven.Core.Rules;

/// <summary>The pool balls that a player has to pot.</summary>
public enum PlayBallType
{
    None = 0,
    SolidBall = 1,
    StripeBall = 2,
    NineBall = 3,
}
