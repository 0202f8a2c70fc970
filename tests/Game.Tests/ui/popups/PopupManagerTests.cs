/*
 * Tests the boxes, toasts, announcements and loading screens that PopupManager opens under the
 * centre anchor. Callbacks write into heard, which a test compares with the answers it expects.
 * Open holds the question and message boxes that still wait for an answer, while the children of
 * Anchor also include toasts and announcements. Hand presses, types and lets game time run, and
 * the lengths of these runs matter: boxes move when they open and close, and Enter counts only
 * after a pause.
 */
namespace Felthaven.Game.Tests.Ui.Popups;

public sealed class PopupManagerTests : GameTest
{
    readonly Hand hand;
    readonly List<string> heard = [];

    public PopupManagerTests()
    {
        GameStart.SetUp();
        hand = new Hand();
    }

    static PopupManager Manager => PopupManager.Instant;

    static List<GenericPopup> Open => BackButtonManager.Instant.GlobalPopups;

    static SceneObject Anchor => GlobalUIRoot.Instant!.objCenterAnchor;

    /// <summary>
    /// Null stands for Escape, which must answer like No.
    /// </summary>
    [Theory]
    [InlineData("Yes", "yes")]
    [InlineData("No", "no")]
    [InlineData(null, "no")]
    public void Only_the_given_answers_callback_runs_in_the_frame_in_which_the_box_has_closed(string? pressed, string answer)
    {
        GenericPopup box = Ask()!;
        hand.Run(0.3);
        if (pressed != null) hand.Press(pressed);
        else hand.Hit(Key.Escape);
        // The box leaves this list at the press, though it stays alive until its closing movement
        // ends.
        Assert.Empty(Open);
        // A second click and a second Escape find nothing to press.
        Pointer.Click(box.AcceptButton);
        Pointer.Click(box.DeclineButton);
        float closed = Clock.Game;
        hand.Until("the box has closed", () => !box.IsAlive(), 1);
        // Closing takes about a quarter of a second, and the answer is in heard as soon as the box
        // is gone.
        Assert.InRange(Clock.Game - closed, 0.23f, 0.27f);
        Assert.Equal([answer], heard);
        hand.Run(1);
        Assert.Equal([answer], heard);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void Instant_answers_and_boxes_without_a_movement_call_back_at_the_click(bool animated, bool instant)
    {
        GenericPopup box = Ask(animated, instant)!;
        GenericPopup message = Manager.AddMsgBoxOk(() => heard.Add("ok"), "Done!", "OK", animated, instant)!;
        hand.Run(0.3);
        hand.Press("OK");
        // An animated box is still closing right after the press; one without a movement is gone
        // at once.
        Assert.Equal(animated, message.IsAlive());
        hand.Run(0.3);
        hand.Press("Yes");
        // Compared directly after the press, so a callback that waited for the closing movement
        // would be missing.
        Assert.Equal(["ok", "yes"], heard);
        Assert.Equal(animated, box.IsAlive());
    }

    /// <summary>On a slow machine two clicks can come with one frame.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_double_click_opens_only_one_question(bool isInOneFrame)
    {
        MenuButton button = new("", ButtonKind.Primary) { Clicked = () => Ask() };
        new Panel { Children = [button] }.Object.AttachTo(Anchor, keepPose: false);
        hand.Run(0.1);
        Vector2 place = Hand.OnScreen(button);
        // Two full clicks. In the first case all four reports arrive before the next frame runs.
        foreach (bool isDown in new[] { true, false, true, false })
        {
            Pointer.Report(place, isDown);
            if (!isInOneFrame) hand.Run(0.02);
        }

        hand.Run(0.1);
        Assert.Single(Open);
    }

    [Fact]
    public void Escape_closes_the_newest_box_first_and_nothing_while_input_is_blocked()
    {
        Ask();
        Manager.AddMsgBoxOk(() => heard.Add("ok"), "Done!", "OK");
        hand.Run(0.3);
        Manager.BlockInput();
        hand.Hit(Key.Escape);
        // The blocked Escape closed nothing, and Find doesn't return a button that can't be
        // pressed.
        Assert.Equal(2, Open.Count);
        Assert.Null(hand.Find("OK"));
        // The older box is hidden: it is larger, and would show around the newer one.
        Assert.False(hand.Sees("Leave?"));
        Manager.AllowInput();
        hand.Hit(Key.Escape);
        hand.Run(0.3);
        Assert.True(hand.Sees("Leave?"));
        hand.Hit(Key.Escape);
        hand.Run(0.3);
        // No box is left for this third Escape, so it adds no answer. The first one ran the OK
        // callback, as a message has no other answer.
        hand.Hit(Key.Escape);
        Assert.Equal(["ok", "no"], heard);
        Assert.DoesNotContain(Anchor.Children, static child => child.On);
    }

    [Fact]
    public void Enter_agrees_to_the_newest_box_after_half_a_second_without_a_key_unless_its_button_is_red()
    {
        InputField field = new() { Submitted = _ => Ask() };
        new Panel { Children = [field] }.Object.AttachTo(Anchor, keepPose: false);
        hand.Run(0.1);
        field.Input.Focused = true;
        hand.Hit(Key.Enter);
        // The first Enter submits the field and opens the question. The second comes too soon to
        // agree, and mustn't open another question either.
        hand.Hit(Key.Enter);
        Assert.Single(Open);
        Manager.AddMsgBoxOk(() => heard.Add("ok"), "Done!", "OK");
        hand.Run(0.6);
        hand.Hit(Key.Enter);
        // The first Enter closes the message; this one follows at once and mustn't agree to the
        // question below.
        hand.Hit(Key.Enter);
        Assert.Single(Open);
        hand.Run(0.6);
        Open[0].AcceptButton.Kind = ButtonKind.Danger;
        hand.Hit(Key.Enter);
        Assert.Single(Open);
        Open[0].AcceptButton.Kind = ButtonKind.Primary;

        // With the focus back in the field, Enter belongs to the field again and opens a second
        // question.
        field.Input.Focused = true;
        hand.Hit(Key.Enter);
        Assert.Equal(2, Open.Count);
        hand.Run(0.6);
        hand.Type("7");
        hand.Run(0.2);
        // Only 0.2 s after the 7, so it is ignored. The next Enter comes 0.6 s after the 7 but 0.4
        // s after this one, and is ignored too: each key starts the pause anew.
        hand.Hit(Key.Enter);
        hand.Run(0.4);
        hand.Hit(Key.Enter);
        Assert.Equal(2, Open.Count);
        hand.Run(0.6);
        hand.Hit(Key.Enter);
        hand.Run(0.6);
        hand.Hit(Key.Enter);
        hand.Run(0.3);
        Assert.Equal(["ok", "yes", "yes"], heard);
    }

    [Fact]
    public void Enter_reaches_a_box_over_a_text_field_once_the_player_has_stopped_writing()
    {
        // Submitting would put the field's text into heard, so the comparisons below also show
        // that Enter never reached the field.
        InputField field = new() { Submitted = heard.Add };
        new Panel { Children = [field] }.Object.AttachTo(Anchor, keepPose: false);
        hand.Run(0.1);
        field.Input.Focused = true;
        hand.Type("Han");
        Manager.AddMsgBoxOk(() => heard.Add("ok"), "Done!", "OK");
        hand.Run(0.3);
        // The field keeps the focus under the box, so a name begun before the box opened can be
        // finished.
        hand.Type("nah");
        hand.Run(0.6);
        hand.Hit(Key.Enter);
        hand.Run(0.3);
        Assert.Equal("Hannah", field.Value);
        Assert.Equal(["ok"], heard);
        hand.Type("s");
        hand.Run(0.1);
        Assert.Equal("Hannahs", field.Value);

        // After a pause Enter may still be meant for the field. Then it mustn't agree.
        Ask();
        hand.Run(2);
        // No key was pressed since this box opened, so the first Enter does nothing. The second,
        // 0.6 s later, agrees.
        hand.Hit(Key.Enter);
        Assert.Single(Open);
        hand.Run(0.6);
        hand.Hit(Key.Enter);
        hand.Run(0.3);
        Assert.Equal(["ok", "yes"], heard);
    }

    [Fact]
    public void A_toast_goes_by_itself_unless_a_new_one_takes_its_place()
    {
        Manager.AddToastMsg(() => heard.Add("first"), "One");
        hand.Run(0.7);
        Manager.AddToastMsg(() => heard.Add("second"), "Two");
        hand.Run(0.7);
        Assert.True(hand.Sees("Two") && !hand.Sees("One"));
        // The second toast is 2.9 s old here and 3.1 s after the next run, so its callback comes
        // at about 3 s. The replaced toast never calls back.
        hand.Run(2.2);
        Assert.Empty(heard);
        hand.Run(0.2);
        Assert.Equal(["second"], heard);
        Assert.False(hand.Sees("Two"));

        GenericToast longer = Manager.AddToastMsg(null, "Three", 0.5f)!;
        hand.Run(0.7);
        // The extension keeps the toast for more than one further second but less than two.
        longer.ExtendToast();
        hand.Run(1);
        Assert.True(hand.Sees("Three"));
        hand.Run(1);
        Assert.False(longer.IsAlive());
    }

    [Fact]
    public void After_the_final_message_only_the_loading_screen_still_opens()
    {
        Manager.AddMsgBoxOk(null, "The game closes.");
        Manager.BlockCreatePopup = true;
        // Once set, the block can't be taken back, so the calls below still open nothing.
        Manager.BlockCreatePopup = false;
        Assert.Null(Manager.AddToastMsg(null, "Hello"));
        Assert.Null(Ask());
        Assert.Null(Manager.AddUpdateMsgBoxOk(null, "New!"));
        Assert.Single(Anchor.Children);
        Assert.NotNull(Manager.AddLoadingScreen(true));

        // Without the root there is no place to open anything: the calls return null, and hiding
        // still leaves input free.
        GlobalUIRoot.Instant!.Object.Destroy();
        Assert.Null(Manager.AddLoadingScreen(true));
        Assert.Null(Manager.AddAnnouncementMsg("Hello"));
        Manager.HideLoadingScreen();
        Assert.False(Manager.InputBlocked);
    }

    [Fact]
    public void A_new_scene_begins_without_the_old_ones_boxes()
    {
        Ask();
        GenericLoading old = Manager.AddLoadingScreen(true)!;
        // A loading screen without blocking lets touches through, but the back key stays locked.
        Manager.AddLoadingScreen(false);
        hand.Run(0.3);
        // Leaves one box closing while the next one opens, so the change of scene meets both, and
        // the loading screen as well.
        hand.Press("Yes");
        Ask();
        hand.Run(0.02);
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.TitleScene);
        Assert.Empty(Anchor.Children);
        Assert.Empty(Open);
        // Time enough for a leftover closing movement to end, if one had survived the change.
        hand.Run(0.3);
        Assert.True(Manager.InputBlocked);
        Assert.NotSame(old, Manager.AddLoadingScreen(true));
    }

