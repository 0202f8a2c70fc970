namespace Felthaven.Game.Table.Cue;

/// <summary>A large cue ball over the table: where the player touches it, the cue will hit.</summary>
public sealed class BallSpinUI : Component
{
    const string SPIN_UI_ROTATE_FIX_KEY = "SPIN_UI_ROTATE_FIX";
    const int ChoseSpin = 11;

    /// <summary>The ring's radius before it is scaled to how far from the middle the cue can hit.</summary>
    const float RingRadius = 100f;

    /// <summary>Needed in every frame, so it is read from the preferences only once.</summary>
    static bool? spinUIRotateFix;

    readonly Sprite ball;
    readonly Sprite mark;
    readonly Sprite ring;
    readonly SceneObject rotateMark;
    Vector2 targetMarkPos;

    public BallSpinUI()
    {
        Name = "Spin picker";
        With = [new Panel { Depth = 400, Alpha = PAM.Instant.UISpinInputAlpha }];
        IconButton rotate = new("spin_turns") { Name = "RotateBtn", At = new Vector2(250f, -152f), Clicked = OnRotateFixButtonClick };
        Children =
        [
            new Dimmer { Name = "Dimmer", With = [new TouchListener { WhenClicked = OnBallBliendClick }] },
            ball = new Sprite("UI_BALL_00", 360, 360)
            {
                Name = "Spin ball",
                At = new Vector2(0f, -44f),
                With = [new HitArea(), new TouchListener { WhenPressed = OnBallPress, WhenDragged = OnBallDrag }],
            },
            rotate,
            new Label("", TextStyles.Title) { Name = "Title", Key = Say.Spin, At = new Vector2(0f, 172f) },
        ];
        ball.Children =
        [
            ring = new Sprite("spin_ring", 200, 200) { Name = "Reach" },
            mark = new Sprite("spin_mark", 44, 44) { Name = "Chosen spin" },
        ];
        rotate.Children = [rotateMark = new Sprite("icon_check", 24, 24) { Name = "RotateBtnMark", At = new Vector2(24f, 22f) }];
    }

    static BallSpinUI() => Stage.Ended += static () => spinUIRotateFix = null;

    /// <summary>Null outside a match.</summary>
    public static BallSpinUI? Instant { get; private set; }

    public bool isActive => On;

    /// <summary>The ball that the player touches to choose a spin.</summary>
    public SceneObject Ball => ball;

    /// <summary>
    /// Whether the ball on the picker stays upright; otherwise it turns with the cue, so that up is where the cue points.
    /// </summary>
    public static bool isSpinUIRotateFix => spinUIRotateFix ??= PrefsX.GetBool(SPIN_UI_ROTATE_FIX_KEY, true);

    /// <summary>Degrees by which the balls on the picker and on its button are turned.</summary>
    public static float PictureAngle =>
        isSpinUIRotateFix || GameManager.Instant is not { } table ? 0f : (float)(-90 - table.GetCurrentCueAngle());

    public void Show()
    {
        if (MatchHelper.isVideoReplay() || IsTutorialBefore(MatchTutorialStep.Spin)) return;
        StepTutorial(MatchTutorialStep.Spin, MatchTutorialStep.SpinControl);
        On = true;
    }

    public void Hide() => On = false;

    /// <summary>Called when a turn begins: closes the picker and removes the last shot's spin.</summary>
    public void Reset()
    {
        Hide();
        SetSpinPosition(Vector2.Zero);
        GameManager.Instant?.SetSpinUIValue(0, 0);
        GameManager.Instant?.SetSpinStrength(0, 0);
    }

    public void SetSpinPosition(Vector2 point) => targetMarkPos = mark.At = point;

    /// <summary>
    /// Corrects the chosen spin, since another cue may reach less far, and gives another spin at the same point. While the opponent shoots,
    /// the mark shows their spin and stays.
    /// </summary>
    public void ChangeCue()
    {
        if (BallSpinButtonUI.Instant is not { Usable: true } || targetMarkPos == Vector2.Zero) return;
        Choose(targetMarkPos);
        UpdateSpin();
    }

