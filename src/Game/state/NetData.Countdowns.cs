namespace Felthaven.Game.State;

/// <summary>Countdowns that go on whatever the player does.</summary>
public sealed partial class NetData
{
    const float SecondsBetweenPostCounts = 60f;

    // The first two are dates: seconds counted by frames would stand still while the window is minimised.
    DateTime rankingWeekEnds;
    DateTime? freeCoinsCome;
    float announcementTimePassed;
    float postCountLeft;

    /// <summary>Whether the free coins can be collected.</summary>
    public bool FreeMoneyReady => freeCoinsCome <= ServerTime.Clock();

    /// <summary>Seconds left in the ranking week; below 0 until the server announces the next one.</summary>
    public long clientRankTime => SecondsUntil(rankingWeekEnds);

    public long clientFreeCoinTime => freeCoinsCome is { } then ? SecondsUntil(then) : 0;

    /// <summary>Whether all announcements have been shown, and are repeated after a pause.</summary>
    public bool announcementTimerStart
    {
        get;
        set
        {
            field = value;
            announcementTimePassed = 0f;
        }
    }

    /// <summary>Seconds until the pop-up with the all-in offer closes.</summary>
    public float AllInPopupRemainingTime { get; set; }

    public bool AllInPopupTimerStart { get; set; }

    /// <summary>Whether menus may ask for the number of mails again: once a minute is enough for all of them.</summary>
    public bool RqPostCountAllowedToSend => postCountLeft <= 0f;

    public void PostCountAsked() => postCountLeft = SecondsBetweenPostCounts;

    void AdvanceCountdowns(float elapsed)
    {
        if (announcementTimerStart) AdvanceAnnouncements(elapsed);
        if (AllInPopupTimerStart) AdvanceAllIn(elapsed);
        if (postCountLeft > 0f) postCountLeft -= elapsed;
    }

    static long SecondsUntil(DateTime then) => (long)Math.Ceiling(ServerTime.Parse2TimeSpan(then).TotalSeconds);

    void AdvanceAnnouncements(float elapsed)
    {
        announcementTimePassed += elapsed;
        if (announcementTimePassed <= UIDefine.AnnouncementDisplayLoopTime) return;
        announcementTimerStart = false;
        // Only the lobby shows announcements. If another scene is open, the lobby finds them later.
        if (KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2)) ReferenceManager.StartIterateAnnouncementQueue();
        else queuedGlobalAnnounceDataExists = true;
    }

    void AdvanceAllIn(float elapsed)
    {
        AllInPopupRemainingTime -= elapsed;
        if (AllInPopupRemainingTime >= 0f) return;
        AllInPopupTimerStart = false;
        ReferenceManager.HideEventAllInPopup();
        AllInPopupRemainingTime = PAM.Instant.AllInPopupLimitTime;
    }
}
