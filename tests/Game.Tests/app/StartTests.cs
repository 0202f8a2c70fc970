/*
 * Checks the way from the program's start to a usable game: the order of set-up, the machine's
 * consent, changes of scene, the language of the texts and the saved options. OpenFirstScene goes
 * through the start scene, while SetUp makes the same preparations without it. Tests that need
 * another machine, host or set of resources put it in place before either call, since set-up reads
 * them. Restart ends everything and begins again with the same player's folder.
 */
using Felthaven.Engine.Services.Host;
using SceneType = Felthaven.Game.App.Start.KWSceneManager.SceneType;

namespace Felthaven.Game.Tests.App;

public sealed class StartTests : GameTest
{
    [Fact]
    public void The_start_scene_sets_the_game_up_in_order_and_goes_on_once_the_machine_agrees()
    {
        GameStart.OpenFirstScene();
        Stage.RunFrame(0.02);
        Assert.Equal("ApplicationStartScene", Stage.Scenes.Current);
        // The lists compare order as well as content, so a manager added, dropped or moved in the
        // set-up makes the test fail.
        Assert.Equal(
            [
                typeof(AppInstance), typeof(NetworkSession), typeof(NetData), typeof(ResourceManager), typeof(JukeBox),
                typeof(DepthManager), typeof(FacebookPlatform), typeof(GooglePlay), typeof(ShotRecordManager), typeof(GoodsSaleManager),
                typeof(ViewAdsManager), typeof(ZVRAndroidManager),
            ],
            Stage.FindAll<AsyncComponent>().Select(manager => manager.GetType()));
        Assert.Equal(
            [
                typeof(AssetFiles), typeof(PlayerSetting), typeof(KWSceneManager), typeof(ShopProducts), typeof(GoogleAdmobManager),
                typeof(FirebaseManager),
            ],
            ScriptObject.FindArray<SettingsObject>().Select(settings => settings.GetType()));

        // The base class's host agrees at once, so the next frame already leaves the start scene.
        Stage.RunFrame(0.02);
        Assert.Equal("SplashScene", Stage.Scenes.Current);
        Assert.Equal(SceneType.ApplicationStartScene, KWSceneManager.Instant.PrevScene);
        Assert.True(JukeBox.Verify);
        Assert.Null(Stage.Find<ApplicationStartScene>());
        Assert.NotNull(PopupManager.Instant.AddToastMsg(null, "From the first scene on"));
    }

    [Fact]
    public void Without_the_machines_consent_the_game_waits_in_the_start_scene()
    {
        // This host doesn't agree by itself, so the start scene waits for an answer that comes as
        // a message.
        Stage.Host = new NativeHost();
        GameStart.OpenFirstScene();
        Run(1);
        // Send is true because the manager has taken the message. The answer "No" must still not
        // let the game go on.
        Assert.True(ZVRAndroidManager.Instance.Object.Send("ZVRAndroid_NextProcessByPermission", "No"));
        Run(1);
        Assert.Equal("ApplicationStartScene", Stage.Scenes.Current);
    }

    [Fact]
    public void Any_place_opens_with_the_same_set_up_which_runs_once()
    {
        GameStart.SetUp();
        DocumentTable tables = Document.Instant.Table;
        JukeBox box = JukeBox.Instant;
        // The set-up has already run, so this call reports success and must keep the loaded tables
        // and the juke box.
        Assert.True(AppInstance.Instant.Initialize());
        Assert.Same(tables, Document.Instant.Table);
        Assert.Same(box, JukeBox.Instant);
        Assert.Equal(50, Stage.TargetFrameRate);
    }

    [Fact]
    public void The_current_scene_changes_at_the_request_and_the_stage_at_the_end_of_the_frame()
    {
        GameStart.SetUp();
        KWSceneManager scenes = KWSceneManager.Instant;
        // The scene manager counts the start scene as current from the beginning, although the
        // stage has none yet.
        Assert.Equal(KWSceneManager.SceneChangeResult.EqualScene, scenes.ChangeScene(SceneType.ApplicationStartScene));
        Assert.Equal(KWSceneManager.SceneChangeResult.FindNotScene, scenes.ChangeScene((SceneType)5));
        Assert.Equal(KWSceneManager.SceneChangeResult.Success, scenes.ChangeScene(SceneType.TitleScene));
        // The second request in the same frame replaces the first. The title scene becomes the
        // previous scene although the stage never opens it.
        Assert.Equal(KWSceneManager.SceneChangeResult.Success, scenes.ChangeScene(SceneType.GameScene));
        Assert.Equal(KWSceneManager.SceneChangeResult.EqualScene, scenes.ChangeScene(SceneType.GameScene));
        Assert.Equal((SceneType.TitleScene, SceneType.GameScene, ""), (scenes.PrevScene, scenes.CurrScene, Stage.Scenes.Current));
        Assert.True(PrefsX.GetBool("GuideStraightRewardCheck"));
        Stage.RunFrame(0.02);
        Assert.Equal("GameScene", Stage.Scenes.Current);
    }

    /// <summary>
    /// A saved choice counts only if the choice is enabled and the saved name isn't empty;
    /// otherwise the system's language decides. Korean has no table among those added below, so
    /// English takes its place.
    /// </summary>
    [Theory]
    [InlineData(true, null, "es", "Spanish")]
    [InlineData(true, "Portuguese", "es", "Portuguese")]
    [InlineData(true, "", "es", "Spanish")]
    [InlineData(false, "Portuguese", "es", "Spanish")]
    [InlineData(false, null, "ko", "English")]
    public void Texts_come_in_the_chosen_language_else_in_the_systems(bool choice, string? chosen, string system, string expected)
    {
        // Each table translates key 1 with its own language's name, so one lookup shows which
        // table was loaded.
        foreach (string language in new[] { "English", "Portuguese", "Spanish" }) AddResource($"Table/{language}.txt", $"1\t{language}");
        AddResource("BPConfig.txt", $"LANGUAGE_SELECT_ENABLE={(choice ? 1 : 0)}\r\n");
        if (chosen != null) PrefsX.SetString("PlayerLang", chosen);
        Stage.Machine = new Machine { Language = system };
        GameStart.SetUp();
        Assert.Equal(expected, Texts.Get("1"));
    }

    [Fact]
    public void Options_that_were_switched_off_stay_off_after_a_restart()
    {
        GameStart.SetUp();
        Assert.True(NetData.Instant.Option is { SoundOn: true, BGSoundOn: true, PushNotificationOn: true });
        // Index 0 is the sound and index 3 the push notifications, as the last check shows; the
        // music between them stays on.
        NetData.Instant.optionStates[0] = false;
        NetData.Instant.optionStates[3] = false;
        // Changing the array alone saves nothing that the test relies on, so it is stored here
        // under the key that the next start reads.
        PrefsX.SetBoolArray("GlobalOption", NetData.Instant.optionStates);
        Stage.RunFrame(0.02);

        Restart();
        GameStart.SetUp();
        Assert.True(NetData.Instant.Option is { SoundOn: false, BGSoundOn: true, PushNotificationOn: false });
    }
}
