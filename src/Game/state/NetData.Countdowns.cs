namespace Felthaven.Game.State;

/// <summary>What runs out while the player does other things.</summary>
public sealed partial class NetData
{
    const float SecondsBetweenPostCounts = 60f;

    // By the clock on the wall: frames stand still while the window is minimised, the server's hours don't.
    DateTime rankingWeekEnds;
    DateTime? freeCoinsCome;
    float announcementTimePassed;
    float postCountLeft;

    /// <summary>The free coins can be collected.</summary>
    public bool FreeMoneyReady => freeCoinsCome <= ServerTime.Clock();

    /// <summary>Seconds left in the ranking week; below 0 until the server tells of the next one.</summary>
    public long clientRankTime => SecondsUntil(rankingWeekEnds);

    public long clientFreeCoinTime => freeCoinsCome is { } then ? SecondsUntil(then) : 0;

    /// <summary>The announcements have been shown and will come again.</summary>
    public bool announcementTimerStart
    {
        get;
        set
        {
            field = value;
            announcementTimePassed = 0f;
        }
    }

    /// <summary>Seconds in which the offer after a lost match stands.</summary>
    public float AllInPopupRemainingTime { get; set; }

    public bool AllInPopupTimerStart { get; set; }

    /// <summary>Many menus want to know the number of mails; one question a minute is enough.</summary>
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
        // Elsewhere nobody shows them; the lobby looks for them when it opens.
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
