using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

/// <summary>
/// A node of the scene tree. Made with <c>new</c> it is only a plan: it comes to life, callbacks included, when it
/// is put on the stage (<see cref="Stage.Add(SceneObject)"/>) or under a parent that stands there.
/// </summary>
public sealed partial class SceneObject
{
    readonly List<Component> components = [];
    readonly List<SceneObject> children = [];
    bool on = true;

    public SceneObject(string name = "") => Name = name;

    /// <summary>Any characters. Names carry data: handlers read serials from them, grids sort by them.</summary>
    public string Name { get; set; }

    public SceneObject? Parent { get; private set; }

    /// <summary>In a stable order. Setting adds to what is there.</summary>
    public IReadOnlyList<SceneObject> Children
    {
        get => children;
        set
        {
            foreach (SceneObject child in value) child.AttachTo(this, keepPose: false);
        }
    }

    /// <summary>In the order in which they were added. Setting adds to what is there.</summary>
    public IReadOnlyList<Component> Components
    {
        get => components;
        set
        {
            foreach (Component component in value) Add(component);
        }
    }

    /// <summary>The object's own switch; see <see cref="Active"/>.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (on == value || Destroyed) return;
            on = value;
            Life.Refresh(this);
        }
    }

    /// <summary>Switched on with all its parents, and on the stage.</summary>
    public bool Active { get; internal set; }

    /// <summary>
    /// True from the end of <see cref="Destroy()"/>; ask <see cref="Liveness.IsAlive(SceneObject?)"/>, which knows null too.
    /// </summary>
    public bool Destroyed { get; internal set; }

    internal bool Dying { get; set; }

    /// <summary>Roots stand on the stage by themselves, others by their parents.</summary>
    internal bool IsRoot { get; set; }

    /// <summary>Roots only: lives on when the scene changes.</summary>
    internal bool Survives { get; set; }

    public SceneObject Root
    {
        get
        {
            SceneObject top = this;
            while (top.Parent != null) top = top.Parent;
            return top;
        }
    }

    internal bool OnStage => Root.IsRoot;

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        if (Destroyed) return component;
        component.SitOn(this);
        components.Add(component);
        if (Active) Life.Refresh(component);
        return component;
    }

    /// <summary>Adds a child that keeps its local values.</summary>
    public SceneObject Add(SceneObject child)
    {
        child.AttachTo(this, keepPose: false);
        return child;
    }

    /// <summary>Null makes it a root again.</summary>
    public void AttachTo(SceneObject? parent, bool keepPose = true)
    {
        if (Destroyed || parent is { Destroyed: true } || parent == Parent && parent != null) return;
        for (SceneObject? above = parent; above != null; above = above.Parent)
        {
            if (above == this) throw new InvalidOperationException($"\"{Name}\" can't stand below itself.");
        }

        Pose pose = keepPose ? ReadScenePose() : default;
        bool wasOnStage = OnStage;
        Leave();
        Jump();
        Parent = parent;
        if (parent != null)
        {
            parent.children.Add(this);
            if (parent.layer != 0) SetLayerBelow(parent.layer);
        }
        else if (wasOnStage)
        {
            IsRoot = true;
            Stage.Roots.Add(this);
        }

        MarkMoved();
        if (keepPose) WriteScenePose(pose);
        Life.Refresh(this);
        if (Active) NotifyParentChanged(this);
    }

    /// <summary>The place among its siblings. Some code finds children by their number, so the order matters.</summary>
    public int Place
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null || Place == value) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            if (Active) NotifyParentChanged(this);
        }
    }

    /// <summary>
    /// Works at once: when the call returns, the object and all below it count as absent. Harmless on a destroyed one.
    /// </summary>
    public void Destroy() => Life.Destroy(this);

    public void DestroyChildren()
    {
        for (int i = children.Count - 1; i >= 0; i--) children[i].Destroy();
    }

    /// <summary>
    /// The whole subtree with its present values; references inside it point into the copy. The copy has no parent
    /// and, where it is switched on, is alive when the call returns.
    /// </summary>
    public SceneObject Copy() => Stage.Add(Copier.Copy(this));

    /// <summary>A copy below a parent, with the local values of the original.</summary>
    public SceneObject CopyUnder(SceneObject parent)
    {
        SceneObject copy = Copy();
        copy.AttachTo(parent, keepPose: false);
        return copy;
    }

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";

    internal List<Component> ComponentList => components;

    internal List<SceneObject> ChildList => children;

    internal void Leave()
    {
        if (Parent != null)
        {
            Parent.children.Remove(this);
            Parent = null;
        }

        if (!IsRoot) return;
        IsRoot = false;
        Stage.Roots.Remove(this);
    }

    /// <summary>Tells an object and all below it that their parent, place or panel has changed.</summary>
    internal static void NotifyParentChanged(SceneObject top)
    {
        for (int i = 0; i < top.components.Count; i++) top.components[i].OnParentChanged();
        for (int i = 0; i < top.children.Count; i++) NotifyParentChanged(top.children[i]);
    }
}
