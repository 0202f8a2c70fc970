using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

public enum Dragging
{
    /// <summary>Only when there is more than fits.</summary>
    WhenTooLong,
    Always,
    Never,
}

/// <summary>
/// Lets the player move what lies in a panel with a clip. It sits on the panel's object; with a hit area there too, the
/// space between the items can be pulled as well.
/// </summary>
public sealed class ScrollView : Component, ITouched
{
    /// <summary>How strongly the content is slowed down: each second divides its speed by e to the power of this.</summary>
    const float Friction = 3.5f;
    const float SpringStrength = 13f;
    const float LeastSpeed = 8f;
    const float WheelStep = 96f;

    Panel? panel;
    Vector2 speed;
    Vector2 pulled;
    Vector2 start;
    bool isLaidOut;
    bool held;
    bool dragged;
    bool settled;

    /// <summary>A spring that was moving the content when the player pressed. It goes on after the press, unless that was a drag.</summary>
    PanelSpring? interrupted;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public Dragging Dragging { get; set; }

    /// <summary>Pulled over its end, the content comes back; else it stops there.</summary>
    public bool SpringsBack { get; set; } = true;

    /// <summary>Between the content's ends and the panel's edges.</summary>
    public Vector2 Margin { get; set; }

    /// <summary>The content may stand anywhere, because something else places it.</summary>
    public bool Free { get; set; }

    /// <summary>Neither held nor on its way.</summary>
    public bool Still => !held && settled && speed == Vector2.Zero && Object.Get<PanelSpring>() is not { IsRunning: true };

    /// <summary>How far the content would still run if nothing stopped it.</summary>
    public Vector2 Momentum => speed / Friction;

    /// <summary>Called when the player begins to drag the content, and with each turn of the wheel that moves it.</summary>
    public event Action? Scrolled;

    public event Action? DragEnded;

    /// <summary>Called with the wheel's notches. With a handler, the view doesn't move its content by the wheel.</summary>
    public event Action<float>? WheelTurned;

    public Panel Panel => panel ??= Object.Get<Panel>() ?? throw new InvalidOperationException($"{this} needs a panel on its object.");

    /// <summary>The room that the content takes, with its margin, in the panel's own space.</summary>
    public Rect Content => Extents.Below(Object).Grown(Margin.X, Margin.Y);

    /// <summary>From 0, the beginning, to 1, the end, in both directions.</summary>
    public Vector2 Progress
    {
        get => ProgressIn(Content);
        set
        {
            Rect content = Content, view = Panel.View;
            Stop();
            float x = content.Left + value.X * MathF.Max(0f, content.Width - view.Width);
            float y = content.Top - value.Y * MathF.Max(0f, content.Height - view.Height);
            Move(new Vector2(Horizontal ? view.Left - x : 0f, Vertical ? view.Top - y : 0f));
        }
    }

    /// <summary>Moves the content to its beginning, also when its size only becomes known with the next layout.</summary>
    public void ToStart()
    {
        Progress = Vector2.Zero;
        (start, isLaidOut) = (Panel.ClipOffset, false);
    }

    /// <summary>Moves the content at once, however far.</summary>
    public void MoveBy(Vector2 way)
    {
        Stop();
        Object.Jump();
        Move(way);
    }

    /// <summary>Ends momentum and any movement by a <see cref="PanelSpring"/>.</summary>
    public void Stop()
    {
        speed = pulled = Vector2.Zero;
        interrupted = null;
        if (Object.Get<PanelSpring>() is { } spring) spring.Enabled = false;
    }

    /// <summary>Brings the content back at once where it has left the visible part.</summary>
    public void KeepInside() => Move(WayBack());

    protected internal override void OnCreated()
    {
        (start, isLaidOut) = (Panel.ClipOffset, false);
        settled = held = dragged = false;
    }

    protected internal override void OnLayout()
    {
        KeepAtStart();
        isLaidOut = true;
    }

    protected internal override void OnMotion()
    {
        KeepAtStart();
        if (isLaidOut) start = new Vector2(float.NaN);
        float time = Clock.RealDelta;
        if (time <= 0f) return;
        if (held)
        {
            // A finger that rests before it lifts gives no momentum.
            speed = Vector2.Lerp(speed, pulled / time, MathF.Min(1f, time * 20f));
            pulled = Vector2.Zero;
            return;
        }

        if (speed != Vector2.Zero)
        {
            Move(speed * time);
            speed *= MathF.Exp(-Friction * time);
            if (speed.Length() < LeastSpeed) speed = Vector2.Zero;
        }

        if (!settled) Settle(time);
    }

    /// <summary>Holds the list at its beginning until all contents have been laid out, unless something has moved it.</summary>
    void KeepAtStart()
    {
        if (Panel.ClipOffset != start || Free) return;
        Progress = Vector2.Zero;
        start = Panel.ClipOffset;
    }

