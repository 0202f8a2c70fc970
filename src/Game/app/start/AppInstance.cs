namespace Felthaven.Game.App.Start;

/// <summary>Watches over the whole run: sets the game up, keeps it connected and signed in, and says what the player must know.</summary>
public sealed partial class AppInstance : MonoSingleton<AppInstance>
{
    const string DefaultLanguage = "English";

    bool once = true;

    /// <summary>Sets the game up and calls the server. Only the first call does anything.</summary>
    public bool Initialize()
    {
        if (!once) return true;
        bool done = GlobalInstance.Instant.Initialize();
        // The account listens already: whatever an answer changes there has changed when we hear of it.
        NetworkSession.Instant.EventConnected += Network_Connected;
        Listen();
        NetworkSessionConnect();
        once = false;
        return done;
    }

    /// <summary>Loads the texts in the player's language: the chosen one, else the system's.</summary>
    public void SetLanguage()
    {
        string language = PAM.Instant.isLanguageSelectEnable ? PrefsX.GetString("PlayerLang", DefaultLanguage) : "";
        if (language == "") language = PlayerSetting.Instant.GetSystemLanguage();
        if (AssetFiles.Instant.LoadAsset<TextAsset>("Table/" + language) is { } texts) Texts.Load(texts);
    }

    protected override void OnFrame()
    {
        if (!KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.ApplicationStartScene)) TellOfServer();
        WatchLine();
        WatchLoadingScreen(Clock.RealDelta);
        UpdatePopupWork(Clock.RealDelta);
    }

    /// <summary>What only leaves the way out: the server closes, or wants a newer game.</summary>
    static void TellOfServer()
    {
        NetData state = NetData.Instant;
        if (state.maintenancePacketReceived) state.MaintenancePopup();
        if (state.versionState == -1) state.UpdateGameApp();
    }
}
