namespace Felthaven.Game.Match;

/// <summary>What players are told about turns and shots, and where the shooter is advised to aim.</summary>
public abstract partial class RunningMatch
{
    /// <summary>Whether the rules let the cue ball hit this ball first.</summary>
    public virtual bool MayHitFirst(int ball) => true;

    /// <summary>Whether the shooter still has to call a pocket before the stroke.</summary>
    public virtual bool IsCallDue => false;

    /// <summary>Text that says what the shooter has to hit.</summary>
    public virtual string TurnTask => "";

    /// <summary>Text below the notice of a new turn: mostly why the turn has passed.</summary>
    public virtual string TurnReason => "";

    /// <summary>Text that says what the last shot was worth.</summary>
    public string ShotResult { get; protected set; } = "";

    /// <summary>Second line below <see cref="ShotResult"/>: at carom how the shot was played, or what it lacked.</summary>
    public string ShotStory { get; protected set; } = "";

    /// <summary>Text that says why the frame has ended; empty where that is plain to see.</summary>
    public virtual string EndReason => "";

    /// <summary>Both players' points as text; empty where no points are counted.</summary>
    public virtual string EndScore => "";

    /// <summary>The ball that the last shooter should have hit first, where only a single one was allowed.</summary>
    public virtual int MissedBall => 0;

    /// <summary>The ball that dropped into another pocket than the last shooter had named; 0 for none.</summary>
    public virtual int StrayBall => 0;

    /// <summary>
    /// A direction in degrees, up to one beside the best line, so that the player still has to aim. Exactly 0 for no suggestion.
    /// </summary>
    public double GetBestCueAngle()
    {
        if (GameManager.Instant is not { } table || GetCurrTurnPlayer() == null || FindAim(table) is not { } angle) return 0;
        double beside = angle + Stage.Random.Whole(-10, 10) / 10.0;
        return FirstBall(table, beside) == FirstBall(table, angle) ? beside : angle;
    }

    protected virtual double? FindAim(GameManager table) => null;

    /// <summary>The ball that the cue ball would hit first; -1 for none.</summary>
    static int FirstBall(GameManager table, double angle)
    {
        (double sine, double cosine) = Math.SinCos(angle * Math.PI / 180);
        FirstTouch touch = table.FindFirstTouch(MatchHelper.GetCurrCueBallIndex(), new Vect(-sine, cosine, 0));
        return touch.What == TouchKind.Ball ? touch.Number : -1;
    }
}
