/*
 * Keeps a handle's length and place in step with a scroll view, and turns pulls into scrolling.
 * Layout reads the view's progress and visible share, and moves the handle if either has changed.
 * A drag goes through Value to the view, which is then read back, so the bar follows what the view
 * accepted.
 */
using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>
/// Shows how much of a scroll view is seen, and where; its handle can be pulled. It sits on the track and is
/// transparent as long as everything fits.
/// </summary>
public sealed class ScrollBar : Component, ITouched
{
    const float LeastHandle = 24f;

    float value = -1f;
    /// <summary>
    /// No reading gives -1, so the first update is never skipped as unchanged.
    /// </summary>
    float handleSize = -1f;

    public ScrollView? View { get; set; }

    public Widget? Handle { get; set; }

    /// <summary>From 0, the beginning, to 1, the end.</summary>
    public float Value
    {
        get => MathF.Max(0f, value);
        set
        {
            float next = Math.Clamp(value, 0f, 1f);
            if (View == null) this.value = next;
            else View.Progress = Lying ? View.Progress with { X = next } : View.Progress with { Y = next };
            UpdateNow();
        }
    }

    bool Lying => View is { Vertical: false };

    public void UpdateNow()
    {
        if (Handle == null || Object.Get<Widget>() is not { } track) return;
        (float now, float size) = Read();
        if (now == value && size == handleSize) return;
        (value, handleSize) = (now, size);
        track.Alpha = size < 1f ? 1f : 0f;
        Rect area = track.Area;
        float whole = Lying ? area.Width : area.Height;
        // Seeing 5% on a track of 300 gives 15, raised to 24. On tracks under 24 the lower bound
        // shrinks too, because Clamp throws when its bounds cross.
        float length = Math.Clamp(size * whole, MathF.Min(LeastHandle, whole), whole);
        float start = now * (whole - length) + length / 2f;
        Handle.Pivot = Pivot.Centre;
        Handle.Size = Lying ? ((int)length, Handle.Height) : (Handle.Width, (int)length);
        Handle.At = Lying ? new Vector2(area.Left + start, area.Centre.Y) : new Vector2(area.Centre.X, area.Top - start);
    }

    protected internal override void OnLayout() => UpdateNow();

    (float Value, float Size) Read()
    {
        if (View == null) return (value, 1f);
        Rect content = View.Content;
        // Content below one unit counts as one, which avoids dividing by zero.
        Vector2 progress = View.ProgressIn(content), seen = View.Panel.View.Size / Vector2.Max(Vector2.One, content.Size);
        return Lying ? (progress.X, MathF.Min(1f, seen.X)) : (progress.Y, MathF.Min(1f, seen.Y));
    }

    void ITouched.OnWheel(float notches) => (View as ITouched)?.OnWheel(notches);

    void ITouched.OnDrag(Vector2 delta)
    {
        if (Handle == null || Object.Get<Widget>() is not { } track) return;
        float way = Lying ? delta.X : -delta.Y;
        // Only the track's free part stands for 0 to 1: with track 200 and handle 50, a pull of 15
        // adds 0.1.
        float room = Lying ? track.Width - Handle.Width : track.Height - Handle.Height;
        if (room > 0f) Value += way / room;
    }
}
