namespace Felthaven.Game.Table.Cue;

/// <summary>
/// The buttons for punch shots, which the code calls cut shots, and for massé. They slide in beside the table when the player may shoot.
/// Both open the same slider; a plain cue has them locked.
/// </summary>
public sealed class CueMasseUI : Component
{
    public enum ControlMode
    {
        CutShotMode = 0,
        MassseMode = 1,
    }

    const float IN_POS_X = 590f;
    const float OUT_POS_X = 695f;
    const float SlideSpeed = 150f;

    const int MASSE_MIN_ANGLE = 45;
    const int MASSE_MAX_ANGLE = 85;

    readonly ElapsedTimer sendNetTimer = new();
    readonly CutShotSlider control;
    readonly LockedButton cut;
    readonly LockedButton masse;
    ControlMode ctrlMode;

    /// <summary>Whether the player holds the slider's knob; meanwhile its value is sent to the opponent.</summary>
    bool ctrlDragEnable;
    float goal = OUT_POS_X;

    public CueMasseUI()
    {
        Name = "Cut and massé";
        At = new Vector2(OUT_POS_X, 0f);
        Children =
        [
            cut = new LockedButton("cut_shot") { Name = "Cut shot", At = new Vector2(-24f, -334f), Clicked = OnCutShotClick },
            masse = new LockedButton("masse_shot") { Name = "Massé", At = new Vector2(24f, -334f), Clicked = OnMasseClick },
            // Between the spin button and the two buttons, where it covers neither cloth nor ball.
            control = new CutShotSlider
            {
                At = new Vector2(0f, -92f),
                Touched = OnCutShotPress,
                Dragged = GetCutShotDrag,
                Reset = OnCutShotControlResetClick,
                On = false,
            },
        ];
    }

    /// <summary>Null outside a match.</summary>
    public static CueMasseUI? Instant { get; private set; }

    public void TurnOn()
    {
        HideControl();
        if (goal == IN_POS_X) return;
        goal = IN_POS_X;
        CutShotReset();
    }

    public void TurnOff()
    {
        HideControl();
        ctrlDragEnable = false;
        goal = OUT_POS_X;
    }

    /// <summary>Whether the slider or the practice options are open.</summary>
    public bool HasOpenPanel => control.On || PracticeOptions.Instant is { IsOpen: true };

    /// <summary>Closes the slider and the practice options.</summary>
    public void HideControl()
    {
        control.On = false;
        PracticeOptions.Instant?.Fold();
    }

