namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// The base of buttons that show when they are pressed: a hit area, the button itself, and how far its plane has sunk under the finger. In
/// a list, dragging the button scrolls the list.
/// </summary>
public abstract class Pressable : Widget, IButtonFace
{
    const float PressTime = 0.08f;
    const float ReleaseTime = 0.14f;

    float way;
    bool pressed;

    protected Pressable() => With = [new HitArea(), Button = new UIButtonX(), new DragHelper()];

    public UIButtonX Button { get; }

    /// <summary>Set by the code that creates the button; other code subscribes to <see cref="UIButtonX.Clicked"/>.</summary>
    public Action? Clicked
    {
        get => Button.WhenClicked;
        set => Button.WhenClicked = value;
    }

    /// <summary>When false, the button looks disabled and can't be pressed.</summary>
    public bool Usable
    {
        get => Button.Enabled;
        set => Button.Enabled = value;
    }

    /// <summary>Stays true while the button fades out, although it can't be pressed any more.</summary>
    protected bool LooksUsable => Button.State != ButtonState.Disabled;

    /// <summary>How far the button is pressed, from 0 to 1.</summary>
    protected float Sunk => Curve.EaseOut.At(way);

    /// <summary>Called for a key that stands for the button.</summary>
    public void PressByKey()
    {
        Pointer.Press(this, false);
        Pointer.Click(this);
    }

    public virtual void Show(ButtonState state)
    {
        pressed = state == ButtonState.Pressed;
        if (state == ButtonState.Disabled) way = 0f;
    }

    /// <summary>Keeps the button down without a finger on it.</summary>
    public bool Held { get; set; }

    protected override void OnMotion()
    {
        bool down = pressed || Held;
        if (down && way < 1f) way = MathF.Min(1f, way + Clock.RealDelta / PressTime);
        else if (!down && way > 0f) way = MathF.Max(0f, way - Clock.RealDelta / ReleaseTime);
    }
}
