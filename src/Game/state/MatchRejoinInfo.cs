namespace Felthaven.Game.State;

/// <summary>A match as it was left, to be gone on with.</summary>
public sealed class MatchRejoinInfo
{
    public int randomSeed { get; set; }

    /// <summary>The match's room.</summary>
    public int stageIndex { get; set; }

    public int myBall { get; set; }
    public int ballState { get; set; }
    public int matchState { get; set; }

    /// <summary>Whose turn it is.</summary>
    public long turnPlayer { get; set; }

    // Times in milliseconds
    public long matchTime { get; set; }
    public long turnTime { get; set; }
    public long remainTime { get; set; }

    public int pocketState { get; set; }

    // As shots travel: a vector for each ball, and two numbers for the cue ball.
    public List<byte> tableBytePosInfo { get; set; } = [];
    public List<byte> tableByteRotInfo { get; set; } = [];
    public List<byte> cueBallBytePos { get; set; } = [];

    public int comboCount { get; set; }
    public long tableMoney { get; set; }
    public long takeMyMoney { get; set; }

    /// <summary>A turn has begun while the table was being set up: whoever was still missing is there.</summary>
    public bool hasTurn { get; set; }

    /// <summary>The next broken connection loses the match.</summary>
    public bool disconnectWarning { get; set; }

    /// <summary>A shot that was played while the player was away.</summary>
    public rs_pvp_shot_b? shotProtocol { get; set; }

    /// <summary>A character forgives what is wrong with it.</summary>
    public bool isGuarded { get; set; }
}
