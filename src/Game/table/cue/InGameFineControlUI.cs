namespace Felthaven.Game.Table.Cue;

/// <summary>
/// Two buttons that turn the cue very little, and faster the longer one of them is held. Arrow keys and mouse wheel do the same.
/// </summary>
public sealed class InGameFineControlUI : Component
{
    /// <summary>Seconds until a held button begins to repeat.</summary>
    const float IDLE_OVER_TIME = 0.1f;

    const float MIN_DELTA_ANGLE = 0.05f;
    const float MAX_DELTA_ANGLE = 5f;

    readonly FineAimButton left;
    readonly FineAimButton right;

    /// <summary>1 turns counter-clockwise, -1 clockwise, 0 while nothing is pressed.</summary>
    int side;
    bool repeats;
    float btnStateTime;

    public InGameFineControlUI()
    {
        Name = "Fine aim";
        Children =
        [
            left = new FineAimButton("aim_left") { Name = "Fine aim left", At = new Vector2(-24f, 0f), Pressed = down => OnPress(1, down) },
            right = new FineAimButton("aim_right")
            {
                Name = "Fine aim right",
                At = new Vector2(24f, 0f),
                Pressed = down => OnPress(-1, down),
            },
        ];
    }

    public static InGameFineControlUI? Instant { get; private set; }

    public void In() => ButtonEnable(true);

    public void Out() => ButtonEnable(false);

    protected override void OnCreated()
    {
        Instant = this;
        ButtonEnable(false);
    }

    protected override void OnDestroyed() => Instant = null;

    /// <summary>
    /// Rolling the wheel up turns the cue as the left button does. During a pull the wheel does nothing, since a finger may roll it by
    /// mistake.
    /// </summary>
    public void TurnWheel(float notches)
    {
        if (left.Usable && IsButtonTouchActive() && CuePowerUI.Instant?.isPowerDrag() != true) Turn(notches * MIN_DELTA_ANGLE);
    }

    protected override void OnFrame()
    {
        Follow(Key.Left, left);
        Follow(Key.Right, right);
    }

    static void Follow(Key key, FineAimButton button)
    {
        if (Keys.WentDown(key) && button.Usable && !AreKeysMeantElsewhere) button.Held = true;
        else if (!button.Held || (Keys.IsDown(key) && !AreKeysMeantElsewhere)) return;
        else button.Held = false;
        button.Pressed(button.Held);
    }

    /// <summary>Whether the player is writing, or a menu covers the table.</summary>
    static bool AreKeysMeantElsewhere =>
        Pointer.Selected?.Get<TextInput>() is { Focused: true } || BackButtonManager.Instant.IsAnythingOpen;

    protected override void OnFixedStep()
    {
        if (side == 0) return;
        btnStateTime += Clock.FixedStep;
        if (repeats) Turn(side * CalcTargetAngle());
        else if (btnStateTime >= IDLE_OVER_TIME) (repeats, btnStateTime) = (true, 0f);
    }

    void ButtonEnable(bool enable)
    {
        left.Usable = right.Usable = enable;
        side = 0;
    }

    void OnPress(int pressed, bool down)
    {
        if (!IsButtonTouchActive()) return;
        if (down)
        {
            (side, repeats, btnStateTime) = (pressed, false, 0f);
            Turn(side * MIN_DELTA_ANGLE);
        }
        else if (side == pressed)
        {
            if (repeats) Turn(side * CalcTargetAngle());
            side = 0;
        }
    }

    static bool IsButtonTouchActive() =>
        !MatchHelper.isVideoReplay() && MatchHelper.isMyTurn() && GameManager.Instant is { IsReplaying: false } && !IsTooEarly;

    /// <summary>
    /// In the first lesson the player turns the cue by hand. Then it points at the ball, and keys would turn it away behind the dark veil.
    /// </summary>
    static bool IsTooEarly => MatchHelper.isTutorialMode() && MatchHelper.GetTutorialStep() < MatchTutorialStep.EndPopup;

    float CalcTargetAngle() => MathF.Min(PAM.Instant.FineControlAccelValue * btnStateTime + MIN_DELTA_ANGLE, MAX_DELTA_ANGLE);

    static void Turn(float degrees) => CueController.Instant?.AddDeltaTargetAngle(degrees);
}
