using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules.Carom;

/// <summary>
/// What is known about a carom shot while it runs: which balls the cue ball met, over which cushions, and what kind of shot that makes. It
/// also chooses the comments on the shot.
/// </summary>
public sealed partial class CaromEventAnalData
{
    const int None = -1;
    const double D = BallPoolDef.BALL_CUSHION3_D;

    /// <summary>From this share of the greatest possible spin on, a stroke counts as a follow or draw shot.</summary>
    const double StrongSpin = 0.8;

    readonly TableWorld table;
    readonly BallCushionUtil cushions;
    readonly TwoBallTopology toTarget, toRival;
    readonly Vect[] places = new Vect[BallPoolDef.BALL_4_NUM];
    readonly List<int> hitCushions = [];
    int ballCount;
    Vect startDirection;
    SPINTYPE sideSpin;
    ROTATIONTYPE firstTurn;
    int nearestToCushion;
    double rollTime, spinLimit;
    bool saysAnew;

    // Kisses in this step. The cue ball's is one with its first ball again; the others are contacts in which it has no part.
    bool cueBallKissed, targetKissed, rivalKissed, othersKissed;

    public CaromEventAnalData(TableWorld table)
    {
        this.table = table;
        cushions = new BallCushionUtil(table);
        (toTarget, toRival) = (new TwoBallTopology(cushions, needed: true), new TwoBallTopology(cushions, needed: false));
        Reset();
    }

    public int CueBallId { get; private set; }

    /// <summary>-1 for none.</summary>
    public int FirstHitBallId { get; private set; }

    /// <summary>The second ball that the cue ball met; -1 for none.</summary>
    public int TargetHitBallId { get; private set; }

    /// <summary>How often the cue ball touched a cushion before the second ball.</summary>
    public int WallHitCount { get; private set; }

    /// <summary>How often the cue ball touched a cushion before the first ball.</summary>
    public int BankCount { get; private set; }

    /// <summary>The sense in which the cue ball travels round the table.</summary>
    public ROTATIONTYPE WallRotation { get; private set; }

    /// <summary>The first cushion turned the cue ball against its side spin.</summary>
    public bool IsReverseSpin { get; private set; }
    public bool IsCutShot { get; private set; }
    public bool IsKissShot { get; private set; }
    public bool IsFollowShot { get; private set; }
    public bool IsDrawShot { get; private set; }
    public bool IsGrandRotation { get; private set; }

    /// <summary>What a shot that touched a cushion before the first ball was probably meant to be.</summary>
    public _3CUSHION_PATTERN TriedPattern { get; private set; }
    public int FirstBallKissCount { get; private set; }
    public int TargetBallKissCount { get; private set; }

    /// <summary>4-ball: the cue ball met the opponent's.</summary>
    public bool RivalCueballHit { get; private set; }

    /// <summary>Scored shots in a row before this one.</summary>
    public int StreakCount { get; set; }

    /// <summary>The next comment on the shot; <see cref="TakeNarration"/> clears it.</summary>
    public NARRATION Pending { get; private set; }

    public int LastEventId { get; private set; }

    public bool Is4BallGameMode => ballCount == BallPoolDef.BALL_4_NUM;
    public bool IsScored => FirstHitBallId != None && TargetHitBallId != None && (Is4BallGameMode || WallHitCount > 2);
    public bool IsSuccess => IsScored && !RivalCueballHit;

    public void Reset()
    {
        CueBallId = FirstHitBallId = TargetHitBallId = LastEventId = nearestToCushion = None;
        WallHitCount = BankCount = FirstBallKissCount = TargetBallKissCount = 0;
        WallRotation = firstTurn = ROTATIONTYPE.ROTATE_UNKNOWN;
        IsReverseSpin = IsCutShot = IsKissShot = IsFollowShot = IsDrawShot = IsGrandRotation = RivalCueballHit = false;
        sideSpin = SPINTYPE.NONE;
        TriedPattern = _3CUSHION_PATTERN.NONE;
        hitCushions.Clear();
        rollTime = 0;
        lastPlace = default;
        Pending = NARRATION.NONE;
        saysAnew = false;
        cushions.Reset();
        toTarget.Reset();
        toRival.Reset();
    }

    /// <summary>Notes where the balls lie before the stroke moves them.</summary>
    /// <param name="spinLimit">How far above or below its middle the shooter's cue can hit a ball, in metres.</param>
    public void Init(double spinLimit)
    {
        this.spinLimit = spinLimit;
        ballCount = Math.Min(table.GetBallCount(), places.Length);
        for (int i = 0; i < ballCount; i++) places[i] = table.GetBall(i)!.r;
    }

    /// <summary>Called when a step of the shot begins.</summary>
    public void BeforeUpdate(double time)
    {
        rollTime = time;
        cueBallKissed = targetKissed = rivalKissed = othersKissed = false;
    }

    /// <param name="replaces">Whether an earlier comment that still waits is dropped.</param>
    public void SetNarration(NARRATION narration, bool replaces = false) => (Pending, saysAnew) = (narration, replaces);

    public (NARRATION What, bool Replaces) TakeNarration()
    {
        var taken = (Pending, saysAnew);
        SetNarration(NARRATION.NONE);
        return taken;
    }

    public int GetRivalCueBallId => 1 - CueBallId;

    /// <summary>The ball that the cue ball still has to meet.</summary>
    public int GetTargetBallId()
    {
        if (!Is4BallGameMode) return 3 - CueBallId - FirstHitBallId is var rest && FirstHitBallId != None ? rest : 0;
        if (FirstHitBallId is 2 or 3) return 5 - FirstHitBallId;
        Vect here = table.GetBall(CueBallId)!.r;
        return Vect.Distance(here, table.GetBall(2)!.r) < Vect.Distance(here, table.GetBall(3)!.r) ? 2 : 3;
    }

    /// <summary>The two balls that the cue ball has to meet for a point.</summary>
    (int, int) ObjectBalls => Is4BallGameMode ? (2, 3) : CueBallId switch { 0 => (1, 2), 1 => (0, 2), _ => (0, 1) };
}
