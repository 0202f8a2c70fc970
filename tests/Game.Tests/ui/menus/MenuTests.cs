/*
 * Drives the lobby as a player would: a Hand presses buttons by their text, waits until something
 * can be found, and lets time run. The constructor opens the place and waits for the lobby, so a
 * test begins on the home screen. Where no button fits, tests raise a server's answer, show a
 * pop-up or change the scene directly. The scrolling test goes frame by frame: Pull moves the
 * pointer, then LooksWhole measures the rows.
 */
using Felthaven.Game.Places;

namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>Plays in a lobby whose menus are plain panels.</summary>
public sealed class MenuTests : GameTest
{
    /// <summary>
    /// A constant, because attribute arguments such as InlineData's have to be known when the code
    /// is built.
    /// </summary>
    const string Stay = Say.StayInMatch;

    readonly Hand hand;

    public MenuTests()
    {
        OpenPlace("menus");
        hand = new Hand();
        hand.Until("the lobby is open", () => hand.Sees("Lobby"), 1);
    }

    [Theory]
    [InlineData("Ranking", "Back")]
    [InlineData("Shop", "Back")]
    [InlineData("Options", "Done")]
    [InlineData("Leave", Stay)]
    public void A_menu_opens_once_closes_and_opens_again(string button, string close)
    {
        // The second turn shows that closing left nothing behind that would keep the menu from
        // opening again.
        for (int turn = 0; turn < 2; turn++)
        {
            hand.Press(button);
            hand.Until($"{button} is open", () => hand.Find(close) != null, 1);
            // The button can be found while the menu still moves, so this gives the movement time
            // to end.
            hand.Run(0.4);
            Assert.Single(Stage.FindAll<ClosableController>(), static menu => menu.Object.Active);
            hand.Press(close);
            hand.Until("the home screen can be pressed", () => hand.Find("Collection") != null, 1);
            hand.Run(0.4);
            Assert.DoesNotContain(Stage.FindAll<ClosableController>(), static menu => menu.Object.Active);
        }
    }

    [Fact]
    public void The_back_key_closes_box_pop_up_and_menu_in_this_order_and_then_asks_whether_to_leave()
    {
        hand.Press("Shop");
        hand.Run(0.5);
        ReferenceManager.ShowHiLoInformationPopup();
        hand.Run(0.5);
        hand.Press("Say something");
        hand.Run(0.5);
        // While input is blocked, Escape has to leave the pop-up open; the loop below then starts
        // with all layers in place.
        PopupManager.Instant.BlockInput();
        hand.Hit(Key.Escape);
        Assert.Single(BackButtonManager.Instant.GlobalPopups);
        PopupManager.Instant.AllowInput();

        // Each Escape takes one layer away, and each name is a button that can be found once that
        // has happened: the pop-up's, the shop's, the home screen's, and at last that of the
        // question whether to leave.
        foreach (string next in new[] { "Done", "To the collection", "Ranking", Stay })
        {
            hand.Hit(Key.Escape);
            hand.Until($"\"{next}\" can be pressed", () => hand.Find(next) != null, 1);
            hand.Run(0.5);
        }
    }

    [Fact]
    public void Money_in_the_bar_is_what_the_player_has()
    {
        hand.Press("Shop");
        hand.Run(0.5);
        NetworkSession.Instant.NetworkEvent.Call_rs_user_update(new rs_user_update { coin = 12_345, cash = 67, slotCoin = [] });
        hand.Run(0.1);
        Assert.True(hand.Sees("12 345") && hand.Sees("67"));
    }

    [Fact]
    public void A_menu_left_open_for_a_match_opens_afterwards_and_stays_open()
    {
        hand.Press("Shop");
        hand.Run(0.5);
        ReferenceManager.ShowHiLoInformationPopup();
        hand.Run(0.1);
        // The second match starts from menus that were themselves opened after a match, so
        // leftovers of the first would show.
        for (int match = 0; match < 2; match++)
        {
            KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
            hand.Run(0.5);
            Assert.False(hand.Sees("Done"));
            KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
            hand.Run(1);
            Assert.Empty(BackButtonManager.Instant.ActiveMenus);
            hand.Press("Shop");
            // Waits far longer than opening takes, so that a late close from before the match
            // would be noticed.
            hand.Run(2);
            Assert.True(hand.Sees("To the collection"));
            ReferenceManager.ShowHiLoInformationPopup();
            hand.Run(2);
            Assert.True(hand.Sees("Done"));
        }
    }

    [Theory]
    [InlineData("wheel")]
    [InlineData("drag")]
    [InlineData("flick")]
    public void A_thousand_rows_that_load_while_scrolling_leave_no_gaps_or_duplicates(string way)
    {
        hand.Press("Ranking");
        hand.Until("the first page has come", () => hand.Sees("Zola"), 1);
        RowList<PlainRow> list = Stage.Find<RowList<PlainRow>>()!;
        ScrollView view = list.Object.GetInChildren<ScrollView>()!;
        // Both conditions are needed: the view can stand at the end of the rows loaded so far
        // while the next page is still missing. A frame lasts 0.02 seconds, so 12,000 turns are 4
        // minutes.
        for (int turn = 0; view.Progress.Y < 0.999f || list.Count < 1000; turn++)
        {
            Assert.True(turn < 12_000, $"After 4 minutes {list.Count} rows have come.");
            Pull(way, turn);
            LooksWhole(view);
        }

        Assert.Equal(1000, list.Count);
    }

    /// <summary>Scrolls the list for one frame: with the wheel, by dragging, or by flicking.</summary>
    void Pull(string way, int turn)
    {
        (int stroke, int rest, int speed) = way == "flick" ? (12, 20, 30) : (30, 1, 12);
        // The place within one stroke and the rest after it. A drag goes from 200 to 548 in 30
        // frames and lets go for one; a flick goes from 200 to 530 in 12 and leaves 20 frames for
        // the list to glide.
        int at = turn % (stroke + rest);
        if (way == "wheel") Pointer.Report(new(640, 300), false, turn % 3 == 0 ? -1 : 0);
        else if (at < stroke) Pointer.Report(new(640, 200 + at * speed), true);
        else Pointer.Report(Pointer.Position, false);
        hand.Run();
    }

    /// <summary>Checks that the rows fill the list from top to bottom, in order and without gaps.</summary>
    static void LooksWhole(ScrollView view)
    {
        // A row's position is its middle, so half of this height leads to its top edge. Its name
        // is read as its place in the list.
        const float RowHeight = 74;
        Rect seen = view.Panel.View, content = view.Content.Grown(0, -view.Margin.Y);
        (float Top, int Place)[] rows =
        [
            .. view.Object.GetAllInChildren<PlainRow>()
                .Select(static row => (row.Object.Position.Y + RowHeight / 2, int.Parse(row.Name, null)))
                .OrderByDescending(static row => row.Item1),
        ];
        // Y grows upwards. At the start of the list the content may begin below the view's top
        // edge, so the lower of both edges is what the first row has to reach, give or take 1.
        Assert.True(rows[0].Top >= Math.Min(seen.Top, content.Top) - 1, "There is a hole at the top.");
        Assert.True(rows[^1].Top - RowHeight <= Math.Max(seen.Bottom, content.Bottom) + 1, "There is a hole at the bottom.");
        // If the first row is place 5 with its top at 100, the next has to be place 6 at 26. A
        // gap, a duplicate or a swapped row breaks this.
        for (int i = 0; i < rows.Length; i++) Assert.Equal((rows[0].Top - i * RowHeight, rows[0].Place + i), rows[i]);
    }
}
