namespace Felthaven.Game.Match;

public enum MatchState
{
    Init = 0,

    /// <summary>Carom balls stand together, about to roll for the first shot.</summary>
    BallRandomRollWait = 1,
    BallRandomRoll = 2,

    /// <summary>The server was asked to begin.</summary>
    StartWait = 3,

    /// <summary>Both players sit.</summary>
    Start = 4,
    TurnWait = 5,

    /// <summary>A player aims.</summary>
    ShotWait = 6,

    /// <summary>Balls roll.</summary>
    Shot = 7,

    /// <summary>The shot was judged; the tables tell each other.</summary>
    ShotResultWait = 8,
}

/// <summary>Which shot report a pool match waits for.</summary>
public enum NetMatchSyncStep
{
    None = 0,
    ShotWait = 1,
    ShotResultWait = 2,
}

/// <summary>What the tutorial in a match asks for.</summary>
public enum MatchTutorialStep
{
    CueRotate = 1,
    CueFineControl = 2,
    Spin = 3,
    SpinControl = 4,
    Power = 5,
    EndPopup = 6,
}
