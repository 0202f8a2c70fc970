using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets;

public enum ButtonState
{
    Normal,
    Hover,
    Pressed,
    Disabled,
}

/// <summary>For widgets that draw a button's states in a way of their own.</summary>
public interface IButtonFace
{
    void Show(ButtonState state);
}

/// <summary>
/// Answers to clicks on its object's hit area. Shows its state by a colour, by a sprite where one is named, and through an
/// <see cref="IButtonFace"/>.
/// </summary>
public class Button : Component, ITouched
{
    Colour normal = Colour.White;
    string? normalSprite;
    bool ready;

    /// <summary>The button whose click is being handled; none at any other time.</summary>
    public static Button? Current { get; set; }

    /// <summary>The widget that shows the state. As long as none is set, that of this object or the first below it.</summary>
    public Widget? Target { get; set; }

    /// <summary>A new colour shows at once.</summary>
    public Colour NormalColour
    {
        get => normal;
        set
        {
            normal = value;
            if (ready) Show(State);
        }
    }

    public Colour? HoverColour { get; set; }

    public Colour? PressedColour { get; set; }

    public Colour? DisabledColour { get; set; }

    public string? HoverSprite { get; set; }

    public string? PressedSprite { get; set; }

    public string? DisabledSprite { get; set; }

    public ButtonState State { get; private set; }

    /// <summary>Set when the button is built, and kept by copies; runs before <see cref="Clicks"/>.</summary>
    public Action? WhenClicked { get; set; }

    public HandlerList Clicks { get; private set; } = new();

    /// <summary>The button is switched on, and so is its hit area.</summary>
    public bool Usable => ActiveAndEnabled && Object.Get<HitArea>() is not { Enabled: false };

    public void Show(ButtonState state)
    {
        State = state;
        if (Target == null) return;
        Colour colour = state switch
        {
            ButtonState.Hover => HoverColour ?? normal,
            ButtonState.Pressed => PressedColour ?? normal,
            ButtonState.Disabled => DisabledColour ?? normal,
            _ => normal,
        };
        // A button that was made transparent is hidden in every state.
        Target.Colour = normal.A == 0 ? normal : colour;
        if (Target is Sprite sprite && SpriteOf(state) is { Length: > 0 } name) sprite.Picture = name;
        if (Target is IButtonFace face) face.Show(state);
    }

    string? SpriteOf(ButtonState state) => state switch
    {
        ButtonState.Hover => HoverSprite,
        ButtonState.Pressed => PressedSprite,
        ButtonState.Disabled => DisabledSprite,
        _ => null,
    } ?? normalSprite;

    /// <summary>
    /// Finds the target, its colour and its sprite where the builder has set none. Safe to call again, and before the object is first
    /// active.
    /// </summary>
    public void Prepare()
    {
        if (ready) return;
        ready = true;
        Target ??= Object.Get<Widget>() ?? Object.GetInChildren<Widget>(inactiveToo: true);
        if (Target != null && normal == Colour.White) normal = Target.Colour;
        if (Target is Sprite sprite) normalSprite ??= sprite.Picture;
    }

    void ITouched.OnPress(bool down)
    {
        if (Usable) Show(down ? ButtonState.Pressed : ButtonState.Normal);
    }

    void ITouched.OnDragStart()
    {
        // A drag is no click, and should not look like one.
        if (Usable) Show(ButtonState.Normal);
    }

    void ITouched.OnHover(bool over)
    {
        if (Usable && State != ButtonState.Pressed) Show(over ? ButtonState.Hover : ButtonState.Normal);
    }

    void ITouched.OnClick()
    {
        if (!Usable || Current != null) return;
        Current = this;
        try
        {
            Click();
        }
        catch (Exception problem)
        {
            ErrorLog.Report(problem, this);
        }
        finally
        {
            Current = null;
        }
    }

    /// <summary>Answers a click. Buttons that can refuse one, or make a sound, override this.</summary>
    protected virtual void Click()
    {
        WhenClicked?.Invoke();
        Clicks.Run(this);
    }

    protected internal override void OnCreated()
    {
        Prepare();
        if (!Enabled) Show(ButtonState.Disabled);
    }

    protected internal override void OnEnabled() => Show(ButtonState.Normal);

    protected internal override void OnDisabled() => Show(ButtonState.Disabled);
}
