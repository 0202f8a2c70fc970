/*
 * Plays the server's part for the lobby menus around a match, by raising network events with
 * made-up messages. Open loads the tables, fills in the player's profile and builds the lobby with
 * an Opener, which runs the place's action once the menus are ready. Such an action usually picks
 * a room, introduces the opponent, reports a result and then shows the menu, and each step relies
 * on the one before. The player has serial 1 and the opponent 7, which is how a result tells who
 * has won.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Places;

/// <summary>The menus before and after a match, without a server. Opponents are made up.</summary>
static class RoomsPlace
{
    [Place("rooms-8ball", "the rooms of 8-ball, for a player of level 24")]
    public static SceneObject EightBall() => Open(() => ShowRooms(RoomSelectionType.Room8Ball));

    [Place("rooms-cup", "the rooms of 8-ball, one of them a cup for eight")]
    public static SceneObject Cup() => Open(() =>
    {
        // Ties event 1201 to room 1112 for the whole day, as the times are seconds since midnight
        // and run from 0 to 86,400. It is sent before the rooms are shown, so the menu finds the
        // event when it opens.
        NetworkSession.Instant.NetworkEvent.Call_rs_stage_event_data(
            new rs_stage_event_data { stageIndex = [1112], eventIndex = [1201], groupID = [1], beginTime = [0], endTime = [24 * 3600] });
        RoomUtils.SetGameInfo(1201);
        ShowRooms(RoomSelectionType.Room8Ball, EnterType.MatchingMenu);
    });

    [Place("rooms-9ball", "the rooms of 9-ball")]
    public static SceneObject NineBall() => Open(() => ShowRooms(RoomSelectionType.Room9Ball));

    [Place("rooms-carom", "the rooms of 3-cushion and 4-ball")]
    public static SceneObject Carom() => Open(() => ShowRooms(RoomSelectionType.Room3Cushion));

    [Place("rooms-race", "the carom rooms, one of them with a race this evening")]
    public static SceneObject Race() => Open(() =>
    {
        // The arrays are parallel and hold one event here. It lasts from 64,800 to 73,800 seconds
        // after midnight, which is 18:00 to 20:30. The group message that follows belongs to the
        // same event and reports 2 of at most 5.
        NetworkSession.Instant.NetworkEvent.Call_rs_stage_event_data(
            new rs_stage_event_data
            {
                stageIndex = [2102],
                eventIndex = [2201],
                groupID = [1],
                beginTime = [18 * 3600],
                endTime = [(20 * 3600) + 1800],
            });
        NetworkSession.Instant.NetworkEvent.Call_rs_stage_event_group_data(new rs_stage_event_group_data { count = [2], maxCount = [5] });
        ShowRooms(RoomSelectionType.Room3Cushion);
        PopupManager.Instant.AddClubBattleAnnouncementMsg();
    });

    [Place("combo", "choosing the stakes of an 8-ball match")]
    public static SceneObject Stakes() => Open(() =>
    {
        ShowRooms(RoomSelectionType.Room8Ball);
        // Needs at least one row in the combo table, or the index throws.
        ReferenceManager.ShowComboModePopup(TableUtil.Rooms.GameTable8Ball_Combo[0]);
    });

    [Place("nearby", "matches with players nearby; this machine doesn't know its position")]
    public static SceneObject Nearby() => Open(ReferenceManager.ShowClosePvPMenu);

    [Place("matching", "waiting for an opponent, who is found after 3 seconds")]
    public static SceneObject Matching() => Open(() =>
    {
        RoomUtils.SetGameInfo(1105);
        UIControllerManager.Find<Matching1v1Controller>()!.EnterMatching1v1();
        // The timer belongs to the lobby, since this code has no component of its own. Until it
        // fires, the menu is left waiting without an opponent.
        LobbyScene.Instant!.CallLater(Introduce, 3f);
    });

    [Place("matching-next", "between two frames of a series")]
    public static SceneObject NextGame() => Open(() =>
    {
        RoomUtils.SetGameInfo(1108);
        Introduce();
        // Serial 7 is the opponent, so the player has lost the frame before. A rematch message
        // takes the place of the final result here, because the series goes on.
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_rematch(new rs_pvp_rematch { winnerSerial = 7 });
        ReferenceManager.ShowMatchingResult();
    });

    [Place("matching-lost", "the result of a lost match; the opponent asks for another after 5 seconds, and leaves after 8")]
    public static SceneObject Lost() => Open(() =>
    {
        RoomUtils.SetGameInfo(2102);
        Introduce();
        var events = NetworkSession.Instant.NetworkEvent;
        events.Call_rs_pvp_result(new rs_pvp_result { winnerSerial = 7 });
        ReferenceManager.ShowMatchingResult();
        // Both timers start now, so the opponent leaves 3 seconds after asking for another match.
        LobbyScene.Instant!.CallLater(() => events.Call_rs_pvp_reentry(new rs_pvp_reentry { userSerial = 7 }), 5f);
        LobbyScene.Instant!.CallLater(() => events.Call_rs_pvp_closed(new rs_pvp_closed()), 8f);
    });

    [Place("matching-unplayed", "the result when the opponent has left before the first shot")]
    public static SceneObject Unplayed() => Open(() =>
    {
        RoomUtils.SetGameInfo(1105);
        Introduce();
        // The winner is the player's own serial, read from the profile that Open filled in.
        // Leaving early thus counts as a win, but no rewards are sent.
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_result(
            new rs_pvp_result { winnerSerial = NetData.Instant.AccountProfile.account.serialID });
        ReferenceManager.ShowMatchingResult();
    });

    /// <summary>
    /// Read the arrays by column: the third reward has type 1, index 1406, amount 1, param1 3 and
    /// param2 0. All five must have the same length.
    /// </summary>
    [Place("matching-result", "the result and rewards of a won match")]
    public static SceneObject Result() => Result(new()
    {
        rewardType = 2,
        itemType = [0, 4, 1, 6],
        itemIndex = [13, 3100, 1406, 5306],
        itemAmount = [2, 1, 1, 1],
        param1 = [0, 0, 3, 1],
        param2 = [0, 3, 0, 0],
    });

    static SceneObject Result(rs_reward_item_list brought) => Open(() =>
    {
        RoomUtils.SetGameInfo(1105);
        Introduce();
        var events = NetworkSession.Instant.NetworkEvent;
        // The same list goes out twice, here before the result and again half a second after the
        // menu was asked for. The reason for the end is also set before the result message, so it
        // is there when the result is handled.
        events.Call_rs_reward_item_list(brought);
        NetData.Instant.matchInfo.endReason = Texts.Get(Say.The8WasPottedTooEarly);
        events.Call_rs_pvp_result(new rs_pvp_result { winnerSerial = NetData.Instant.AccountProfile.account.serialID });
        ReferenceManager.ShowMatchingResult();
        LobbyScene.Instant!.CallLater(() => events.Call_rs_reward_item_list(brought), 0.5f);
    });

    [Place("matching-result-full", "the result of a won match with as many rewards as possible")]
    public static SceneObject FullResult()
    {
        SceneObject scene = Result(new()
        {
            rewardType = 2,
            itemType = [0, 0, 0, 0, 6],
            itemIndex = [13, 12, 5, 1, 5306],
            itemAmount = [2, 1, 1, 275, 1],
            param1 = [0, 0, 0, 0, 1],
            param2 = [0, 0, 0, 0, 0],
        });
        scene.Children = [new AllMenuLinks()];
        // Comes after Result, which has filled in the profile, and still before the menu appears,
        // since the Opener runs its action only once the scene has started.
        NetData.Instant.AccountProfile.money.SlotCoin = [0, 0, 5000, 0];
        return scene;
    }

    /// <summary>
    /// The menu is opened first and the list of rooms sent afterwards, so the menu is there to
    /// receive it.
    /// </summary>
    static void ShowRooms(RoomSelectionType game, EnterType from = EnterType.MainLobby)
    {
        ReferenceManager.ShowRoomSelectionMenu(game, from);
        // Takes the rooms of all games, not just the one shown. Club, emblem, place and number of
        // players follow from the remainder by 3: room 1105 leaves 1, which gives club 2 with
        // emblem 1002, location 70, the name Night Bus and 2 players.
        int[] rooms = [.. TableUtil.All<BS_GAMETABLE>().Select(static room => room.index)];
        string[] clubs = ["Kingfishers", "Night Bus", "Long Coats"];
        NetworkSession.Instant.NetworkEvent.Call_rs_stage_list(new rs_stage_list
        {
            stageIndex = [.. rooms],
            guildSerial = [.. rooms.Select(static room => room % 3 + 1)],
            guildEmblem = [.. rooms.Select(static room => 1001 + room % 3)],
            guildLocation = [.. rooms.Select(static room => 69 + room % 3)],
            guildName = [.. rooms.Select(room => clubs[room % 3])],
            userCount = [.. rooms.Select(static room => room % 3 * 2)],
        });
    }

    /// <summary>
    /// Needs RoomUtils.SetGameInfo to have been called, because the match message takes its room
    /// from the current room index.
    /// </summary>
    static void Introduce()
    {
        var events = NetworkSession.Instant.NetworkEvent;
        // The 128,400 is the same sum that Open puts into the profile; keep the two equal, or the
        // balance would jump when the opponent appears.
        events.Call_rs_pvp_entry_fee(new rs_pvp_entry_fee { entryFee = 2500, havingMoney = 128_400 });
        events.Call_rs_pvp_match_info_b(new rs_pvp_match_info_b
        {
            stageIndex = GlobalGameData.Instant.CurrentRoomIndex,
            userSerial = 7,
            nickname = "Otto K.",
            profile = "",
            grade = 104,
            lv = 31,
            myWinCount = 2,
            otherWinCount = 2,
        });
    }

    /// <summary>
    /// The tables come first and the profile second, so that both are complete when the lobby is
    /// built. The action is only stored here and runs later.
    /// </summary>
    internal static SceneObject Open(Action show)
    {
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        ProfileAccount account = NetData.Instant.AccountProfile.account;
        (account.nickName, account.lv, account.grade, account.serialID) = ("Mika", 24, 103, 1);
        (NetData.Instant.AccountProfile.money.Coin, NetData.Instant.AccountProfile.money.Cash) = (128_400, 640);
        SceneObject scene = LobbyScene.Build(new SceneObject("Home"));
        scene.Children = [new Opener { Name = "Opener", Show = show }];
        return scene;
    }

    /// <summary>Waits until all menus listen, and then opens one.</summary>
    sealed class Opener : Component
    {
        public required Action Show { get; init; }

        protected override void OnStart() => Run(Open());

        IEnumerator<Wait> Open()
        {
            // The condition also fails while there is no manager at all, so waiting may begin
            // before one exists. The actions look up controllers and assume that they are found,
            // which would fail if they ran any earlier. Show is called once, and then the routine
            // ends.
            yield return Wait.Until(static () => UIControllerManager.Instant is { isReady: true });
            Show();
        }
    }
}
