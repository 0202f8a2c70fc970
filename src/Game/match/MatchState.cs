namespace Felthaven.Game.Match;

public enum MatchState
{
    Init = 0,

    /// <summary>Carom: the balls are about to roll to where they lie for the first shot.</summary>
    BallRandomRollWait = 1,
    BallRandomRoll = 2,

    /// <summary>The balls lie ready. A match now waits for the server to begin it.</summary>
    StartWait = 3,

    /// <summary>The players are seated, and the first turn follows.</summary>
    Start = 4,
    TurnWait = 5,

    /// <summary>A player aims.</summary>
    ShotWait = 6,

    /// <summary>Balls roll.</summary>
    Shot = 7,

    /// <summary>The balls are at rest; a match now waits for the server's result.</summary>
    ShotResultWait = 8,
}

public enum NetMatchSyncStep
{
    None = 0,
    ShotWait = 1,
    ShotResultWait = 2,
}

/// <summary>What the tutorial asks the player to do at the table.</summary>
public enum MatchTutorialStep
{
    CueRotate = 1,
    CueFineControl = 2,
    Spin = 3,
    SpinControl = 4,
    Power = 5,
    EndPopup = 6,
}
