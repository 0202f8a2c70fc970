using Felthaven.Engine.Driver;
using Felthaven.Engine.Input;
using Felthaven.Game.Ui.Navigation;
using Felthaven.Game.Ui.Popups;

namespace Felthaven.Game.Tests.Ui.Popups;

public sealed class PopupManagerTests : GameTest
{
    readonly Player player;
    readonly List<string> heard = [];

    public PopupManagerTests()
    {
        GameStart.SetUp();
        player = new Player();
    }

    static PopupManager Manager => PopupManager.Instant;

    static List<GenericPopup> Open => BackButtonManager.Instant.GlobalPopups;

    static SceneObject Anchor => GlobalUIRoot.Instant!.objCenterAnchor;

    [Theory]
    [InlineData("Yes", "yes")]
    [InlineData("No", "no")]
    [InlineData(null, "no")]
    public void Only_the_given_answers_callback_runs_in_the_frame_in_which_the_box_has_closed(string? pressed, string answer)
    {
        GenericPopup box = Ask()!;
        player.Run(0.3);
        if (pressed != null) player.Press(pressed);
        else player.Hit(Key.Escape);
        Assert.Empty(Open);
        // A second click and a second Escape find nothing to press.
        Pointer.Click(box.AcceptButton);
        Pointer.Click(box.DeclineButton);
        float closed = Clock.Game;
        player.Until("the box has closed", () => !box.IsAlive(), 1);
        Assert.InRange(Clock.Game - closed, 0.23f, 0.27f);
        Assert.Equal([answer], heard);
        player.Run(1);
        Assert.Equal([answer], heard);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void Instant_answers_and_boxes_without_a_movement_call_back_at_the_click(bool animated, bool instant)
    {
        GenericPopup box = Ask(animated, instant)!;
        GenericPopup message = Manager.AddMsgBoxOk(() => heard.Add("ok"), "Done!", "OK", animated, instant)!;
        player.Run(0.3);
        player.Press("OK");
        Assert.Equal(animated, message.IsAlive());
        player.Run(0.3);
        player.Press("Yes");
        Assert.Equal(["ok", "yes"], heard);
        Assert.Equal(animated, box.IsAlive());
    }

    [Fact]
    public void Escape_closes_the_newest_box_first_and_nothing_while_input_is_blocked()
    {
        Ask();
        Manager.AddMsgBoxOk(() => heard.Add("ok"), "Done!", "OK");
        player.Run(0.3);
        Manager.BlockInput();
        player.Hit(Key.Escape);
        Assert.Equal(2, Open.Count);
        Assert.Null(player.Find("OK"));
        // The older box is larger, and would look out from under the newer one.
        Assert.False(player.Sees("Leave?"));
        Manager.AllowInput();
        player.Hit(Key.Escape);
        player.Run(0.3);
        Assert.True(player.Sees("Leave?"));
        player.Hit(Key.Escape);
        player.Run(0.3);
        player.Hit(Key.Escape);
        Assert.Equal(["ok", "no"], heard);
        Assert.DoesNotContain(Anchor.Children, static child => child.On);
    }

    [Fact]
    public void A_toast_goes_by_itself_unless_a_new_one_takes_its_place()
    {
        Manager.AddToastMsg(() => heard.Add("first"), "One");
        player.Run(0.7);
        Manager.AddToastMsg(() => heard.Add("second"), "Two");
        player.Run(0.7);
        Assert.True(player.Sees("Two") && !player.Sees("One"));
        player.Run(2.2);
        Assert.Empty(heard);
        player.Run(0.2);
        Assert.Equal(["second"], heard);
        Assert.False(player.Sees("Two"));

        GenericToast longer = Manager.AddToastMsg(null, "Three", 0.5f)!;
        player.Run(0.7);
        longer.ExtendToast();
        player.Run(1);
        Assert.True(player.Sees("Three"));
        player.Run(1);
        Assert.False(longer.IsAlive());
    }

    [Fact]
    public void After_a_last_word_only_the_loading_screen_still_comes()
    {
        Manager.AddMsgBoxOk(null, "The game closes.");
        Manager.BlockCreatePopup = true;
        Manager.BlockCreatePopup = false;
        Assert.Null(Manager.AddToastMsg(null, "Hello"));
        Assert.Null(Ask());
        Assert.Null(Manager.AddUpdateMsgBoxOk(null, "New!"));
        Assert.Single(Anchor.Children);
        Assert.NotNull(Manager.AddLoadingScreen(true));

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
        // Shown again without blocking, it lets touches through; the back key stays locked.
        Manager.AddLoadingScreen(false);
        player.Run(0.3);
        player.Press("Yes");
        Ask();
        player.Run(0.02);
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.TitleScene);
        Assert.Empty(Anchor.Children);
        Assert.Empty(Open);
        player.Run(0.3);
        Assert.True(Manager.InputBlocked);
        Assert.NotSame(old, Manager.AddLoadingScreen(true));
    }

