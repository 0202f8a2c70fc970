/*
 * Tests RowList, which shows long lists with a few rows that it fills anew while the list scrolls.
 * Open builds a list whose Fill notes each entry's number in filled and whose NeedsMore counts in
 * asked; Show puts it on the stage and runs the first frames. Tests then move the ScrollView or
 * set Count, run frames, and read filled, asked or the heights from Shown. As filled only grows, a
 * test clears it where just the latest fills matter.
 */
namespace Felthaven.Game.Tests.Ui.Pieces;

public sealed class RowListTests : GameTest
{
    /// <summary>Makes ten rows: seven in view, one more while the list stands between two, and a spare one at either end.</summary>
    const int Height = 700;

    readonly List<int> filled = [];
    readonly Hand hand = new();
    int asked;

    [Fact]
    public void Cards_follow_each_other_to_the_right()
    {
        GameStart.SetUp();
        RowList<Slab> cards = new(900, 300, 300, static () => new Slab { Size = (280, 300) }, sideways: true)
        {
            Fill = (_, entry) => filled.Add(entry),
            Count = 40,
        };
        Show(cards);
        // Three cards of 300 fit into 900. Only the first three fills are compared, because spare
        // cards may be filled as well.
        Assert.Equal([0, 1, 2], filled.Take(3));
        filled.Clear();
        // 3000 / 300 = 10 cards further, so cards 10 to 12 are in view.
        Stage.Find<ScrollView>()!.MoveBy(new(-3000, 0));
        hand.Run(0.1);
        Assert.All([10, 11, 12], card => Assert.Contains(card, filled));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void A_short_list_begins_at_the_top_and_its_other_rows_are_off(int count)
    {
        RowList<Slab> list = Open(count);
        Assert.Equal(Enumerable.Range(0, count), filled);
        Assert.Equal(count, Shown(list).Count);
        Assert.Equal(count == 0, hand.Sees("Nobody"));
        // A list shorter than its view mustn't stay where a drag took it: after a second the
        // middle of the first row is back at 700 / 2 - 50 = 300.
        hand.Drag(new(640, 300), new(640, 500));
        hand.Run(1);
        if (count > 0) Assert.Equal(Height / 2 - 50, Shown(list)[0], 1f);
        Assert.Equal(0, asked);
    }

    [Fact]
    public void More_rows_are_requested_once_when_the_last_rows_come_near()
    {
        RowList<Slab> list = Open(30);
        ScrollView view = Stage.Find<ScrollView>()!;
        while (!filled.Contains(24)) Move(view);
        // Of 30 entries, number 25 is the fifth from the end. Filling it sends the request, and 24
        // doesn't yet.
        Assert.Equal(0, asked);
        while (!filled.Contains(25)) Move(view);
        Assert.Equal(1, asked);
        while (!filled.Contains(29)) Move(view);
        // Reaching the end sends no second request while Count is unchanged; a larger Count allows
        // the next one.
        Assert.Equal(1, asked);
        list.Count = 60;
        while (!filled.Contains(59)) Move(view);
        Assert.Equal(2, asked);
        // Distinct keeps the order of first appearance, so this also shows that no entry was
        // skipped on the way down.
        Assert.Equal(Enumerable.Range(0, 60), filled.Distinct());
    }

    [Fact]
    public void A_list_that_becomes_longer_fills_all_visible_rows_again()
    {
        RowList<Slab> list = Open(2);
        filled.Clear();
        list.Count = 3;
        hand.Run(0.1);
        // Entries 0 and 1 are filled again too, since their content may have changed along with
        // the count.
        Assert.Equal([0, 1, 2], filled.Distinct().Order());
    }

    [Fact]
    public void A_list_that_becomes_shorter_ends_at_the_bottom_of_the_visible_part()
    {
        RowList<Slab> list = Open(1000);
        // Goes 500 rows down, far beyond the end of the 20 rows that are left afterwards.
        Stage.Find<ScrollView>()!.MoveBy(new(0, 50_000));
        hand.Run(0.1);
        list.Count = 20;
        hand.Run(0.1);
        Assert.Contains(19, filled);
        // The last row's middle stands half a row above the lower edge: -350 + 50 = -300.
        Assert.Equal(-Height / 2 + 50, Shown(list)[^1], 1f);
        list.Count = 0;
        hand.Run(0.1);
        Assert.True(hand.Sees("Nobody"));
        Assert.Empty(Shown(list));
    }

    [Fact]
    public void While_data_are_on_their_way_no_old_row_shows()
    {
        RowList<Slab> list = Open(30);
        // Starts nine rows down, so that entry 0 is only filled again if the list returns to its
        // top.
        Stage.Find<ScrollView>()!.MoveBy(new(0, 900));
        list.Wait();
        filled.Clear();
        hand.Run(0.5);
        Assert.Empty(filled);
        Assert.Equal(0, Stage.Find<ScrollView>()!.Panel.FinalAlpha);
        // Setting Count ends the wait: the list becomes visible again and begins at its first
        // entry.
        list.Count = 20;
        hand.Run(0.1);
        Assert.Equal(0, filled.Min());
        Assert.Equal(1, Stage.Find<ScrollView>()!.Panel.FinalAlpha);
    }

    [Fact]
    public void When_entries_change_places_presses_are_only_ignored_on_the_list()
    {
        GameStart.SetUp();
        string players = "ABC", pressed = "";
        RowList<MenuButton> list = new(300, Height, 100, () => new MenuButton("Row") { Clicked = () => pressed += "row " })
        {
            // Reads the variable at each call, so the new order below is seen by Refresh, which
            // can tell by the keys that entries have moved.
            KeyOf = entry => players[entry],
            Count = 3,
        };
        Show(list, new MenuButton("Beside") { At = new(400, 0), Clicked = () => pressed += "beside " });
        players = "BAC";
        list.Refresh();
        // This press comes right after the swap and could hit another entry than the player meant,
        // so it is dropped. After 0.6 s the same press counts.
        hand.Press("Row");
        hand.Press("Beside");
        Assert.Equal("beside ", pressed);
        hand.Run(0.6);
        hand.Press("Row");
        Assert.Equal("beside row ", pressed);
    }

    /// <summary>
    /// Moves a fifth of a row per frame, so each entry gets frames in which it can be filled.
    /// </summary>
    static void Move(ScrollView view)
    {
        view.MoveBy(new(0, 20));
        Stage.RunFrame(0.02);
    }

    /// <summary>Heights at which rows stand, from the top.</summary>
    static List<float> Shown(RowList<Slab> list) =>
    [
        .. list.Object.GetAllInChildren<Slab>().Where(static row => row.Width == 300)
            .Select(row => row.Object.ScenePosition.Y * Screen.UnitsPerScene).OrderDescending(),
    ];

    RowList<Slab> Open(int count)
    {
        GameStart.SetUp();
        // Rows are 90 high at steps of 100, and seven steps fill the height.
        RowList<Slab> list = new(300, Height, 100, static () => new Slab { Size = (300, 90), With = [new HitArea(), new DragHelper()] })
        {
            Fill = (_, entry) => filled.Add(entry),
            NeedsMore = () => asked++,
            Nothing = { Text = "Nobody" },
            Count = count,
        };
        Show(list);
        return list;
    }

    void Show(params SceneObject[] pieces)
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("List");
        root.Children = [new Panel { Children = [.. pieces] }];
        Stage.Add(root);
        hand.Run(0.1);
    }
}