    /// <summary>Updates the locks for the player's present cue, and resets values that it doesn't allow.</summary>
    public void ChangeCue()
    {
        cut.Need = CueLocks.Of(CueOption.CueCutShot);
        masse.Need = CueLocks.Of(CueOption.CueMasse);
        // While the opponent shoots, the table holds the opponent's values.
        if (goal != IN_POS_X) return;
        if (cut.Need != null) CutShotReset();
        if (masse.Need != null) MasseReset();
        if (control.On) ActiveControlMode(ctrlMode);
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed() => Instant = null;

    protected override void OnStart() => ChangeCue();

    protected override void OnFixedStep()
    {
        float step = SlideSpeed * Clock.FixedStep;
        if (At.X != goal) At = new Vector2(At.X + Math.Clamp(goal - At.X, -step, step), At.Y);
        if (!ctrlDragEnable || MatchHelper.isExerciseMatch()) return;
        sendNetTimer.UpdateFrame(Clock.FixedStep);
        if (!sendNetTimer.isFinish) return;
        SendValue();
        sendNetTimer.Reset();
    }

    bool IsResting => At.X == goal;

    CueNeed? Lock => ctrlMode == ControlMode.MassseMode ? masse.Need : cut.Need;

    void OnCutShotClick() => Toggle(ControlMode.CutShotMode);

    void OnMasseClick() => Toggle(ControlMode.MassseMode);

    void Toggle(ControlMode mode)
    {
        if (MatchHelper.isVideoReplay() || MatchHelper.isTutorialMode()) return;
        PracticeOptions.Instant?.Fold();
        if (control.On && ctrlMode == mode) control.On = false;
        else ActiveControlMode(mode);
    }

    void ActiveControlMode(ControlMode mode)
    {
        ctrlMode = mode;
        bool isMasse = mode == ControlMode.MassseMode;
        control.Title = Texts.Get(isMasse ? Say.Masse : Say.Punch);
        control.Ends = isMasse
            ? (Say.Degrees(MASSE_MAX_ANGLE), Say.Degrees(MASSE_MIN_ANGLE))
            : (Texts.Get(Say.Strong), Texts.Get(Say.Soft));
        control.IsLocked = Lock != null;
        control.Explanation = Lock is { } need ? CueLocks.Explain(isMasse ? CueOption.CueMasse : CueOption.CueCutShot, need)
            : isMasse ? Texts.Get(Say.ARaisedCueMoreSpinLess)
            : Texts.Get(Discipline.Current.IsPool ? Say.ChangesTheShotOnlyWithSide : Say.HowMuchOfItsPush);
        ShowValue();
        control.On = true;
    }

    void ShowValue()
    {
        if (GameManager.Instant is not { } table) return;
        double masseAngle = table.GetCurrentCueMasseAngle();
        control.Value = ctrlMode == ControlMode.CutShotMode ? (float)table.GetCurrentCutShotValue()
            : masseAngle < -MASSE_MIN_ANGLE ? 0f
            : (float)((masseAngle + 90 - MASSE_MIN_ANGLE) / (MASSE_MAX_ANGLE - MASSE_MIN_ANGLE));
    }

    void OnCutShotPress(bool pressed)
    {
        if (!IsResting || !GetCutShotDrag()) return;
        ctrlDragEnable = pressed;
        if (pressed) sendNetTimer.StartTimer(PAM.Instant.NetCueMoveSyncTime);
        else SendValue();
    }

    /// <summary>
    /// Gives the table the slider's new value: the cue's angle for a massé, else how strong the punch is. Returns false if the slider is
    /// locked.
    /// </summary>
    bool GetCutShotDrag()
    {
        if (MatchHelper.isVideoReplay() || Lock != null || GameManager.Instant is not { } table) return false;
        control.FollowFinger();
        if (ctrlMode == ControlMode.MassseMode)
            table.CueMasseAngle(control.Value * (MASSE_MAX_ANGLE - MASSE_MIN_ANGLE) + MASSE_MIN_ANGLE - 90);
        else table.SetCutShotValue(control.Value);
        return true;
    }

    void SendValue()
    {
        GameManager table = GameManager.Instant!;
        if (ctrlMode == ControlMode.MassseMode) NetworkSession.Instant.On_rq_pvp_cue_massemove_b(table.GetCurrentCueMasseAngle());
        else NetworkSession.Instant.On_rq_pvp_cue_cutmove_b(table.GetCurrentCutShotValue());
    }

    void OnCutShotControlResetClick()
    {
        if (MatchHelper.isVideoReplay() || Lock != null) return;
        if (ctrlMode == ControlMode.MassseMode) MasseReset();
        else CutShotReset();
        ShowValue();
    }

    static void CutShotReset()
    {
        if (GameManager.Instant is not { } table || table.GetCurrentCutShotValue() == BallPoolDef.INIT_CUTSHOT_VALUE) return;
        table.SetCutShotValue(BallPoolDef.INIT_CUTSHOT_VALUE);
        NetworkSession.Instant.On_rq_pvp_cue_cutmove_b(BallPoolDef.INIT_CUTSHOT_VALUE);
    }

    static void MasseReset()
    {
        if (GameManager.Instant is not { } table || table.GetCurrentCueMasseAngle() == BallPoolDef.INIT_MASSE_VALUE) return;
        table.CueMasseAngle(BallPoolDef.INIT_MASSE_VALUE);
        NetworkSession.Instant.On_rq_pvp_cue_massemove_b(BallPoolDef.INIT_MASSE_VALUE);
    }
}
