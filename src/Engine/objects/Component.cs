using System.Numerics;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

/// <summary>
/// A behaviour, a widget or a renderer that sits on an object. In a builder it may be made on its own: it then gets
/// an object of its own, and <see cref="Name"/>, <see cref="At"/>, <see cref="Children"/> and <see cref="With"/>
/// speak of that object.
/// </summary>
public abstract partial class Component
{
    SceneObject? host;
    bool enabled = true;

    /// <summary>The object it sits on; still readable once that is destroyed.</summary>
    public SceneObject Object
    {
        get
        {
            if (host == null) new SceneObject().Add(this);
            return host!;
        }
    }

    /// <summary>Whether the component sits on an object yet; reading <see cref="Object"/> would create one.</summary>
    protected internal bool HasObject => host != null;

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value || Destroyed) return;
            enabled = value;
            Life.Refresh(this);
        }
    }

    /// <summary>Switched on, and its object active.</summary>
    public bool ActiveAndEnabled => enabled && HostActive && !Destroyed;

    internal bool HostActive => host is { Active: true };

    public bool Destroyed { get; internal set; }

    public string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    /// <summary>Where the object stands below its parent; x to the right, y up.</summary>
    public Vector2 At
    {
        get => new(Object.Position.X, Object.Position.Y);
        set => Object.Position = new Vector3(value, Object.Position.Z);
    }

    /// <summary>The object's own switch; the object is inactive all the same while a parent is off.</summary>
    public bool On
    {
        get => Object.On;
        set => Object.On = value;
    }

    public IReadOnlyList<SceneObject> Children
    {
        get => Object.Children;
        set => Object.Children = value;
    }

    /// <summary>Further components of the same object.</summary>
    public IReadOnlyList<Component> With
    {
        get => Object.Components;
        set => Object.Components = value;
    }

    /// <summary>Lets a component stand in a list of child objects.</summary>
    public static implicit operator SceneObject(Component component) => component.Object;

    /// <summary>Removes only this component.</summary>
    public void Remove() => Life.Remove(this);

    /// <summary>
    /// Starts work that is spread over frames; its first part runs inside this call. It ends with the object, not when
    /// the object is merely switched off. On an inactive object nothing starts.
    /// </summary>
    public Routine? Run(IEnumerator<Wait> work) => Object.Active ? Stage.Routines.Start(Object, work) : null;

    /// <summary>Calls an operation after so many seconds of game time. Asking again for the same operation starts the wait anew.</summary>
    public void CallLater(Action operation, float seconds)
    {
        CancelCall(operation);
        Stage.Later.Add(Object, seconds, operation);
    }

    public void CancelCall(Action operation) => Stage.Later.Cancel(Object, operation);

    public override string ToString() => host == null ? GetType().Name : $"{host} ({GetType().Name})";

    internal void SitOn(SceneObject sceneObject)
    {
        if (host != null)
        {
            throw new InvalidOperationException(
                $"{this} already sits on an object of its own, so it can't be a further component of \"{sceneObject}\". As a child it goes in with Children, or as its Object.");
        }

        host = sceneObject;
    }
}
