using System.Numerics;

namespace Felthaven.Engine.Input;

/// <summary>For components that answer to touches of their object's hit area.</summary>
public interface ITouched
{
    /// <summary>Down (true), and up again wherever the pointer is by then.</summary>
    void OnPress(bool down) { }

    /// <summary>Released without having been moved further than a finger trembles.</summary>
    void OnClick() { }

    void OnDragStart() { }

    /// <summary>Moved by so many units since the last time.</summary>
    void OnDrag(Vector2 delta) { }

    void OnDragEnd() { }

    /// <summary>The mouse is over it, or has left. Never called for a finger.</summary>
    void OnHover(bool over) { }

    /// <summary>Selected by a click (true), until a press begins elsewhere.</summary>
    void OnSelect(bool selected) { }

    /// <summary>The mouse wheel, in notches away from the user.</summary>
    void OnWheel(float notches) { }
}
