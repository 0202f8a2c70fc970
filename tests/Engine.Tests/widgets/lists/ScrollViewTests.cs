/*
 * Checks how a ScrollView moves its contents by drag, wheel, momentum and code, and how
 * CentreOnChild brings one child to the middle. Most tests open a column of buttons in a view of
 * 300, where 20 buttons of 50 need 1000 and two fit easily. The simulated hand acts on them, and
 * time has to run on before momentum, springing back or settling can be seen. Clicks are collected
 * by name, which shows whether a drag was mistaken for one.
 */
using System.Numerics;
using Felthaven.Engine.Driver;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;
using Felthaven.Engine.Widgets.Lists;

namespace Felthaven.Engine.Tests.Widgets.Lists;

public sealed class ScrollViewTests : InterfaceTest
{
    /// <summary>
    /// The centre of the 1280 x 720 screen, where the scroll areas lie too.
    /// </summary>
    static readonly Vector2 middle = new(640, 360);

    readonly List<string> clicked = [];

    ScrollArea area = null!;

    ScrollView View => area.View;

    [Fact]
    public void A_drag_on_a_button_moves_the_list_on_and_clicks_nothing()
    {
        OpenList(20);
        Assert.Equal(Vector2.Zero, View.Progress);
        // Scrolling moves the area and shifts its clip by the opposite amount, so their sum stays
        // put while the contents pass behind it.
        Vector2 rest = area.At + area.Panel.ClipOffset;

        Hand.Drag(middle, middle + new Vector2(0, 200), seconds: 0.1);
        float released = area.At.Y;
        Run(0.3);
        Assert.True(area.At.Y > released + 50, "momentum carries on");
        Assert.Equal(rest, area.At + area.Panel.ClipOffset);
        Assert.Empty(clicked);

        // A press stops the momentum, and without a drag it still counts as a click.
        Hand.PressAt(middle);
        float stopped = area.At.Y;
        Run(0.5);
        Assert.Equal(stopped, area.At.Y, 0.01f);
        Assert.Single(clicked);
    }

    [Fact]
    public void The_simulated_hand_scrolls_to_a_button_before_pressing_it()
    {
        OpenList(20);
        // Button 17 lies about 850 below the top and is clipped, so it can't be found before Press
        // has scrolled to it.
        Assert.Null(Hand.Find("17"));
        Hand.Press("17");
        Assert.Equal(["17"], clicked);
    }

    [Fact]
    public void A_list_pulled_over_its_end_resists_and_springs_back()
    {
        OpenList(20);
        float start = area.At.Y;
        // Pulls the list the wrong way at its start. Of the 140 only 20 to 90 may arrive, and
        // without springing back none at all.
        Hand.Drag(middle, middle - new Vector2(0, 140), release: false);
        Assert.InRange(start - area.At.Y, 20, 90);
        Hand.Release();
        Hand.Until("the list is at rest", () => View.Still, seconds: 2);
        Assert.Equal(start, area.At.Y, 0.5f);

        View.SpringsBack = false;
        Hand.Drag(middle, middle - new Vector2(0, 140), release: false);
        Assert.Equal(start, area.At.Y, 0.5f);
    }

    [Fact]
    public void A_list_moved_to_its_start_stays_there_when_its_contents_grow()
    {
        Slab badge = new() { Size = (20, 20) };
        // Reaches 30 beyond the badge on both sides and follows its size only when a frame runs.
        // The contents therefore still grow after ToStart, and the view has to stay at the start.
        Slab around = new() { With = [new FitTo(badge, 30, 0)] };
        area = new ScrollArea(300, 300) { Sideways = true, Children = [new Slab { Size = (900, 50), Pivot = Pivot.Left }, badge, around] };
        Open(area);
        View.Progress = Vector2.One;
        Run(0.1);
        badge.Size = (200, 20);
        View.ToStart();
        Run(0.1);
        Assert.Equal(area.Panel.View.Left, View.Content.Left, 0.1f);

        View.MoveBy(new Vector2(-100, 0));
        badge.Size = (100, 20);
        Run(0.1);
        // Away from the start the list must not be moved along: the badge loses 50 on its left, so
        // the edge goes from -100 to -50.
        Assert.Equal(area.Panel.View.Left - 50, View.Content.Left, 0.1f);
    }

