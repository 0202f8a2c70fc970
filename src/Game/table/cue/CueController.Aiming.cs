namespace Felthaven.Game.Table.Cue;

/// <summary>How the cue is turned.</summary>
public sealed partial class CueController
{
    /// <summary>When no more degrees than this are left to turn, the cue turns by all of them at once.</summary>
    const float LastStep = 0.1f;

    /// <summary>Each step turns the player's cue by a fifth of what is left, and the opponent's by a tenth.</summary>
    const int OwnTurning = 5;
    const int OpponentsTurning = 10;

    const int TouchedTable = 10;

    /// <summary>A tap on a ball doesn't turn a cue that already points at it, missing its middle by no more than this, in metres.</summary>
    const float NearEnough = 1.05f * (float)BallPoolDef.BALL_R * 2f;

    double currCueAngle;

    /// <summary>Degrees that the cue still has to turn; each step takes a part of them.</summary>
    double deltaTargetAngle;
    bool sendCurrCueAngle;
    AimSweep sweep;

    /// <summary>Where the finger came down; null while no finger is down.</summary>
    Vector2? touchPressPos;
    bool cueDrag;

    /// <summary>Whether a tap on a ball turns the cue towards it.</summary>
    public bool IsSupportCueAngleChangeToBallByTouch { get; set; } = true;

    /// <summary>Whether a finger is dragging over the table, to turn the cue or to move a ball.</summary>
    public bool isCueDrag() => cueDrag;

    public double GetCurrentCueAngle() => currCueAngle;

    public void AddDeltaTargetAngle(double deltaAngle) => deltaTargetAngle += deltaAngle;

    /// <summary>Shows the opponent where the cue points, if it is this player's turn.</summary>
    public void SendAim() => sendCurrCueAngle = true;

    /// <summary>Turns the cue, in small steps, to the opponent's angle.</summary>
    public void NetSyncCueAngle(double angle) => deltaTargetAngle = angle - currCueAngle;

    public void AICueAngle(double angle) => NetSyncCueAngle(angle);

    public void SetCueAngle(double angle)
    {
        currCueAngle = angle;
        GameManager.Instant?.CueAngle(-currCueAngle);
        sendCurrCueAngle = true;
        SendNetCueUpdateTargetAngle(0f);
    }

    /// <summary>Does nothing at exactly 0, which stands for no recommendation.</summary>
    public void SetRecommendedCueAngle(double angle)
    {
        if (angle != 0) SetCueAngle(angle);
    }

    /// <summary>Only turns the picture of the cue: the stored shot has set the table's angle already.</summary>
    public void VideoReplayCueAngle(double angle) => currCueAngle = angle;

    public void CueTouchPress(bool pressed, Vector2 touchPos)
    {
        touchPressPos = pressed ? touchPos : null;
        if (!pressed)
        {
            cueDrag = false;
            NetworkSession.Instant.On_rq_log_game_step(TouchedTable);
        }

        if (MatchHelper.isVideoReplay()) return;
        if (pressed)
        {
            CueMasseUI.Instant?.HideControl();
            PauseUI.Instant?.Hide();
        }

        if (!MatchHelper.isMyTurn()) return;
        view.HandMark.On = false;
        if (pressed && State == CueState.Idle) PickUpBall(touchPos);
        else FreeBallTouchUp();
        if (!pressed && State == CueState.Idle && !MatchHelper.isRaceMatch() && !MatchHelper.isClubRaceMatch())
        {
            NetworkSession.Instant.On_rq_pvp_cue_move_b(currCueAngle);
        }
    }

    public void CueTouchStart(Vector2 touchPos)
    {
        if (MayAim() && !isFreeCueBallMove()) sweep.Begin(touchPressPos ?? touchPos, touchPos, CueBallOnScreen);
    }

