/*
 * Brings the callbacks of components into line with the state of their tree. A refresh runs in two
 * phases: SetActive first settles the Active flags of the whole tree and collects the components
 * concerned without running a callback, then Notify creates and enables or disables them. Destroy
 * takes the tree off the stage, switches it off, and disables and ends its components before
 * marking the objects destroyed. Flags on each component keep a callback from running twice, and
 * exceptions from callbacks are reported so that the walk goes on.
 */
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

/// <summary>Switches trees on and off and destroys them, with the callbacks of their components.</summary>
static class Life
{
    // A callback may switch or destroy other trees, so each walk works on a list of its own.
    static readonly Stack<List<Component>> spareLists = new();

    /// <summary>Makes a tree active or inactive, as its switches and its parents say.</summary>
    public static void Refresh(SceneObject top)
    {
        List<Component> touched = Borrow();
        SetActive(top, ShouldBeActive(top), touched);
        Notify(touched);
        GiveBack(touched);
    }

    /// <summary>Called after a component was switched on or off, or was added to an active object.</summary>
    public static void Refresh(Component component)
    {
        Create(component);
        Enable(component);
    }

    /// <summary>Treats all roots as one tree: every component is created before any is enabled.</summary>
    public static void Refresh(List<SceneObject> roots)
    {
        List<Component> touched = Borrow();
        foreach (SceneObject root in roots) SetActive(root, ShouldBeActive(root), touched);
        Notify(touched);
        GiveBack(touched);
    }

    /// <summary>
    /// An object without a parent is active only as a root, so a tree that was merely built with
    /// new stays inactive although its switch is on.
    /// </summary>
    static bool ShouldBeActive(SceneObject top) =>
        top.On && !top.Dying && (top.Parent != null ? top.Parent.Active : top.IsRoot);

    static void Notify(List<Component> touched)
    {
        foreach (Component component in touched) Create(component);
        foreach (Component component in touched) Enable(component);
    }

    public static void Destroy(SceneObject top)
    {
        // Destroyed is set only at the end, so Dying stops a callback that destroys the same tree,
        // or a part of it, again.
        if (top.Destroyed || top.Dying) return;
        top.Leave();
        List<Component> all = Borrow();
        Collect(top, all);
        // No list is passed because all already holds the components.
        SetActive(top, false, null);
        foreach (Component component in all) Disable(component);
        foreach (Component component in all) End(component);
        GiveBack(all);
        MarkDestroyed(top);
    }

    public static void Remove(Component component)
    {
        if (component.Destroyed) return;
        // The object may still be active, so without leaving Disable would return early and
        // OnDisabled would be skipped.
        Disable(component, leaving: true);
        End(component);
        component.Object.ComponentList.Remove(component);
    }

    static void SetActive(SceneObject sceneObject, bool active, List<Component>? touched)
    {
        bool was = sceneObject.Active;
        sceneObject.Active = active;
        if (active && !was) sceneObject.Jump();
        if (active || was) touched?.AddRange(sceneObject.ComponentList);
        List<SceneObject> children = sceneObject.ChildList;
        for (int i = 0; i < children.Count; i++)
        {
            SceneObject child = children[i];
            bool childActive = active && child.On && !child.Dying;
            // A child that was inactive and stays so has nothing active below it, so its subtree
            // is skipped.
            if (childActive || child.Active) SetActive(child, childActive, touched);
        }
    }

    static void Create(Component component)
    {
        if (component.CreatedRan || component.Destroyed || !component.HostActive) return;
        // Set before the callbacks, so a refresh from inside them doesn't create the component
        // again.
        component.CreatedRan = true;
        Stage.Steps.Join(component);
        try
        {
            if (!component.BuiltRan) component.OnBuilt();
            component.BuiltRan = true;
            component.OnCreated();
        }
        catch (Exception problem) { ErrorLog.Report(problem, component); }
    }

    static void Enable(Component component)
    {
        // A callback earlier in the same pass may have switched this component off, so the present
        // state decides, not the one at collection.
        if (!component.ActiveAndEnabled)
        {
            Disable(component);
            return;
        }

        if (component.EnabledRan || !component.CreatedRan) return;
        component.EnabledRan = true;
        if (!component.StartRan) Stage.Steps.AwaitStart(component);
        try { component.OnEnabled(); }
        catch (Exception problem) { ErrorLog.Report(problem, component); }
    }

    static void Disable(Component component, bool leaving = false)
    {
        if (!component.EnabledRan || component.ActiveAndEnabled && !leaving) return;
        component.EnabledRan = false;
        try { component.OnDisabled(); }
        catch (Exception problem) { ErrorLog.Report(problem, component); }
    }

    static void End(Component component)
    {
        if (component.Destroyed) return;
        // A component that was never created gets no OnDestroyed, but is still marked destroyed.
        if (component.CreatedRan)
        {
            try { component.OnDestroyed(); }
            catch (Exception problem) { ErrorLog.Report(problem, component); }
        }

        component.Destroyed = true;
        Stage.Steps.ForgetDestroyed();
    }

    static void Collect(SceneObject sceneObject, List<Component> all)
    {
        sceneObject.Dying = true;
        all.AddRange(sceneObject.ComponentList);
        foreach (SceneObject child in sceneObject.ChildList) Collect(child, all);
    }

    static void MarkDestroyed(SceneObject sceneObject)
    {
        // Set before the loop, because SceneObject.Add refuses destroyed objects and so the
        // component list can't grow through it any more.
        sceneObject.Destroyed = true;
        Stage.Routines.End(sceneObject);
        Stage.Later.End(sceneObject);
        // OnDisabled and OnDestroyed may have added further components and objects, which end here.
        for (int i = 0; i < sceneObject.ComponentList.Count; i++) End(sceneObject.ComponentList[i]);
        foreach (SceneObject child in sceneObject.ChildList) MarkDestroyed(child);
    }

    static List<Component> Borrow() => spareLists.TryPop(out List<Component>? list) ? list : [];

    static void GiveBack(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }
}