    protected override void OnCreated()
    {
        Instant = this;
        // OnStart would be too late: at 3-cushion it only runs when the player first opens the picker, and would close it at once.
        Hide();
    }

    protected override void OnDestroyed() => Instant = null;

    protected override void OnEnabled() => rotateMark.On = !isSpinUIRotateFix;

    protected override void OnFrame()
    {
        float rate = SpinLimits.Rate;
        ring.On = rate < 1f;
        ring.Object.Scale = new Vector3(SpinLimits.Radius / RingRadius);
        ball.Object.Angles = new Vector3(0f, 0f, PictureAngle);
    }

    protected override void OnFixedStep()
    {
        const float Near = 5f;
        Vector2 way = targetMarkPos - mark.At;
        mark.At = way.Length() < Near ? targetMarkPos : mark.At + way * 0.3f;
    }

    /// <summary>Called for a click beside the ball: closes the picker and leaves the spin as it was.</summary>
    void OnBallBliendClick()
    {
        StepTutorial(MatchTutorialStep.SpinControl, MatchTutorialStep.Spin);
        Hide();
    }

    static bool IsTutorialBefore(MatchTutorialStep step) => MatchHelper.isTutorialMode() && MatchHelper.GetTutorialStep() < step;

    static void StepTutorial(MatchTutorialStep from, MatchTutorialStep to)
    {
        if (MatchHelper.isTutorialMode() && MatchHelper.GetTutorialStep() == from) MatchHelper.SetTutorialStep(to);
    }

    void OnBallPress(bool pressed)
    {
        if (!FollowFinger() || pressed) return;
        UpdateSpin();
        Hide();
        StepTutorial(MatchTutorialStep.SpinControl, MatchTutorialStep.Power);
        NetworkSession.Instant.On_rq_log_game_step(ChoseSpin);
    }

    void OnBallDrag(Vector2 delta)
    {
        if (FollowFinger()) CalcSpinValue();
    }

    void OnRotateFixButtonClick()
    {
        if (MatchHelper.isVideoReplay() || MatchHelper.isTutorialMode()) return;
        spinUIRotateFix = !isSpinUIRotateFix;
        PrefsX.SetBool(SPIN_UI_ROTATE_FIX_KEY, isSpinUIRotateFix);
        rotateMark.On = !isSpinUIRotateFix;
    }

    bool FollowFinger()
    {
        if (MatchHelper.isVideoReplay() || !MatchHelper.isMyTurn() || Pointer.PlaceIn(ball.Object) is not { } point) return false;
        Choose(point);
        return true;
    }

    void Choose(Vector2 point)
    {
        float most = SpinLimits.Radius;
        targetMarkPos = point.Length() >= most ? Vector2.Normalize(point) * most : point;
        BallSpinButtonUI.Instant?.SetSpinPosition(targetMarkPos);
    }

    void CalcSpinValue()
    {
        Vector2 share = SpinLimits.ToShare(targetMarkPos);
        Vector2 strength = share * SpinLimits.Limits;
        GameManager.Instant?.SetSpinUIValue(share.X, share.Y);
        GameManager.Instant?.SetSpinStrength(strength.X, strength.Y);
    }

    void UpdateSpin()
    {
        mark.At = targetMarkPos;
        CalcSpinValue();
        if (!MatchHelper.isRaceMatch() && !MatchHelper.isClubRaceMatch()
            && !MatchHelper.isExerciseMatch() && GameManager.Instant is { } table)
        {
            NetworkSession.Instant.On_rq_pvp_cue_spin_b(
                table.GetCurrentCueSpinX(), table.GetCurrentCueSpinY(), table.GetCurrentCueSpinUIX(), table.GetCurrentCueSpinUIY());
        }
    }
}
