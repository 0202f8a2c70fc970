namespace Felthaven.Game.App.Assets;

public static partial class AssetObject
{
    /// <summary>The name of the scene object that holds a manager of this type.</summary>
    public static string GetName<T>() => typeof(T).FullName!;

    public static T InsertComponent<T>(SceneObject sceneObject) where T : Component, new() => sceneObject.Add<T>();

    /// <summary>Finds the component on the active object of this name, or on an object below it with the same name.</summary>
    public static T? FindComponent<T>(string? name = null, bool inactiveToo = true) where T : Component
    {
        name ??= GetName<T>();
        if (FindSceneObject(name) is not { } found) return null;
        // Given a path of names, this finds no component: the object is named like the last part only.
        return found.Name == name && found.Get<T>() is { } own ? own : FindComponent<T>(found, name, inactiveToo);
    }

    /// <summary>Finds the component on the object, or on one below it that is named after the component's type.</summary>
    public static T? FindComponent<T>(SceneObject? sceneObject, bool inactiveToo = true) where T : Component =>
        sceneObject?.Get<T>() ?? FindComponent<T>(sceneObject, GetName<T>(), inactiveToo);

    /// <summary>
    /// Finds the first component on or below the object whose own object has this name; with an empty name, the first of any.
    /// </summary>
    public static T? FindComponent<T>(SceneObject? sceneObject, string name, bool inactiveToo = true) where T : Component =>
        sceneObject?.GetAllInChildren<T>(inactiveToo).Find(component => name == "" || component.Name == name);

    /// <summary>
    /// Finds all such components on the object itself; if it has none, those below it whose objects are named after the type.
    /// </summary>
    public static T[]? FindComponents<T>(SceneObject sceneObject) where T : Component =>
        sceneObject.GetAll<T>() is { Count: > 0 } own ? [.. own] : FindComponents<T>(sceneObject, GetName<T>());

    /// <summary>
    /// Finds all such components on and below the object whose objects have this name; null if there are none. An empty name finds all.
    /// </summary>
    public static T[]? FindComponents<T>(SceneObject sceneObject, string name) where T : Component
    {
        List<T> found = sceneObject.GetAllInChildren<T>(inactiveToo: true);
        if (name == "") return [.. found];
        found.RemoveAll(component => component.Name != name);
        return found.Count > 0 ? [.. found] : null;
    }

    /// <summary>Creates an object with the component. Without a name it is named after the component's type.</summary>
    public static T CreateComponent<T>(string? name = null, SceneObject? parent = null) where T : Component, new()
    {
        SceneObject made = NewSceneObject(name ?? GetName<T>(), parent);
        return made.Get<T>() ?? made.Add<T>();
    }

    public static bool RemoveComponent<T>() where T : Component => Remove(FindComponent<T>());

    public static bool RemoveComponent<T>(SceneObject sceneObject) where T : Component => Remove(sceneObject.Get<T>());

    static bool Remove(Component? component)
    {
        component?.Remove();
        return component != null;
    }
}
