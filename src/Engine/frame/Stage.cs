using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Frame;

/// <summary>
/// The running game: what stands on the stage, and one turn of the loop. The game's subsystems never run the loop;
/// they are components, and the stage calls them.
/// </summary>
public static partial class Stage
{
    internal static List<SceneObject> Roots { get; } = [];

    internal static Steps Steps { get; private set; } = new();

    internal static Routines Routines { get; private set; } = new();

    internal static DelayedCalls Later { get; private set; } = new();

    public static Scenes Scenes { get; private set; } = new();

    /// <summary>An empty stage with fresh clocks, for the program's start and for each test.</summary>
    public static void Begin()
    {
        End();
        Clock.Reset();
        Keys.Reset();
        Pointer.Reset();
        Button.Current = null;
        Screen.Resize(Screen.UnitsWide, Screen.UnitsHigh);
        TargetFrameRate = 50;
        QuitAsked = false;
        Paused = false;
    }

    /// <summary>Tells all components that the program ends, and destroys all objects.</summary>
    public static void End()
    {
        if (Roots.Count > 0) Steps.NotifyQuit();
        while (Roots.Count > 0) Roots[^1].Destroy();
        Steps = new Steps();
        Routines = new Routines();
        Later = new DelayedCalls();
        Scenes = new Scenes();
        Ended?.Invoke();
        // Last: the callbacks above may have set values that are to be written.
        EndServices();
    }

    /// <summary>Raised when all objects have ended: static fields that belong to one stage are reset here.</summary>
    public static event Action? Ended;

    /// <summary>Puts a finished tree on the stage; its callbacks run inside the call.</summary>
    public static SceneObject Add(SceneObject tree)
    {
        if (tree.IsRoot || tree.Parent != null || tree.Destroyed) return tree;
        tree.IsRoot = true;
        Roots.Add(tree);
        Life.Refresh(tree);
        return tree;
    }

    /// <summary>Takes the children of a holder as roots: all are created before any is switched on.</summary>
    internal static void AddAll(SceneObject holder)
    {
        List<SceneObject> trees = [.. holder.Children];
        foreach (SceneObject tree in trees)
        {
            tree.AttachTo(null, keepPose: false);
            tree.IsRoot = true;
            Roots.Add(tree);
        }

        Life.Refresh(trees);
    }

    /// <summary>Makes an object from a template's path. Null, with a line in the log, where there is no such template.</summary>
    public static SceneObject? Create(string path) => Templates.Build(path) is { } tree ? Add(tree) : null;

    public static SceneObject CreateEmpty(string name = "") => Add(new SceneObject(name));

    /// <summary>The object's root lives on when the scene changes.</summary>
    public static void KeepAlive(SceneObject sceneObject) => sceneObject.Root.Survives = true;

    /// <summary>An active object by its name, or by its path from a root.</summary>
    public static SceneObject? Find(string path)
    {
        foreach (SceneObject root in Roots)
        {
            if (!root.Active) continue;
            SceneObject? found = path.Contains('/') ? FindPath(root, path) : FindActive(root, path);
            if (found != null) return found;
        }

        return null;
    }

    /// <summary>The first result of <see cref="FindAll{T}"/>, or null.</summary>
    public static T? Find<T>() where T : class => FindAll<T>().FirstOrDefault();

    /// <summary>All components of a kind whose object has been active at some time, in the order of their first activation.</summary>
    public static IEnumerable<T> FindAll<T>() where T : class => Steps.Every<T>();

    /// <summary>
    /// Sends a message to the object of this name; answers of the native host arrive in this way. Unknown names are logged and ignored.
    /// </summary>
    public static void Send(string objectName, string message, object? argument = null)
    {
        if (Find(objectName) is not { } receiver) ErrorLog.Report($"No object \"{objectName}\" for {message}.");
        else if (!receiver.Send(message, argument)) ErrorLog.Report($"\"{objectName}\" doesn't know {message}.");
    }

    static SceneObject? FindPath(SceneObject root, string path)
    {
        int cut = path.IndexOf('/');
        if (root.Name != path[..cut]) return null;
        SceneObject? found = root.FindPath(path[(cut + 1)..]);
        return found is { Active: true } ? found : null;
    }

    static SceneObject? FindActive(SceneObject from, string name)
    {
        if (from.Name == name) return from;
        foreach (SceneObject child in from.ChildList)
        {
            if (child.Active && FindActive(child, name) is { } found) return found;
        }

        return null;
    }
}