    void Settle(float time)
    {
        Vector2 back = WayBack();
        if (back == Vector2.Zero)
        {
            settled = speed == Vector2.Zero;
            return;
        }

        if (back.X != 0f) speed.X = 0f;
        if (back.Y != 0f) speed.Y = 0f;
        Move(SpringsBack && back.Length() > 0.5f ? back * (1f - MathF.Exp(-SpringStrength * time)) : back);
    }

    protected internal override void OnDisabled()
    {
        held = false;
        speed = Vector2.Zero;
        interrupted = null;
    }

    void ITouched.OnPress(bool down)
    {
        if (down)
        {
            PanelSpring? running = Object.Get<PanelSpring>() is { IsRunning: true } spring ? spring : null;
            Stop();
            interrupted = running;
        }
        else if (!dragged && interrupted != null)
        {
            interrupted.Enabled = true;
        }

        held = down && MayDrag;
        settled = false;
    }

    void ITouched.OnDragStart()
    {
        dragged = held;
        if (dragged) Scrolled?.Invoke();
    }

    void ITouched.OnDrag(Vector2 delta)
    {
        if (!held) return;
        Vector2 way = new(Horizontal ? delta.X : 0f, Vertical ? delta.Y : 0f);
        Vector2 back = WayBack();
        if (SpringsBack)
        {
            // Beyond its end the content follows a drag less and less.
            if (way.X * back.X < 0f) way.X *= Resistance(back.X, Panel.View.Width);
            if (way.Y * back.Y < 0f) way.Y *= Resistance(back.Y, Panel.View.Height);
        }

        pulled += way;
        Move(way);
        if (!SpringsBack) KeepInside();
    }

    void ITouched.OnDragEnd()
    {
        held = false;
        if (!dragged) return;
        dragged = false;
        DragEnded?.Invoke();
    }

    void ITouched.OnWheel(float notches)
    {
        if (!MayDrag) return;
        if (WheelTurned != null)
        {
            WheelTurned(notches);
            return;
        }

        if (Object.Get<PanelSpring>() is { } spring) spring.Enabled = false;
        // Turning the wheel away from oneself leads back to the beginning.
        Vector2 way = Vertical ? new Vector2(0f, -notches) : new Vector2(notches, 0f);
        Rect content = Content, view = Panel.View;
        Vector2 most = Vector2.Max(Vector2.Zero, new Vector2(content.Right - view.Right, content.Top - view.Top));
        Vector2 other = Vector2.Max(Vector2.Zero, new Vector2(view.Left - content.Left, view.Bottom - content.Bottom));
        // A wheel brings the list to its end, but never over it.
        Vector2 run = Vector2.Clamp(Momentum + way * WheelStep, -new Vector2(most.X, most.Y), new Vector2(other.X, other.Y));
        speed = run * Friction;
        settled = false;
        Scrolled?.Invoke();
    }

    bool MayDrag => Dragging switch
    {
        Dragging.Always => true,
        Dragging.Never => false,
        _ => (Vertical && Content.Height > Panel.View.Height + 0.5f) || (Horizontal && Content.Width > Panel.View.Width + 0.5f),
    };

    void Move(Vector2 way)
    {
        if (way == Vector2.Zero) return;
        settled = false;
        Panel.MoveContent(way);
    }

    internal Vector2 ProgressIn(Rect content)
    {
        Rect view = Panel.View;
        return new Vector2(
            Share(view.Left - content.Left, content.Width - view.Width), Share(content.Top - view.Top, content.Height - view.Height));
    }

    /// <summary>How far the content has to move to fill the view again; short contents stand at the beginning.</summary>
    Vector2 WayBack()
    {
        if (Free) return Vector2.Zero;
        Rect content = Content, view = Panel.View;
        Vector2 way = default;
        if (Horizontal)
        {
            if (content.Left > view.Left || content.Width <= view.Width) way.X = view.Left - content.Left;
            else if (content.Right < view.Right) way.X = view.Right - content.Right;
        }

        if (Vertical)
        {
            if (content.Top < view.Top || content.Height <= view.Height) way.Y = view.Top - content.Top;
            else if (content.Bottom > view.Bottom) way.Y = view.Bottom - content.Bottom;
        }

        // Less than that is rounding.
        return way.LengthSquared() < 0.0001f ? Vector2.Zero : way;
    }

    static float Resistance(float over, float length) => MathF.Max(0f, 0.55f * (1f - MathF.Abs(over) / MathF.Max(1f, length)));

    static float Share(float part, float whole) => whole <= 0.5f ? 0f : Math.Clamp(part / whole, 0f, 1f);
}
