/*
 * Breaks or slows the connection around the server calls of menus and checks that the game
 * recovers and agrees with the server. Reflection collects the calls to test, and a table of rows
 * tells how each is reached, what the server has to prepare and how success looks. The tests walk
 * a row's steps through Take, disturb the wire just before the last one, and then poll the game
 * until the expected state appears. Delegates given to the client's Do and Ask work on the game's
 * singletons, while Server.Do and Server.RunCommand change or read the server's side.
 */
using System.Reflection;
using Felthaven.Game.Clubs;
using Felthaven.Game.Mail;
using Felthaven.Game.Missions;
using Felthaven.Game.Missions.Stages;
using Felthaven.Game.News;
using Felthaven.Game.Shots;
using Felthaven.Game.Shots.Sharing;
using Felthaven.Game.Slots;
using Felthaven.Game.Slots.Machine;
using Felthaven.Game.Tutorial;
using Felthaven.Server.Accounts;
using Felthaven.Server.Clubs;
using Felthaven.Server.Goods;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>
/// The connection may break before the server gets a menu's call, or before the game gets the answer. Once it is back, the menu works,
/// everything is paid once, and the game agrees with the server.
/// </summary>
public sealed class ServerCallTests : TogetherTest
{
    /// <summary>
    /// A row of the shop table, not the index of a cue: whether the cue is owned has to be asked
    /// with the row's shop_CueIndex. The same number is part of the name of the button that buys
    /// it.
    /// </summary>
    const int CueOnSale = 201102;

    /// <summary>The account's mark for the first ten spins, which are free.</summary>
    const int FirstSpins = 1 << 4;

    /// <summary>
    /// These have to be constants, because PressAgain uses them as patterns.
    /// </summary>
    const string Ok = Say.Ok, Yes = Say.YesAnswer;

    /// <summary>
    /// {0} is replaced by the account when a command runs. The order counts: a player joins the
    /// club before she can lead it. These fields also have to stand above the rows, since static
    /// fields are initialised from top to bottom and the rows would otherwise take in nulls.
    /// </summary>
    static readonly string[] member = ["joinclub {0} Seven Corners"], leader = [.. member, "leadclub {0}"], friends = ["friends {0} 4"];

