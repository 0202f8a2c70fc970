using System.Reflection;

namespace Felthaven.Game.Ui.Menus;

/// <summary>The paths of all classes that have a <see cref="MenuAttribute"/>.</summary>
static class MenuList
{
    /// <summary>Menus whose paths begin with this are for developers; the game's own lobby leaves them out.</summary>
    public const string Places = "Places/";

    static readonly List<string> paths = [];
    static readonly HashSet<Assembly> known = [];

    public static IReadOnlyList<string> Paths => paths;

    public static void AddAll(Assembly project)
    {
        if (!known.Add(project)) return;
        foreach ((string path, Func<Controller> make) in project.GetCustomAttribute<ProjectMenusAttribute>()?.All ?? [])
        {
            paths.Add(path);
            Templates.Add(path, () => make());
        }
    }
}
