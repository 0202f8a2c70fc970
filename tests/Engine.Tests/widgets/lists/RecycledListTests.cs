/*
 * Checks that a RecycledList shows many rows with few items by moving those that leave the view to
 * where rows are needed. Most tests open a list of 12 items in a view of 300, scroll it, let a
 * frame pass and compare the active items with the rows they should show. The callback records
 * each item that is given a row. Row numbers rise downward while the index in the callback falls,
 * so row 5 has index -5.
 */
using System.Numerics;
using Felthaven.Engine.Driver;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;
using Felthaven.Engine.Widgets.Lists;

namespace Felthaven.Engine.Tests.Widgets.Lists;

public sealed class RecycledListTests : InterfaceTest
{
    /// <summary>
    /// Twelve items of 50 cover 600, twice the height of the view.
    /// </summary>
    const int Items = 12;
    const float Size = 50f;

    /// <summary>
    /// Place is the item's number within the list and Index is that of the row it was given, in the
    /// order of the calls.
    /// </summary>
    readonly List<(int Place, int Index)> shown = [];

    RecycledList list = null!;
    ScrollView view = null!;

    [Fact]
    public void Twelve_items_are_enough_to_show_a_thousand_rows()
    {
        OpenList(rows: 1000);
        // Six rows fill the view. The other three lie below it within the leniency, as the refresh
        // test shows by setting that to 0.
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8], Rows());
        Assert.Equal(Rows().Count, shown.Count);

        for (int way = 0; way < 200; way++)
        {
            view.MoveBy(new Vector2(0, 37));
            Run(0.02);
            List<int> rows = Rows();
            // Progress runs from 0 to 1 over the 1000 x 50 - 300 = 49,700 that the list can
            // scroll; the product is the distance from the top.
            float top = view.Progress.Y * (1000 * Size - 300);
            // The added 1 keeps each probe off the border between two rows, where rounding could
            // pick either.
            for (float y = top + 1; y < top + 300; y += Size) Assert.Contains((int)(y / Size), rows);
        }

        // An item serves the rows that lie 12 apart: row 14 has index -14 and belongs to item 2.
        Assert.All(shown, item => Assert.Equal(-item.Index % Items, item.Place));
        Assert.All(Stage.FindAll<Slab>().Where(row => row.Object.Active), row => Assert.Equal($"row {-row.At.Y / Size}", row.Name));
    }

    /// <summary>
    /// The ways end within a row, far beyond the 600 that the items cover, and at the very end of
    /// the list.
    /// </summary>
    [Theory]
    [InlineData(1435f)]
    [InlineData(31_000f)]
    [InlineData(49_700f)]
    public void Every_row_is_in_its_place_after_a_jump_and_back(float way)
    {
        OpenList(rows: 1000);
        view.MoveBy(new Vector2(0, way));
        Run(0.02);
        // The row at the upper edge may be partly hidden, so the one below it is expected: 1435 /
        // 50 gives 28, and 29 must be shown.
        Assert.Contains((int)(way / Size) + 1, Rows());
        view.MoveBy(new Vector2(0, -way));
        Run(0.02);
        Assert.Equal(0, Rows()[0]);
        Assert.Contains(5, Rows());
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(4, 4)]
    public void Items_without_a_row_are_switched_off(int rows, int expected)
    {
        OpenList(rows: 1000);
        list.Rows = rows;
        Run(0.02);
        Assert.Equal(expected, Rows().Count);
        list.Rows = 1000;
        Run(0.02);
        Assert.Equal(9, Rows().Count);
    }

    [Fact]
    public void A_refresh_updates_visible_rows_at_once_and_others_when_they_appear()
    {
        OpenList(rows: 1000);
        list.TopLeniency = list.BotLeniency = 0;
        list.Refresh();
        Assert.Equal([0, 1, 2, 3, 4, 5], Rows());
        shown.Clear();
        list.Refresh();
        Assert.Equal(6, shown.Count);
        // One row further, row 6 appears on item 6, and its call must be the last one recorded.
        view.MoveBy(new Vector2(0, Size));
        Run(0.02);
        Assert.Equal((6, -6), shown[^1]);

        shown.Clear();
        // A disabled list must not call back at all, even when asked to refresh.
        list.Enabled = false;
        list.Refresh();
        Assert.Empty(shown);
    }

    [Fact]
    public void An_endless_list_gives_rising_numbers_to_rows_above_the_first()
    {
        OpenList(rows: 3);
        list.Endless = true;
        view.MoveBy(new Vector2(0, -1000));
        Run(0.02);
        // 1000 / 50 = 20 rows above the first have index 20, although the list has only 3 rows:
        // Endless ignores the count.
        Assert.Contains(shown, item => item.Index == 20);
        // The remainder in C# keeps the sign, so 12 is added before the second one. Index 1 gives
        // -1, then 11, the last item.
        Assert.All(shown, item => Assert.Equal(((-item.Index % Items) + Items) % Items, item.Place));
    }

    [Fact]
    public void The_item_under_the_finger_stays_on_while_the_list_is_pulled_away()
    {
        OpenList(rows: 1000);
        list.TopLeniency = 0;
        SceneObject first = list.Object.Children[0];
        // Pulls the first row 120 upward, well out of the view, and keeps it pressed. Switching it
        // off now would break the drag, so that has to wait for the release.
        Hand.Drag(Hand.OnScreen(first), Hand.OnScreen(first) + new Vector2(0, 120), seconds: 1, release: false);
        Assert.True(first.Active);
        Hand.Release();
        Run(0.1);
        Assert.False(first.Active);
    }

    [Fact]
    public void A_list_makes_the_rows_that_its_view_needs_and_no_more()
    {
        int made = 0;
        list = new RecycledList(Size)
        {
            Rows = 3,
            NewRow = () => new Slab { Size = (280, 50), Name = $"{made++}" },
            WhenShown = (_, place, index) => shown.Add((place, index)),
        };
        Open(new ScrollArea(300, 300) { Children = [list] });
        Assert.Equal([(0, 0), (1, -1), (2, -2)], shown);
        shown.Clear();
        list.Rows = 1000;
        Run(0.04);
        Assert.Equal((13, 9), (made, Rows().Count));
        // The new count shows rows 0 to 8 once each, including the three that were there before.
        // Items that were made but stay off are not reported.
        Assert.Equal(Enumerable.Range(0, 9).Select(row => (row, -row)), shown);
    }

    [Fact]
    public void Items_are_ordered_by_the_numbers_in_their_names()
    {
        RecycledList named = new(Size)
        {
            ByName = true,
            Rows = 3,
            WhenShown = (item, place, _) => shown.Add((place, int.Parse(item.Name, null))),
        };
        named.Children = [new Slab { Name = "10" }, new Slab { Name = "2" }, new Slab { Name = "1" }];
        Open(new ScrollArea(300, 300) { Children = [named] });
        // Numeric order puts 2 before 10, which a comparison of text would not. The children
        // themselves keep their order in the scene.
        Assert.Equal([(0, 1), (1, 2), (2, 10)], shown);
        Assert.Equal(["10", "2", "1"], named.Children.Select(child => child.Name));
    }

    [Fact]
    public void Steady_frames_and_moving_ones_allocate_nothing()
    {
        OpenList(rows: 1000);
        // The callback builds a name and adds to a list, which would count as allocations of the
        // test itself.
        list.WhenShown = null;
        Assert.Equal(0, BytesOf(50));
        // Moves the list once before measuring, so that what only the first move allocates isn't
        // counted.
        view.MoveBy(new Vector2(0, 500));
        Run(0.1);
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (int i = 0; i < 50; i++)
            {
                view.MoveBy(new Vector2(0, 20));
                Stage.RunFrame(0.02);
            }
        }));
    }

    /// <summary>
    /// Sets list and view for the test. Opening already shows the first rows, so shown isn't empty
    /// afterwards unless there are none.
    /// </summary>
    void OpenList(int rows)
    {
        ScrollArea area = new(300, 300);
        list = new RecycledList(Size)
        {
            Rows = rows,
            WhenShown = (item, place, index) =>
            {
                shown.Add((place, index));
                item.Name = $"row {-index}";
            },
            Children =
            [
                .. Enumerable.Range(0, Items).Select(_ => new Slab { Size = (280, 50), With = [new HitArea(), new DragHelper()] }.Object),
            ],
        };
        area.Children = [list];
        view = area.View;
        Open(area);
    }

    /// <summary>Numbers of the rows that are switched on, from the top.</summary>
    List<int> Rows() => [.. list.Children.Where(item => item.Active).Select(item => (int)MathF.Round(-item.Position.Y / Size)).Order()];
}
