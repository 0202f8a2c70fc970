using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets;

/// <summary>
/// Something flat of the interface. It is drawn by the nearest panel above it; without one it draws nothing.
/// </summary>
public abstract class Widget : Component, IFades
{
    int width = 100;
    int height = 100;
    int? depth;
    Pivot pivot = Pivot.Centre;
    Colour colour = Colour.White;
    Panel? panel;
    Widget? above;
    bool knowsPlace;

    /// <summary>In whole units.</summary>
    public virtual int Width
    {
        get => width;
        set
        {
            if (width == value) return;
            width = value;
            OnResized();
        }
    }

    public virtual int Height
    {
        get => height;
        set
        {
            if (height == value) return;
            height = value;
            OnResized();
        }
    }

    /// <summary>Both at once, for builders.</summary>
    public (int Width, int Height) Size
    {
        get => (Width, Height);
        set => (Width, Height) = value;
    }

    public virtual Pivot Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            pivot = value;
            OnResized();
        }
    }

    /// <summary>
    /// Places the upper left corner as design pictures measure it (docs/look.md): to the right and down from the parent's place.
    /// </summary>
    public (float Right, float Down) TopLeft
    {
        set
        {
            Pivot = Pivot.TopLeft;
            At = new Vector2(value.Right, -value.Down);
        }
    }

    /// <summary>
    /// Higher lies above lower inside one panel; equals follow the tree, a child above its parent and a later child above
    /// an earlier one. As long as none is set, it is that of the widget above.
    /// </summary>
    public int Depth
    {
        get => depth ?? Object.Parent?.GetInParents<Widget>()?.Depth ?? 0;
        set
        {
            if (depth == value) return;
            depth = value;
            panel?.Disorder();
        }
    }

    /// <summary>Tint, with the widget's own alpha.</summary>
    public Colour Colour
    {
        get => colour;
        set
        {
            if (colour == value) return;
            bool alphaToo = colour.A != value.A;
            colour = value;
            if (alphaToo) Opacity.Changed();
            OnRecoloured();
        }
    }

    public float Alpha
    {
        get => colour.A / 255f;
        set => Colour = colour with { A = (byte)Math.Clamp(MathF.Round(value * 255f), 0f, 255f) };
    }

    /// <summary>The widget's rectangle in its object's space.</summary>
    public Rect Area
    {
        get
        {
            Vector2 size = new(Width, Height);
            Vector2 corner = -pivot.Share() * size;
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>The nearest panel at or above the widget.</summary>
    public Panel? Panel
    {
        get
        {
            FindPlace();
            return panel;
        }
    }

    /// <summary>Its own alpha times that of the widgets above it in the same panel, and of all panels above.</summary>
    public float FinalAlpha => opacity.Of(this);

    /// <summary>The draw call that it was last drawn with; effects on the widget take their place in the drawing order from it.</summary>
    public DrawGroup? Group { get; internal set; }

    /// <summary>Called whenever the widget is about to be drawn. A handler may remove itself.</summary>
    public event Action<Widget>? Drawing;

    /// <summary>Neighbours with the same material share a draw call. Null for widgets without a texture of their own.</summary>
    protected internal virtual object? Material => null;

    /// <summary>Paints in the object's own space; place, alpha and clipping are set.</summary>
    protected internal abstract void Paint(Canvas canvas);

    /// <summary>Shifts the depth of all widgets at and below an object.</summary>
    public static void ShiftDepth(SceneObject top, int by)
    {
        // From the bottom up: a widget without a depth of its own takes the one above, which must not be shifted yet.
        List<Widget> widgets = top.GetAllInChildren<Widget>(inactiveToo: true);
        for (int i = widgets.Count - 1; i >= 0; i--) widgets[i].Depth += by;
    }

    internal float AlphaAbove
    {
        get
        {
            FindPlace();
            return above != null ? above.FinalAlpha : panel?.FinalAlpha ?? 1f;
        }
    }

    /// <summary>The depth that the panel has found for it.</summary>
    internal int SortingDepth { get; private set; }

    internal int FindDepth(int above) => SortingDepth = depth ?? above;

    internal void RaiseDrawing() => Drawing?.Invoke(this);

    /// <summary>Called when the size or the pivot has changed.</summary>
    protected virtual void OnResized() { }

    protected virtual void OnRecoloured() { }

    protected internal override void OnEnabled() => Panel?.Disorder();

    /// <summary>An inactive widget isn't always told of changes above it, so it has to look for its panel again.</summary>
    protected internal override void OnDisabled()
    {
        panel?.Disorder();
        knowsPlace = false;
    }

    protected internal override void OnParentChanged()
    {
        panel?.Disorder();
        knowsPlace = false;
        Opacity.Changed();
        Panel?.Disorder();
    }

    Opacity opacity;

    void FindPlace()
    {
        if (knowsPlace) return;
        knowsPlace = Object.Active;
        panel = Object.GetInParents<Panel>();
        above = Object.Get<Panel>() == null ? Object.Parent?.GetInParents<Widget>() : null;
        // A widget above the panel doesn't fade what the panel draws.
        if (above != null && above.Panel != panel) above = null;
    }
}
