namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// What all buttons of the game share: a hit area, a button, and how far the plane has sunk under the finger. In a
/// list they also let the player pull the list by them.
/// </summary>
public abstract class Pressable : Widget, IButtonFace
{
    const float PressTime = 0.08f;
    const float ReleaseTime = 0.14f;

    float way;
    bool pressed;

    protected Pressable() => With = [new HitArea(), Button = new UIButtonX(), new DragHelper()];

    public UIButtonX Button { get; }

    /// <summary>Bound by the builder; code subscribes to <see cref="UIButtonX.Clicked"/>.</summary>
    public Action? Clicked
    {
        get => Button.WhenClicked;
        set => Button.WhenClicked = value;
    }

    /// <summary>Switched off, it shows that it can't be pressed.</summary>
    public bool Usable
    {
        get => Button.Enabled;
        set => Button.Enabled = value;
    }

    /// <summary>A button that fades away keeps its look although it can't be pressed any more.</summary>
    protected bool LooksUsable => Button.State != ButtonState.Disabled;

    /// <summary>From 0, untouched, to 1, all the way down.</summary>
    protected float Sunk => Curve.EaseOut.At(way);

    public virtual void Show(ButtonState state)
    {
        pressed = state == ButtonState.Pressed;
        if (state == ButtonState.Disabled) way = 0f;
    }

    /// <summary>Stays down.</summary>
    public bool Held { get; set; }

    protected override void OnMotion()
    {
        bool down = pressed || Held;
        if (down && way < 1f) way = MathF.Min(1f, way + Clock.RealDelta / PressTime);
        else if (!down && way > 0f) way = MathF.Max(0f, way - Clock.RealDelta / ReleaseTime);
    }
}
