using System.Reflection;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

/// <summary>Marks a function that builds an object tree, and gives it the path under which others ask for it.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}

/// <summary>All object trees that can be made by path.</summary>
public static class Templates
{
    static readonly Dictionary<string, Func<SceneObject>> builders = [];
    static readonly HashSet<Assembly> known = [];

    public static IEnumerable<string> Paths => builders.Keys;

    /// <summary>Finds every function with a <see cref="TemplateAttribute"/>.</summary>
    public static void AddAll(Assembly assembly)
    {
        if (!known.Add(assembly)) return;
        foreach ((TemplateAttribute mark, Func<SceneObject> build) in Marked.Functions<TemplateAttribute, SceneObject>(assembly))
        {
            Add(mark.Path, build);
        }
    }

    public static void Add(string path, Func<SceneObject> builder) => builders[path] = builder;

    public static bool Has(string path) => builders.ContainsKey(WithoutExtension(path));

    /// <summary>
    /// Builds a tree that isn't on the stage yet, named after the path's last part. Null, with a line in the log, for an unknown path.
    /// </summary>
    public static SceneObject? Build(string path)
    {
        path = WithoutExtension(path);
        if (!builders.TryGetValue(path, out Func<SceneObject>? build))
        {
            ErrorLog.Report($"{path} Not found.");
            return null;
        }

        SceneObject made = build();
        made.Name = path[(path.LastIndexOf('/') + 1)..];
        return made;
    }

    static string WithoutExtension(string path)
    {
        int dot = path.LastIndexOf('.');
        return dot > 0 && dot > path.LastIndexOf('/') ? path[..dot] : path;
    }
}
