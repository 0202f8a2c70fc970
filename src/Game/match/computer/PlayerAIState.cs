namespace Felthaven.Game.Match.Computer;

/// <summary>The steps of a computer player's turn, in their order.</summary>
public enum PlayerAIState
{
    AI_NoActive = 0,

    /// <summary>Looks at the table until the shot is planned.</summary>
    AI_CueAngleWait = 1,

    /// <summary>Moves the cue ball in hand to its place.</summary>
    AI_FreeBallMove = 2,

    AI_CueAngle = 3,

    /// <summary>Turns the cue roughly towards the first ball to be hit.</summary>
    AI_CueAngleRotate = 4,
    AI_CueThickness = 5,

    /// <summary>Turns the cue onto its exact line.</summary>
    AI_CueThicknessRotate = 6,
    AI_CueSpin = 7,
    AI_ShotMoveDelay = 8,

    /// <summary>Draws the cue back.</summary>
    AI_ShotMove = 9,
    AI_ShotWait = 10,
    AI_Shot = 11,
    AI_Finish = 12,
}
