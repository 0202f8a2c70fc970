namespace Felthaven.Game.Ui.Buttons;

/// <summary>
/// The button of every menu. It plays a sound before it acts, can be locked against a second click, hidden and faded, and carries an
/// <see cref="ID"/> that its handler can read.
/// <code>
/// buy.Clicked += Buy;
/// void Buy() { UIButtonX.current!.TempDisable(); Purchase(UIButtonX.current.ID); }
/// </code>
/// </summary>
public sealed class UIButtonX : Button
{
    const string Sound = "BUTTON";
    const float LockTime = 0.7f;
    const float FadeTime = 0.3f;

    static readonly Colour transparentColor = Colour.White.WithAlpha(0f);

    Colour originalDefaultColor;
    AlphaTween? fade;
    bool prepared;
    bool fading;
    bool disableTimer;
    float disabledTime;
    float timer;

    /// <summary>The button whose click is being handled.</summary>
    public static UIButtonX? current => Current as UIButtonX;

    /// <summary>Lets a click handler tell several buttons apart; the owner sets it, for instance to a serial or an index.</summary>
    public long ID { get; set; }

    /// <summary>Whether clicks count. The button may still look usable while they don't, as after <see cref="TempDisable"/>.</summary>
    public bool IsEnabled { get; private set; } = true;

    /// <summary>Raised by a click that counts, after its sound. Destroying the button removes all handlers.</summary>
    public event Action? Clicked;

    /// <summary>Shows the button, in its original colour, and makes it usable.</summary>
    public void Enable()
    {
        PrepareOnce();
        StopFade();
        IsEnabled = true;
        Enabled = true;
        NormalColour = originalDefaultColor;
        On = true;
        Show(ButtonState.Normal);
    }

    /// <summary>False hides the button; <see cref="Disable"/> greys it instead.</summary>
    public void Enable(bool enable)
    {
        if (enable) Enable();
        else Hide();
    }

    public void Disable()
    {
        PrepareOnce();
        StopFade();
        IsEnabled = false;
        if (string.IsNullOrEmpty(DisabledSprite)) NormalColour = DisabledColour ?? originalDefaultColor;
        Enabled = false;
        Show(ButtonState.Disabled);
    }

    /// <summary>The button keeps its place, but can be neither seen nor clicked.</summary>
    public void Hide()
    {
        PrepareOnce();
        StopFade();
        IsEnabled = false;
        Enabled = false;
        NormalColour = transparentColor;
    }

    /// <summary>Hides the button only if it is usable: a greyed one stays visible.</summary>
    public void HideOnlyIfActive()
    {
        PrepareOnce();
        if (IsEnabled && Enabled) Hide();
    }

    /// <summary>Ignores clicks for a moment, so that a second click doesn't send the same request again.</summary>
    public void TempDisable(float timeLimit = LockTime)
    {
        PrepareOnce();
        IsEnabled = false;
        timer = 0f;
        disabledTime = timeLimit;
        disableTimer = true;
    }

    public void FadeIn()
    {
        StopFade();
        On = true;
        Enabled = true;
        IsEnabled = true;
        Fade(0f, 1f, Curve.EaseIn, BecomeWhite);
    }

    public void FadeOut()
    {
        if (!ActiveAndEnabled || !IsEnabled) return;
        StopFade();
        // Without this, switching the button off would grey it while it fades.
        fading = true;
        Enabled = false;
        Fade(1f, 0f, Curve.EaseOut, BecomeTransparent);
    }

    public void ResetClickEvents() => Clicked = null;

    protected override void Click()
    {
        if (!IsEnabled) return;
        JukeBox.Instant.Play(Sound, false);
        base.Click();
        Clicked?.Invoke();
    }

    protected override void OnCreated()
    {
        PrepareOnce();
        base.OnCreated();
    }

    protected override void OnDisabled()
    {
        if (!fading) base.OnDisabled();
    }

    protected override void OnFrame()
    {
        if (!disableTimer) return;
        timer += Clock.Delta;
        if (timer <= disabledTime) return;
        timer = 0f;
        IsEnabled = true;
        disableTimer = false;
    }

    protected override void OnDestroyed() => Clicked = null;

    /// <summary>
    /// Remembers the original colour. Lists change a button before it is first shown, so <see cref="OnCreated"/> may come too late.
    /// </summary>
    void PrepareOnce()
    {
        if (prepared) return;
        prepared = true;
        Prepare();
        originalDefaultColor = NormalColour;
        HoverColour = null;
    }

    void Fade(float from, float to, Curve curve, Action then)
    {
        fade ??= Object.Get<AlphaTween>() ?? Object.Add(new AlphaTween { Enabled = false });
        TweenUtils.Set(fade, from, to, FadeTime, curve);
        fade.Finished.AddOnce(then);
    }

    // A fade that ran on would hide a button that was just enabled, or show one that was just hidden.
    void StopFade()
    {
        fading = false;
        if (fade == null) return;
        fade.Enabled = false;
        fade.Finished.Remove(BecomeWhite);
        fade.Finished.Remove(BecomeTransparent);
        fade.Value = 1f;
    }

    void BecomeWhite() => NormalColour = Colour.White;

    void BecomeTransparent() => NormalColour = transparentColor;
}
