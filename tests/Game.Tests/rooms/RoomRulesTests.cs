/*
 * Checks the rules of RoomUtils for fees, prizes and hours, and how the room list behaves: on
 * which card it opens, how cards turn, and when rules are explained. The list marks the card in
 * the middle by its scale, which is 1 there and smaller elsewhere, so the tests read scales to
 * learn where the list stands. Cups and races arrive as rs_stage_event_data messages, in which
 * stageIndex names the ordinary room and eventIndex the one that takes its place. Cards are found
 * by the index of the ordinary room, even while an event is on.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Tests.Rooms;

/// <summary>Conditions for entering a room, its prizes, and the hours in which it is a race.</summary>
public sealed class RoomRulesTests : GameTest
{
    const int TownCup = 1201;

    [Fact]
    public void Prizes_fees_and_hours_are_told_exactly()
    {
        OpenRooms();
        RoomUtils.SetGameInfo(1108);
        // The prize is both stakes less a deduction: 2 x 1000 is 2000 and gives 1900, 2 x 55 is
        // 110 and gives 105, but the small 2 x 49 is paid in full as 98.
        foreach ((long fee, string prize) in new[] { (1000L, "1900"), (55, "105"), (49, "98") })
            Assert.Equal(prize, RoomUtils.MatchPrizeMoneyParse(fee));
        Texts.Load(new("English", File.ReadAllBytes(Path.Combine(UserFolders.Shipped, "Table", "English.txt"))));
        // Times are seconds since midnight. 45 000 is 12.5 hours, so 12:30 PM, and 48 600 is 3600
        // later, so 1h. From 32 700 (9:05) to 38 400 are 5700 seconds, or 95 minutes, told as 1h
        // 35m. Parts that are zero are left out.
        foreach ((int start, int end, string text) in new[]
        {
            (45_000, 48_600, "12:30 PM, 1h"), (46_800, 47_100, "1:00 PM, 5m"), (32_700, 38_400, "9:05 AM, 1h 35m"),
        })
            Assert.Equal(text, RoomUtils.RaceEventTime(new RaceModeData(2102, 2104, start, end)));

        ProfileMoney money = NetData.Instant.AccountProfile.money;
        BS_GAMETABLE forStakes = TableUtil.Find<BS_GAMETABLE>(5102)!, ordinary = TableUtil.Find<BS_GAMETABLE>(1103)!;
        // Each room is tried one coin below its limit and exactly on it: having just enough coins
        // lets the player in.
        foreach ((BS_GAMETABLE room, int coins, bool refused) in new[]
        {
            (forStakes, 999, true), (forStakes, 1000, false), (ordinary, 499, true), (ordinary, 500, false),
        })
        {
            money.Coin = coins;
            Assert.Equal(refused, RoomUtils.IsEntranceFeeCheckFail(room));
        }
    }

    [Fact]
    public void The_rules_of_9_ball_are_shown_only_on_the_first_visit()
    {
        OpenPlace("home");
        GlobalGameData.Instant.givesHints = true;
        using Hand hand = new();
        hand.Until("home can be pressed", () => hand.Find("Play") != null, 3);
        Visit();
        hand.Until("the page lies on the table", () => hand.Sees("76400003"), 2);
        hand.Hit(Key.Escape);
        hand.Until("it is closed", () => !hand.Sees("76400003"), 1);
        hand.Press("Back");
        hand.Until("home is back", () => hand.Find("Play") != null, 3);
        // The second visit takes the same way with hints still on, so only the memory of the first
        // one can keep the page away.
        Visit();
        Assert.False(hand.Sees("76400003"));

        // Runs a second after the press, so that the page has had time to open before the caller
        // checks that it is absent.
        void Visit()
        {
            hand.Run(0.5);
            hand.Press(Say.NineBall);
            hand.Run(1);
        }
    }

    /// <summary>A cup takes the place of an ordinary room. After a restart the server may say late which room that is.</summary>
    [Fact]
    public void The_room_list_opens_on_the_players_last_room_even_if_the_server_names_that_late()
    {
        OpenPlace("home");
        using Hand hand = new();
        hand.Run(1);
        // The cup is the last room played, but the list opens before the server has said which
        // card it belongs to.
        RoomUtils.SetGameInfo(TownCup);
        ReferenceManager.ShowRoomSelectionMenu(RoomSelectionType.Room8Ball, EnterType.MatchingMenu);
        hand.Run(1);
        // Puts the cup in the place of room 1112 for the whole day, as 86 400 seconds are 24
        // hours. The list, already open, has to move there.
        NetworkSession.Instant.NetworkEvent.Call_rs_stage_event_data(
            new rs_stage_event_data { stageIndex = [1112], eventIndex = [TownCup], groupID = [0], beginTime = [0], endTime = [86_400] });
        hand.Run(0.1);
        Assert.Equal(1f, UIControllerManager.Instant!.Object.Find("1112")!.Scale.X, 0.01f);
    }

    [Fact]
    public void The_cup_stands_among_the_rooms_of_its_level()
    {
        const int NightFerry = 1106, TopFloor = 1112, TramDepot = 1107;
        OpenPlace("rooms-cup");
        using Hand hand = new();
        hand.Run(1);
        // Looks at the card of the ordinary room, since the cup has no card under its own index.
        float Place(int room) => UIControllerManager.Instant!.Object.Find($"{room}")!.Position.X;
        // Room 1112 has the highest index of the three, yet must stand between the other two. The
        // margin of 1 rules out cards that lie on each other.
        Assert.InRange(Place(TopFloor), Place(NightFerry) + 1f, Place(TramDepot) - 1f);
    }

    [Fact]
    public void A_room_is_a_race_as_long_as_the_server_says_so()
    {
        OpenPlace("rooms-race");
        using Hand hand = new();
        hand.Until("a room says that it is a race", () => hand.Sees(Say.Race), 2);
        // The message lists no events. It replaces what the server said before, so the race has to
        // end at once.
        NetworkSession.Instant.NetworkEvent.Call_rs_stage_event_data(new rs_stage_event_data());
        hand.Run(0.1);
        Assert.False(hand.Sees(Say.Race));
    }

    [Fact]
    public void The_open_rules_of_a_room_change_when_a_race_begins_there()
    {
        const int Room = 2101, Race = 2201;
        OpenPlace("rooms-carom");
        using Hand hand = new();
        hand.Run(1);
        // The button is looked up below the card of this room, so the press can't turn another
        // one.
        hand.PressAt(Hand.OnScreen(UIControllerManager.Instant!.Object.Find($"Room {Room}")!.Find("Rules")!));
        hand.Until("the card has turned", () => hand.Sees(TableUtil.Find<BS_GAMETABLE>(Room)!.game_RoomHint2), 1);
        NetworkSession.Instant.NetworkEvent.Call_rs_stage_event_data(
            new rs_stage_event_data { stageIndex = [Room], eventIndex = [Race], groupID = [1], beginTime = [0], endTime = [3600] });
        // Nothing is pressed in between: the card stays turned, and its text has to change from
        // the rules of the room to those of the race.
        hand.Until("it describes the race", () => hand.Sees(TableUtil.Find<BS_GAMETABLE>(Race)!.game_RoomHint2), 1);
    }

    [Fact]
    public void A_card_that_shows_its_rules_comes_to_the_middle_when_pressed()
    {
        const string Turned = "2101", Next = "2102";
        OpenPlace("rooms-carom");
        using Hand hand = new();
        hand.Run(1);
        hand.PressAt(Hand.OnScreen(Card(Turned).Find($"Room {Turned}")!.Find("Rules")!));
        hand.Run(1);
        hand.PressAt(Hand.OnScreen(Card(Next)));
        hand.Until("the next room is in the middle", () => Card(Next).Scale.X > 0.99f, 1);
        // The first card still shows its rules, but stands at the side. A press on it must move
        // the list, as it does for a card that isn't turned.
        hand.PressAt(Hand.OnScreen(Card(Turned)));
        hand.Until("the turned card is back there", () => Card(Turned).Scale.X > 0.99f, 1);

        // The bare index names the whole card in the list; the object called Room with the index
        // lies inside it.
        static SceneObject Card(string room) => UIControllerManager.Instant!.Object.Find(room)!;
    }

    [Fact]
    public void Room_cards_keep_their_clubs_when_a_race_begins_and_follow_a_change_of_language()
    {
        OpenRooms();
        using Hand hand = new();
        int held = Held();
        // Without this check the comparison after the race begins would also pass if no card ever
        // showed a club.
        Assert.True(held > 0);
        NetworkSession.Instant.NetworkEvent.Call_rs_stage_event_data(
            new rs_stage_event_data { stageIndex = [1107], eventIndex = [6101], groupID = [1], beginTime = [0], endTime = [3600] });
        hand.Run(0.1);
        Assert.True(hand.Sees("73006101"));
        Assert.Equal(held, Held());

        // The list is closed while the language changes, so the cards must take the new texts when
        // it opens again and not keep what they were built with.
        hand.Hit(Key.Escape);
        hand.Run(1);
        Texts.Load(new("Spanish", File.ReadAllBytes(Path.Combine(UserFolders.Shipped, "Table", "Spanish.txt"))));
        ReferenceManager.ShowRoomSelectionMenu(RoomSelectionType.Room8Ball, EnterType.MainLobby);
        hand.Run(0.5);
        Assert.True(hand.Sees("Ferry Nocturno"), "The cards still speak the other language.");

        static int Held() => Stage.FindAll<Label>().Count(static label => label.Text == "Kingfishers");
    }

    /// <summary>An all-in can cost all coins that a player has. After that the list opens on the smallest room.</summary>
    [Fact]
    public void The_room_list_never_opens_on_an_all_in()
    {
        OpenRooms();
        using Hand hand = new();
        // Room 1108 is the all-in. With five million coins the list stops at 1107 just before it,
        // and with none it falls back to 1101.
        Assert.Equal("1107", FirstSeenWith(5_000_000));
        Assert.Equal("1101", FirstSeenWith(0));
        // Relies on the call above, which left the player without coins. The all-in must then be
        // turned down for lack of gold and not offered.
        RoomEntry.Choose(TableUtil.Find<BS_GAMETABLE>(1108)!);
        hand.Run(0.5);
        Assert.Equal((false, true), (hand.Sees(Say.AllInAllYourGold), hand.Sees(Say.YouDontHaveEnoughGold)));

        string FirstSeenWith(int coins)
        {
            // The list picks its room when it opens, so it is closed before the new balance
            // arrives and opened again after it.
            hand.Hit(Key.Escape);
            hand.Run(1);
            NetworkSession.Instant.NetworkEvent.Call_rs_user_update(
                new rs_user_update { lv = 27, coin = coins, grade = 101, slotCoin = [0, 0, 0, 0] });
            ReferenceManager.ShowRoomSelectionMenu(RoomSelectionType.Room8Ball, EnterType.MainLobby);
            hand.Run(0.5);
            // The card with the largest scale is the one in the middle. Just these four rooms are
            // compared.
            return new[] { "1101", "1107", "1108", "1109" }.MaxBy(static room => UIControllerManager.Instant!.Object.Find(room)!.Scale.X)!;
        }
    }

    /// <summary>Newcomers score more easily at 4-ball. 3-cushion is explained when it is its turn.</summary>
    [Fact]
    public void Carom_begins_with_4_ball_and_goes_on_with_3_cushion_after_the_first_win()
    {
        OpenPlace("rooms-carom");
        GlobalGameData.Instant.givesHints = true;
        using Hand hand = new();
        hand.Run(1);
        // Before any win the list opens on 2101, a 4-ball room, and the page about 3-cushion stays
        // away although hints are on.
        Assert.Equal(("2101", true, false), (InTheMiddle(), hand.Sees(Say.FourBall), hand.Sees("76400006")));
        hand.Hit(Key.Escape);
        hand.Run(1);
        (NetData.Instant.AccountProfile.account.winCnt, NetData.Instant.AccountProfile.account.playCnt) = ([0, 0, 1], [0, 0, 3]);
        // The profile now has one win in three games at index 2. That has to be set before the
        // list opens again, because the game to begin with is chosen then.
        ReferenceManager.ShowRoomSelectionMenu(RoomSelectionType.Room3Cushion, EnterType.MainLobby);
        hand.Run(1);
        Assert.Equal(("2106", true, true), (InTheMiddle(), hand.Sees(Say.ThreeCushion), hand.Sees("76400006")));

        static string InTheMiddle() => TableUtil.Rooms.GameTable3Cushions.Select(static room => $"{room.index}")
            .MaxBy(static room => UIControllerManager.Instant!.Object.Find(room)!.Scale.X)!;
    }

    [Fact]
    public void The_rules_of_3_cushion_are_shown_before_the_first_search_for_an_opponent()
    {
        OpenPlace("rooms-carom");
        GlobalGameData.Instant.givesHints = true;
        using Hand hand = new();
        hand.Run(1);
        hand.Press("Room 2102");
        hand.Run(1);
        // The list opens on 2101, so the first press only brings 2102 to the middle. The second
        // one enters it and is held up by the page.
        hand.Press("Room 2102");
        hand.Until("the page lies on the table", () => hand.Sees("76400006"), 1);
        hand.Press(Say.Ok);
        hand.Until("an opponent is looked for", static () => RoomUtils.currentGameTable is { index: 2102 }, 1);
    }

    /// <summary>
    /// Uses a Hand of its own, which is disposed before the test makes another one.
    /// </summary>
    void OpenRooms()
    {
        OpenPlace("rooms-8ball");
        using Hand hand = new();
        hand.Run(0.5);
    }
}