    [Theory]
    [InlineData("Leave the match? It counts as a loss.", "Leave the match?", "It counts as a loss.")]
    [InlineData("No connection.\nPlease try again.", "No connection.", "Please try again.")]
    [InlineData("Otto K. wants to play. Join him?", "Otto K. wants to play.", "Join him?")]
    [InlineData("Version 1.19 is ready", "Version 1.19 is ready", null)]
    public void A_box_says_its_first_sentence_louder(string text, string first, string? rest)
    {
        GenericPopup box = Manager.AddMsgBoxOk(null, text)!;
        player.Run(0.3);
        Assert.Equal(first, box.PopupText.Text);
        Assert.True(rest == null || player.Sees(rest));
    }

    [Fact]
    public void The_place_for_developers_opens_each_kind_over_a_running_table()
    {
        Assert.True(Felthaven.Game.Places.Places.Open("popups"));
        player.Run(0.5);
        Assert.Equal(2, Open.Count);
        for (int i = 0; i < 2; i++)
        {
            player.Hit(Key.Escape);
            player.Run(0.4);
        }

        Assert.Empty(Open);
        foreach (string button in new[] { "Toast", "Announcement", "Race", "Club battle", "Mail", "Fades", "Loading" }) player.Press(button);
        player.Run(0.5);
        Assert.Null(player.Find("Question"));
        player.Until("the loading screen has gone", () => player.Find("Question") != null, 4);
        player.Press("Locks for 0.7 s");
        Assert.Null(player.Find("Locks for 0.7 s"));
        player.Press("Locks (1)");
        player.Run(1);
        player.Press("Locks (1)");
        Assert.NotNull(player.Find("Locks (2)"));
        player.Press("Question");
        player.Run(0.5);
        Assert.Null(player.Find("Toast"));
    }

    [Fact]
    public void Banners_run_across_once_and_the_events_share_one()
    {
        AddResource("Table/English.txt", "22000394\tRace!\r\n22000699\tClubs!\r\n");
        AppInstance.Instant.SetLanguage();
        AnnouncementPopup race = Manager.AddRaceAnnouncementMsg()!;
        Assert.Null(Manager.AddRaceAnnouncementMsg());
        Manager.AddAnnouncementMsg("One");
        Manager.AddNewPostPopup();
        player.Run(3);
        Assert.True(player.Sees("Race!") && player.Sees("One"));
        Assert.Equal(2, Anchor.Children.Count);
        Assert.NotNull(Manager.AddClubBattleAnnouncementMsg());
        Assert.False(race.IsAlive());
        player.Run(15.1);
        Assert.Empty(Anchor.Children);
    }

    GenericPopup? Ask(bool animated = true, bool instant = false) =>
        Manager.AddMsgBoxOkCancel(() => heard.Add("yes"), () => heard.Add("no"), "Leave? It counts.", "Yes", "No", animated, instant);

}
