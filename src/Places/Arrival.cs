using Felthaven.Engine.Services.Storage;
using SceneType = Felthaven.Game.App.Start.KWSceneManager.SceneType;

namespace Felthaven.Game.Places;

/// <summary>Signs a player in at a place's own server, as fast as it goes.</summary>
sealed partial class Arrival : Component
{
    static bool isLedToTable;

    /// <summary>False waits at the title.</summary>
    public bool SignsIn { get; init; } = true;

    /// <summary>With a name the first steps are done already.</summary>
    public string Nickname { get; init; } = "";

    public bool IsNameRefused { get; init; }

    /// <summary>The tutorial takes him by the hand.</summary>
    public bool IsLed { get; init; }

    /// <summary>Login rewards greet him; else they would lie over what is to be seen.</summary>
    public bool HasLoginGifts { get; init; }

    /// <summary>What the server does for him before he comes in.</summary>
    public IReadOnlyList<string> Orders { get; init; } = [];

    /// <summary>Opens something in the lobby.</summary>
    public Action? Then { get; init; }

    /// <summary>That is a match, and his way ends at its table.</summary>
    public bool LeadsToTable { get; init; }

    /// <summary>Whoever came to play has the first shot before him, or somebody else has.</summary>
    public static bool IsSeated => !isLedToTable || MatchHelper.GetMatchState() == MatchState.ShotWait;

    /// <summary>Somebody is still on his way from the title to the lobby, or to his first cue.</summary>
    public static bool IsUnderWay { get; private set; }

    public static SceneObject Begin(Arrival player)
    {
        if (!player.IsLed) ServerRoad.Current?.Order("experienced");
        // As after a lost match, the title doesn't wait for its button.
        GlobalGameData.Instant.ingame2reconnect = player.SignsIn;
        // What the patch brings.
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        ShopProducts.Instant.Initialize();
        string pictures = $"http://{PlayerSetting.Instant.GetServerIp()}:{PlayerSetting.Instant.GetServerPort()}/pictures/";
        PAM.ParseConfigText($"GLOBAL_GUIDE_IMAGE_URL\t{pictures}\r\nGLOBAL_GLOBAL_CLUB_BATTLE_IMAGE2_URL\t{pictures}clubbattle_2.jpg");
        AssetObject.DontDestroyOnLoad(player);
        Stage.Add(player);
        IsUnderWay = player.SignsIn;
        isLedToTable = player.LeadsToTable;
        KWSceneManager.Instant.ChangeScene(SceneType.TitleScene);
        return new SceneObject { Children = [Harbour.Build(new Harbour(isAwake: true))] };
    }

    protected override void OnCreated()
    {
        Listen();
        Run(RememberTables());
    }

    protected override void OnDestroyed() => StopListening();

    protected override void OnFrame()
    {
        if (UIControllerManager.Instant is not { isReady: true }) return;
        Enabled = IsUnderWay = false;
        Then?.Invoke();
    }

    [Hears]
    void OnLogin(rs_login message)
    {
        if (message.result != 1) return;
        if (!HasLoginGifts) ServerRoad.Current!.Order("logingifts off");
        ServerRoad.Current!.Order("noevents");
        if (IsNameRefused) ServerRoad.Current!.Order("withhold all rs_create_nickname");
        // First, because orders call him by it, and some write it down.
        if (Nickname != "")
        {
            ServerRoad.Current!.Order($"nickname all {Nickname}");
            NetworkSession.Instant.On_rq_set_location(69);
            NetworkSession.Instant.On_rq_create_nickname(Nickname);
        }

        else IsUnderWay = false;
        foreach (string order in Orders) ServerRoad.Current!.Order(order);
    }

    [Hears]
    void OnLocation(rs_set_location message)
    {
        if (!IsNameRefused) return;
        // The server has taken the name, but its answer is withheld. The player hears a refusal instead.
        CallLater(RefuseName, 0.5f);
    }

    /// <summary>They are its server's own; after a lost line nobody shall take them for old ones.</summary>
    static IEnumerator<Wait> RememberTables()
    {
        Task<PatchInfo?> asked = PatchService.Ask();
        yield return Wait.For(asked);
        if (asked.Result is { } current) NetData.Instant.localCrcPatchValue = current.Checksum;
    }

    static void RefuseName()
    {
        ServerRoad.Current!.Order("withhold all none");
        NetworkSession.Instant.NetworkEvent.Call_rs_create_nickname(new rs_create_nickname { result = 2 });
    }
}
