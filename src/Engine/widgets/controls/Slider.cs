using System.Numerics;
using Felthaven.Engine.Input;

namespace Felthaven.Engine.Widgets.Controls;

/// <summary>A bar whose value the player sets: a press brings the thumb there, and a drag takes it along.</summary>
public sealed class Slider : ProgressBar, ITouched
{
    /// <summary>Called when the player lets go of the slider; the value is final by then.</summary>
    public event Action? Released;

    void ITouched.OnPress(bool down)
    {
        Follow();
        if (!down) Released?.Invoke();
    }

    void ITouched.OnDrag(Vector2 delta) => Follow();

    void Follow()
    {
        if (Object.Get<Widget>() is not { } track || Pointer.PlaceIn(Object) is not { } place) return;
        Drawing.Rect area = track.Area;
        float length = (Upright ? area.Height : area.Width) - 2f * Inset;
        float reach = (Upright ? place.Y - area.Bottom : place.X - area.Left) - Inset;
        if (length > 0f) Value = reach / length;
    }
}
