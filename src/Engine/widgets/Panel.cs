using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets;

/// <summary>
/// Draws the widgets below it, down to the next panel. Panels lie over each other by their depth over the whole
/// interface; alpha and clipping hold for all inside.
/// </summary>
public sealed class Panel : Component, IFades, IInterpolated
{
    readonly List<Widget> widgets = [];
    readonly List<DrawGroup> groups = [];

    /// <summary>Groups to use again: while a list moves, its rows come and go, and their groups with them.</summary>
    readonly Stack<DrawGroup> spareGroups = [];
    bool sorted;
    int depth;
    float alpha = 1f;
    Rect? clip;
    Vector2 clipOffset;
    Vector2 formerOffset;
    Vector2 presentOffset;
    long offsetMoved = -1;
    Opacity opacity;

    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value) return;
            depth = value;
            PanelOrder.Changed();
        }
    }

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            Widgets.Opacity.Changed();
        }
    }

    /// <summary>Set when a menu closes: touches then reach neither what is inside nor what lies below.</summary>
    public bool IsShut { get; set; }

    /// <summary>The visible part, in the panel's own space and before the offset. Null cuts nothing off.</summary>
    public Rect? Clip
    {
        get => clip;
        set => clip = value;
    }

    /// <summary>How far a scroll view has moved the visible part.</summary>
    public Vector2 ClipOffset
    {
        get => clipOffset;
        set
        {
            if (clipOffset == value) return;
            if (offsetMoved != Clock.FrameNumber)
            {
                (offsetMoved, formerOffset) = (Clock.FrameNumber, clipOffset);
                Interpolation.Add(this);
            }

            clipOffset = value;
            ClipMoved?.Invoke();
        }
    }

    /// <summary>Moves what is inside and leaves the visible part where it is on the screen.</summary>
    public void MoveContent(Vector2 by)
    {
        Object.Position += new Vector3(by, 0f);
        ClipOffset -= by;
    }

    /// <summary>Called when the visible part has moved. There is only one handler; setting another replaces it.</summary>
    public Action? ClipMoved { get; set; }

    /// <summary>The visible part, or the whole screen.</summary>
    public Rect View
    {
        get
        {
            Rect whole = clip ?? Rect.Centred(Screen.UnitsWide, Screen.UnitsHigh);
            return whole.Moved(clipOffset.X, clipOffset.Y);
        }
    }

    /// <summary>Along the edges of the clip, pictures fade over so many units.</summary>
    public Vector2 Softness { get; set; }

    /// <summary>Place of the panel's first draw call among all that the interface draws.</summary>
    public int StartingQueue { get; internal set; }

    /// <summary>From the lowest to the highest.</summary>
    public IReadOnlyList<DrawGroup> Groups => groups;

    public int HighestQueue => groups.Count > 0 ? groups[^1].FinalQueue : StartingQueue;

    public float FinalAlpha => opacity.Of(this);

    /// <summary>
    /// Gives an object a panel of its own, which draws it above or below its surroundings until the panel is <see cref="Lower"/>ed.
    /// </summary>
    public static Panel Raise(SceneObject sceneObject, int depth)
    {
        Panel own = sceneObject.Add(new Panel { Depth = depth });
        SceneObject.NotifyParentChanged(sceneObject);
        return own;
    }

    /// <summary>Removes this panel, so that the one above draws the object again.</summary>
    public void Lower()
    {
        SceneObject raised = Object;
        Remove();
        SceneObject.NotifyParentChanged(raised);
    }

    /// <summary>
    /// Moves the clip as far as the content, in the other direction, so that the visible part stays where it is on the screen.
    /// </summary>
    void IInterpolated.Interpolate(float share)
    {
        presentOffset = clipOffset;
        if (Object.IsOnItsWay) clipOffset = Vector2.Lerp(formerOffset, presentOffset, share);
    }

    void IInterpolated.EndInterpolation() => clipOffset = presentOffset;

    internal float AlphaAbove => Object.Parent?.GetInParents<Panel>()?.FinalAlpha ?? 1f;

    internal bool Shows(Vector3 scenePoint)
    {
        if (clip == null) return true;
        Vector3 local = Object.FromScenePoint(scenePoint);
        return View.Contains(new Vector2(local.X, local.Y));
    }

    /// <summary>Called when a widget came, went or changed its depth.</summary>
    internal void Disorder()
    {
        sorted = false;
        PanelOrder.Changed();
    }

    /// <summary>In the order in which they are drawn.</summary>
    internal IReadOnlyList<Widget> Drawn => widgets;

    protected internal override void OnEnabled()
    {
        PanelOrder.Join(this);
        Disorder();
    }

    protected internal override void OnDisabled() => PanelOrder.Leave(this);

    protected internal override void OnParentChanged()
    {
        Widgets.Opacity.Changed();
        Disorder();
    }

    /// <summary>Sorts the widgets and groups neighbours that can be drawn together.</summary>
    internal void PutInOrder()
    {
        if (sorted) return;
        sorted = true;
        widgets.Clear();
        Collect(Object, 0);
        SortByDepth();
        int used = 0;
        object? material = null;
        for (int i = 0; i < widgets.Count; i++)
        {
            Widget widget = widgets[i];
            if (i == 0 || widget.Material != material)
            {
                if (used == groups.Count) groups.Add(spareGroups.TryPop(out DrawGroup? spare) ? spare : new DrawGroup());
                groups[used++].BaseQueue = (used - 1) * DrawGroup.Distance;
                material = widget.Material;
            }

            widget.Group = groups[used - 1];
        }

        for (; groups.Count > used; groups.RemoveAt(groups.Count - 1)) spareGroups.Push(groups[^1]);
    }

    void Collect(SceneObject from, int depth)
    {
        int above = depth;
        for (int i = 0; i < from.Components.Count; i++)
        {
            if (from.Components[i] is not Widget widget) continue;
            depth = widget.FindDepth(above);
            if (widget.Enabled) widgets.Add(widget);
        }

        for (int i = 0; i < from.Children.Count; i++)
        {
            SceneObject child = from.Children[i];
            if (child.Active && child.Get<Panel>() is not { Enabled: true }) Collect(child, depth);
        }
    }

    /// <summary>Sorts by insertion: that keeps the tree's order among equals, and is quick because most lists are nearly sorted.</summary>
    void SortByDepth()
    {
        for (int i = 1; i < widgets.Count; i++)
        {
            Widget moving = widgets[i];
            int place = i;
            for (; place > 0 && widgets[place - 1].SortingDepth > moving.SortingDepth; place--) widgets[place] = widgets[place - 1];
            widgets[place] = moving;
        }
    }
}
