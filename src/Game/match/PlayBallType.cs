namespace Felthaven.Game.Match;

/// <summary>The pool balls that a player has to pot.</summary>
public enum PlayBallType
{
    None = 0,
    SolidBall = 1,
    StripeBall = 2,
    NineBall = 3,
}

public enum PlayTurn
{
    /// <summary>Before the first turn.</summary>
    TurnWait = 0,
    TurnOn = 1,

    /// <summary>The other one plays.</summary>
    TurnOff = 2,
    TurnShot = 3,
}

/// <summary>A carom player's own cue ball; the value is the ball's number.</summary>
public enum Ball3CushionType
{
    BallWhite = 0,
    BallYellow = 1,
}
