namespace Felthaven.Game.Table.Cue;

/// <summary>
/// Turns the cue and draws it back, as the player's finger or the opponent does. Angles are degrees on the screen, counter-clockwise; the
/// table uses the same angles negated.
/// </summary>
public sealed partial class CueController : Component
{
    public enum CueState
    {
        None = 0,

        /// <summary>The cue appears; becomes <see cref="Idle"/> at once.</summary>
        In = 1,

        /// <summary>The player whose turn it is may aim.</summary>
        Idle = 2,

        /// <summary>The cue is hidden.</summary>
        Out = 3,
    }

    readonly CueView view;
    readonly AimLine aimLine;
    readonly AimTrail aimTrail;
    readonly BallInHand ballInHand = new();

    /// <summary>
    /// Limits how often the opponent is sent the aim or the ball in hand. One timer will do, since only one of them changes at a time.
    /// </summary>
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

    /// <summary>Called when the cue ball has been struck: aiming is over.</summary>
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
        // The mark may be left over from a player whose time ran out with the ball in hand.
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
        // If a computer plays in this player's place, it moves the ball as an opponent would.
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
