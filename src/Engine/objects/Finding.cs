namespace Felthaven.Engine.Objects;

public sealed partial class SceneObject
{
    /// <summary>The first component of a kind on this object, or null.</summary>
    public T? Get<T>() where T : class
    {
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is T found) return found;
        }

        return null;
    }

    /// <summary>All components of a kind on this object, in the order in which they were added.</summary>
    public List<T> GetAll<T>() where T : class
    {
        List<T> found = [];
        AddAll(found);
        return found;
    }

    /// <summary>The first component of a kind on this object or below it, depth first.</summary>
    public T? GetInChildren<T>(bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !Active) return null;
        if (Get<T>() is { } own) return own;
        foreach (SceneObject child in children)
        {
            if (child.GetInChildren<T>(inactiveToo) is { } found) return found;
        }

        return null;
    }

    /// <summary>All components of a kind on this object and below it, depth first.</summary>
    public List<T> GetAllInChildren<T>(bool inactiveToo = false) where T : class
    {
        List<T> found = [];
        AddAllInChildren(found, inactiveToo);
        return found;
    }

    /// <summary>The nearest component of a kind on this object or above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (SceneObject? above = this; above != null; above = above.Parent)
        {
            if (above.Get<T>() is { } found) return found;
        }

        return null;
    }

    /// <summary>Whether the object is this one or lies below it.</summary>
    public bool IsIn(SceneObject? top)
    {
        for (SceneObject? above = this; above != null; above = above.Parent)
        {
            if (above == top) return true;
        }

        return false;
    }

    /// <summary>A direct child, switched on or not.</summary>
    public SceneObject? Child(string name)
    {
        foreach (SceneObject child in children)
        {
            if (child.Name == name) return child;
        }

        return null;
    }

    /// <summary>The object at the end of a path such as "RecommCurr/Lable", switched on or not.</summary>
    public SceneObject? FindPath(string path)
    {
        SceneObject? found = this;
        foreach (string name in path.Split('/'))
        {
            found = found?.Child(name);
        }

        return found;
    }

    /// <summary>This object itself, else the first below it that bears the name, switched on or not.</summary>
    public SceneObject? Find(string name)
    {
        if (Name == name) return this;
        foreach (SceneObject child in children)
        {
            if (child.Find(name) is { } found) return found;
        }

        return null;
    }

    void AddAll<T>(List<T> found) where T : class
    {
        foreach (Component component in components)
        {
            if (component is T match) found.Add(match);
        }
    }

    void AddAllInChildren<T>(List<T> found, bool inactiveToo) where T : class
    {
        if (!inactiveToo && !Active) return;
        AddAll(found);
        foreach (SceneObject child in children) child.AddAllInChildren(found, inactiveToo);
    }
}
