namespace Felthaven.Game.Match.Computer;

/// <summary>What a computer player is doing in his turn, in this order.</summary>
public enum PlayerAIState
{
    AI_NoActive = 0,

    /// <summary>Looks at the table.</summary>
    AI_CueAngleWait = 1,

    /// <summary>Puts the cue ball down.</summary>
    AI_FreeBallMove = 2,

    /// <summary>Chooses the ball that he points at first.</summary>
    AI_CueAngle = 3,

    /// <summary>Turns the cue to that ball, roughly.</summary>
    AI_CueAngleRotate = 4,
    AI_CueThickness = 5,

    /// <summary>Finds the line.</summary>
    AI_CueThicknessRotate = 6,
    AI_CueSpin = 7,
    AI_ShotMoveDelay = 8,

    /// <summary>Draws the cue back.</summary>
    AI_ShotMove = 9,
    AI_ShotWait = 10,
    AI_Shot = 11,
    AI_Finish = 12,
}
