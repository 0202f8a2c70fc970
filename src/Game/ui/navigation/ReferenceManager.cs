namespace Felthaven.Game.Ui.Navigation;

/// <summary>
/// The hub through which menus are opened, closed and given data, so that callers needn't know them. For each delegate declared here the
/// build adds an event with the same name, but without the underscore, and a function that raises it: Show... for Open..., Hide... for
/// Close..., and Received... for all others.
/// <code>
/// [Hears(nameof(OpenRankingMenu))] void Open() => ... // in the menu
/// ReferenceManager.ShowRankingMenu();                 // anywhere else
/// new MenuButton("Ranking") { Clicked = ReferenceManager.ShowRankingMenu }
/// </code>
/// If nothing handles an event, raising it does nothing.
/// </summary>
[Hub]
public static partial class ReferenceManager
{
    static ReferenceManager() => Stage.Ended += ForgetAll;

    /// <summary>
    /// Whether anything handles the event that this function raises; if not, a button for it would do nothing. Always true for functions of
    /// other classes. <code>ReferenceManager.IsHeard(ReferenceManager.ShowShopMenu)</code>
    /// </summary>
    public static bool IsHeard(Delegate open) => open.Method.DeclaringType != typeof(ReferenceManager) || IsHeard(open.Method.Name);
}
