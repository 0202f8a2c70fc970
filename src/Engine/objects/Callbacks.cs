using System.Collections.Concurrent;
using System.Reflection;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

/// <summary>What the engine calls on a component. Override what is needed; the rest costs nothing.</summary>
public abstract partial class Component
{
    /// <summary>Once, when the object is first active, inside the call that activates it.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnDisabled() { }

    /// <summary>Once, before the component's first fixed step or frame. The code that created the object has finished by then.</summary>
    protected internal virtual void OnStart() { }

    /// <summary>Every 0.02 s of game time, whatever the frame rate.</summary>
    protected internal virtual void OnFixedStep() { }

    protected internal virtual void OnFrame() { }

    /// <summary>Tweens, clips, particles and springs advance here, after routines and before late callbacks.</summary>
    protected internal virtual void OnMotion() { }

    /// <summary>After everything has moved.</summary>
    protected internal virtual void OnLateFrame() { }

    /// <summary>Right before drawing; anchors and grids place their objects here.</summary>
    protected internal virtual void OnLayout() { }

    /// <summary>
    /// Before each picture, at the display's pace instead of the frames': for what follows the player's hand. What is moved here is shown
    /// at its new place at once. <see cref="Clock.Ahead"/> tells how far the picture is ahead of the last frame.
    /// </summary>
    protected internal virtual void OnPicture() { }

    /// <summary>Draws above the finished picture, for developers' tools; never called in a player's game.</summary>
    protected internal virtual void OnOverlay(Overlay overlay) { }

    /// <summary>The window was minimised (true) or restored. No frames run in between.</summary>
    protected internal virtual void OnPaused(bool paused) { }

    protected internal virtual void OnQuit() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>The object, or one above it, has another parent, another place among its siblings or another panel.</summary>
    protected internal virtual void OnParentChanged() { }

    /// <summary>On the original, before its values are copied.</summary>
    protected internal virtual void OnBeforeCopy() { }

    /// <summary>After the values were set by a builder or a copy, before <see cref="OnCreated"/>.</summary>
    protected internal virtual void OnBuilt() { }

    /// <summary>Handles a message by its name. False if the component doesn't know it.</summary>
    protected internal virtual bool OnMessage(string message, object? argument) => false;

    [Flags]
    internal enum Steps
    {
        None = 0,
        Fixed = 1,
        Frame = 2,
        Motion = 4,
        Late = 8,
        Layout = 16,
        Start = 32,
        Overlay = 64,
        Picture = 128,
    }

    static readonly ConcurrentDictionary<Type, Steps> stepsOfType = new();

    internal Steps WantedSteps => stepsOfType.GetOrAdd(GetType(), FindSteps);

    internal bool BuiltRan { get; set; }

    internal bool CreatedRan { get; set; }

    internal bool EnabledRan { get; set; }

    internal bool StartRan { get; set; }

    static Steps FindSteps(Type type) =>
        If(type, nameof(OnFixedStep), Steps.Fixed)
        | If(type, nameof(OnFrame), Steps.Frame)
        | If(type, nameof(OnMotion), Steps.Motion)
        | If(type, nameof(OnLateFrame), Steps.Late)
        | If(type, nameof(OnLayout), Steps.Layout)
        | If(type, nameof(OnOverlay), Steps.Overlay)
        | If(type, nameof(OnPicture), Steps.Picture)
        | If(type, nameof(OnStart), Steps.Start);

    static Steps If(Type type, string callback, Steps step)
    {
        MethodInfo method = type.GetMethod(callback, BindingFlags.Instance | BindingFlags.NonPublic)!;
        return method.DeclaringType == typeof(Component) ? Steps.None : step;
    }
}
