namespace Felthaven.Game.Missions.Stages;

/// <summary>Opens the table for a mission stage.</summary>
public static class StageEntry
{
    /// <summary>The room for practice at 3-cushion, which all stages use.</summary>
    const int Room = 2301;

    public static void Play(BS_MISSIONSTAGE stage, GameMode mode)
    {
        GlobalGameData game = GlobalGameData.Instant;
        (game.CurrentRoomIndex, game.matchType, game.gameMode) = (Room, MatchType.MissionStage, mode);
        (game.missionStageInfo, game.videoReplay) = (stage, false);
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
    }
}
