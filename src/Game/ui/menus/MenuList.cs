using System.Reflection;

namespace Felthaven.Game.Ui.Menus;

/// <summary>Every class that is marked as a menu, by its path.</summary>
static class MenuList
{
    /// <summary>What stands below it is for developers and never comes into a player's lobby.</summary>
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