    /// <summary>
    /// A key is the menu's type name, a dot and the name of its ServerCall field, exactly as All
    /// composes it. The conditions run inside the game and are polled, so they may be evaluated
    /// many times; those with CloseRewards also press a key in each round.
    /// </summary>
    static readonly Dictionary<string, Row> rows = new()
    {
        ["ChampionLastRankPopupController.asking"] = new(["!ShowChampionLastRankPopup"]),
        ["ChampionRankPopupController.asking"] = new(["!ShowChampionRankPopup"]),
        ["ClubBattleInfoMenuController.asking"] = new(["!AskForBattle", "1102"], static () =>
            ClubRoomBattleModel.Instant.clubRankList.Count > 0),
        ["ClubRoomBattleModel.askingForClub"] = new(["Club battle", "Bent Nails"], static () => IsOpen("ClubRoomBattleClubInfoPopup")),
        ["ClubRoomBattleModel.askingForHolder"] = new(["Play", "Holder"], static () => IsOpen("ClubRoomBattleRankingPopup")),
        ["ClubRoomBattleModel.askingForRooms"] = new(["Club battle"], static () => IsOpen("ClubBattleInfoMenu")),
        ["ClubRoomBattleRankingPopupController.asking"] = new(["!ShowRoom"], static () =>
            ClubRoomBattleModel.Instant.clubRankList.Count > 0),
        ["CouponRegisterPopupController.asking"] =
            new(["!ShowCouponRegisterPopup", "=harbour", Ok], static () => !IsOpen("CouponRegisterPopup")) { MayGoOn = true },
        ["CreationMenuController.founding"] = new(["!ShowClubMenu", "!ShowClubCreationMenu", "!NameClub", Say.FoundClub], HasClub)
        {
            Commands = ["level {0} 10", "money {0} gold 1000000"],
            Gold = -1_000_000,
        },
        ["FreeMoneyPopupController.taking"] = new(["!ShowFreeMoneyPopup", Say.Collect], static () => !NetData.Instant.FreeMoneyReady),
        ["FriendMenuController.asking"] = new(["!ShowFriendMenu"], static () => NetData.Instant.GameFriends.Count == 4)
        {
            Commands = friends,
        },
        ["FriendMenuController.deleting"] = new(["!ShowFriendMenu", "Edit", "Delete"], static () => NetData.Instant.GameFriends.Count == 3)
        {
            Commands = friends,
        },
        ["FriendRegisterPopupController.asking"] = new(["!ShowFriendMenu", "!ShowFriendRegisterPopup", "!NameFriend", "Ask"])
        {
            Commands = friends,
        },
        ["GlobalShareVideoMenuController.asking"] = new(["!ShowGlobalShareShotVideoMenu"]),
        ["GlobalShotVideoUploadController.sharing"] = new(["!ShareShot", "Share"], static () =>
            SharedShots.Instant.globalShareShotBaseInfoConfig.shareCount == 1),
        ["LastWeekRankPopupController.asking"] = new(["!ShowRankingMenu", "Last week"]),
        ["LoginBonusAniController.claiming"] = new(
            ["!AskForStamps", "!ShowAttendancePopup", "Collect"],
            static () => NetData.Instant.LoginBonusData.checkData!.received.Contains(1))
        {
            Commands = ["logingifts on"],
        },
        ["LoginBonusAniController.makingUp"] = new(
            ["!Stamp", "!ShowAttendancePopup", "Make up", Ok],
            static () => NetData.Instant.LoginBonusData.GetReceivedCount(NetData.Instant.LoginBonusData.IndexOfTypeForceMonth) == 2)
        {
            Commands = ["logingifts on"],
        },
        ["ManagementMenuController.asking"] = new(["!ShowClubMenu", "Manage"]) { Commands = leader },
        ["ManagementMenuController.changingEmblem"] = new(
            ["!ShowClubMenu", "Manage", "!ChangeEmblem", "Save"], static () => MyClubMenuModel.Instant.MyClubData.Emblem == 1007)
        {
            Commands = [.. leader, "money {0} diamond 1000"],
            Diamonds = -50,
        },
        ["ManagementMenuController.disbanding"] = new(["!ShowClubMenu", "Manage", "Disband", Yes]) { Commands = leader },
        ["ManagementMenuController.handingOver"] = new(
            ["!ShowClubMenu", "Manage", "!ChooseMember", "Make leader", Yes], static () => !MyClubMenuModel.Instant.IsLeader)
        {
            Commands = leader,
        },
        ["ManagementMenuController.removing"] = new(["!ShowClubMenu", "Manage", "!ChooseMember", "Remove", Yes]) { Commands = leader },
        ["ManagementMenuController.saving"] = new(
            ["!ShowClubMenu", "Manage", "=Tonight", "Save"], static () => MyClubMenuModel.Instant.MyClubData.Description == "Tonight")
        {
            Commands = leader,
        },
        ["MissionRewardsController.collecting"] = new(
            ["!ShowDailyMissionPopup", Say.CollectAll],
            static () => CloseRewards() && MissionModel.Instant.DailyMissions.All(static one => !one.IsWaiting))
        {
            Commands = ["missions {0} 1101 15"],
            MayGoOn = true,
        },
        ["MissionRewardsController.status"] = new(["!ShowDailyMissionPopup"]),
        ["MissionStageMatch.beginning"] = new(["!PlayStage"], Seat.CanStrike),
        ["MissionStageMatch.paying"] = new(["!PlayStage", "!LoseStage", Say.TryAgain], Seat.CanStrike)
        {
            Commands = ["money {0} diamond 20"],
            Diamonds = -5,
        },
        ["MissionStageMatch.reporting"] = new(["!PlayStage", "!SolveWave"], static () =>
            Seat.CanStrike() && MissionStageMatch.Instant!.StageData!.GetWaveIndex == 1),
        ["MyClubMenuController.asking"] = new(["!ShowClubMenu"], static () => MyClubMenuModel.Instant.MyClubMembers.Count > 1)
        {
            Commands = member,
        },
        ["MyClubMenuController.checkingIn"] = new(
            ["!ShowClubMenu", "Check in"], static () => MyClubMenuModel.Instant.MyClubMembers[0].IsAttendanceDone)
        {
            Commands = member,
        },
        ["MyClubMenuController.leaving"] = new(["!ShowClubMenu", "Leave", Yes], static () => !HasClub()) { Commands = member },
        ["MyClubMenuController.remembering"] =
            new(["!ShowClubMenu", Say.History], static () => MyClubMenuModel.Instant.MyClubHistory.Count > 0) { Commands = member },
        ["MyEquipmentCuePiecesController.completing"] = new(
            ["!ShowMyEquipmentMenu", Say.CuePiecesTab, "Make 5303"], static () => CloseRewards() && CueModel.isOwnedFromCueIndex(1303))
        {
            Commands = ["piece {0} 5303 20"],
        },
        ["MyShotsPage.asking"] = new(["!ShowGlobalShareShotVideoMenu", Say.MyShots]),
        ["NoClubMenuController.asking"] = new(["!ShowClubMenu"], static () => Seat.Hand.Find("Join") != null),
        ["NoClubMenuController.joining"] = new(["!ShowClubMenu", "Join", Yes], HasClub),
        ["NoClubMenuController.looking"] = new(["!ShowClubMenu", "!ChooseClub"]),
        ["NoClubMenuController.searching"] = new(["!ShowClubMenu", "=Seven", "icon_search"], static () =>
            Seat.Hand.Find("Club Seven Corners") != null),
        ["NoticeTrialPopupController.taking"] = new(["!ShowTrial", "ToShop"], static () =>
            CueModel.isOwnedFromCueIndex(NoticeNewCuePopupModel.Instant.trialCueData!.data.shop_CueIndex) && CloseRewards()),
        ["ProfilePopupController.asking"] = new(
            ["!ShowFriendMenu", "!ShowFriend"], static () => NetData.Instant.UserInfo.nickname == NetData.Instant.GameFriends[0].nickName)
        {
            Commands = friends,
        },
        ["ProfilePopupController.askingForClub"] = new(["!ShowClubMenu", "!ShowMember"]) { Commands = member },
        ["ProfilePopupController.inviting"] = new(["!ShowFriendMenu", "!ShowClubMenu", "!ShowFriend", Say.InviteToClub])
        {
            Commands = [.. friends, .. leader],
        },
        ["RankingMenuController.asking"] = new(["!ShowRankingMenu"]),
        ["ReceivePostMenuController.asking"] = new(["!ShowReceivePostMenu"], static () => ReceivePostMenuModel.Instant.PostData.Count > 0)
        {
            Commands = ["mail {0} money 1 500"],
        },
        ["RewardStrip.doubling"] = new(["!SeeResult"], static () => Seat.Hand.Sees("x10"))
        {
            Prepare = static player => player.Get<MatchReward>().Give([Item.Of(ServerMoneyType.Gold, 5)]),
        },
        ["SendPostMenuController.asking"] = new(["!ShowSendPostMenu"], static () => NetData.Instant.KAppFriends.Count == 4)
        {
            Commands = friends,
        },
        ["SendPostMenuController.sending"] = new(
            ["!ShowSendPostMenu", "Send"], static () => NetData.Instant.KAppFriends.Count(static one => one.elapsePresentTime < 60) == 1)
        {
            Commands = friends,
        },
        ["SendPostMenuController.sendingAll"] = new(
            ["!ShowSendPostMenu", "Send to all"],
            static () => NetData.Instant.KAppFriends.Count(static one => one.elapsePresentTime < 60) == 4)
        {
            Commands = friends,
        },
        ["SharedShots.liking"] = new(
            ["!ShowGlobalShareShotVideoMenu", Say.SharedShots, "!LikeShot"],
            static () => SharedShots.IsLiked(FirstShot.Serial) && FirstShot.Likes == SharedShots.Instant.Watched!.Likes + 1)
        {
            Commands = ["shareshots 4"],
        },
        ["SharedShotsPage.asking"] = new(["!ShowGlobalShareShotVideoMenu", Say.SharedShots]),
        ["SharedShotsPage.watching"] = new(
            ["!ShowGlobalShareShotVideoMenu", Say.SharedShots, "Watch"], static () => MatchHelper.isVideoReplay())
        {
            Commands = ["shareshots 4"],
        },
        ["SharePointsPanel.collecting"] = new(
            ["!ShowGlobalShareShotVideoMenu", "Collect"],
            static () => CloseRewards() && SharedShots.Instant.globalShareShotBaseInfoConfig.clipPointStep == 1)
        {
            Commands = ["shotpoints {0} 10"],
        },
        ["ShopDetailPopupController.opening"] = new(["!ShowShopDetailPopup", "card_chest"], static () =>
            !GoodsSaleManager.isShopFreeChest && CloseRewards()),
        ["ShopPage.buying"] = new(
            ["!ShowShopMenu", "!BuyCue", Ok],
            static () => CloseRewards() && CueModel.isOwnedFromCueIndex(TableUtil.Find<BS_SHOPTABLE>(CueOnSale)!.shop_CueIndex))
        {
            // The purchase gets its level and gold from here, also in the test of the loading
            // screen. As the row names no price, the purses are only compared with each other, not
            // with an expected sum.
            Commands = ["level {0} 60", "money {0} gold 9000000"],
        },
        ["ShopPage.completing"] = new(
            ["!ShowPvPShopMenu", "Complete 150003"], static () => CloseRewards() && CueModel.isOwnedFromCueIndex(1303))
        {
            Commands = ["piece {0} 5303 20"],
        },
        ["SlotMachineController.spinning"] = new(
            ["!ShowSlots", "!ChooseMachine", "Ten spins"],
            static () => CloseRewards() && Stage.FindAll<SlotMachineController>().Single().IsIdle
                && !SlotUtils.IsFirstSpinsFree(SlotMachineModel.Instant.slotinfo!))
        {
            Prepare = static player => player.Account.EventMask &= ~FirstSpins,
        },
        ["TutorialManager.finishing"] = new(["!FinishTutorial"], static () => (NetData.Instant.AccountProfile.money.EventMask & 2) != 0),
    };

