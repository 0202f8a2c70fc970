/*
 * Checks the components that place, fit or scale their children: a grid, a table, a banner around
 * its text, items that grow in the middle and a scroll bar. Each test opens a small scene, changes
 * it, and either lays it out directly or lets a frame pass before it compares positions and sizes.
 * Y grows upward, so later rows have lower values.
 */
using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Driver;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;
using Felthaven.Engine.Widgets.Lists;

namespace Felthaven.Engine.Tests.Widgets.Lists;

public sealed class LayoutTests : InterfaceTest
{
    [Fact]
    public void Cells_go_to_active_children_in_their_order_or_by_name()
    {
        Grid grid = new(100, 50, perLine: 2)
        {
            Children = [new SceneObject("10"), new SceneObject("off") { On = false }, new SceneObject("2"), new SceneObject("1")],
        };
        Open(new Panel { Children = [grid] });
        // Cells are 100 wide and 50 high with two to a line. The child that is off takes none, so
        // "1" begins the second line.
        Assert.Equal("10 (0, 0) 2 (100, 0) 1 (0, -50)", Places(grid));

        // Names are compared as text and not as numbers, which gives the order 1, 10, 2, off.
        // Places still lists the children in the order of the scene.
        grid.ByName = true;
        grid.Object.Child("off")!.On = true;
        grid.LayOutLater();
        Run(0.02);
        Assert.Equal("10 (100, 0) off (100, -50) 2 (0, -50) 1 (0, 0)", Places(grid));

        grid.Object.Child("10")!.Destroy();
        (grid.Pivot, grid.PerLine, grid.Horizontal) = (Pivot.Centre, 0, false);
        // With 0 per line nothing wraps, so the three that remain form one column around the
        // centre. The destroyed child must not count, though no frame has passed.
        grid.LayOutNow();
        Assert.Equal("off (0, -50) 2 (0, 0) 1 (0, 50)", Places(grid));
    }

    [Fact]
    public void Children_of_different_size_follow_each_other_without_those_that_are_off()
    {
        TableLayout table = new()
        {
            Gap = 10,
            Children =
            [
                new Slab { Name = "a", Size = (80, 40) },
                new Slab { Name = "off", Size = (80, 500), On = false },
                new Slab
                {
                    Name = "b",
                    Size = (80, 20),
                    Pivot = Pivot.TopLeft,
                    Children = [new Slab { Size = (10, 60), Pivot = Pivot.Top }],
                },
                new Slab { Name = "c", Size = (80, 40) },
            ],
        };
        Open(new Panel { Children = [table] });
        // "a" reaches from 0 to -40. After the gap "b" begins at -50, where its top pivot lies,
        // and counts as 60 high because of its child. "c" begins at -120 and has its centre at
        // -140.
        Assert.Equal("a (0, -20) b (0, -50) c (0, -140)", Places(table));
    }

    [Fact]
    public void A_banner_fits_its_text_in_the_same_frame()
    {
        Label text = new("short", 20) { At = new(50, 0) };
        Slab banner = new() { With = [new FitTo(text, 12, 6)] };
        Open(new Panel { Children = [banner, text] });
        text.Text = "much longer than before";
        Run(0.02);
        // The margins of 12 and 6 apply on both sides, hence 24 and 12 in all.
        Assert.Equal((text.Width + 24, text.Height + 12), banner.Size);
        Assert.Equal(50f, banner.At.X, 0.01f);
    }

    /// <summary>The item in the middle grows by the whole increase, the one 150 units away by 1 - 1.3 x 150 / 400 of it.</summary>
    [Fact]
    public void Items_grow_towards_the_middle()
    {
        // For the item at 308 the formula gives 1 - 1.3 x 308 / 400 = -0.001, which must count as
        // 0, or the item would shrink below its 0.4.
        ScaleOnCentre scale = new() { Cell = 200, ScaleIncreaseBy = new(1, 1, 0), Children = [Item(0), Item(150), Item(308)] };
        Open(new ScrollArea(900, 300) { Sideways = true, Children = [scale] });
        ScrollView view = scale.Object.GetInParents<ScrollView>()!;
        view.Free = true;
        view.MoveBy(view.Panel.View.Centre - Vector2.Zero);
        Run(0.02);
        Assert.Equal([1.4f, 0.9125f, 0.4f], scale.Children.Select(item => MathF.Round(item.Scale.X, 4)));

        static SceneObject Item(float x) => new() { Position = new(x, 0, 0), Scale = new(0.4f) };
    }

    [Fact]
    public void The_scroll_bar_shows_the_lists_position_and_can_move_it()
    {
        ScrollArea area = new(300, 300) { Children = [new Slab { Size = (280, 1200) }] };
        Slab handle = new() { Size = (6, 6) };
        ScrollBar bar = new()
        {
            View = area.View,
            Handle = handle,
            With = [new Slab { Size = (20, 300) }, new HitArea()],
            Children = [handle],
            At = new(200, 0),
        };
        Open(area, new Panel { Children = [bar] });
        // The view shows 300 of 1200, so the handle is a quarter of the 300 high bar. At the top
        // its centre lies at 150 - 37.5 = 112.5.
        Assert.Equal((75, 112.5f, 0f), (handle.Height, handle.At.Y, bar.Value));

        Vector2 grip = Hand.OnScreen(handle);
        // The handle can travel 300 - 75 = 225, so 112.5 is half of the way.
        Hand.Drag(grip, grip - new Vector2(0, 112.5f));
        Assert.Equal(0.5f, area.View.Progress.Y, 0.01f);
        bar.Value = 1;
        Assert.Equal(area.View.Content.Bottom, area.Panel.View.Bottom, 0.01f);

        // A list of 200 fits into the view of 300, and the bar turns invisible.
        area.Children[0].Get<Widget>()!.Height = 200;
        Run(0.02);
        Assert.Equal(0f, bar.Object.Get<Slab>()!.Alpha);
    }

    /// <summary>
    /// Formats with the invariant culture and without decimals, so the result is the same on each
    /// machine.
    /// </summary>
    static string Places(Component layout) => string.Join(' ', layout.Children.Where(child => child.On)
        .Select(child => string.Create(
            System.Globalization.CultureInfo.InvariantCulture, $"{child.Name} ({child.Position.X:0}, {child.Position.Y:0})")));
}