    /// <summary>
    /// A sentence ends at a question mark, a full stop or a line break, but not at the stop after a
    /// single letter or inside a number.
    /// </summary>
    [Theory]
    [InlineData("Leave the match? It counts as a loss.", "Leave the match?", "It counts as a loss.")]
    [InlineData("No connection.\nPlease try again.", "No connection.", "Please try again.")]
    [InlineData("Otto K. wants to play. Join him?", "Otto K. wants to play.", "Join him?")]
    [InlineData("Version 1.19 is ready", "Version 1.19 is ready", null)]
    public void A_box_shows_its_first_sentence_apart_from_the_rest(string text, string first, string? rest)
    {
        GenericPopup box = Manager.AddMsgBoxOk(null, text)!;
        hand.Run(0.3);
        Assert.Equal(first, box.PopupText.Text);
        Assert.True(rest == null || hand.Sees(rest));
    }

    [Fact]
    public void The_developers_place_for_pop_ups_opens_each_kind_over_a_running_table()
    {
        OpenPlace("popups");
        hand.Run(0.5);
        Assert.Equal(2, Open.Count);
        for (int i = 0; i < 2; i++)
        {
            hand.Hit(Key.Escape);
            hand.Run(0.4);
        }

        Assert.Empty(Open);
        // Loading comes last, because its screen makes the buttons unreachable until it goes by
        // itself.
        foreach (string button in new[] { "Toast", "Announcement", "Race", "Club battle", "Mail", "Fades", "Loading" }) hand.Press(button);
        hand.Run(0.5);
        Assert.Null(hand.Find("Question"));
        hand.Until("the loading screen has gone", () => hand.Find("Question") != null, 4);
        hand.Press("Locks for 0.7 s");
        Assert.Null(hand.Find("Locks for 0.7 s"));
        // Pressed during the lock and so not counted: after a second the button still reads 1, and
        // the next press makes it 2.
        hand.Press("Locks (1)");
        hand.Run(1);
        hand.Press("Locks (1)");
        Assert.NotNull(hand.Find("Locks (2)"));
        hand.Press("Question");
        hand.Run(0.5);
        // The open question keeps the buttons behind it out of reach.
        Assert.Null(hand.Find("Toast"));
    }

