/*
 * Opens the home screen with made-up data in place of a server's messages. Furnish loads the
 * tables and calls the network events directly, and Lobby then asks for the change to the lobby
 * scene. Open goes the same way, but first registers a scene builder that adds a Visitor, which
 * runs the given action shortly after the start. Other classes use Open too, to show a menu over
 * the home screen.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Places;

/// <summary>The home screen without a server, as a player sees it after some days.</summary>
static class LobbyPlaces
{
    [Place("home", "the home screen after some days of play")]
    public static SceneObject Lobby()
    {
        Furnish();
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        // Only a placeholder: the scene that matters is the lobby, whose change was requested just
        // before.
        return new SceneObject("On the way");
    }

    [Place("home-full", "the home screen with all buttons and offers")]
    public static SceneObject FullHome()
    {
        // Hides the guide's reward: beside two rewards the home screen has no room for offers.
        PrefsX.SetBool(UIDefine.GuideStraightRewardCheck, false);
        SceneObject links = new("Links") { Children = [new AllMenuLinks()] };
        // The links are made before the change to the lobby and would be destroyed with the old
        // scene without this call.
        AssetObject.DontDestroyOnLoad(links);
        Stage.Add(links);
        // Offers come only after the home screen has opened: earlier ones would greet the player, and cover the buttons.
        return Open(Offer);
    }

    [Place("options", "the options, over the home screen")]
    public static SceneObject Options() => Open(ReferenceManager.ShowOptionMenu);

    [Place("practice", "choosing a table for practice")]
    public static SceneObject Practice() => Open(ReferenceManager.ShowSingleModeMenu);

    [Place("practice-hint", "a beginner's tip after a lost carom match: the missions are good practice")]
    public static SceneObject PracticeHint() => Open(ReferenceManager.ShowSendToSingleMissionPopup);

    /// <summary>Opens the home screen, and then a menu.</summary>
    public static SceneObject Open(Action menu)
    {
        // Registered under the lobby's own name, so the change requested in Lobby reaches this
        // builder. It therefore has to come before the call to Lobby.
        Stage.Scenes.Add(nameof(KWSceneManager.SceneType.LobbyScene2), () =>
        {
            SceneObject scene = LobbyScene.Build();
            scene.Children = [new Visitor(menu) { Name = "Visitor" }];
            return scene;
        });
        return Lobby();
    }

    /// <summary>Sets all that a server would have sent by now.</summary>
    internal static void Furnish()
    {
        // Comes first because the mission list below is read from these tables.
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        NetData state = NetData.Instant;
        state.AccountProfile.account.nickName = "Mika";
        TutorialManager.IsTutorialClear = TutorialManager.IsTutorialSlotClear = true;
        NetworkEvent server = NetworkSession.Instant.NetworkEvent;
        server.Call_rs_user_update(new rs_user_update
        {
            coin = 128_400,
            cash = 640,
            crystal = 35,
            lv = 24,
            exp = 980,
            grade = 103,
            battleCoin = 4,
            slotCoin = [0, 0, 0, 0],
        });
        server.Call_rs_time_event(
            new rs_time_event { timeEventType = 1, timeEventIndex = ChestModel.timeTableFreeChestIndex, remainTime = 8076 });
        // The time is 52 hours and one minute in seconds, 187,260.
        server.Call_rs_update_timer(new rs_update_timer { type = 2, time = 52 * 3600 + 60 });
        int[] missions =
            [.. TableUtil.All<BS_MISSION>().Where(static mission => mission.mission_Group == 1).Select(static mission => mission.index)];
        // The three lists run in parallel, one entry for each mission in the same order, so their
        // lengths must agree. The first four missions get step 1 and the rest 0: six missions
        // would give 1, 1, 1, 1, 0, 0.
        server.Call_rs_mission_status(new rs_mission_status
        {
            missionGroup = 1,
            missions = [.. missions],
            amounts = [.. missions.Select(static _ => 0)],
            steps = [.. missions.Select(static (_, i) => (sbyte)(i < 4 ? 1 : 0))],
        });
        // Stages and stars belong together by position: stages 1 and 2 have three stars, stage 3
        // has two, and stage 4 has one.
        server.Call_rs_load_mission_stages(new rs_load_mission_stages { groupid = 1, stages = [1, 2, 3, 4], stars = [3, 3, 2, 1] });
        server.Call_rs_post_count(new rs_post_count { postCount = 12 });
    }

    /// <summary>
    /// Each position across the lists describes one offer, so a third offer needs a further entry
    /// in all eight lists.
    /// </summary>
    static void Offer() => NetworkSession.Instant.NetworkEvent.Call_rs_login_event_data(new rs_login_event_data
    {
        types = [2, 2],
        titles = ["Autumn cues", "A week of crystals"],
        msgs = ["Two cues for one", "Twice the crystals"],
        param1 = [1, 2],
        param2 = [0, 0],
        beginDate = [0, 0],
        endDate = [0, 0],
        remainTime = [86_400, 86_400],
    });

    /// <summary>Opens a menu once the home screen stands still.</summary>
    sealed class Visitor(Action menu) : Component
    {
        /// <summary>
        /// The delay of 0.4 seconds lets the home screen settle before the action puts something
        /// over it.
        /// </summary>
        protected override void OnStart() => CallLater(menu, 0.4f);
    }
}
