namespace Felthaven.Game.Lobby;

/// <summary>The races of the day.</summary>
public sealed class MainLobbyModel : MenuModel<MainLobbyModel>
{
    /// <summary>By the room that turns into a race.</summary>
    public IReadOnlyDictionary<int, RaceModeData> RaceModeDataDic { get; private set; } = new Dictionary<int, RaceModeData>();

    public bool IsRaceModeEventActive => RaceModeDataDic.Count > 0;

    /// <summary>Rewards that the player has had today, and how many there are.</summary>
    public int RewardCurrCount { get; private set; }

    /// <inheritdoc cref="RewardCurrCount"/>
    public int RewardMaxCount { get; private set; }

    /// <summary>A race has begun while the player was elsewhere; the lobby tells it when it comes.</summary>
    public bool RaceAnnouncementQueued { get; set; }

    public void RaceModeEventData(rs_stage_event_data message)
    {
        bool begins = !IsRaceModeEventActive && message.stageIndex.Count > 0;
        RaceModeDataDic = Enumerable.Range(0, message.stageIndex.Count)
            .Select(i => new RaceModeData(message.stageIndex[i], message.eventIndex[i], message.beginTime[i], message.endTime[i]))
            .DistinctBy(static race => race.OriginialStageIndex)
            .ToDictionary(static race => race.OriginialStageIndex);
        if (begins) Announce();
        ReferenceManager.ReceivedRaceEventData();
    }

    public void RaceModeEventRewardData(rs_stage_event_group_data message)
    {
        if (message.count.Count > 0) (RewardCurrCount, RewardMaxCount) = (message.count[0], message.maxCount[0]);
        ReferenceManager.ReceivedRaceEventData();
    }

    void Announce()
    {
        RaceAnnouncementQueued = !KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2);
        if (!RaceAnnouncementQueued) PopupManager.Instant.AddRaceAnnouncementMsg();
    }
}
