namespace Felthaven.Game.Lobby;

/// <summary>Today's races, and how long ago the player came for the first time.</summary>
public sealed class MainLobbyModel : MenuModel<MainLobbyModel>
{
    /// <summary>Whether the server has sent races before. A race that was already on when the player came isn't announced.</summary>
    bool hasHeard;

    /// <summary>The current races and cups, by the number of the room that each one replaces.</summary>
    public IReadOnlyDictionary<int, RaceModeData> RaceModeDataDic { get; private set; } = new Dictionary<int, RaceModeData>();

    public bool IsRaceModeEventActive => RaceModeDataDic.Values.Any(static race => !race.IsCup);

    /// <summary>How many rewards of races the player has had today.</summary>
    public int RewardCurrCount { get; private set; }

    /// <summary>How many rewards of races a player can get in a day.</summary>
    public int RewardMaxCount { get; private set; }

    /// <summary>Whether a race has begun while the player was elsewhere or in the tutorial. The next lobby announces it.</summary>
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

    /// <summary>Reports once, two weeks after the first visit, that the player still comes.</summary>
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

    /// <summary>Announces a race that has begun: at once, or in the next lobby if the player is elsewhere or in the tutorial.</summary>
    void Announce()
    {
        RaceAnnouncementQueued = !TutorialManager.IsTutorialClear
            || !KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2);
        if (!RaceAnnouncementQueued) PopupManager.Instant.AddRaceAnnouncementMsg();
    }
}
