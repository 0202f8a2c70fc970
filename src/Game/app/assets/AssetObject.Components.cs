namespace Felthaven.Game.App.Assets;

public static partial class AssetObject
{
    /// <summary>The name that the object of a manager of this kind bears.</summary>
    public static string GetName<T>() => typeof(T).FullName!;

    public static T InsertComponent<T>(SceneObject sceneObject) where T : Component, new() => sceneObject.Add<T>();

    /// <summary>On the active object of that name, else on one below it that bears the same name.</summary>
    public static T? FindComponent<T>(string? name = null, bool inactiveToo = true) where T : Component
    {
        name ??= GetName<T>();
        if (FindSceneObject(name) is not { } found) return null;
        // Found by a path, it has another name; then only what is below it may have the right one.
        return found.Name == name && found.Get<T>() is { } own ? own : FindComponent<T>(found, name, inactiveToo);
    }

    /// <summary>On the object, else on one below it that is named after the component's kind.</summary>
    public static T? FindComponent<T>(SceneObject? sceneObject, bool inactiveToo = true) where T : Component =>
        sceneObject?.Get<T>() ?? FindComponent<T>(sceneObject, GetName<T>(), inactiveToo);

    /// <summary>The first on the object or below it whose object bears the name; with an empty name, the first of all.</summary>
    public static T? FindComponent<T>(SceneObject? sceneObject, string name, bool inactiveToo = true) where T : Component =>
        sceneObject?.AllBelow<T>(inactiveToo).Find(component => name == "" || component.Name == name);

    /// <summary>All on the object itself when it has any, else those below it that are named after their kind.</summary>
    public static T[]? FindComponents<T>(SceneObject sceneObject) where T : Component =>
        sceneObject.GetAll<T>() is { Count: > 0 } own ? [.. own] : FindComponents<T>(sceneObject, GetName<T>());

    /// <summary>All on the object and below it whose objects bear the name. Null, not an empty array, without any.</summary>
    public static T[]? FindComponents<T>(SceneObject sceneObject, string name) where T : Component
    {
        List<T> found = sceneObject.AllBelow<T>(inactiveToo: true);
        if (name == "") return [.. found];
        found.RemoveAll(component => component.Name != name);
        return found.Count > 0 ? [.. found] : null;
    }

    /// <summary>A new object with the component, named after its kind unless said otherwise.</summary>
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
