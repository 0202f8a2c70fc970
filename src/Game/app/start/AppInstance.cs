namespace Felthaven.Game.App.Start;

/// <summary>Runs as long as the game: sets it up, keeps it connected and signed in, and warns the player if the server closes.</summary>
public sealed partial class AppInstance : MonoSingleton<AppInstance>
{
    bool once = true;

    /// <summary>Sets the game up and connects to the server. Only the first call does anything.</summary>
    public bool Initialize()
    {
        if (!once) return true;
        bool done = GlobalInstance.Instant.Initialize();
        // NetData has subscribed before, so it has already taken over each answer when this class hears of it.
        NetworkSession.Instant.EventConnected += Network_Connected;
        Listen();
        NetworkSessionConnect();
        once = false;
        return done;
    }

    /// <summary>The language that the game was started with, if any. It comes before the player's choice.</summary>
    public static string? AskedLanguage { get; set; }

    /// <summary>The language of the game's texts: the one it was started with, else the player's choice, else the system's.</summary>
    public static string Language
    {
        get
        {
            if (AskedLanguage != null) return AskedLanguage;
            string chosen = PAM.Instant.isLanguageSelectEnable ? PrefsX.GetString("PlayerLang") : "";
            return chosen != "" ? chosen : PlayerSetting.Instant.GetSystemLanguage();
        }
    }

    public void SetLanguage() => LoadLanguage(Language);

    /// <summary>
    /// Loads the texts of a language: the server's, and the game's own for those that are missing there. False if neither has the language.
    /// </summary>
    public static bool LoadLanguage(string language)
    {
        TextAsset? own = AssetFiles.Instant.LoadAsset<TextAsset>("Table/" + language);
        TextAsset? texts = GlobalGameData.Instant.PatchLanguages.Find(newer => newer.Name == language) ?? own;
        if (texts != null) Texts.Load(texts, own);
        return texts != null;
    }

    protected override void OnFrame()
    {
        if (!KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.ApplicationStartScene)) ShowServerNews();
        WatchConnection();
        WatchLoadingScreen(Clock.RealDelta);
        UpdatePopupWork(Clock.RealDelta);
    }

    /// <summary>Shows that the server is closing or needs a newer version of the game.</summary>
    static void ShowServerNews()
    {
        NetData state = NetData.Instant;
        if (state.maintenancePacketReceived) state.MaintenancePopup();
        if (state.versionState == -1) state.UpdateGameApp();
    }
}
