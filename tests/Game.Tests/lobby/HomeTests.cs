/*
 * Checks the home screen by pressing its buttons and keys with one shared Hand and by handing
 * server answers straight to the network events. Each test goes through Enter, which opens a place
 * and waits until the screen takes presses. Afterwards IsHome and Opened tell where the player has
 * ended up, and toasts or badges tell what she was told. Time only passes while the hand runs
 * frames, so the order of presses, answers and runs decides which situation a test creates.
 */
using System.Diagnostics;
using System.Numerics;
using Felthaven.Game.Friends.Notices;
using Felthaven.Game.Shop.Events;

namespace Felthaven.Game.Tests.Lobby;

/// <summary>The home screen, as players use it right after they have come in.</summary>
public sealed class HomeTests : GameTest
{
    const string ClubBattle = Say.ClubBattle;

    readonly Hand hand = new();

    /// <summary>
    /// The pattern also fails when there is no controller at all, so this is false rather than an
    /// exception while scenes change.
    /// </summary>
    static bool IsHome => UIControllerManager.Find<MainLobbyController>() is { IsActive: true };

    /// <summary>
    /// The sum runs over three lists of the back button's manager. Its GlobalPopups, which hold
    /// message boxes, are not part of it.
    /// </summary>
    static int Opened => BackButtonManager.Instant.ActivePopups.Count
        + BackButtonManager.Instant.ActiveMenus.Count + BackButtonManager.Instant.ActiveMatchingMenus.Count;

    [Theory]
    [InlineData("home")]
    [InlineData("home-full")]
    public void Every_button_opens_something_and_the_back_key_leads_back(string place)
    {
        Enter(place);
        // The query is lazy, so the names are copied before the first press. Otherwise it would
        // walk through the screen while the presses change it.
        string[] buttons = [.. Buttons()];
        // An empty list would let the loop below pass without testing anything.
        Assert.Contains("Play", buttons);
        foreach (string button in buttons)
        {
            hand.Press(button);
            // This menu only opens with the server's answer.
            if (button == ClubBattle) NetworkSession.Instant.NetworkEvent.Call_rs_guild_stage_list(new rs_guild_stage_list());
            // A toast is enough here, since some buttons may only explain why they open nothing.
            hand.Until($"{button} has opened something", () => Opened > 0 || !IsHome || Stage.Find<GenericToast>() != null, 2);
            hand.Run(1);
            // Four Escapes are allowed, as one button may open several layers. The loop stops as
            // soon as the player is home, because one more Escape would open something there.
            for (int i = 0; i < 4 && (Opened > 0 || !IsHome); i++)
            {
                hand.Hit(Key.Escape);
                hand.Run(1);
            }

            Assert.True(IsHome && Opened == 0, $"There is no way back from {button}.");
            // A toast left over from this button would pass for the next button's answer.
            hand.Until("toasts have gone", static () => Stage.Find<GenericToast>() == null, 5);
        }
    }

    /// <summary>The pop-up's text field has the focus as soon as it opens.</summary>
    [Fact]
    public void The_back_key_closes_a_pop_up_in_which_nothing_was_written()
    {
        Enter("home");
        ReferenceManager.ShowCouponRegisterPopup();
        hand.Run(1);
        Keys.Type("HARB");
        hand.Run(0.1);
        // The field holds text now, so this Escape is spent on the field and the pop-up stays.
        // Only the second one closes it.
        hand.Hit(Key.Escape);
        hand.Run(1);
        Assert.Equal(1, Opened);
        hand.Hit(Key.Escape);
        hand.Run(1);
        Assert.Equal(0, Opened);
        ReferenceManager.ShowCouponRegisterPopup();
        hand.Run(1);
        hand.Hit(Key.Escape);
        // Enter follows while the pop-up closes. It must not send the empty field, which a toast
        // would reveal.
        hand.Hit(Key.Enter);
        hand.Run(0.5);
        Assert.Null(Stage.Find<GenericToast>());
        Assert.Equal(0, Opened);
    }

    [Fact]
    public void The_home_screen_shows_a_new_name_whose_answer_comes_after_the_pop_up_has_closed()
    {
        Enter("home");
        ReferenceManager.ShowNicknameRegisterPopup();
        hand.Run(1);
        hand.Hit(Key.Escape);
        hand.Run(1);
        // The pop-up that asked for the name is gone by now, so the home screen has to take the
        // name from the answer itself.
        NetworkSession.Instant.NetworkEvent.Call_rs_create_nickname(new rs_create_nickname { result = 1, nickName = "Annabel" });
        hand.Run(0.1);
        Assert.True(hand.Sees("Annabel"));
    }

    [Theory, InlineData("place_club"), InlineData("place_mail")]
    public void A_menu_that_opens_while_another_button_is_pressed_stays_the_only_one(string button)
    {
        Enter("home");
        hand.Press(ClubBattle);
        HitArea pressed = hand.Find(button)!;
        // Unlike Press, this only puts the pointer down. The menu's answer can then arrive between
        // press and release.
        Pointer.Report(Hand.OnScreen(pressed.Object, pressed.Centre), true);
        hand.Run();
        NetworkSession.Instant.NetworkEvent.Call_rs_guild_stage_list(new rs_guild_stage_list());
        hand.Release();
        hand.Run(1);
        // The release must not open the place of the held button on top of or instead of the menu,
        // so both the count and the name are compared.
        Assert.Equal((1, "ClubBattleInfoMenu"), (Opened, BackButtonManager.Instant.Foremost!.Name));
    }

