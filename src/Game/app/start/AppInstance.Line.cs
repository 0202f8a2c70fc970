using System.Text.Json;
using static Felthaven.Game.App.Start.KWSceneManager;

namespace Felthaven.Game.App.Start;

/// <summary>
/// Heals a lost line. A practice that needs no server tries by itself a few times; everywhere else, and when that fails, a box tells the
/// player, and its button tries again.
/// </summary>
public sealed partial class AppInstance
{
    const int MostAutoReconnects = 3;
    const float FirstDelay = 1f, LaterDelay = 0.2f;
    const float LongestHold = 20f;

    static readonly TimeSpan longAbsence = TimeSpan.FromMinutes(30);

    readonly List<PopupWork> reservedPopupWorkList = [];
    GenericPopup? networkBox;
    int currReconnectCount;
    float held;
    bool isTimeOver30Minute;
    DateTimeOffset enterBackgroundTime;

    /// <summary>A replay has the type of its match, but nobody else sits there.</summary>
    static bool IsPlayedAlone => GlobalGameData.Instant is { videoReplay: true } or { matchType: MatchType.Exercise or MatchType.MissionStage };

    static bool InMatch => KWSceneManager.Instant.isEqualCurrent(SceneType.GameScene);

    /// <summary>There is one of each kind at most.</summary>
    public void AddPopupWork(PopupWorkID id)
    {
        if (reservedPopupWorkList.Exists(work => work.Id == id)) return;
        float delay = id != PopupWorkID.NetworkError ? 0f : currReconnectCount < 1 ? FirstDelay : LaterDelay;
        reservedPopupWorkList.Add(new PopupWork(id, delay));
    }

    public static void NetworkSessionConnect()
    {
        NetData.Instant.versionState = 0;
        NetworkSession.Instant.Connect();
    }

    /// <summary>
    /// Looks at how things are, not at what has happened: a box may vanish with its scene, and nobody may be left without a line and
    /// without a word about it.
    /// </summary>
    void WatchLine()
    {
        if (!NetworkSession.Instant.IsLost) return;
        if (!networkBox.IsAlive()) AddPopupWork(PopupWorkID.NetworkError);
        // What was asked for without a line gets no answer, and the waiting sign would lie over the box.
        else if (PopupManager.Instant.LoadingScreen is { On: true }) PopupManager.Instant.HideLoadingScreen();
    }

    /// <summary>A server that lives but owes an answer must not hold the player for ever.</summary>
    void WatchLoadingScreen(float elapsed)
    {
        PopupManager popups = PopupManager.Instant;
        bool isHeld = NetworkSession.isConnected && popups.LoadingScreen is { On: true, BlackBgCollider.Enabled: true };
        held = isHeld ? held + elapsed : 0f;
        if (held < LongestHold) return;
        popups.HideLoadingScreen();
        popups.AddToastMsg(null, Texts.Get(Say.TheConnectionIsWeakTryingAgain));
        NetworkSession.Instant.Questions.GiveUp();
    }

    void UpdatePopupWork(float elapsed)
    {
        for (int i = reservedPopupWorkList.Count - 1; i >= 0; i--)
        {
            PopupWork work = reservedPopupWorkList[i];
            if (!work.IsDue(elapsed)) continue;
            if (Do(work.Id)) reservedPopupWorkList.RemoveAt(i);
            else work.Again();
        }
    }

    /// <summary>False when it has to wait for a better moment.</summary>
    bool Do(PopupWorkID id)
    {
        if (id == PopupWorkID.NetworkError) return Reconnect();
        TellSignInFailed(id);
        return true;
    }

    bool Reconnect()
    {
        PopupManager popups = PopupManager.Instant;
        popups.HideLoadingScreen();
        // A box that only lets the player quit may stand there already.
        if (!NetworkSession.Instant.IsLost || popups.BlockCreatePopup) return true;
        // Balls that roll must come to rest before the match can go on elsewhere.
        if (InMatch && !IsPlayedAlone && !MatchHelper.isNetReconnectPossible()) return false;
        if (!isNeedAutoReconnect())
        {
            string why = ServerRoad.Current?.Trouble ?? "";
            networkBox = popups.AddMsgBoxOk(OnClickNetworkMsgBox, why == "" ? Texts.Get(Say.TheConnectionWasLostPressOK) : why, Wording.OK, playEndAnimation: false);
            return networkBox != null;
        }

        currReconnectCount++;
        if (currReconnectCount == 2) popups.AddToastMsg(null, Texts.Get(Say.TheConnectionIsWeakTryingAgain));
        if (currReconnectCount >= 2) popups.AddLoadingScreen(blockInput: true);
        NetworkSessionConnect();
        return true;
    }

    bool isNeedAutoReconnect()
    {
        if (currReconnectCount >= MostAutoReconnects) return false;
        if (!isTimeOver30Minute) return InMatch && IsPlayedAlone;
        PauseUI.Instant?.OnQuitPopupCancel();
        return false;
    }

    void OnClickNetworkMsgBox()
    {
        if (!NetworkSession.isConnected) NetworkSessionConnect();
        if (isNeedTitleScene()) KWSceneManager.Instant.ChangeScene(SceneType.TitleScene);
        else PopupManager.Instant.AddLoadingScreen(blockInput: true);
    }

    /// <summary>Whoever was away for long, or has lost a match against others, begins anew with the sign-in.</summary>
    bool isNeedTitleScene()
    {
        if (isTimeOver30Minute)
        {
            isTimeOver30Minute = false;
            if (!TutorialManager.IsTutorialMode) return true;
            QueueManager.IterateAfterLoginQueueClear();
            TutorialManager.Instant.TutorialEndProcess();
            return true;
        }

        if (!InMatch) return KWSceneManager.Instant.isEqualCurrent(SceneType.TitleScene);
        if (IsPlayedAlone || GlobalGameData.Instant.matchType == MatchType.EventMission) return false;
        GlobalGameData.Instant.ingame2reconnect |= GlobalGameData.Instant.loginType == LoginType.Login_Guest;
        return true;
    }

    /// <summary>The machine may know before the line does that its network is gone.</summary>
    protected override bool OnMessage(string message, object? argument)
    {
        if (message != "NativeNetstatusChange") return false;
        if (NetworkSession.isConnected && IsOffline(argument as string ?? "")) NetworkSession.Instant.Disconnect();
        return true;
    }

    static bool IsOffline(string report)
    {
        try
        {
            using JsonDocument state = JsonDocument.Parse(report);
            return state.RootElement.GetProperty("CurrState").GetInt32() < 1;
        }
        catch (Exception problem) when (problem is JsonException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            return false;
        }
    }

    protected override void OnPaused(bool paused)
    {
        if (paused)
        {
            NetworkSession.Instant.On_rq_enter_background();
            GlobalChattingManager.Instant.SaveMessageListAll();
            enterBackgroundTime = Clock.Source.Wall;
            return;
        }

        isTimeOver30Minute = Clock.Source.Wall - enterBackgroundTime >= longAbsence;
        NetworkSession.Instant.On_rq_enter_foreground();
    }
}
