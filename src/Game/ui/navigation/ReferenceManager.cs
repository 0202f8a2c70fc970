namespace Felthaven.Game.Ui.Navigation;

/// <summary>
/// The hub through which menus open, close and get their data, so that nobody needs to know them. Each handler type
/// declared here brings its event, which bears the same name without the line, and the function that raises it: Open...
/// is raised by Show..., Close... by Hide..., all others by Received....
/// <code>
/// [Hears(nameof(OpenRankingMenu))] void Open() => ... // the menu, while it lives
/// ReferenceManager.ShowRankingMenu();                 // anybody
/// new MenuButton("Ranking") { Clicked = ReferenceManager.ShowRankingMenu }
/// </code>
/// An event that nobody listens to is lost.
/// </summary>
[Hub]
public static partial class ReferenceManager
{
    static ReferenceManager() => Stage.Ended += ForgetAll;

    /// <summary>
    /// Somebody hears what this function raises, so a button that leads there leads to something. For a function that isn't the hub's it is
    /// always true.
    /// <code>ReferenceManager.IsHeard(ReferenceManager.ShowShopMenu)</code>
    /// </summary>
    public static bool IsHeard(Delegate open) => open.Method.DeclaringType != typeof(ReferenceManager) || IsHeard(open.Method.Name);
}