    [Fact]
    public void A_friends_notice_hears_its_button_even_if_a_menu_opens_while_it_is_pressed()
    {
        Enter("home");
        hand.Press(ClubBattle);
        FriendMenuModel.Instant.News.Add(new(FriendNewsKind.Request, Player: 7) { Nickname = "Otto K." });
        hand.Until("the notice is open", () => hand.Find("DeclineButton") != null, 1);
        // A press that comes so soon was meant for what the notice has covered.
        hand.Press("DeclineButton");
        Assert.True(FriendPopupMenu.Instant!.HasOpenNotice);
        // After this wait the notice is old enough to take a press.
        hand.Run(0.6);
        HitArea pressed = hand.Find("DeclineButton")!;
        Pointer.Report(Hand.OnScreen(pressed.Object, pressed.Centre), true);
        hand.Run();
        NetworkSession.Instant.NetworkEvent.Call_rs_guild_stage_list(new rs_guild_stage_list());
        hand.Release();
        hand.Run();
        // The menu has opened between press and release here too, but the notice lies above it, so
        // its button still has to count.
        Assert.False(FriendPopupMenu.Instant!.HasOpenNotice);
    }

    /// <summary>On the way from the home screen to the rooms, neither is open for a moment.</summary>
    [Theory, InlineData(0.04), InlineData(0.16), InlineData(0.3)]
    public void The_back_key_on_the_way_to_the_rooms_leads_home_without_a_question(double after)
    {
        Enter("home");
        hand.Press("Play");
        // The three delays let Escape fall into different stages of the change, from just after
        // the press to 0.3 seconds later.
        hand.Run(after);
        hand.Hit(Key.Escape);
        hand.Run(1);
        Assert.Equal((true, 0), (IsHome, Opened));
        Assert.NotNull(hand.Find("Play"));
    }

    /// <summary>The second press comes while the hint is closing.</summary>
    [Fact]
    public void The_back_key_leads_home_from_missions_that_a_double_press_has_opened()
    {
        Enter("home");
        ReferenceManager.ShowSendToSingleMissionPopup();
        hand.Run(1);
        HitArea button = hand.Find("SendToSingleMissionButton")!;
        // The place is kept because the button may no longer be found for the second press, which
        // has to hit the same spot.
        Vector2 place = Hand.OnScreen(button.Object, button.Centre);
        hand.PressAt(place);
        hand.PressAt(place);
        hand.Until("a mission can be started", () => hand.Find("StartMissionButton") != null, 3);
        hand.Run(1);
        hand.Hit(Key.Escape);
        hand.Until("she is home", static () => IsHome, 2);
    }

    [Fact]
    public void Offers_take_turns_and_a_press_opens_the_one_that_shows()
    {
        Enter("home-full");
        // Nobody presses anything here: the offers have to change by themselves within 8 seconds.
        hand.Until("the second offer", () => hand.Sees("A week of crystals"), 8);
        hand.Run(1);
        hand.Press("Offers");
        // Pages count from 0, so 1 is the second offer, the one that was showing.
        Assert.Equal(1, EventPurchaseFullPopupModel.Instant.CurrEventPageIndex);
        // An answer without any events takes the offers away, and their text has to go with them.
        NetworkSession.Instant.NetworkEvent.Call_rs_login_event_data(new rs_login_event_data());
        hand.Run(0.1);
        Assert.False(hand.Sees("A week of crystals"));
    }

    [Fact]
    public void The_bar_below_the_name_fills_up_to_the_next_level()
    {
        Enter("home");
        // The need comes from the table, so the test doesn't depend on its number. Halving drops a
        // remainder, which the tolerance covers: 101 would give 50, and 50 / 101 is 0.495.
        int needed = TableUtil.Find<BS_LVLTABLE>(9)!.lvl_NeedEXP;
        NetworkSession.Instant.NetworkEvent.Call_rs_user_update(
            new rs_user_update { lv = 9, exp = needed / 2, grade = 101, slotCoin = [0, 0, 0, 0] });
        Rail bar = UIControllerManager.Find<MainLobbyController>()!.Object.GetAllInChildren<Rail>()
            .Single(static rail => rail.Name == "Experience");
        Assert.Equal(0.5, bar.Value, 0.01);
    }

    /// <summary>The gift is free, but the chest for wins costs Vs. coins.</summary>
    [Fact]
    public void Pressing_a_gift_that_still_counts_down_doesnt_open_the_chest_for_wins()
    {
        Enter("home");
        // Without videos, the chest for wins answers a press with a toast. That makes the toast a
        // detector: Gifts must not cause one, while the chest itself must. The 12 coins are enough
        // for the chest, unlike the 6 in the next test.
        DevelopData.Instant.Videos = DevelopData.VideoTypes.Missing;
        NetworkSession.Instant.NetworkEvent.Call_rs_user_update(
            new rs_user_update { battleCoin = 12, grade = 101, slotCoin = [0, 0, 0, 0] });
        hand.Run(0.1);
        hand.Press("Gifts");
        hand.Run(0.5);
        Assert.Null(Stage.Find<GenericToast>());
        hand.Press("Win chest");
        hand.Until("she reads that there is no video", static () => Stage.Find<GenericToast>() != null, 1);
    }

