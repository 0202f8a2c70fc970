/*
 * Puts scrolling lists and limited panels on a bare interface root and checks them after time has
 * passed. Open adds the root to the stage and runs briefly, so that the first layout is done
 * before a test looks.
 */
namespace Felthaven.Game.Tests.Dormant;

public sealed class ScrollingTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Items_out_of_view_are_off_but_still_count_for_the_lists_length(bool sideways)
    {
        ScrollCull list = new(100)
        {
            Children = [.. Enumerable.Range(0, 50).Select(static i => new Slab { Name = $"{i}", Size = (90, 90) }.Object)],
        };
        ScrollArea area = new(300, 300) { Sideways = sideways, Children = [list] };
        Open(area);
        // With a step of 100, items 0 to 2 fill the view of 300; two more beyond its edge stay on.
        Assert.Equal([0, 1, 2, 3, 4], On());
        area.View.Progress = Vector2.One;
        Run(0.1);
        Assert.Equal([45, 46, 47, 48, 49], On());
        // The last item starts at 4900 and is 90 long, so the list ends at 4990 although most
        // items are off.
        Assert.Equal(49 * 100 + 90, sideways ? area.View.Content.Width : area.View.Content.Height);

        int[] On() => [.. list.Children.Where(static item => item.On).Select(static item => int.Parse(item.Name, null))];
    }

    [Fact]
    public void Beyond_its_limit_a_panel_springs_back()
    {
        Panel panel = new() { With = [new PanelLimit { Left = (0, 12) }] };
        Open(panel);
        panel.MoveContent(new Vector2(-80, 0));
        Run(1);
        Assert.Equal(-80, panel.At.X);
        panel.MoveContent(new Vector2(110, 5));
        Run(2);
        // The panel goes from -80 to 30, which is 18 beyond the limit of 12, and comes back to it.
        // The 5 downwards or upwards isn't kept either.
        Assert.Equal(new Vector2(12, 0), panel.At);
    }

    static void Open(SceneObject child)
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("UI");
        root.Children = [child];
        Stage.Add(root);
        Run(0.02);
    }
}
