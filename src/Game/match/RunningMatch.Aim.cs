namespace Felthaven.Game.Match;

/// <summary>What the match suggests to whoever has the turn.</summary>
public abstract partial class RunningMatch
{
    /// <summary>The cue ball may meet this ball first.</summary>
    public virtual bool MayHitFirst(int ball) => true;

    /// <summary>Before the stroke the shooter still has to name a pocket.</summary>
    public virtual bool IsCallDue => false;

    /// <summary>What the shooter has to hit, in the language of the game.</summary>
    public virtual string TurnTask => "";

    /// <summary>Why the turn has passed to him; empty where he plays on.</summary>
    public virtual string TurnReason => "";

    /// <summary>What the last shot was worth, where players read it.</summary>
    public string ShotResult { get; protected set; } = "";

    /// <summary>... and more about it: at carom how it was played, or what it lacked.</summary>
    public string ShotStory { get; protected set; } = "";

    /// <summary>How the last shot has ended the frame, where it isn't plain that it was the last ball's turn.</summary>
    public virtual string EndReason => "";

    /// <summary>The points of both; empty where no points are counted.</summary>
    public virtual string EndScore => "";

    /// <summary>What the last shooter should have met instead, where it was one certain ball.</summary>
    public virtual int MissedBall => 0;

    /// <summary>The ball that dropped into another pocket than the last shooter had named; 0 for none.</summary>
    public virtual int StrayBall => 0;

    /// <summary>Degrees, up to one beside the best line: the player still has to aim. Exactly 0 for no suggestion.</summary>
    public double GetBestCueAngle()
    {
        if (GameManager.Instant is not { } table || GetCurrTurnPlayer() == null || FindAim(table) is not { } angle) return 0;
        double beside = angle + Stage.Random.Whole(-10, 10) / 10.0;
        return FirstBall(table, beside) == FirstBall(table, angle) ? beside : angle;
    }

    protected virtual double? FindAim(GameManager table) => null;

    /// <summary>-1 where the cue ball meets none.</summary>
    static int FirstBall(GameManager table, double angle)
    {
        (double sine, double cosine) = Math.SinCos(angle * Math.PI / 180);
        FirstTouch touch = table.FindFirstTouch(MatchHelper.GetCurrCueBallIndex(), new Vect(-sine, cosine, 0));
        return touch.What == TouchKind.Ball ? touch.Number : -1;
    }
}
