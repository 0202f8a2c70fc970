using System.Numerics;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>
/// Brings one of its object's children to the middle of the scroll view above: the one that code names, and after a
/// drag the nearest. A notch of the wheel brings the next one.
/// </summary>
public sealed class CentreOnChild : Component
{
    ScrollView? view;
    SceneObject? centred;

    public float Strength { get; set; } = 10f;

    /// <summary>The child in the middle, or on its way there.</summary>
    public SceneObject? Centred
    {
        get => centred.IsAlive() ? centred : null;
        set
        {
            if (value != null) CentreOn(value);
        }
    }

    /// <summary>Run when the centred child has arrived in the middle.</summary>
    public HandlerList Finished { get; private set; } = new();

    /// <summary>Called when another child becomes the centred one.</summary>
    public event Action<SceneObject>? Changed;

    public void CentreOn(SceneObject child, bool atOnce = false)
    {
        if (FindView() is not { } scroll) return;
        bool other = child != centred;
        centred = child;
        scroll.Stop();
        Vector2 way = Way(scroll, child);
        if (atOnce) scroll.MoveBy(way);
        else PanelSpring.Begin(scroll.Panel, scroll.At + way, Strength).Finished.Set(Arrive);
        if (other) Changed?.Invoke(child);
        if (atOnce) Finished.Run(this);
    }

    /// <summary>False also while it is on its way, or after something has moved the list.</summary>
    public bool IsInMiddle(SceneObject child) => FindView() is not { } scroll || Way(scroll, child).Length() < 1f;

    /// <summary>Centres the nearest child, counting how far the content would still run.</summary>
    public void Recentre()
    {
        if (FindView() is not { } scroll) return;
        Vector2 run = scroll.Momentum;
        SceneObject? nearest = null;
        float least = float.MaxValue;
        foreach (SceneObject child in Object.Children)
        {
            if (!child.On) continue;
            float distance = (Way(scroll, child) - run).Length();
            if (distance >= least) continue;
            (nearest, least) = (child, distance);
        }

        if (nearest != null) CentreOn(nearest);
    }

    protected internal override void OnStart()
    {
        if (FindView() is not { } scroll) return;
        scroll.Free = true;
        scroll.DragEnded += Recentre;
        scroll.WheelTurned += Step;
        if (centred == null) Recentre();
    }

    protected internal override void OnDestroyed()
    {
        if (!view.IsAlive()) return;
        view.DragEnded -= Recentre;
        view.WheelTurned -= Step;
    }

    /// <summary>Centres the next child. Turning the wheel away from oneself leads back to the beginning.</summary>
    void Step(float notches)
    {
        if (FindView() is not { } scroll || Centred is not { } from) return;
        Vector2 here = Way(scroll, from);
        SceneObject? next = null;
        float least = float.MaxValue;
        foreach (SceneObject child in Object.Children)
        {
            Vector2 way = Way(scroll, child) - here;
            float distance = (way.X - way.Y) * MathF.Sign(notches);
            if (child.On && distance > 1f && distance < least) (next, least) = (child, distance);
        }

        if (next != null) CentreOn(next);
    }

    ScrollView? FindView() => view.IsAlive() ? view : view = Object.GetInParents<ScrollView>();

    void Arrive() => Finished.Run(this);

    /// <summary>How far the content has to move until the child stands in the middle.</summary>
    static Vector2 Way(ScrollView scroll, SceneObject child)
    {
        Vector3 place = scroll.Object.FromScenePoint(child.ScenePosition);
        Vector2 way = scroll.Panel.View.Centre - new Vector2(place.X, place.Y);
        return new Vector2(scroll.Horizontal ? way.X : 0f, scroll.Vertical ? way.Y : 0f);
    }
}
