using System.Text.Json;
using static Felthaven.Game.App.Start.KWSceneManager;

namespace Felthaven.Game.App.Start;

/// <summary>
/// Restores a lost connection. While the player is alone at a table, the game tries a few times by itself; everywhere else, and if that
/// fails, a message box has a button to try again.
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

    /// <summary>Whether nobody else is at the table. That is true of every replay, even of a match against others.</summary>
    static bool IsPlayedAlone =>
        GlobalGameData.Instant is { videoReplay: true } or { matchType: MatchType.Exercise or MatchType.MissionStage };

    static bool InMatch => KWSceneManager.Instant.isEqualCurrent(SceneType.GameScene);

    /// <summary>Does nothing if the same kind of work is waiting already.</summary>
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
    /// Checks the connection in every frame, not only when it is lost: the message box may vanish with its scene, and then has to be shown
    /// again.
    /// </summary>
    void WatchConnection()
    {
        if (!NetworkSession.Instant.IsLost) return;
        if (!networkBox.IsAlive()) AddPopupWork(PopupWorkID.NetworkError);
        // Requests without a connection get no answer, and their loading screen would cover the message box.
        else if (PopupManager.Instant.LoadingScreen is { On: true }) PopupManager.Instant.HideLoadingScreen();
    }

    /// <summary>Lets the player go on if a connected server doesn't answer for too long.</summary>
    void WatchLoadingScreen(float elapsed)
    {
        PopupManager popups = PopupManager.Instant;
        bool isHeld = NetworkSession.isConnected && popups.LoadingScreen is { On: true, BlackBgCollider.Enabled: true };
        held = isHeld ? held + elapsed : 0f;
        if (held < LongestHold) return;
        popups.HideLoadingScreen();
        popups.AddToastMsg(null, Texts.Get(Say.TheConnectionIsWeakTryingAgain));
        NetworkSession.Instant.OpenCalls.GiveUp();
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

    /// <summary>Returns false if the work has to be tried again later.</summary>
    bool Do(PopupWorkID id)
    {
        if (id == PopupWorkID.NetworkError) return Reconnect();
        ShowSignInFailed(id);
        return true;
    }

    bool Reconnect()
    {
        PopupManager popups = PopupManager.Instant;
        popups.HideLoadingScreen();
        // No box can open over one that only lets the player quit, so there is nothing to do.
        if (!NetworkSession.Instant.IsLost || popups.BlockCreatePopup) return true;
        // In a match against others, the balls have to come to rest first.
        if (InMatch && !IsPlayedAlone && !MatchHelper.isNetReconnectPossible()) return false;
        if (!isNeedAutoReconnect())
        {
            string why = ServerAccess.Current?.StartError ?? "";
            if (PlayerSetting.Instant.OtherServer != "") AskAboutServer();
            else OfferToConnect(why == "" ? Texts.Get(Say.TheConnectionWasLostPressOK) : why);
            return networkBox.IsAlive();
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

    void OfferToConnect(string why) =>
        networkBox = PopupManager.Instant.AddMsgBoxOk(OnClickNetworkMsgBox, why, Wording.OK, playEndAnimation: false);

    /// <summary>Asks whether to play on another server than last time. It may be a false one in the way.</summary>
    void AskAboutServer()
    {
        string other = PlayerSetting.Instant.OtherServer;
        // The last server may have been the false one, with a text that has the player answer wrongly.
        TextBook own = new(AssetFiles.Instant.LoadAsset<TextAsset>("Table/" + Texts.Language)!);
        networkBox = PopupManager.Instant.AddMsgBoxOkCancel(
            () => AcceptServer(other), () => OfferToConnect(Texts.Get(Say.YouAreNotConnected)), own.Get(Say.ThisIsntTheServerOfLastTime),
            own.Get(Say.YesAnswer), own.Get(Say.NoAnswer), playEndAnimation: false);
        // The question may come in the middle of the game, and Enter would agree.
        networkBox?.IsForClicks = true;
    }

    static void AcceptServer(string name)
    {
        PlayerSetting.Instant.AcceptServer(name);
        BeginAnew();
        NetworkSessionConnect();
    }

    /// <summary>Begins as at the start of the game: another server has its own tables and texts, and its own account.</summary>
    static void BeginAnew()
    {
        // What menus have asked the last server for is of no use to this one.
        NetworkSession.Instant.OpenCalls.Clear();
        NetData.Instant.ForgetServer();
        // After a match the title would make an account there without waiting for the player.
        GlobalGameData.Instant.ingame2reconnect = false;
        KWSceneManager.Instant.ChangeScene(SceneType.SplashScene);
    }

    void OnClickNetworkMsgBox()
    {
        if (!NetworkSession.isConnected) NetworkSessionConnect();
        if (isNeedTitleScene()) KWSceneManager.Instant.ChangeScene(SceneType.TitleScene);
        else PopupManager.Instant.AddLoadingScreen(blockInput: true);
    }

    /// <summary>
    /// Whether the player has to go on from the title: after a long absence, if the connection was lost in a match against others, or if
    /// the title is open already.
    /// </summary>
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

    /// <summary>Disconnects when the machine reports that its network is gone. The connection itself may notice that much later.</summary>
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
