namespace Felthaven.Game.Lobby;

/// <summary>The races of the day, and how long the player has been coming.</summary>
public sealed class MainLobbyModel : MenuModel<MainLobbyModel>
{
    /// <summary>Who comes in the middle of a race finds it in the rooms; that it has begun is no news any more.</summary>
    bool hasHeard;

    /// <summary>By the room that turns into a race. Cups take the place of a room in the same way.</summary>
    public IReadOnlyDictionary<int, RaceModeData> RaceModeDataDic { get; private set; } = new Dictionary<int, RaceModeData>();

    public bool IsRaceModeEventActive => RaceModeDataDic.Values.Any(static race => !race.IsCup);

    /// <summary>Rewards that the player has had today, and how many there are.</summary>
    public int RewardCurrCount { get; private set; }

    /// <inheritdoc cref="RewardCurrCount"/>
    public int RewardMaxCount { get; private set; }

    /// <summary>A race has begun while the player was elsewhere or busy with the tutorial; the lobby tells it when it comes.</summary>
    public bool RaceAnnouncementQueued { get; set; }

    public void RaceModeEventData(rs_stage_event_data message)
    {
        bool isNews = hasHeard && !IsRaceModeEventActive;
        hasHeard = true;
        Dictionary<int, RaceModeData> races = [];
        for (int i = 0; i < message.stageIndex.Count; i++)
            races[message.stageIndex[i]] = new(message.stageIndex[i], message.eventIndex[i], message.beginTime[i], message.endTime[i]);
        RaceModeDataDic = races;
        if (isNews && IsRaceModeEventActive) Announce();
        ReferenceManager.ReceivedRaceEventData();
    }

    public void RaceModeEventRewardData(rs_stage_event_group_data message)
    {
        if (message.count.Count > 0) (RewardCurrCount, RewardMaxCount) = (message.count[0], message.maxCount[0]);
        ReferenceManager.ReceivedRaceEventData();
    }

    /// <summary>Two weeks after the first visit the statistics hear that the player has stayed, once.</summary>
    public static void CheckAdwords7Days()
    {
        const string Done = "CheckAdwords7Days_Checked", Since = "CheckAdwords7Days_Ticks";
        const int Week = 7;
        if (PrefsX.GetBool(Done)) return;
        long since = PrefsX.GetLong(Since);
        if (since == 0)
        {
            PrefsX.SetLong(Since, Clock.Wall.Date.AddDays(Week).Ticks);
        }
        else if (Clock.Wall.DateTime.Ticks - since >= Week * TimeSpan.TicksPerDay)
        {
            PrefsX.SetBool(Done, true);
            FirebaseManager.Report(Milestone.Stayed);
        }
    }

    /// <summary>Whoever is still learning to play hears of it after his first match.</summary>
    void Announce()
    {
        RaceAnnouncementQueued = !TutorialManager.IsTutorialClear || !KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2);
        if (!RaceAnnouncementQueued) PopupManager.Instant.AddRaceAnnouncementMsg();
    }
}
