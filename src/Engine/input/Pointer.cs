using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Input;

/// <summary>
/// The one finger or mouse. The topmost hit area under it takes the press and all that follows, also when the pointer
/// leaves it; nothing below gets anything.
/// </summary>
public static class Pointer
{
    /// <summary>A finger trembles: a press that moved less than this, in units of the interface, is still a click.</summary>
    const float ClickReach = 4f;

    /// <summary>
    /// For so many seconds the player can't have seen yet what a click has opened, or what lay below a box that has gone.
    /// </summary>
    const float Unseen = 0.5f;

    record struct Change(Vector2 Position, bool Down, float Wheel, bool Right);

    static readonly Queue<Change> changes = new();
    static readonly Stack<List<ITouched>> spareTurns = [];
    static readonly List<ITouched> receivers = [];
    static Vector2 pressedAt;
    static Vector2 draggedTo;
    static bool down;
    static bool dragging;
    static SceneObject? hovered;
    static SceneObject? clicked;
    static Vector2 clickedAt;
    static float sinceClick;
    static float sinceInput;
    static float ignored;
    static SceneObject? ignoredIn;

    /// <summary>The pointer's last place, in pixels of the picture from the lower left.</summary>
    public static Vector2 Position { get; private set; }

    public static bool Down => down;

    /// <summary>Whether the last press was one of the right mouse button, which only drags: it neither clicks nor selects.</summary>
    public static bool IsRightButton { get; private set; }

    /// <summary>True from a press until input is next handled, even if a quick finger has lifted already.</summary>
    public static bool WentDown { get; private set; }

    /// <summary>Whether the last press came quickly after a click in the same place.</summary>
    public static bool IsSecondPress { get; private set; }

    /// <summary>The pointer's last place in an object's own space; null if no camera sees the object.</summary>
    public static Vector2? PlaceIn(SceneObject sceneObject)
    {
        if (Camera.Of(sceneObject.Layer) is not { } camera) return null;
        Vector3 local = sceneObject.FromScenePoint(camera.ToScene(Position));
        return new Vector2(local.X, local.Y);
    }

    /// <summary>The object that took the current press; between two presses, the one that was clicked or dragged last.</summary>
    public static SceneObject? Touched { get; private set; }

    /// <summary>
    /// The object that was clicked last, until a press begins elsewhere. A text input takes what is typed while it is selected.
    /// </summary>
    public static SceneObject? Selected { get; private set; }

    /// <summary>Whether the player has neither clicked nor pressed a key just now. A box that closes meanwhile closes by itself.</summary>
    public static bool IsIdle => !down && sinceInput >= Unseen;

    /// <summary>Whether presses on this object do nothing, as for a moment after <see cref="IgnorePresses"/>.</summary>
    public static bool IgnoresPressesOn(SceneObject target) => ignored > 0f && (ignoredIn == null || target.IsIn(ignoredIn));

    /// <summary>A mouse hovers, a finger doesn't.</summary>
    public static bool CanHover { get; set; } = true;

    /// <summary>
    /// Called by the window or a test with the pointer's place. Reports are handled in order, beginning with the next picture.
    /// </summary>
    /// <param name="isRight">Whether the right mouse button is down, and not the left one or a finger.</param>
    public static void Report(Vector2 position, bool isDown, float wheel = 0f, bool isRight = false) =>
        changes.Enqueue(new Change(position, isDown, wheel, isRight));

    /// <summary>Takes the selection away, or gives it to an object as a click on it would.</summary>
    public static void Select(SceneObject? target)
    {
        if (target == Selected) return;
        SceneObject? former = Selected;
        Selected = target;
        if (former.IsAlive()) Notify(former, static receiver => receiver.OnSelect(false));
        if (target.IsAlive()) Notify(target, static receiver => receiver.OnSelect(true));
    }

    /// <summary>Lets an object react as if a finger pressed or released it.</summary>
    public static void Press(SceneObject target, bool isDown) =>
        Notify(target, isDown ? static receiver => receiver.OnPress(true) : static receiver => receiver.OnPress(false));

    /// <summary>Lets an object react as if a finger clicked it, and selects it.</summary>
    public static void Click(SceneObject target)
    {
        Touched = target;
        Select(target);
        Notify(target, static receiver => receiver.OnClick());
    }

    /// <summary>Releases the pressed object early; the rest of the press reaches nothing.</summary>
    public static void LetGo()
    {
        if (!down || !Touched.IsAlive()) return;
        Press(Touched, false);
        Touched = null;
    }

    /// <summary>Ends a press that the player hasn't ended: a drag stays where it is, and nothing is clicked.</summary>
    public static void Interrupt()
    {
        CancelClick();
        Report(Position, false);
    }

    /// <summary>
    /// Called when a box has gone by itself, or rows have moved. The player's hand may be on its way already, so for a moment presses do
    /// nothing, and neither does one that has begun.
    /// </summary>
    /// <param name="place">What has changed, if presses elsewhere still hit what the player sees there.</param>
    public static void IgnorePresses(SceneObject? place = null)
    {
        // If two places have changed, presses are ignored everywhere.
        ignoredIn = ignored > 0f && ignoredIn != place ? null : place;
        ignored = Unseen;
        CancelClick(place);
    }

