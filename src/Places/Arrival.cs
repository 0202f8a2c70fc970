using Felthaven.Engine.Services.Storage;
using SceneType = Felthaven.Game.App.Start.KWSceneManager.SceneType;

namespace Felthaven.Game.Places;

/// <summary>Signs a player in at a place's own server, as fast as possible.</summary>
sealed partial class Arrival : Component
{
    static bool isLedToTable;

    /// <summary>Whether the player is signed in at once. Otherwise the title waits for its button.</summary>
    public bool SignsIn { get; init; } = true;

    /// <summary>The player's name; without one the game begins with a new player's first steps.</summary>
    public string Nickname { get; init; } = "";

    public bool IsNameRefused { get; init; }

    /// <summary>Whether the tutorial guides the player.</summary>
    public bool IsLed { get; init; }

    /// <summary>Whether login rewards greet the player. Most places go without, since the pop-up would cover what they show.</summary>
    public bool HasLoginGifts { get; init; }

    /// <summary>Commands that the server gets after the login.</summary>
    public IReadOnlyList<string> Commands { get; init; } = [];

    /// <summary>Called when the lobby is ready, to open a menu or start a match.</summary>
    public Action? Then { get; init; }

    /// <summary>Whether <see cref="Then"/> starts a match.</summary>
    public bool LeadsToTable { get; init; }

    /// <summary>Whether the match waits for a shot; always true for a place without a match.</summary>
    public static bool IsSeated => !isLedToTable || MatchHelper.GetMatchState() == MatchState.ShotWait;

    /// <summary>Whether the player is still on the way from the title to the lobby, or to a new player's first steps.</summary>
    public static bool IsUnderWay { get; private set; }

    /// <summary>Called before another place is opened, which may have no arrival.</summary>
    public static void Forget() => isLedToTable = IsUnderWay = false;

    public static SceneObject Begin(Arrival player)
    {
        if (!player.IsLed) ServerAccess.Current?.RunCommand("experienced");
        // Signs in without the title's button, as after a connection that was lost in a match.
        GlobalGameData.Instant.ingame2reconnect = player.SignsIn;
        // Players download these data with the patch.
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
        if (Then == null) return;
        // Otherwise the pages that greet players would cover what this place shows.
        QueueManager.IterateAfterLoginQueueClear();
        ReferenceManager.SetMainLobbyBlockInput(false);
        Then();
    }

    [Hears]
    void OnLogin(rs_login message)
    {
        if (message.result != 1) return;
        if (!HasLoginGifts) ServerAccess.Current!.RunCommand("logingifts off");
        ServerAccess.Current!.RunCommand("noevents");
        if (IsNameRefused) ServerAccess.Current!.RunCommand("withhold all rs_create_nickname");
        // The name comes first, because commands find the player by it, and some store it.
        if (Nickname != "")
        {
            ServerAccess.Current!.RunCommand($"nickname all {Nickname}");
            NetworkSession.Instant.On_rq_set_location(69);
            NetworkSession.Instant.On_rq_create_nickname(Nickname);
        }

        else IsUnderWay = false;
        foreach (string command in Commands) ServerAccess.Current!.RunCommand(command);
    }

    [Hears]
    void OnLocation(rs_set_location message)
    {
        if (!IsNameRefused) return;
        // The server has taken the name, but its answer is withheld. The player hears a refusal instead.
        CallLater(RefuseName, 0.5f);
    }

    /// <summary>
    /// Remembers the checksum of the server's data. Without it the game would take its data for outdated after a lost connection.
    /// </summary>
    static IEnumerator<Wait> RememberTables()
    {
        Task<PatchInfo?> asked = PatchService.Ask();
        yield return Wait.For(asked);
        if (asked.Result is { } current) NetData.Instant.localCrcPatchValue = current.Checksum;
    }

    static void RefuseName()
    {
        ServerAccess.Current!.RunCommand("withhold all none");
        NetworkSession.Instant.NetworkEvent.Call_rs_create_nickname(new rs_create_nickname { result = 2 });
    }
}