    /// <summary>Steps that take more than a single press, by name.</summary>
    static readonly Dictionary<string, Action> actions = new Action[]
    {
        NameClub, NameFriend, ChangeEmblem, ChooseClub, ChooseMember, ShowSlots, ChooseMachine, AskForBattle, AskForStamps, Stamp, ShowRoom,
        ShowFriend, ShowMember, ShowTrial, ShareShot, LikeShot, BuyCue, PlayStage, SolveWave, LoseStage, FinishTutorial, SeeResult,
    }.ToDictionary(static action => action.Method.Name);

    /// <summary>Every call that a menu declares, each lost in both ways.</summary>
    public static TheoryData<string, bool> All
    {
        // The calls come from reflection and not from the rows, so a newly declared call without a
        // row makes the test fail instead of going unnoticed.
        get
        {
            TheoryData<string, bool> all = [];
            // A type without the attribute stays in: its path is null, the comparison with
            // "Places/" gives null, and null is not true. Only types whose path begins with
            // "Places/" are left out.
            foreach (Type menu in typeof(ServerCall).Assembly.GetTypes().Where(static type =>
                type.GetCustomAttribute<MenuAttribute>()?.Path.StartsWith("Places/", StringComparison.Ordinal) != true))
            {
                // DeclaredOnly lists an inherited field just once, under the class that declares
                // it. IsSubclassOf is strict, so a field whose type is ServerCall itself isn't
                // counted, and neither is a public field.
                foreach (FieldInfo call in menu.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    .Where(static one => one.FieldType.IsSubclassOf(typeof(ServerCall))))
                    foreach (bool isHeard in new[] { false, true }) all.Add($"{menu.Name}.{call.Name}", isHeard);
            }

            return all;
        }
    }