    /// <summary>Ends the current press without a click, unless it has become a drag.</summary>
    /// <param name="place">Only ends presses on this object or below it.</param>
    public static void CancelClick(SceneObject? place = null)
    {
        if (!dragging && IsTouched(place)) LetGo();
    }

    /// <summary>Something was reported that nobody has handled yet.</summary>
    internal static bool IsReported => changes.Count > 0;

    internal static void BeginFrame()
    {
        Interpolation.ByHand = true;
        WentDown = false;
        sinceClick += Clock.RealDelta;
        sinceInput = Keys.AnyWentDown ? 0f : sinceInput + Clock.RealDelta;
        ignored -= Clock.RealDelta;
        while (changes.TryDequeue(out Change change))
        {
            // Of several moves only the last is handled. Until a press has become a drag, all are, so that the drag begins in the right
            // place.
            bool isOld = change.Down == down && (dragging || !down) && change.Wheel == 0f
                && changes.TryPeek(out Change next) && next.Down == down;
            if (isOld) continue;
            bool wasDown = down;
            Handle(change);
            // What a click opens covers the screen only from the next picture on. A fast finger may have pressed again already: that press
            // has to wait.
            if (wasDown && !down) break;
        }

        if (CanHover && !down) Hover(HitAreas.Topmost(Position));
        Interpolation.ByHand = false;
    }

    internal static void Reset()
    {
        changes.Clear();
        Overlay.Reset();
        Touched = Selected = hovered = clicked = null;
        down = dragging = WentDown = IsRightButton = false;
        sinceInput = ignored = 0f;
        CanHover = true;
        Position = default;
    }

    static bool IsTouched(SceneObject? place) => place == null || Touched?.IsIn(place) == true;

    static void Handle(Change change)
    {
        Position = change.Position;
        if (change.Wheel != 0f) Wheel(change.Wheel);
        if (change.Down && !down) Begin(change.Right);
        else if (!change.Down && down) End();
        else if (down) Move();
    }

    static void Begin(bool isRight)
    {
        down = WentDown = true;
        dragging = false;
        IsRightButton = isRight;
        pressedAt = draggedTo = Position;
        Touched = Overlay.Takes(Position) ? null : HitAreas.Topmost(Position, isRight);
        if (!isRight) BeginClick();
        if (Touched.IsAlive()) Press(Touched, true);
    }

    static void BeginClick()
    {
        IsSecondPress = clicked is not null && sinceClick < Unseen
            && Vector2.Distance(Position, clickedAt) < ClickReach * Screen.PixelsPerUnit;
        // A quick second press is meant for what the first one has hit, not for what has come up in its place.
        if (IsSecondPress && Touched != clicked) Touched = null;
        if (Touched != null && IgnoresPressesOn(Touched)) Touched = null;
        if (Touched != Selected) Select(null);
    }

    static void Move()
    {
        if (!Touched.IsAlive()) return;
        float unit = Screen.PixelsPerUnit;
        if (!dragging)
        {
            if (Vector2.Distance(Position, pressedAt) < ClickReach * unit) return;
            dragging = true;
            Notify(Touched, static receiver => receiver.OnDragStart());
        }

        Vector2 delta = (Position - draggedTo) / unit;
        draggedTo = Position;
        if (delta == Vector2.Zero || !Touched.IsAlive()) return;
        Collect(Touched);
        for (int i = 0; i < receivers.Count; i++)
        {
            try { receivers[i].OnDrag(delta); }
            catch (Exception problem) { ErrorLog.Report(problem, receivers[i]); }
        }
    }

    static void End()
    {
        // A fast finger may lift in the frame in which it moved.
        Move();
        down = false;
        if (!Touched.IsAlive()) return;
        sinceInput = 0f;
        SceneObject target = Touched;
        Press(target, false);
        if (dragging) Notify(target, static receiver => receiver.OnDragEnd());
        else if (target.IsAlive() && !IsRightButton)
        {
            (clicked, clickedAt, sinceClick) = (target, Position, 0f);
            Click(target);
        }
    }

    static void Hover(SceneObject? over)
    {
        if (over == hovered) return;
        if (hovered.IsAlive()) Notify(hovered, static receiver => receiver.OnHover(false));
        hovered = over;
        if (over.IsAlive()) Notify(over, static receiver => receiver.OnHover(true));
    }

    static void Wheel(float notches)
    {
        // The wheel over a card also scrolls the list that holds the card.
        for (SceneObject? target = HitAreas.Topmost(Position); target != null; target = target.Parent)
        {
            Collect(target);
            for (int i = 0; i < receivers.Count; i++) receivers[i].OnWheel(notches);
        }
    }

    static void Notify(SceneObject target, Action<ITouched> what)
    {
        if (!target.Active) return;
        // A handler may change the object's components, or touch something itself, so each call has a list of its own.
        List<ITouched> now = spareTurns.TryPop(out List<ITouched>? spare) ? spare : [];
        for (int i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is ITouched receiver) now.Add(receiver);
        }

        foreach (ITouched receiver in now)
        {
            if (receiver is Component { ActiveAndEnabled: false }) continue;
            try { what(receiver); }
            catch (Exception problem) { ErrorLog.Report(problem, receiver); }
        }

        now.Clear();
        spareTurns.Push(now);
    }

    static void Collect(SceneObject target)
    {
        receivers.Clear();
        for (int i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is ITouched receiver and Component { ActiveAndEnabled: true }) receivers.Add(receiver);
        }
    }
}