    [Fact]
    public void Announcements_run_across_once_and_only_one_event_is_announced_at_a_time()
    {
        // Gives the race and club banners a text, by which the test can find the race banner.
        AddResource("Table/English.txt", "22000394\tRace!\r\n22000699\tClubs!\r\n");
        AppInstance.Instant.SetLanguage();
        AnnouncementPopup race = Manager.AddRaceAnnouncementMsg()!;
        Assert.Null(Manager.AddRaceAnnouncementMsg());
        Manager.AddAnnouncementMsg("One");
        Manager.AddNewPostPopup();
        Manager.AddNewPostPopup();
        // The race, the message and one notice of a new post; the second notice adds nothing.
        Assert.Equal(3, Anchor.Children.Count);
        hand.Run(3);
        Assert.True(hand.Sees("Race!") && hand.Sees("One"));
        Assert.Equal(2, Anchor.Children.Count);
        // The club battle takes the place of the race, while a second race was refused above.
        Assert.NotNull(Manager.AddClubBattleAnnouncementMsg());
        Assert.False(race.IsAlive());
        hand.Run(15.1);
        Assert.Empty(Anchor.Children);
    }

    [Fact]
    public void An_announcement_leaves_title_and_money_of_a_menu_free()
    {
        // 300 letters are far wider than the visible strip, so the text is still running after
        // eight seconds.
        AnnouncementPopup banner = Manager.AddAnnouncementMsg(new string('o', 300))!;
        for (int seconds = 0; seconds < 8; seconds++)
        {
            hand.Run(1);
            Rect seen = banner.Object.Find("Line")!.Get<Panel>()!.View;
            // The banner moves, so its visible part has to move against it. Edge plus position
            // must therefore stay in the same range each second.
            Assert.InRange(seen.Left + banner.Object.Position.X, -222, -200);
            Assert.InRange(seen.Right + banner.Object.Position.X, 90, 118);
        }
    }

