using Felthaven.Engine.Drawing;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Cameras;

/// <summary>
/// Something that is drawn without being a widget: balls, pictures of the table, particles, meshes. It takes its place
/// among all that a camera draws by its queue, or by its relation to a widget.
/// </summary>
public abstract class Visual : Component
{
    static readonly List<Visual> active = [];

    SceneObject? target;
    Widget? widget;
    int offset;

    /// <summary>Low draws first. Visuals with the same queue keep their order; one that is switched on comes last among them.</summary>
    public int Queue { get; set; }

    /// <summary>Keeps the visual's queue this far above the highest of an object, also when that changes; below it if negative.</summary>
    public void StandOn(SceneObject sceneObject, int above = 1) => (target, widget, offset) = (sceneObject, null, above);

    /// <summary>Keeps the visual's queue this far above that of one widget, also when that changes; below it if negative.</summary>
    public void StandOn(Widget on, int above = 1) => (target, widget, offset) = (null, on, above);

    /// <summary>
    /// The highest queue of the panel that draws an object, and of the visuals at and below the object; -1 if there is neither. Visuals
    /// that StandOn has tied to an object don't count.
    /// </summary>
    public static int TopOf(SceneObject sceneObject, Visual? except = null)
    {
        int top = sceneObject.GetInParents<Panel>()?.HighestQueue ?? -1;
        for (int i = 0; i < active.Count; i++)
        {
            Visual other = active[i];
            if (other != except && other.target == null && other.Queue > top && other.Object.IsIn(sceneObject)) top = other.Queue;
        }

        return top;
    }

    /// <summary>Paints in the object's own x-y plane; the canvas is already placed there.</summary>
    protected internal abstract void Paint(Canvas canvas);

    internal static List<Visual> Sorted()
    {
        for (int i = 0; i < active.Count; i++)
        {
            Visual moving = active[i];
            moving.FollowTarget();
            int place = i;
            for (; place > 0 && active[place - 1].Queue > moving.Queue; place--) active[place] = active[place - 1];
            active[place] = moving;
        }

        return active;
    }

    protected internal override void OnEnabled() => active.Add(this);

    protected internal override void OnDisabled() => active.Remove(this);

    void FollowTarget()
    {
        if (target.IsAlive()) Queue = TopOf(target, this) + offset;
        else if (widget.IsAlive()) Queue = (widget.Group?.FinalQueue ?? 0) + offset;
    }
}