    /// <param name="call">The menu and its field.</param>
    /// <param name="isHeard">Whether the server gets the call, so that only the answer is lost.</param>
    [Theory, MemberData(nameof(All))]
    public void A_menu_works_on_whenever_the_connection_breaks(string call, bool isHeard)
    {
        // The lookup stands inside the assertion, so that a missing row ends the test with a hint
        // on what to add, and the row can be used without a null check from here on.
        Assert.True(
            rows.TryGetValue(call, out Row? row),
            $"Nobody has written down how {call} is made: it needs a line in {nameof(ServerCallTests)}.{nameof(rows)}.");
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        // The commands run in the order of the row, before Prepare, which can therefore build on
        // them.
        foreach (string command in row.Commands) Server.RunCommand(string.Format(null, command, account));
        // Works directly on the server's player. For the slot machine it clears bit 16 of the
        // event mask: 18 becomes 2, and the first ten spins are free again.
        Server.Do(context => row.Prepare?.Invoke(context.PlayerOf(account)));
        // Gives the game time to receive what the server has just changed. The purse is read only
        // after that, so money handed out by the commands belongs to the starting amount and not
        // to the difference checked at the end.
        Run(1);
        (long gold, long diamonds) = Purse(account);
        // All steps but the last are taken over a working connection. A row with a single step
        // skips this loop.
        foreach (string step in row.Way[..^1])
        {
            // The second after each step lets the menu open and its own calls be answered, so that
            // the call under test is the one that gets lost.
            anna.Do(Take, step);
            Run(1);
        }

        // The answer is held back in both cases; being deaf as well keeps the call from the
        // server. Both have to be set before the last step, or the call could be answered before
        // the break.
        WireOf(anna).IsMute = true;
        WireOf(anna).IsDeaf = !isHeard;
        anna.Do(Take, row.Way[^1]);
        // If the step is a shot, the call follows only when the balls rest.
        Until("she asks", () => anna.Ask(static () => NetworkSession.Instant.OpenCalls.Count > 0));
        // Leaves time for the call to reach the server, if it may, and for its effect there,
        // before the connection is cut.
        Run(0.3);
        // The name of the last request that was made. It is taken before the cut, since requests
        // made after the return would take the last place.
        string asked = WireOf(anna).Asked[^1];
        // The cut comes while the wire is still mute, so the lost answer can't slip through.
        // Afterwards both marks have to be lifted, or the new connection would be as silent as the
        // old one.
        WireOf(anna).Cut();
        WireOf(anna).IsMute = WireOf(anna).IsDeaf = false;
        // Stays empty if the server didn't hear the call, because then a repetition is just what
        // is wanted.
        List<string> changes = [];
        // Listening starts after the first execution, so a change with the same name in this list
        // is a second one.
        if (isHeard) Server.Changed = request => changes.Add(request.ToString());
        // Without this moment the game might not have noticed the break yet, and the wait below
        // could end at once.
        Run(0.1);
        Until("she is back", () =>
        {
            // Pressed in each round, because the box may appear late or more than once. Without a
            // box this does nothing.
            anna.Do(PressBox);
            return anna.Ask(Seat.IsPlaying);
        });
        // In these two seconds the game may repeat lost calls by itself. Only such repetitions are
        // counted; what PressAgain sends later is the player's own decision.
        Run(2);
        Server.Changed = null;
        // Rows with MayGoOn are exempt. The names are compared without regard to case, since one
        // comes from the wire and the other from the request's own text.
        Assert.False(
            !row.MayGoOn && changes.Contains(asked, StringComparer.OrdinalIgnoreCase),
            $"The answer to {asked} was lost, and it happened twice: {call} needs an {nameof(ServerCall.IfLost)}.");
        // Some menus ask for several things, one after the other.
        Soon(() => Assert.Equal("", anna.Ask(Fault)), seconds: 10);
        // Some menus finish by themselves; in others she has to press again.
        for (double waited = 0; waited < 10 && !anna.Ask(row.IsDone); waited += 0.1) Run(0.1);
        // The loop above waits about ten seconds for the game to finish alone, and only then is
        // the press repeated. A row without a condition counts as done at once, so nothing is
        // pressed again for it.
        if (!anna.Ask(row.IsDone)) PressAgain(anna, row);
        Until("it is done", () => anna.Ask(row.IsDone), seconds: 90);
        // The last change of money may still be on its way to the game.
        Run(1);
        // Applies to every row: the server's purse is the expected value, the amounts that the
        // game holds are the actual one.
        Assert.Equal(Purse(account), (anna.Ask(Money, ServerMoneyType.Gold), anna.Ask(Money, ServerMoneyType.Diamond)));
        // Only for rows that name a price. With -5 diamonds, a purse of 20 has to end at 15; a
        // second payment would leave 10 and fail, even though game and server agreed on it.
        if (row.Gold + row.Diamonds != 0) Assert.Equal((gold + row.Gold, diamonds + row.Diamonds), Purse(account));

        static long Money(ServerMoneyType kind) => UIDefine.GetProfileMoneyAmount(kind);
    }

