using System.Numerics;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Input;

/// <summary>Reports the touches of its object to other code.</summary>
public sealed class TouchListener : Component, ITouched
{
    public event Action<bool>? Pressed;

    public event Action? Clicked;

    public event Action? DragStarted;

    public event Action<Vector2>? Dragged;

    public event Action? DragEnded;

    public event Action<bool>? Selected;

    /// <summary>Unlike handlers of the events, this one is copied with the object, and then calls the copy's own parts.</summary>
    public Action? WhenClicked { get; set; }

    public Action<bool>? WhenPressed { get; set; }

    public Action<Vector2>? WhenDragged { get; set; }

    void ITouched.OnPress(bool down)
    {
        WhenPressed?.Invoke(down);
        Pressed?.Invoke(down);
    }

    void ITouched.OnClick()
    {
        WhenClicked?.Invoke();
        Clicked?.Invoke();
    }

    void ITouched.OnDragStart() => DragStarted?.Invoke();

    void ITouched.OnDrag(Vector2 delta)
    {
        WhenDragged?.Invoke(delta);
        Dragged?.Invoke(delta);
    }

    void ITouched.OnDragEnd() => DragEnded?.Invoke();

    void ITouched.OnSelect(bool selected) => Selected?.Invoke(selected);
}
