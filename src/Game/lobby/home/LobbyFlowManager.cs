namespace Felthaven.Game.Lobby.Home;

/// <summary>Chooses what the lobby shows first, by where the player comes from.</summary>
static class LobbyFlowManager
{
    public static bool IsResultOfOneMatchDue =>
        GlobalGameData.Instant is { videoReplay: false, matchType: MatchType.OneVSOne or MatchType.Tournament }
        && Matching1v1Model.Instant.ResultDue && ReferenceManager.IsHeard(ReferenceManager.ShowMatchingResult);

    /// <summary>Whether the player has won a cup and hasn't seen the result yet.</summary>
    static bool IsCupWon => IsResultOfOneMatchDue && Matching1v1Model.Instant.HasWon && Cup.IsPlayed && Cup.IsOver;

    public static void StartContextUI()
    {
        GlobalGameData game = GlobalGameData.Instant;
        bool hasWonCupAway = MissedEnd.IsCupWon;
        string missed = MissedEnd.Take();
        // If a series ends while a returning player's table opens, the table takes it for one that goes on, and the player would wait for
        // its next frame.
        if (game.matchType == MatchType.AllIn && Matching1v1Model.Instant is { ResultDue: true, IsSeriesOver: true })
            game.matchType = MatchType.OneVSOne;
        if (Matching1v1Model.Instant.CupToReturnTo != 0 && UIControllerManager.Find<Matching1v1Controller>() is { } matching)
        {
            matching.ReturnToCup();
        }
        else if (KWSceneManager.Instant.PrevScene != KWSceneManager.SceneType.GameScene && IsCupWon)
        {
            // The connection was lost at the table. The result of a single match isn't shown then, but a won cup is celebrated.
            ReferenceManager.ShowMatchingResult();
        }
        else if (KWSceneManager.Instant.PrevScene != KWSceneManager.SceneType.GameScene)
        {
            // The greetings look for daily gifts as well. If both did, a greeting would open beside the news.
            QueueManager.loginBonus = false;
            ReferenceManager.ShowMainLobbyMenu();
            QueueManager.AfterLogin(missed, hasWonCupAway);
            // If the connection was lost at the table, the shop that the player asked for there would only open after the next match.
            NetData.Instant.QueueChatPackShop = false;
        }
        else if (game.matchType == MatchType.Lobby && !game.videoReplay)
        {
            // The player has left the table through its menu, which is how most practices end.
            if (!Matching1v1Controller.OpenMessageShop()) ReferenceManager.ShowMainLobbyMenu();
        }
        else if (game.matchType == MatchType.MissionStage && !game.videoReplay
            && ReferenceManager.IsHeard(ReferenceManager.ShowSingleMissionMenu))
        {
            ReferenceManager.ShowSingleMissionMenu();
            QueueManager.AfterSingleMission();
        }
        else
        {
            QueueManager.AfterMatch();
        }
    }

    /// <summary>Opens the menu that belongs to the last match.</summary>
    public static void SortAfterMatch()
    {
        PopupManager.Instant.HideLoadingScreen();
        GlobalGameData game = GlobalGameData.Instant;
        bool hasResult = !game.videoReplay && game.matchType is MatchType.OneVSOne or MatchType.AllIn or MatchType.Tournament;
        if (hasResult && Matching1v1Model.Instant.ResultDue && NetData.Instant.isMySerialID(game.winSerialID))
            PrefsX.SetBool(ReviewQuestion.Won, true);
        bool watched = game.videoReplay;
        game.videoReplay = false;
        if (watched && ReferenceManager.IsHeard(ReferenceManager.ShowGlobalShareShotVideoMenu)) GlobalShareVideoMenuController.ComeBack();
        else if (hasResult && ReferenceManager.IsHeard(ReferenceManager.ShowMatchingResult)) ReferenceManager.ShowMatchingResult();
        // After a practice or a race, no screen with a result opens this shop as it closes.
        else if (Matching1v1Controller.OpenMessageShop()) return;
        // A race has shown its result at the table. The list of rooms opens at its room, for players who want to race again.
        else if (!watched && game.matchType == MatchType.Race && ReferenceManager.IsHeard(ReferenceManager.ShowRoomSelectionMenu))
            ReferenceManager.ShowRoomSelectionMenu(Discipline.Current.Rooms, EnterType.MatchingMenu);
        else ReferenceManager.ShowMainLobbyMenu();
    }
}
