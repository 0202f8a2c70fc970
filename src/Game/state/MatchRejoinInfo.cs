namespace Felthaven.Game.State;

/// <summary>The state of a match to which the player returns.</summary>
public sealed class MatchRejoinInfo
{
    /// <summary>Whether the server has described the match. Until then only the room is known, and no table can be set up.</summary>
    public bool IsDescribed { get; set; }

    public int randomSeed { get; set; }

    /// <summary>The match's room.</summary>
    public int stageIndex { get; set; }

    public int myBall { get; set; }
    public int ballState { get; set; }
    public int matchState { get; set; }

    public long turnPlayer { get; set; }

    // Times in milliseconds
    public long matchTime { get; set; }
    public long turnTime { get; set; }
    public long remainTime { get; set; }

    public int pocketState { get; set; }

    // Packed by ShotBytes: a vector for each ball, and two numbers for the cue ball.
    public List<byte> tableBytePosInfo { get; set; } = [];
    public List<byte> tableByteRotInfo { get; set; } = [];
    public List<byte> cueBallBytePos { get; set; } = [];

    public int comboCount { get; set; }
    public long tableMoney { get; set; }
    public long takeMyMoney { get; set; }

    /// <summary>A turn has begun while this table was being set up, so the opponent's table is ready, too.</summary>
    public bool hasTurn { get; set; }

    /// <summary>Whether the next lost connection loses the match.</summary>
    public bool disconnectWarning { get; set; }

    /// <summary>A shot that was played while this table was being set up.</summary>
    public rs_pvp_shot_b? shotProtocol { get; set; }

    /// <summary>The frame's winner and how it ended, if that happened while this table was being set up.</summary>
    public (long Winner, int Reason)? end { get; set; }

    /// <summary>The result of a race that ended while this table was being set up.</summary>
    public rs_race_result? raceResult { get; set; }

    /// <summary>Whether a character forgives a foul in this turn.</summary>
    public bool isGuarded { get; set; }
}
