/*
 * Runs the start-up steps in a fixed order (asset path, tables and language, frame rate, network,
 * managers) for AppInstance.Initialize, which connects to the server only after they have
 * returned.
 */
namespace Felthaven.Game.App.Start;

/// <summary>
/// Sets the whole game up, whichever scene comes first. The order matters: while managers are created, they subscribe to earlier ones.
/// </summary>
public sealed class GlobalInstance
{
    static GlobalInstance? instant;

    public static GlobalInstance Instant => instant ??= new GlobalInstance();

    /// <summary>
    /// Tells whether the instance exists without creating it, as reading Instant would.
    /// </summary>
    public static bool Verify => instant != null;

    /// <summary>
    /// Has no guard of its own: a second call would repeat each step, and the flag in AppInstance
    /// prevents that.
    /// </summary>
    public bool Initialize()
    {
        InitAssetPath();
        InitGameTable();
        InitConfig();
        InitNetwork();
        InitSingletonManager();
        return true;
    }

    static void InitAssetPath() => AssetFiles.Instant.SetAssetFilesPath("Assets/[Main]");

    static void InitGameTable()
    {
        PrepareData();
        // Comes after the parameters, because Language asks PAM whether the player's choice
        // counts.
        AppInstance.Instant.SetLanguage();
    }

    /// <summary>Empties all tables, and loads the parameters that came with the game.</summary>
    public static void PrepareData()
    {
        Document.Instant.Initialize();
        // Without the file the tables are still emptied, and parsing is skipped.
        if (AssetFiles.Instant.LoadAsset<TextAsset>("BPConfig.txt") is { } parameters) PAM.ParseConfig(parameters);
    }

    static void InitConfig() => Stage.TargetFrameRate = 50;

    static void InitNetwork()
    {
        NetworkSession.Instant.Initialize();
        AssetObject.DontDestroyOnLoad(NetworkSession.Instant);
        NetData.Instant.Initialize();
    }

    static void InitSingletonManager()
    {
        ResourceManager.Instant.Initialize();
        // Fills the scene names; before that, ChangeScene returns FindNotScene for any scene but
        // the current one.
        KWSceneManager.Instant.Initialize();
        JukeBox.Instant.Load();
        DepthManager.Instant.Initialize();
        FacebookPlatform.Instant.Initialize();
        GooglePlay.Instant.Initialize();
        ShopProducts.Instant.Initialize();
        GoogleAdmobManager.Instant.Initialize();
        FirebaseManager.Instant.Initialize();
        NetData.Instant.SerializeOptions_Global();
        ShotRecordManager.Instant.LoadJsonRecord();
        _ = GoodsSaleManager.Instant;
        ViewAdsManager.Instant.Initialize();
    }
}
