namespace Felthaven.Game.Rooms.Matching;

/// <summary>From the lobby to the table.</summary>
static class MatchDoor
{
    public static void Open()
    {
        GlobalGameData game = GlobalGameData.Instant;
        // The result of a series has made an ordinary match of it; played again, it is a series again.
        RoomUtils.SetGameInfo(game.CurrentRoomIndex);
        if (NetData.Instant.champMatchInfo is { } champions) game.gameMode = RoomUtils.RoomRuleToGameMode(champions.gameRoomRule1);
        game.videoReplay = false;
        PopupManager.Instant.AllowInput();
        // Loading takes a while, and the server gives up on games that say nothing.
        NetworkSession.Instant.On_rq_alive();
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
    }

    /// <summary>With the line the match is gone too; once he is back, the player looks for another one.</summary>
    /// <param name="call">Number of the connection that told of the opponent.</param>
    public static void Open(int call)
    {
        if (NetworkSession.isConnected && NetworkSession.Instant.ConnectCount == call) Open();
    }
}
