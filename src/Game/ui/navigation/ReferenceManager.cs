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

    /// <summary>Somebody would open the player's cues; a match opened on its own has no such menu.</summary>
    public static bool HasMyCueMenu => OpenMyCueMenu != null;
}