    /// <summary>
    /// Taken from the rows and not from reflection, so the lookup in the test below can't fail.
    /// </summary>
    public static IEnumerable<TheoryDataRow<string>> Questions => rows.Keys.Select(static name => new TheoryDataRow<string>(name));

    /// <summary>
    /// The player presses the back key while the answer is on its way, and opens the options. Only rewards are shown wherever the player
    /// is.
    /// </summary>
    [Theory, MemberData(nameof(Questions))]
    public void A_late_answer_neither_opens_nor_closes_anything_once_the_player_has_gone_on(string call)
    {
        Row row = rows[call];
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        foreach (string command in row.Commands) Server.RunCommand(string.Format(null, command, account));
        Server.Do(context => row.Prepare?.Invoke(context.PlayerOf(account)));
        Run(1);
        // As in the test above, the way up to the last step is walked at normal speed.
        foreach (string step in row.Way[..^1])
        {
            anna.Do(Take, step);
            Run(1);
        }

        // Slowed down only now, so that the call of the last step alone is late. The waits below
        // add up to 1.5 seconds, which puts the first look at the open menus before the answer and
        // the second one, two seconds later, after it.
        WireOf(anna).Delay = 2;
        anna.Do(Take, row.Way[^1]);
        // Lets the step take effect before the game is asked whether the player can still act. If
        // she has left the lobby or all input is blocked, the test ends here without checking
        // anything.
        Run(0.5);
        // While the loading screen blocks all input, nobody can go on.
        if (anna.Ask(Seat.Scene) != "LobbyScene2" || anna.Ask(static () => PopupManager.Instant.InputBlocked)) return;
        // Escape is the back key and leaves the menu that made the call.
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(0.5);
        // A menu that has nothing to do with the call: the late answer must neither close it nor
        // put another one over it.
        anna.Do(static () => ReferenceManager.ShowOptionMenu());
        Run(0.5);
        // The state before the answer arrives, to be compared with the state after it.
        string open = anna.Ask(WhatIsOpen);
        Run(2);
        Assert.Equal(open, anna.Ask(WhatIsOpen));

        static string WhatIsOpen()
        {
            // Names are enough for the comparison, which also notices a second menu of the same
            // type, as names aren't made distinct.
            IEnumerable<string> menus =
                from menu in Stage.FindAll<ClosableController>()
                where menu.IsActive
                select menu.GetType().Name;
            // Rewards are recognised by their type names, which begin with "Obtain". They are
            // dropped because they may appear over any menu.
            return string.Join(", ", menus.Where(static name => !name.StartsWith("Obtain", StringComparison.Ordinal)));
        }
    }

    [Fact]
    public void Another_answer_doesnt_lift_the_loading_screen_of_a_purchase()
    {
        Client anna = EnterLobby("Anna");
        Row row = rows["ShopPage.buying"];
        foreach (string command in row.Commands) Server.RunCommand(string.Format(null, command, anna.Ask(Seat.Account)));
        Run(1);
        // The delay is longer than the 0.7 seconds after each step. After the last one the
        // purchase is thus still unanswered for about 0.3 seconds, and the other answer falls into
        // that gap.
        WireOf(anna).Delay = 1;
        foreach (string step in row.Way)
        {
            anna.Do(Take, step);
            Run(0.7);
        }

        // Raised directly in the game, without the server, so that it surely arrives before the
        // answer to the purchase.
        anna.Do(static () => NetworkSession.Instant.NetworkEvent.Call_rs_char_load(new rs_char_load()));
        Assert.True(anna.Ask(static () => PopupManager.Instant.InputBlocked));
        // The purchase's own answer has to lift the screen. Without this check, a screen that
        // stays forever would pass.
        Until("it is paid", () => !anna.Ask(static () => PopupManager.Instant.InputBlocked), seconds: 2);
    }