    [Theory]
    [InlineData(2, Dragging.WhenTooLong, false)]
    [InlineData(2, Dragging.Always, true)]
    [InlineData(20, Dragging.WhenTooLong, true)]
    [InlineData(20, Dragging.Never, false)]
    public void Dragging_depends_on_the_setting_and_on_what_fits(int buttons, Dragging dragging, bool moves)
    {
        OpenList(buttons);
        View.Dragging = dragging;
        Vector2 start = area.At;
        // Two buttons cover only the upper 100 of the view, up to y = 510, so the drag begins at
        // 480 to hit one. It isn't released, since springing back could hide a movement.
        Hand.Drag(new Vector2(640, 480), new Vector2(640, 540), release: false);
        Assert.Equal(moves, area.At != start);
    }

    [Fact]
    public void The_wheel_brings_the_list_to_its_end_and_not_further()
    {
        OpenList(20);
        int heard = 0;
        View.Scrolled += () => heard++;
        for (int i = 0; i < 60; i++)
        {
            Pointer.Report(middle, false, wheel: -1);
            Run(0.04);
            Assert.True(View.Content.Bottom <= area.Panel.View.Bottom + 1f);
        }

        Hand.Until("the list is at rest", () => View.Still);
        Assert.Equal(1f, View.Progress.Y, 0.01f);
        // Scrolled is raised for each notch, even when the list is at its end and can't move on.
        Assert.Equal(60, heard);
    }

    [Fact]
    public void After_a_drag_the_nearest_child_settles_in_the_middle_and_after_the_wheel_the_next()
    {
        CentreOnChild centre = new() { With = [new Grid(100, 100)], Children = [.. Enumerable.Range(0, 9).Select(i => Button($"{i}"))] };
        area = new ScrollArea(300, 300) { Sideways = true, Children = [centre] };
        Open(area);
        int finished = 0;
        centre.Finished.Add(() => finished++);
        // Centring at once counts as finished too, so the drag that follows brings the count to 2.
        centre.CentreOn(centre.Children[4], atOnce: true);
        // A slow drag by one cell of 100 goes from child 4 to 5 without much momentum.
        Hand.Drag(middle, middle - new Vector2(100, 0), seconds: 1);
        Hand.Until("it has settled", () => finished == 2, seconds: 3);
        Assert.Equal("5", centre.Centred!.Name);
        Assert.Equal(640, Hand.OnScreen(centre.Centred).X, 0.5f);
        // From child 5 the notches lead to 6, 7, 6 and 7. They follow each other before the list
        // has settled, so it finishes only once.
        foreach (int notch in (int[])[-1, -1, 1, -1])
        {
            Pointer.Report(middle, false, notch);
            Run(0.04);
        }

        Hand.Until("it has settled again", () => finished == 3, seconds: 3);
        Assert.Equal("7", centre.Centred.Name);
        Assert.Equal(640, Hand.OnScreen(centre.Centred).X, 0.5f);

        // A press without a drag doesn't stop the list half-way.
        centre.CentreOn(centre.Children[3]);
        Run(0.1);
        Hand.PressAt(middle);
        Hand.Until("it has arrived all the same", () => finished == 4, seconds: 3);
        Assert.Equal(640, Hand.OnScreen(centre.Children[3]).X, 0.5f);
    }

    [Fact]
    public void A_list_at_rest_allocates_nothing()
    {
        OpenList(20);
        Assert.Equal(0, BytesOf(50));
    }

    void OpenList(int buttons)
    {
        area = new ScrollArea(300, 300)
        {
            Children = [new Grid(280, 50, 1) { Children = [.. Enumerable.Range(0, buttons).Select(i => Button($"{i}"))] }],
        };
        Open(area);
    }

    /// <summary>
    /// DragHelper passes a drag on the button to the list, and the click adds the name, so the
    /// tests can read what was pressed.
    /// </summary>
    SceneObject Button(string name) =>
        new Slab
        {
            Name = name,
            Size = (280, 48),
            With = [new HitArea(), new DragHelper(), new Button { WhenClicked = () => clicked.Add(name) }],
        };
}
