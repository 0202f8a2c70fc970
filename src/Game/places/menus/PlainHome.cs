/*
 * Shows a column of buttons, each of which calls one of ReferenceManager's methods for a menu. It
 * starts hidden, and the events for the main lobby show and hide it through Open and Close.
 */
namespace Felthaven.Game.Places.Menus;

/// <summary>A home screen that consists of buttons only.</summary>
sealed class PlainHome : Controller
{
    public PlainHome()
    {
        On = false;
        With = [new Panel()];
        Children =
        [
            new Label("Lobby", Letters.Title) { At = new(0, 240) },
            Opens("Ranking", ReferenceManager.ShowRankingMenu, 0),
            Opens("Shop", ReferenceManager.ShowShopMenu, 1),
            Opens("Collection", ReferenceManager.ShowLibraryMenu, 2),
            Opens("Options", ReferenceManager.ShowOptionMenu, 3),
            Opens("Leave", ReferenceManager.ShowExitPopup, 4),
        ];
    }

    /// <summary>
    /// Places count down from the top, 72 apart: 0 lies at 140 and 4 at 140 - 288 = -148.
    /// </summary>
    static MenuButton Opens(string name, Action open, int place) => new(name) { Clicked = open, Width = 240, At = new(0, 140 - 72 * place) };

    void Open()
    {
        // A repeated event changes nothing while the screen is already shown.
        if (!IsActive) ShowView();
    }

    void Close()
    {
        if (IsActive) HideView();
    }

    protected override void Listen()
    {
        ReferenceManager.OpenMainLobbyMenu += Open;
        ReferenceManager.CloseMainLobbyMenu += Close;
    }

    protected override void StopListening()
    {
        ReferenceManager.OpenMainLobbyMenu -= Open;
        ReferenceManager.CloseMainLobbyMenu -= Close;
    }
}
