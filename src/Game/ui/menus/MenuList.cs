namespace Felthaven.Game.Ui.Menus;

/// <summary>Every class that is marked as a menu, by its path. Written by the build.</summary>
static partial class MenuList
{
    /// <summary>What stands below it is for developers and never comes into a player's lobby.</summary>
    public const string Places = "Places/";

    static readonly List<string> paths = [];

    public static IReadOnlyList<string> Paths
    {
        get
        {
            if (paths.Count == 0) AddAll();
            return paths;
        }
    }

    static partial void AddAll();

    static void Add(string path, Func<Controller> make)
    {
        paths.Add(path);
        Templates.Add(path, () => make());
    }
}