    [Fact]
    public void Pressing_the_chest_for_wins_too_early_says_what_is_missing()
    {
        Enter("home");
        NetworkSession.Instant.NetworkEvent.Call_rs_user_update(
            new rs_user_update { battleCoin = 6, grade = 101, slotCoin = [0, 0, 0, 0] });
        hand.Run(0.1);
        hand.Press("Win chest");
        hand.Until("she reads that she needs more coins", () => hand.Sees(Texts.Get(Say.YouDontHaveEnoughWinCoins)), 1);
    }

    [Fact]
    public void The_menu_counts_down_to_free_coins_and_marks_lead_to_them_once_they_have_come()
    {
        Enter("home");
        DateTime now = new(2030, 1, 1);
        // The lambda reads the variable itself, so changing now later moves the server's clock.
        ServerTime.Clock = () => now;
        NetworkSession.Instant.NetworkEvent.Call_rs_time_event(new rs_time_event { timeEventType = 0, remainTime = 7260 });
        hand.Press("More");
        hand.Run(0.5);
        SceneObject home = UIControllerManager.Find<MainLobbyController>()!.Object, menus = UIControllerManager.Instant!.Object;
        Assert.Equal(("", true), (Mark(home, "More waits"), hand.Sees(RemainingTime.ParseRemainingTime(7260))));

        // The countdown was 7260 seconds, which is 2 hours and 1 minute, so three hours take it
        // past its end.
        now = now.AddHours(3);
        hand.Run(0.5);
        Assert.Equal(
            ("!", "!", ""), (Mark(home, "More waits"), Mark(menus.Find(Say.FreeCoins)!, "Waits"), Mark(menus.Find(Say.Coupon)!, "Waits")));
        // A countdown that has ended must disappear instead of standing at zero.
        Assert.False(hand.Sees(RemainingTime.ParseRemainingTime(0)));

        // Single throws if the badge is missing or there are two of that name, so an empty text
        // really means a badge without a mark.
        static string Mark(SceneObject where, string name) => where.GetAllInChildren<Badge>().Single(badge => badge.Name == name).Text;
    }

    /// <summary>A greeting that nobody can show must not leave the lobby blocked.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void The_lobby_takes_a_press_soon_after_the_login_whatever_is_due(bool tutorialDone, bool giftsDue)
    {
        Enter("home");
        TutorialManager.IsTutorialClear = tutorialDone;
        if (giftsDue)
        {
            ClubRoomBattleModel.Instant.newSeasonNotice = true;
            NetworkSession.Instant.NetworkEvent.Call_rs_check_attendance(new rs_check_attendance
            {
                type = [1],
                received = [0],
                count = [0],
                beginDate = [0],
                endDate = [0],
            });
        }

        QueueManager.AfterLogin();
        hand.Run(2);
        // The gifts need a press to go away. The season's notice gets none and still must not keep
        // Play from working.
        if (giftsDue) hand.Press("Collect");
        hand.Run(1);
        hand.Press("Play");
        hand.Until("the press has counted", static () => Opened > 0 || !IsHome, 1);
    }

    /// <summary>News runs across the bottom meanwhile. Only the gift's countdown is written anew each second.</summary>
    [Fact]
    public void An_idle_home_screen_takes_little_time_and_leaves_almost_no_garbage()
    {
        Enter("home");
        NetworkSession.Instant.NetworkEvent.Call_rs_announce_data(
            new rs_announce_data { types = [1], texts = ["The harbour cup begins on Friday."] });
        // The news needs time to start, so that what it allocates at its beginning isn't counted.
        hand.Run(2);
        Assert.InRange(Allocations.Of(() => hand.Run(1)), 0, 1000);
        // On a busy machine other programs may slow down some of the five tries, but not all.
        Assert.Contains(Enumerable.Range(0, 5), _ => Milliseconds(() => hand.Run(2)) < 200);

        static double Milliseconds(Action work)
        {
            long begin = Stopwatch.GetTimestamp();
            work();
            return Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
    }

    void Enter(string place)
    {
        OpenPlace(place);
        hand.Until("the home screen is there", () => IsHome && hand.Find("Play") != null, 3);
        // The button can be found before the screen has settled, hence the extra half second.
        hand.Run(0.5);
    }

    /// <summary>
    /// Leaves out buttons that are disabled, hidden or without a handler, since pressing those
    /// could open nothing.
    /// </summary>
    static IEnumerable<string> Buttons() =>
        from button in UIControllerManager.Find<MainLobbyController>()!.Object.GetAllInChildren<Pressable>()
        where button is { Usable: true, Clicked: not null } && button.Object.Active
        select button.Name;
}