    [Fact]
    public void Toasts_and_announcements_take_the_next_free_row()
    {
        Manager.AddAnnouncementMsg("One");
        GenericToast toast = Manager.AddToastMsg(null, "Two")!;
        AnnouncementPopup last = Manager.AddAnnouncementMsg(new string('o', 300))!;
        hand.Run(1);
        // The long announcement was opened last and has to find a third row, as the other two are
        // taken.
        float[] rows = [last.BG.At.Y, Row("One"), Row("Two")];
        Assert.Equal(3, rows.Distinct().Count());
        Assert.True(Row("One") > last.BG.At.Y, "The first row is the upper one.");

        // The toast has gone, and its row is free again.
        hand.Run(3);
        Assert.False(toast.IsAlive());
        Manager.AddToastMsg(null, "Three");
        hand.Run(0.1);
        Assert.Equal(rows[2], Row("Three"));

        // Each announcement can be read to its end.
        hand.Until("it has gone", () => !last.IsAlive() || last.Object.Position.X + last.BG.Width < -640, 60);
        // The wait also ends if the announcement dies early, and this line tells the two cases
        // apart.
        Assert.True(last.IsAlive());
        hand.Run(1);
        Assert.False(last.IsAlive());

        // Gives the height of the label's parent, which is what stands in a row.
        static float Row(string text) => Stage.FindAll<Label>().First(label => label.Text == text).Object.Parent!.Position.Y;
    }

    /// <summary>
    /// The common question of these tests. Its text has two sentences, so the box shows Leave?
    /// apart, which is what the tests look for.
    /// </summary>
    GenericPopup? Ask(bool animated = true, bool instant = false) =>
        Manager.AddMsgBoxOkCancel(() => heard.Add("yes"), () => heard.Add("no"), "Leave? It counts.", "Yes", "No", animated, instant);

}
