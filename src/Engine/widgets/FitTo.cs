using System.Numerics;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets;

/// <summary>
/// Keeps the widget of its object around another one, whatever size that takes: a banner around its text.
/// <code>new Slab(Planes.Chalk, 0, 0) { With = [new FitTo(label, 24, 12)] }</code>
/// </summary>
public sealed class FitTo(Widget inner, int aside, int above) : Component
{
    public Widget Inner { get; set; } = inner;

    /// <summary>Units that are left free beside the inner widget, on each side.</summary>
    public int Aside { get; set; } = aside;

    /// <summary>Units that are left free above the inner widget, and as many below.</summary>
    public int Above { get; set; } = above;

    public void UpdateNow()
    {
        if (!Inner.IsAlive() || Object.Get<Widget>() is not { } outer) return;
        outer.Pivot = Pivot.Centre;
        outer.Size = (Inner.Width + 2 * Aside, Inner.Height + 2 * Above);
        Object.ScenePosition = Inner.Object.ToScenePoint(new Vector3(Inner.Area.Centre, 0f));
    }

    /// <summary>Runs right before drawing, so that both widgets change in the same frame.</summary>
    protected internal override void OnLayout() => UpdateNow();
}
