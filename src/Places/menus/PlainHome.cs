namespace Felthaven.Game.Places.Menus;

/// <summary>A home screen with a title and a column of buttons.</summary>
sealed partial class PlainHome : Controller
{
    public PlainHome()
    {
        On = false;
        With = [new Panel()];
        Children =
        [
            new Label("Lobby", TextStyles.Title) { At = new(0, 240) },
            Opens("Ranking", ReferenceManager.ShowRankingMenu, 0),
            Opens("Shop", ReferenceManager.ShowShopMenu, 1),
            Opens("Collection", ReferenceManager.ShowLibraryMenu, 2),
            Opens("Options", ReferenceManager.ShowHiLoInformationPopup, 3),
            Opens("Practice", Play, 4),
            Opens("Leave", ReferenceManager.ShowExitPopup, 5),
        ];
    }

    /// <summary>The home screen is the last menu to start listening, so from then on all menus can be opened.</summary>
    public override void Subscribe()
    {
        base.Subscribe();
        ShowView();
    }

    static MenuButton Opens(string name, Action open, int place) =>
        new(name) { Clicked = open, Width = 240, At = new(0, 150 - 72 * place) };

    static void Play()
    {
        MatchScene.Prepare(GameMode.Mode8Ball, MatchType.Exercise);
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
    }

    [Hears(nameof(ReferenceManager.OpenMainLobbyMenu))]
    void Open()
    {
        if (!IsActive) ShowView();
    }

    [Hears(nameof(ReferenceManager.CloseMainLobbyMenu))]
    void Close()
    {
        if (IsActive) HideView();
    }
}
