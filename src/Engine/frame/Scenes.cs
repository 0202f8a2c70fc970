using System.Reflection;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Frame;

/// <summary>Marks a function that builds a scene: an object whose children become the scene's roots.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>One scene is open at a time. A change waits for the end of the frame; until then code sees the old objects.</summary>
public sealed class Scenes
{
    readonly Dictionary<string, Func<SceneObject>> builders = [];
    string? wanted;

    /// <summary>Name of the open scene; empty before the first.</summary>
    public string Current { get; private set; } = "";

    public void AddAll(Assembly assembly)
    {
        foreach ((SceneAttribute mark, Func<SceneObject> build) in Marked.Functions<SceneAttribute, SceneObject>(assembly))
        {
            Add(mark.Name, build);
        }
    }

    public void Add(string name, Func<SceneObject> builder) => builders[name] = builder;

    public bool Has(string name) => builders.ContainsKey(name);

    /// <summary>Takes effect at the end of this frame; the last request of a frame wins.</summary>
    public void Change(string name)
    {
        if (Has(name)) wanted = name;
        else ErrorLog.Report($"Scene {name} Not found.");
    }

    internal void ChangeIfWanted()
    {
        if (wanted == null) return;
        string name = wanted;
        wanted = null;
        foreach (SceneObject root in Stage.Roots.ToArray())
        {
            if (!root.Survives) root.Destroy();
        }

        Current = name;
        SceneObject scene;
        try
        {
            scene = builders[name]();
        }
        catch (Exception problem)
        {
            ErrorLog.Report(problem, $"Scene {name}");
            return;
        }

        Stage.AddAll(scene);
    }
}
