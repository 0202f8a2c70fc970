namespace Felthaven.Game.Ui.Buttons;

/// <summary>
/// The button of every menu: it sounds before it acts, can be locked against a second click, hidden and faded, and
/// tells by its <see cref="ID"/> what it stands for.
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

    /// <summary>Whatever the owner wants to find again in a handler: a serial, an index.</summary>
    public long ID { get; set; }

    /// <summary>Takes clicks. Closed, the button still looks as if it did.</summary>
    public bool IsEnabled { get; private set; } = true;

    /// <summary>After the sound of an accepted click. Handlers end with the button.</summary>
    public event Action? Clicked;

    /// <summary>Usable again, with the look it was made with, wherever it was before.</summary>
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

    /// <summary>False hides it; <see cref="Disable"/> greys it.</summary>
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

    /// <summary>Keeps its place, but can be neither seen nor clicked.</summary>
    public void Hide()
    {
        PrepareOnce();
        StopFade();
        IsEnabled = false;
        Enabled = false;
        NormalColour = transparentColor;
    }

    /// <summary>Leaves a button alone that shows why it can't be used.</summary>
    public void HideOnlyIfActive()
    {
        PrepareOnce();
        if (IsEnabled && Enabled) Hide();
    }

    /// <summary>Against a second click while the first one's request is on its way.</summary>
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
        // It goes as it stands, not greyed.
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

    /// <summary>Whoever fills a list calls these operations before the button was ever shown.</summary>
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

    // A fade that went on would hide the button again that was just enabled, or show one that was hidden.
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
