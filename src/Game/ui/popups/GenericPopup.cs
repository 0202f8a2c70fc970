namespace Felthaven.Game.Ui.Popups;

/// <summary>
/// A question or a message with one or two buttons. The caller may still restyle the box in the same frame:
/// <c>box.AcceptButton.Kind = ButtonKind.Danger</c>.
/// </summary>
public class GenericPopup : Component
{
    const float scaleStart = 0.1f;
    const float Duration = 0.25f;
    const float Darkness = 0.6f;
    const float CoverTime = 0.14f;

    readonly BoxPlane plane;
    readonly Dimmer dimmer = new() { DarkestAt = Darkness };
    bool playEndAnimation;
    TextInput? interrupted;
    Controller? menuBelow;

    public GenericPopup()
    {
        ConfirmButton = Button("Confirm", ButtonKind.Primary);
        DeclineButton = Button("Decline", ButtonKind.OnChalk);
        AcceptButton = Button("Accept", ButtonKind.Primary);
        TweenAlpha = dimmer.Object.Add(new AlphaTween { Enabled = false });
        plane = new BoxPlane { Buttons = { Children = [DeclineButton, ConfirmButton, AcceptButton] } };
        plane.With = [TweenScaleStart = new ScaleTween { Enabled = false }, TweenScaleEnd = new ScaleTween { Enabled = false }];
        With = [new Panel()];
        Children = [dimmer, plane];
    }

    /// <summary>The first sentence of the message; the rest is written in smaller letters below.</summary>
    public Label PopupText => plane.Question;

    public ScaleTween TweenScaleStart { get; }

    public ScaleTween TweenScaleEnd { get; }

    public AlphaTween TweenAlpha { get; }

    /// <summary>The only button of a message.</summary>
    public MenuButton ConfirmButton { get; }

    public MenuButton DeclineButton { get; }

    public MenuButton AcceptButton { get; }

    /// <summary>The button that Enter presses, too, unless it is red.</summary>
    public MenuButton? MainButton => IsForClicks ? null : ConfirmButton.Object.Active ? ConfirmButton : AcceptButton;

    /// <summary>Set for an offer that comes unasked: players who close each message with Enter would pay.</summary>
    public bool IsForClicks { get; set; }

    /// <summary>Holds the buttons, from left to right.</summary>
    protected SceneObject Buttons => plane.Buttons;

    [Template("GUI/UI_Global/GenericPopup")]
    public static SceneObject Build() => new GenericPopup();

    public void Set1Button(string popupText) => Set1Button(popupText, Texts.Get(Say.OkToMessage), playEndAnimation);

    /// <summary>An empty text leaves the old one in place.</summary>
    public void Set1Button(string popupText, string buttonText, bool playEndAnimation)
    {
        ConfirmButton.On = true;
        Speak(popupText, playEndAnimation);
        Write(ConfirmButton, buttonText);
    }

    public void Set2Button(string popupText) => Set2Button(popupText, Texts.Get(Say.Yes), Texts.Get(Say.NoThanks), playEndAnimation);

    public void Set2Button(string popupText, string acceptButtonText, string declineButtonText, bool playEndAnimation)
    {
        DeclineButton.On = AcceptButton.On = true;
        Speak(popupText, playEndAnimation);
        Write(AcceptButton, acceptButtonText);
        Write(DeclineButton, declineButtonText);
    }

    /// <summary>Whether the player can decline, instead of just confirming.</summary>
    public bool IsQuestion => DeclineButton.On;

    /// <summary>Closes the box as the back key does: presses the only button, or the one that declines.</summary>
    public void HideView() => (ConfirmButton.Object.Active ? ConfirmButton : DeclineButton).PressByKey();

    /// <summary>Removes the box without an animation, and without pressing a button.</summary>
    public void ImmediateDestroy() => Object.Destroy();

