using static Felthaven.Game.App.Start.KWSceneManager;

namespace Felthaven.Game.Lobby;

/// <summary>
/// Collects the data that the server sends after a login, in any order. Once all is there, the player goes on: to a match that is still
/// running, to the first steps of a new account, or to the lobby.
/// </summary>
public sealed partial class TitleScene : Component
{
    /// <summary>
    /// Seconds. As long as the connection waits for any answer: with less, players with a slow connection would be signed in again, and
    /// then disconnected, just before their data comes.
    /// </summary>
    const float LongestWait = 20f;

    [Flags]
    enum FirstData
    {
        None,
        RunningMatch = 1,
        Attendance = 2,
        Events = 4,
        WeekResult = 8,
        DailyResult = 16,
        Promotions = 32,
        Club = 64,
        All = 127,
    }

    FirstData received;
    int runningMatch;
    bool waitsForGroup;
    bool isComplete;
    bool hasTriedAnew;
    float waited = -1f;

    /// <summary>Null outside the title.</summary>
    public static TitleScene? Instant { get; private set; }

    /// <summary>Whether there is a match to return to. No room has a number of 10000 or more.</summary>
    bool HasRunningMatch => runningMatch is > 0 and < 10000;

    protected override void OnCreated() => Instant = this;

    protected override void OnStart()
    {
        Listen();
        // Creates the manager that asks whether to leave when the player presses the back key.
        _ = BackButtonManager.Instant;
        NetworkSession.Instant.On_rq_log_game_step(0);
        JukeBox.Instant.PlayBgm("BGM_01", true);
    }

    protected override void OnDestroyed()
    {
        StopListening();
        if (BackButtonManager.Verify) BackButtonManager.Instant.ChangeScene();
        if (Instant == this) Instant = null;
    }

    protected override void OnFrame()
    {
        if (isComplete && ResourceManager.Instant.isPreloadFinish) KWSceneManager.Instant.ChangeScene(SceneType.LobbyScene2);
        if (waited < 0f) return;
        waited += Clock.RealDelta;
        if (waited > LongestWait) StopWaiting();
    }

    /// <summary>
    /// Called when the server's data doesn't come. Tries one more login; if that doesn't help, it ends the connection, and the player is
    /// told that it was lost.
    /// </summary>
    void StopWaiting()
    {
        waited = -1f;
        if (hasTriedAnew) NetworkSession.Instant.Disconnect();
        else AppInstance.SignIn();
        hasTriedAnew = !hasTriedAnew;
    }

    [Hears]
    void OnLogin(rs_login message)
    {
        received = FirstData.None;
        waited = message.result == 1 ? 0f : -1f;
    }

    [Hears]
    void Reconnect_rs_pvp_rejoinable_match(rs_pvp_rejoinable_match message)
    {
        runningMatch = message.stageIndex;
        Receive(FirstData.RunningMatch);
    }

    [Hears]
    void Reconnect_rs_pvp_rejoin_match(rs_pvp_rejoin_match message)
    {
        waitsForGroup = GlobalGameData.Instant.matchType is MatchType.Race or MatchType.ClubRace;
        if (!waitsForGroup) RejoinGame();
    }

    [Hears]
    void Reconnect_rs_group_match_user_info(rs_group_match_user_info message)
    {
        if (waitsForGroup) RejoinGame();
    }

    [Hears] void Title_rs_check_attendance(rs_check_attendance message) => Receive(FirstData.Attendance);

    [Hears] void Title_rs_login_event_data(rs_login_event_data message) => Receive(FirstData.Events);

    [Hears] void Title_rs_confirm_weekresult(rs_rb_confirm_weekresult message) => Receive(FirstData.WeekResult);

    [Hears] void Title_rs_confirm_dailyrank_reward(rs_confirm_daily_rank_reward message) => Receive(FirstData.DailyResult);

    [Hears] void Title_rs_cross_promotion_event(rs_cross_promotion message) => Receive(FirstData.Promotions);

    [Hears] void Title_rs_guild_info(rs_guild_info message) => Receive(FirstData.Club);

    [Hears] void Location_set(rs_set_location message) => NetData.Instant.AccountProfile.account.location = message.location;

    void Receive(FirstData data)
    {
        received |= data;
        if (received != FirstData.All) return;
        // If the running match ends before the player is back, the server sends that there is none.
        received = HasRunningMatch ? FirstData.All & ~FirstData.RunningMatch : FirstData.None;
        foreach (string flag in new[] { "MATCH_WIN_FLAG", "MATCH_LOSE_FLAG", "LEVEL_UP_POPUP_SHOW" }) PrefsX.SetBool(flag, false);
        // Next the server sends the running match, which may take as long as the first data.
        waited = HasRunningMatch ? 0f : -1f;
        if (HasRunningMatch) return;
        hasTriedAnew = false;
        ProfileAccount account = NetData.Instant.AccountProfile.account;
        if (account.location == 0 || account.nickName == "" || TitleUI.Instant is { IsNewcomer: true })
            TitleUI.Instant?.OnNewLoginSuccess();
        else isComplete = true;
    }

    void RejoinGame()
    {
        if (HasRunningMatch) MatchEntry.Open();
    }
}
