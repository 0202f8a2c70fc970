// Dormant until the label of a button needs other colours than its kind gives it.
namespace Felthaven.Game.Dormant;

/// <summary>Tints the label of a button while it is pressed, and when the button can't be used.</summary>
public sealed class UIButtonLabelColor : Component, ITouched
{
    Colour mColor;
    bool mStarted;

    /// <summary>The object to tint. If none is set, it is the one with the first label, here or below.</summary>
    public SceneObject? tweenTarget { get; set; }

    public Colour pressed { get; set; } = 0x99FF33;

    public Colour disabled { get; set; } = 0x99FF33;

    public float duration { get; set; } = 0.2f;

    /// <summary>
    /// The colour of a label whose button is neither pressed nor disabled. A value set before the label first changes colour is lost.
    /// </summary>
    public Colour DefaultColor
    {
        get
        {
            if (!mStarted) Init();
            return mColor;
        }
        set => mColor = value;
    }

    public void Init()
    {
        tweenTarget ??= Object.GetInChildren<Label>()?.Object;
        if (tweenTarget?.Get<Widget>() is { } widget)
        {
            mColor = widget.Colour;
            return;
        }

        LogFile.Warning($"{tweenTarget ?? Object} has nothing to colour.");
        Enabled = false;
    }

    public void OnPress(bool isPressed) => ChangeTo(isPressed, pressed);

    /// <summary>Despite the parameter's name, true means that the button can be used.</summary>
    public void OnDisableColor(bool disableOn) => ChangeTo(!disableOn, disabled);

    public void OnDisableColorAll(bool disableOn)
    {
        foreach (UIButtonLabelColor one in Object.GetAllInChildren<UIButtonLabelColor>()) one.OnDisableColor(disableOn);
    }

    void ChangeTo(bool special, Colour colour)
    {
        if (!Enabled) return;
        if (!mStarted) Init();
        mStarted = true;
        if (Enabled) ColourTween.Begin<ColourTween>(tweenTarget!, duration, special ? colour : mColor);
    }
}
