namespace Felthaven.Game.Table.Cue;

/// <summary>
/// The cue on the table: how it is turned and drawn back, and the finger that does it. Angles are degrees on the screen,
/// counter-clockwise; the table reckons with their negation.
/// </summary>
public sealed partial class CueController : Component
{
    public enum CueState
    {
        None = 0,

        /// <summary>Passed through at once.</summary>
        In = 1,

        /// <summary>Whoever has the turn may aim.</summary>
        Idle = 2,

        /// <summary>Put away.</summary>
        Out = 3,
    }

    readonly CueView view;
    readonly AimLine aimLine;
    readonly AimTrail aimTrail;
    readonly BallInHand ballInHand = new();

    /// <summary>One clock for the aim and the ball in hand: the opponent hears of one or the other.</summary>
    readonly ElapsedTimer sendNetTimer = new();

    internal CueController(CueView view, AimLine aimLine, AimTrail aimTrail)
    {
        this.view = view;
        this.aimLine = aimLine;
        this.aimTrail = aimTrail;
    }

    /// <summary>Null outside a match.</summary>
    public static CueController? Instant { get; private set; }

    public CueState State { get; private set; }

    public void TurnOn() => ChangeCueState(CueState.In);

    public void TurnOff()
    {
        cueShotOffset = 0f;
        ChangeCueState(CueState.Out);
    }

    /// <summary>The ball has been struck: aiming is over.</summary>
    public void CueShot()
    {
        view.Strike();
        cueShotOffset = 0f;
        view.HandMark.On = false;
        ChangeCueState(CueState.Out);
    }

    public void ChangeCueState(CueState state)
    {
        State = state;
        ForgetTurning();
        if (state == CueState.Out) PutAway();
        if (state != CueState.In) return;
        // Whoever let his time run out with the ball in hand has it no more.
        view.HandMark.On = false;
        if (MayTouch() && (MatchHelper.isBreakCueBall() || MatchHelper.isFreeCueBall())) OfferCueBall();
        cuePower = deltaCuePower = 0;
        cuePowerSyncCount = 0;
        State = CueState.Idle;
    }

    protected override void OnCreated()
    {
        Instant = this;
        view.MovingMark.On = false;
        sendNetTimer.StartTimer(PAM.Instant.NetCueMoveSyncTime);
    }

    protected override void OnDestroyed() => Instant = null;

    protected override void OnFixedStep()
    {
        if (IsPutAway())
        {
            HideCue();
            return;
        }

        float step = Clock.FixedStep;
        bool isMine = MatchHelper.isMyTurn();
        // A computer that sits in for this player moves his ball as an opponent does.
        bool holds = isMine && isFreeCueBallMove(), moves = holds || ballInHand.IsComing;
        if (holds) FreeCueBallUpdate(step);
        else if (moves) NetSyncFreeCueBallUpdate();
        if (isMine || !moves) CueUpdateTargetAngle(step);
        CuePowerUpdate(isMine);
        int cueBall = MatchHelper.GetCurrCueBallIndex();
        Vector2 ball = BPUIHelper.BallToUIPosition(cueBall);
        view.Place(ball, (float)currCueAngle, cueShotOffset);
        aimTrail.Hide();
        if (moves) return;
        view.MovingMark.On = view.BreakArea.On = false;
        view.Show(isMine);
        aimLine.Draw(cueBall, currCueAngle, isMine);
        aimTrail.Draw();
    }

    /// <summary>Before the first turn and between two turns there is nothing to aim.</summary>
    bool IsPutAway() => State == CueState.Out || MatchHelper.GetMatchState() < MatchState.TurnWait;

    void HideCue()
    {
        view.Hide();
        aimLine.Hide();
        aimTrail.Hide();
    }

    void PutAway()
    {
        HideCue();
        view.MovingMark.On = view.BreakArea.On = false;
    }
}
