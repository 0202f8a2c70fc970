namespace Felthaven.Game.App.Start;

/// <summary>Watches over the whole run: sets the game up, keeps it connected and signed in, and says what the player must know.</summary>
public sealed partial class AppInstance : MonoSingleton<AppInstance>
{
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

    /// <summary>With which this run begins, whatever the player has chosen before.</summary>
    public static string? AskedLanguage { get; set; }

    /// <summary>The player's language: the chosen one, else the system's.</summary>
    public static string Language
    {
        get
        {
            if (AskedLanguage != null) return AskedLanguage;
            string chosen = PAM.Instant.isLanguageSelectEnable ? PrefsX.GetString("PlayerLang") : "";
            return chosen != "" ? chosen : PlayerSetting.Instant.GetSystemLanguage();
        }
    }

    public void SetLanguage() => Speak(Language);

    /// <summary>Shows all texts in this language: the server's, and the game's own where that has none. False where nobody knows it.</summary>
    public static bool Speak(string language)
    {
        TextAsset? own = AssetFiles.Instant.LoadAsset<TextAsset>("Table/" + language);
        TextAsset? texts = GlobalGameData.Instant.PatchLanguages.Find(newer => newer.Name == language) ?? own;
        if (texts != null) Texts.Load(texts, own);
        return texts != null;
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
