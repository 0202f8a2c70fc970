namespace Felthaven.Game.Rooms.Matching;

/// <summary>Leads from the lobby to the table.</summary>
static class MatchEntry
{
    public static void Open()
    {
        GlobalGameData game = GlobalGameData.Instant;
        // The result of an all-in has changed the match type to one-on-one. A rematch is an all-in again.
        RoomUtils.SetGameInfo(game.CurrentRoomIndex);
        if (NetData.Instant.champMatchInfo is { } champions) game.gameMode = RoomUtils.RoomRuleToGameMode(champions.gameRoomRule1);
        game.videoReplay = false;
        PopupManager.Instant.AllowInput();
        // Loading takes a while, and the server disconnects players whose game is silent for too long.
        NetworkSession.Instant.On_rq_alive();
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
    }

    /// <summary>Opens the table, unless the connection was lost meanwhile: then the match is gone, too.</summary>
    /// <param name="call">Number of the connection over which the server announced the opponent.</param>
    public static void Open(int call)
    {
        if (NetworkSession.isConnected && NetworkSession.Instant.ConnectCount == call) Open();
    }
}