    protected override void OnStart()
    {
        DepthManager.Instant.MoveToFront(Object, ListCategory.Notification);
        BackButtonManager.Instant.GlobalPopups.Add(this);
        // The text field that has opened the box with Enter would hear the next Enter, too.
        if (Keys.WentDown(Key.Enter)) Pointer.Select(null);
        TweenUtils.Set(TweenScaleStart, new Vector3(scaleStart), Vector3.One, Duration, Curve.BounceIn);
        TweenUtils.Set(TweenAlpha, 0f, Darkness, Duration, Curve.EaseIn);
    }

    /// <summary>
    /// Shows only the newest of several boxes, because a larger one would stick out from under it. Only the oldest box dims the screen.
    /// </summary>
    protected override void OnMotion()
    {
        List<GenericPopup> open = BackButtonManager.Instant.GlobalPopups;
        int place = open.IndexOf(this);
        if (place >= 0) dimmer.DarkestAt = place == 0 ? Darkness : float.PositiveInfinity;
        bool covered = place >= 0 && place < open.Count - 1;
        if (BackButtonManager.Instant.IsRead(this)) EndWriting();
        if (plane.Alpha == (covered ? 0f : 1f)) return;
        float step = Clock.RealDelta / CoverTime;
        plane.Alpha = Math.Clamp(plane.Alpha + (covered ? -step : step), 0f, 1f);
    }

    protected override void OnDestroyed()
    {
        if (LeaveList()) Pointer.IgnorePresses();
    }

    /// <summary>Takes the keys from a text field that the box has covered, once the player has stopped writing there.</summary>
    void EndWriting()
    {
        if (Pointer.Selected?.Get<TextInput>() is not { Focused: true } field) return;
        field.Focused = false;
        (interrupted, menuBelow) = (field, BackButtonManager.Instant.Foremost);
        // The player may only have paused, and mean the next Enter for the field. It may close a message, but not agree to a question.
        if (IsQuestion) BackButtonManager.Instant.IgnoreNextKey();
    }

    /// <summary>Lets the player write on where the box has interrupted, unless its button has led to another menu.</summary>
    void ResumeWriting()
    {
        BackButtonManager menus = BackButtonManager.Instant;
        if (interrupted is not { ActiveAndEnabled: true } || menus.GlobalPopups.Count > 0 || menus.Foremost != menuBelow) return;
        if (Pointer.Selected?.Get<TextInput>() is { Focused: true }) return;
        interrupted.Focused = true;
        interrupted.MoveToEnd();
    }

    MenuButton Button(string name, ButtonKind kind) => new("", kind) { Name = name, On = false, Clicked = OnClickButton };

    void Speak(string text, bool playEndAnimation)
    {
        if (!string.IsNullOrEmpty(text)) plane.Speak(text);
        this.playEndAnimation = playEndAnimation;
    }

    static void Write(MenuButton button, string text)
    {
        if (!string.IsNullOrEmpty(text)) button.Text = text;
    }

    void OnClickButton()
    {
        LeaveList();
        if (playEndAnimation)
        {
            AnimationDestroy();
            return;
        }

        ImmediateDestroy();
        // Right now the field would hear the Enter that has closed the box.
        BackButtonManager.Instant.CallLater(ResumeWriting, Duration);
    }

    void AnimationDestroy()
    {
        foreach (HitArea area in Buttons.GetAllInChildren<HitArea>()) area.Enabled = false;
        // The box may still be opening when the player clicks.
        TweenScaleStart.Enabled = false;
        TweenUtils.Set(TweenScaleEnd, Vector3.One, new Vector3(scaleStart), Duration, Curve.EaseIn);
        TweenUtils.Set(TweenAlpha, Darkness, 0f, Duration, Curve.EaseOut);
        TweenScaleEnd.Finished.AddOnce(ImmediateDestroy);
        TweenScaleEnd.Finished.AddOnce(ResumeWriting);
    }

    /// <returns>False if the box had left already, since the player has pressed one of its buttons.</returns>
    bool LeaveList() => BackButtonManager.Verify && BackButtonManager.Instant.GlobalPopups.Remove(this);
}