    [Fact]
    public void Of_two_rooms_whose_holders_are_asked_for_quickly_the_last_one_opens()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms));
        // Set only after the rooms have arrived, which would otherwise be slow too.
        WireOf(anna).Delay = 2;
        foreach (int room in new[] { 1101, 1102 })
        {
            // The second request goes out 0.7 seconds after the first, long before the first
            // answer. The answers are due at about 2 and 2.7 seconds, so the one for room 1101
            // comes first and must not open the popup.
            anna.Do(static room => ClubRoomBattleModel.Instant.RequestRoomClubInfo(room, RoomBattleMenuState.RANKPOPUP), room);
            Run(0.7);
        }

        Until("the holder is there", () => anna.Ask(IsOpen, "ClubRoomBattleRankingPopup"));
        // The popup alone proves nothing, as either answer could have opened it; the room tells
        // which one did.
        Assert.Equal(1102, anna.Ask(static () => ClubRoomBattleModel.Instant.RankedRoom));
    }

    /// <param name="name">The player's own club, or another one.</param>
    [Theory, InlineData("Seven Corners"), InlineData("Bent Nails")]
    public void A_club_that_was_asked_for_just_before_the_connection_broke_is_shown_after_the_login(string name)
    {
        // The serial of a club that is shown first, so that a wrong club is in the model when the
        // connection breaks.
        const int First = 21;
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"joinclub {anna.Ask(Seat.Account)} Seven Corners");
        int second = 0;
        // The serial is looked up by name on the server, because the game asks for clubs by
        // serial.
        Server.Do(context => second = context.Clubs.Find(name)!.Serial);
        anna.Do(Take, "Club battle");
        Run(1);
        anna.Do(static club => ClubRoomBattleModel.Instant.RequestClub(club), First);
        Until("the first club is there", () => anna.Ask(IsOpen, "ClubRoomBattleClubInfoPopup"));
        // The first club has to be closed again. Otherwise the wait below would find its popup and
        // end before the second club is there.
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);
        // The server still hears this request; only its answer is lost.
        WireOf(anna).IsMute = true;
        anna.Do(static club => ClubRoomBattleModel.Instant.RequestClub(club), second);
        Run(0.3);
        WireOf(anna).Cut();
        WireOf(anna).IsMute = false;
        Until("the second club is there", () =>
        {
            anna.Do(PressBox);
            return anna.Ask(IsOpen, "ClubRoomBattleClubInfoPopup");
        });
        // The popup could also have opened with the first club's data, so the serial is compared
        // as well.
        Assert.Equal(second, anna.Ask(static () => ClubRoomBattleModel.Instant.otherClub.guildSerial));
    }

    [Fact]
    public void A_second_press_over_a_slow_connection_does_nothing()
    {
        Client anna = EnterLobby("Anna");
        // Stops before OK, with the coupon's code already filled in.
        foreach (string step in rows["CouponRegisterPopupController.asking"].Way[..^1])
        {
            anna.Do(Take, step);
            Run(1);
        }

        WireOf(anna).Delay = 1;
        // All three presses happen in one go, long before the answer. The place is determined
        // once, as the button might not be found any more after the first press.
        anna.Do(static () =>
        {
            Vector2 place = Hand.OnScreen(Seat.Hand.Find(Texts.Get(Ok))!);
            for (int press = 0; press < 3; press++) Seat.Hand.PressAt(place);
        });
        Until("she is thanked", () => anna.Ask(Seat.Reads, Say.ThankYouYourGift), seconds: 3);
        // Passes only if exactly one request of this name was made; other requests may be in the
        // list.
        Assert.Single(WireOf(anna).Asked, nameof(rq_use_coupon));
    }

    [Fact]
    public void A_player_who_was_removed_from_a_club_while_disconnected_can_choose_another_club()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"joinclub {account} Seven Corners");
        Run(1);
        anna.Do(Take, "!ShowClubMenu");
        Run(1);
        WireOf(anna).Cut();
        // Done after the cut, so the game can't be told at once and has to find out when it
        // returns.
        Server.Do(context => context.PlayerOf(account).Club!.Remove(context.PlayerOf(account)));
        Run(0.1);
        Until("she is back", () =>
        {
            anna.Do(PressBox);
            return anna.Ask(Seat.IsPlaying);
        });
        // The button to join belongs to the menu for players without a club, so finding it shows
        // that the open menu has changed over.
        Until("she chooses", () => anna.Ask(static () => Seat.Hand.Find("Join") != null));
    }

    /// <summary>Repeats the last step. If that was a yes or OK in a box, the step before it has to open the box again.</summary>
    void PressAgain(Client anna, Row row)
    {
        // After "Leave" and a yes, both are repeated; after "Check in", only that. A way that ends
        // with a yes or OK therefore needs at least two steps.
        foreach (string step in row.Way[(row.Way[^1] is Yes or Ok ? ^2 : ^1)..])
        {
            anna.Do(Take, step);
            Run(0.5);
        }
    }

    (long Gold, long Diamonds) Purse(long account)
    {
        (long, long) purse = default;
        // The values are copied out through a captured variable, which relies on Server.Do having
        // finished before it returns.
        Server.Do(context => purse = (context.PlayerOf(account).Purse.Gold, context.PlayerOf(account).Purse.Diamonds));
        return purse;
    }

    /// <summary>
    /// Runs inside the game. A step must not be empty, since its first character decides how it is
    /// taken.
    /// </summary>
    static void Take(string step)
    {
        // A step without a sign is first looked for by its text in the game's language and, if
        // nothing is found, by the name itself, as with "icon_search". After an exclamation mark,
        // a public method of ReferenceManager without parameters goes before an action of the same
        // name. A name that neither knows throws.
        if (step[0] == '=') Stage.FindAll<InputField>().First(static field => field.ActiveAndEnabled).Value = step[1..];
        else if (step[0] != '!') Seat.Hand.Press(Seat.Hand.Find(Texts.Get(step)) != null ? Texts.Get(step) : step);
        else if (typeof(ReferenceManager).GetMethod(step[1..], []) is { } open) open.Invoke(null, null);
        else actions[step[1..]]();
    }

    static void PressBox()
    {
        // Needs both the message and a topmost global popup that isn't null, so it can be called
        // at any time and presses no other box.
        if (Seat.Reads(Say.TheConnectionWasLostPressOK) && BackButtonManager.Instant.GlobalPopups is [.., { } box])
            Seat.Hand.PressAt(Hand.OnScreen(box.ConfirmButton));
    }

    /// <summary>
    /// Names the first thing that keeps the player from going on, or returns an empty text if there
    /// is none. The text rather than a bool makes a failed assertion tell the reason.
    /// </summary>
    static string Fault() =>
        PopupManager.Instant.InputBlocked ? "Nothing can be pressed."
        : NetworkSession.Instant.OpenCalls.Count > 0 ? "An answer is still awaited."
        : Stage.FindAll<RotationTween>().Any(static sign => sign.ActiveAndEnabled && sign.Object.Name == "LoadingAnimation")
            ? "A sign says that she has to wait."
        : "";

    /// <summary>
    /// A serial of 0 stands for no club.
    /// </summary>
    static bool HasClub() => NetData.Instant.AccountProfile.account.guildSerial != 0;

    /// <summary>
    /// A menu that can't be found counts as closed.
    /// </summary>
    static bool IsOpen(string menu) => UIControllerManager.Find(menu) is { IsActive: true };

    /// <summary>Closes a reward that lies over a menu, but not the list of missions. Always returns true.</summary>
    static bool CloseRewards()
    {
        // Doesn't match an empty list, so the key isn't pressed when no popup is open and the menu
        // below stays. One call closes one popup; several rewards go one by one as the condition
        // is polled.
        if (BackButtonManager.Instant.ActivePopups is [.., not MissionRewardsController]) Seat.Hand.Hit(Key.Escape);
        return true;
    }

    static void NameClub() => ReferenceManager.UpdateClubName("Night Cues");

    /// <summary>
    /// The name of a friend she already has, so a player of this name is sure to exist. The list of
    /// friends must have been loaded.
    /// </summary>
    static void NameFriend() => Take("=" + NetData.Instant.GameFriends[0].nickName);

    /// <summary>
    /// The row's condition waits for this same number.
    /// </summary>
    static void ChangeEmblem() => ReferenceManager.UpdateClubEmblem(1007);

    /// <summary>
    /// Presses a fixed point on the screen and thus depends on where the list of clubs lies.
    /// </summary>
    static void ChooseClub() => Seat.Hand.PressAt(new(400, 400));

    /// <summary>
    /// The second in the list, so the club needs at least two members and the management menu must
    /// have loaded them.
    /// </summary>
    static void ChooseMember() => Seat.Hand.Press($"Member {MyClubMenuModel.Instant.ClubManagementMembers[1].Name}");

    static void ShowSlots()
    {
        PrefsX.SetBool("SlotTutorialClear", true);
        TutorialManager.IsTutorialSlotClear = false;
        ReferenceManager.ShowSlotMachineMenu();
    }

    /// <summary>
    /// Works only after ShowSlots, since the menu has to exist already.
    /// </summary>
    static void ChooseMachine() =>
        UIControllerManager.Find<SlotMachineMenuController>()!.OpenMachine(SlotUtils.FindSlotTable(BS_DATA.SLOT_TYPE.ROSEGOLD)!);

    static void AskForBattle() => ClubRoomBattleModel.Instant.RequestRooms();

    static void AskForStamps() => NetworkSession.Instant.On_rq_check_attendance();

    static void Stamp()
    {
        // The stamps are registered before they are asked for, so that the answer already includes
        // them.
        for (int kind = 1; kind <= 3; kind++) NetworkSession.Instant.On_rq_register_attendance(kind);
        AskForStamps();
    }

    /// <summary>Supplies the room's holder, after which the game asks for the room's ranking.</summary>
    static void ShowRoom()
    {
        // The wire is mute during this step and the server's answer can't arrive. Raising it by
        // hand in the next line gets the game to the second call, the one under test.
        ClubRoomBattleModel.Instant.RequestRoomClubInfo(1101, RoomBattleMenuState.RANKPOPUP);
        NetworkSession.Instant.NetworkEvent.Call_rs_stage_guild_info(new rs_stage_guild_info { stageIndex = 1101 });
    }

    static void ShowFriend() => ShowProfile(NetData.Instant.GameFriends[0].userSerial);

    /// <summary>Supplies the member's own data, after which the profile asks for the club.</summary>
    static void ShowMember()
    {
        MyClubMenuModel club = MyClubMenuModel.Instant;
        ShowProfile(club.MyClubMembers[1].UserSerial);
        // Raised by hand because the real answer is held back at this point. It has to carry the
        // club's serial, as the call under test asks for that club.
        NetworkSession.Instant.NetworkEvent.Call_rs_user_info(new rs_user_info
        {
            userSerial = club.MyClubMembers[1].UserSerial,
            nickname = club.MyClubMembers[1].Name,
            guildSerial = club.MyClubData.GuildSerial,
        });
    }

    static void ShowProfile(long player)
    {
        // The function that opens the profile takes no arguments and finds the player through the
        // button that was pressed last. So a button is made up for the call and removed
        // afterwards, lest later code take it for a real press.
        Button.Current = new UIButtonX { ID = player };
        ReferenceManager.ShowProfilePopup();
        Button.Current = null;
    }

    static void ShowTrial()
    {
        // Fails right here if no cue is on trial, rather than later at a button that can't be
        // found.
        Assert.True(NoticeNewCuePopupModel.CheckNoticeTrialCue());
        ReferenceManager.ShowNoticeTrialCuePopup();
    }

    static void ShareShot()
    {
        // The recording to be shared is put into the game's shared object before the popup opens,
        // in place of a shot that was really played.
        GlbalSelectMyShotMetaData shot = SharedShots.Instant.glbalSelectMyShotMetaData;
        Set(nameof(shot.selectShotClipId), 5L);
        Set(nameof(shot.selectRecordMetaData), new List<byte> { 9, 0, 0, 0, (byte)'B', (byte)'Z', (byte)'h', 0 });
        ReferenceManager.ShowGlobalMyShotClipSavePopup(shot);

        // Goes through reflection by property name; nameof makes a renamed property a compile
        // error instead of a null.
        void Set(string name, object value) => typeof(GlbalSelectMyShotMetaData).GetProperty(name)!.SetValue(shot, value);
    }

    /// <summary>
    /// Read anew from the stored list each time, so it shows the current number of likes. If the
    /// watched shot had 3, the row waits until this one has 4. The list must not be empty.
    /// </summary>
    static SharedShot FirstShot => SharedShot.Read(SharedShots.Instant.save_rs_share_shot_list)[0];

    /// <summary>Likes the first shot of the list, as if she had watched it.</summary>
    static void LikeShot()
    {
        // Has to come before Like, which takes no argument and so needs to know the shot from
        // here.
        typeof(SharedShots).GetProperty(nameof(SharedShots.Watched))!.SetValue(SharedShots.Instant, FirstShot);
        SharedShots.Instant.Like();
    }

    static void BuyCue() => Seat.Hand.Press($"Buy {CueOnSale}");

    static void PlayStage()
    {
        // The first stage, which LoseStage also reports on.
        BS_MISSIONSTAGE row = TableUtil.missionStageTable(1, 1)!;
        StageEntry.Play(row, MissionStageData.Create(row)!.GameMode);
    }

    static void SolveWave() => Seat.SolveWave();

    static void LoseStage()
    {
        // Reports one failed try after another until the wave's limit is used up: a limit of 3
        // gives three reports. The stage must have begun, or there is no wave to read the limit
        // from.
        for (int tries = MissionStageMatch.Instant!.StageData!.CurrentWave!.trylimit; tries > 0; tries--)
            NetworkSession.Instant.On_rq_step_mission_stage(1, 1, 1, 0);
    }

    static void SeeResult()
    {
        // Makes the game believe that a match between two players has just ended, so everything
        // has to be set before the result is shown. The row has given the server a reward of 5
        // gold, which is why "x10" proves the doubling.
        GlobalGameData.Instant.matchType = MatchType.OneVSOne;
        GlobalGameData.Instant.CurrentRoomIndex = 1101;
        Matching1v1Model.Instant.ResultDue = true;
        ReferenceManager.ShowMatchingResult();
    }

    /// <summary>
    /// Calls the private method that carries out a tutorial's actions with just the final one, so
    /// no tutorial has to be played. The row then waits for the bit 2 in the account's event mask.
    /// </summary>
    static void FinishTutorial() => typeof(TutorialManager).GetMethod("ActionTutorial", BindingFlags.Instance | BindingFlags.NonPublic)!
        .Invoke(TutorialManager.Instant, [new BS_TUTORIAL { actionType = BS_TUTORIAL.Type.TutorialClear }]);

    /// <param name="Way">
    /// The steps from the lobby to the call. "!ShowRankingMenu" calls the function that opens a menu, or one of the actions above; "=Hello"
    /// fills the first field; all else is pressed.
    /// </param>
    /// <param name="Done">Whether the answer has had its effect; null if there is nothing to check.</param>
    sealed record Row(string[] Way, Func<bool>? Done = null)
    {
        /// <summary>Commands to the server before the first step; {0} is the player's account.</summary>
        public string[] Commands { get; init; } = [];

        /// <summary>
        /// Changes the server's player directly, after the commands; null if they are enough.
        /// </summary>
        public Action<Felthaven.Server.Requests.Player>? Prepare { get; init; }

        /// <summary>
        /// Whether a request that is sent twice does no harm: the second takes the next reward, or the server recognises it.
        /// </summary>
        public bool MayGoOn { get; init; }

        /// <summary>What the call adds to the purse, once; negative for a price.</summary>
        public int Gold { get; init; }

        /// <inheritdoc cref="Gold"/>
        public int Diamonds { get; init; }

        /// <summary>
        /// Without a condition a row is done at once, and the test is left with its other checks:
        /// no second execution, nothing blocked or awaited, and equal purses.
        /// </summary>
        public Func<bool> IsDone => Done ?? (static () => true);
    }
}
