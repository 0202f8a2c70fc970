using Felthaven.Game.Table.Cue;
using Felthaven.Game.Table.Look;
using Felthaven.Game.Shop.Currencies;

namespace Felthaven.Game.Table;

/// <summary>The scene of a match: the table, and the match's interface above it.</summary>
public sealed partial class GameScene : Component
{
    const string TableLayer = "Table", InterfaceLayer = "GUI";

    /// <summary>Seconds. After a longer frame the clocks on the screen are late, and the game asks the server for the right time.</summary>
    const float LongestFrame = 1f;

    /// <summary>Null outside a match.</summary>
    public static GameScene? Instant { get; private set; }

    [Scene(nameof(KWSceneManager.SceneType.GameScene))]
    public static SceneObject Build()
    {
        Camera tableCamera = TableCamera.Create("Main camera", 0, TableLayer, "MainBall", "Ball", "HoleInMainBall", "HoleInBall");
        Camera interfaceCamera = new()
        {
            Name = "GUICamera",
            Order = 10,
            Layers = [InterfaceLayer],
            Children =
            [
                new SceneObject("CenterAnchor")
                {
                    Children = [CueControls.OverTable(), new InGameUI(), CueControls.BesideTable(), new MatchShops()],
                },
            ],
        };
        InterfaceRoot above = new() { Name = "UI Root Game(2D)", Children = [interfaceCamera] };
        above.Object.SetLayerBelow(Layers.Number(InterfaceLayer));
        SceneObject table = new("Table")
        {
            LayerName = TableLayer,
            Components = [new KWGameManager { mainCamera = tableCamera, uiCamera = interfaceCamera }],
        };
        table.Children = [new KWTableManager { Name = "Shadows" }];
        return new SceneObject { Children = [tableCamera, above, table, new GameScene { Name = "GameScene" }] };
    }

    protected override void OnCreated()
    {
        Instant = this;
        ShotRecordManager.Instant.ClearKeepShot();
        NetworkSession.Instant.EnterMatch();
        Listen();
    }

    /// <summary>
    /// Reports to the server that the table is ready. If balls roll before the first shot, the match reports it when they rest.
    /// </summary>
    protected override void OnStart()
    {
        const int AtTheTable = 9;
        PopupManager.Instant.HideLoadingScreen();
        // With this music the juke box also plays the murmur of a venue.
        JukeBox.Instant.PlayBgm("BGM_02", true);
        NetworkSession.Instant.On_rq_log_game_step(AtTheTable);
        if (!PlaysOnline || NetData.Instant.matchRejoin != null) return;
        MissedEnd.ComeToTable();
        if (MatchHelper.GetMatchState() == MatchState.Init) NetworkSession.Instant.On_rq_pvp_start();
    }

    /// <summary>Shows a clip on this table.</summary>
    /// <param name="clip">Null for the last one.</param>
    public static IEnumerator<Wait> ReplayShot(ShotClip? clip)
    {
        ShotClipManager store = ShotClipManager.Instant;
        if (!store.Replay(strikes: false, clip)) yield break;
        yield return Wait.Seconds(1f);
        if (!store.Replay(strikes: true, clip)) yield break;
        yield return Wait.Until(static () => MatchHelper.GetMatchState() != MatchState.Shot);
        // At carom the result of the shot has ended the replay already; at pool nothing else ends it.
        store.LeaveReplay();
    }

    protected override void OnDestroyed()
    {
        StopListening();
        Instant = null;
        if (NetData.Verify) NetData.Instant.LeaveTable();
        if (BackButtonManager.Verify) BackButtonManager.Instant.ChangeScene();
        if (NetworkSession.Verify) NetworkSession.Instant.LeaveMatch();
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused) PauseUI.Instant?.AppForground();
    }

    static bool PlaysOnline => !GlobalGameData.Instant.videoReplay && !MatchHelper.isExerciseMatch();

    protected override void OnFrame()
    {
        if (PlaysOnline) WatchMatch();
        if (PlaysOnline && Clock.MachineDelta > LongestFrame) NetworkSession.Instant.On_rq_enter_foreground();
        // A table that was opened by --open has no lobby to go back to.
        bool fromLobby = KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.GameScene);
        if (!fromLobby || GlobalGameData.Instant.videoReplay) return;
        if (InGameResultUI.Instant is { } result && result.isGameOutReady())
            KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
    }
}