    public void CueTouchDrag(Vector2 touchPos)
    {
        cueDrag = true;
        if (!MayAim()) return;
        if (isFreeCueBallMove()) ballInHand.Finger = touchPos;
        else if (sweep.IsOn) sweep.Follow(touchPos);
        // The finger was moving already when the turn began.
        else sweep.Begin(touchPos, touchPos, CueBallOnScreen);
    }

    static Vector2 CueBallOnScreen => BPUIHelper.BallToScreenPosition(MatchHelper.GetCurrCueBallIndex());

    void TurnByFinger()
    {
        if (!MayAim()) return;
        deltaTargetAngle += sweep.Count(CueBallOnScreen) * PAM.Instant.CueSensitivity;
    }

    /// <summary>Turns the cue towards the tapped ball.</summary>
    public void CueTouchClick(Vector2 touchPos)
    {
        if (!IsSupportCueAngleChangeToBallByTouch || !MayAim()) return;
        GameManager table = GameManager.Instant!;
        int tapped = BallInHand.FindBall(touchPos, BallInHand.Exactly);
        int cueBall = MatchHelper.GetCurrCueBallIndex();
        if (tapped < 0) ExplainAiming();
        if (tapped < 0 || tapped == cueBall || MatchHelper.isBreakCueBall()) return;
        Vect from = table.GetBall(cueBall)!.r, to = table.GetBall(tapped)!.r;
        double angle = Vect.ComputeAngleBAC(from, from + Vect.one_y, to);
        double difference = Math.IEEERemainder(angle - currCueAngle, 360);
        double miss = 2 * Vect.Distance(from, to) * Math.Abs(Math.Sin(difference / 2 * Math.PI / 180));
        if (Math.Abs(difference) <= 90 && miss <= NearEnough) return;
        deltaTargetAngle = 0;
        SetCueAngle(angle);
    }

    /// <summary>
    /// Explains how to turn the cue, the first few times that the player taps the bare cloth. A tap there doesn't turn it, since that could
    /// spoil a careful aim.
    /// </summary>
    static void ExplainAiming()
    {
        const string Key = "PRESSED_CLOTH";
        const int Often = 3;
        int times = PrefsX.GetInt(Key);
        if (times >= Often) return;
        PrefsX.SetInt(Key, times + 1);
        // Before the break, a tap on a ball doesn't turn the cue either.
        PopupManager.Instant.AddToastMsg(
            null, Texts.Get(MatchHelper.isBreakCueBall() ? Say.DragAcrossTheTableToTurn : Say.ClickABallOrDrag));
    }

    static bool MayTouch() => !MatchHelper.isVideoReplay() && MatchHelper.isMyTurn() && GameManager.Instant is { IsReplaying: false };

    bool MayAim() => State == CueState.Idle && MayTouch();

    /// <summary>Stops the cue where it is, so that it doesn't go on moving in the next turn.</summary>
    void ForgetTurning()
    {
        deltaTargetAngle = 0;
        sweep.End();
    }

    void CueUpdateTargetAngle(float elapsed)
    {
        TurnByFinger();
        if (deltaTargetAngle != 0)
        {
            double step = Math.Abs((float)deltaTargetAngle) <= LastStep
                ? deltaTargetAngle
                : deltaTargetAngle / (MatchHelper.isMyTurn() ? OwnTurning : OpponentsTurning);
            currCueAngle += step;
            deltaTargetAngle -= step;
            GameManager.Instant!.CueAngle(-currCueAngle);
            sendCurrCueAngle = true;
        }

        SendNetCueUpdateTargetAngle(elapsed);
    }

    void SendNetCueUpdateTargetAngle(float elapsed)
    {
        if (!sendCurrCueAngle || !MatchHelper.isMyTurn()) return;
        sendNetTimer.UpdateFrame(elapsed);
        if (!sendNetTimer.isFinish) return;
        NetworkSession.Instant.On_rq_pvp_cue_move_b(currCueAngle);
        sendCurrCueAngle = false;
        sendNetTimer.Reset();
    }
}
