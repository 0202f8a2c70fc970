/*
 * Checks that UIPanelSwap shows one panel at a time and remembers the way back. Its state is
 * static, so the steps build on one another and their order matters.
 */
namespace Felthaven.Game.Tests.Ui.Menus;

public sealed class UIPanelSwapTests : GameTest
{
    [Fact]
    public void One_panel_fades_out_before_the_next_fades_in_and_the_way_back_is_known()
    {
        Panel first = Open(), second = Open(), third = Open();
        // With nothing shown yet, going back has to do nothing.
        UIPanelSwap.GoBack();
        UIPanelSwap.Add(first);
        UIPanelSwap.Show(second);
        Run(0.1);
        Assert.True(first.Alpha is > 0f and < 1f && second.Alpha == 0f);
        Run(0.3);
        Assert.Equal((false, 1f, 1f), (first.On, second.Alpha, second.Object.Scale.X));

        UIPanelSwap.Show(third);
        Run(0.08);
        // A panel that is shown again half-way through its fade goes on from its current alpha.
        float half = second.Alpha;
        UIPanelSwap.Show(second);
        // Makes sure the fade really was under way; otherwise the next comparison would prove
        // nothing.
        Assert.InRange(half, 0.1f, 0.9f);
        Assert.Equal(half, second.Alpha);
        Run(0.5);

        // The way back has to cope with a panel that is gone.
        third.Object.Destroy();
        UIPanelSwap.GoBack();
        Assert.Same(first, UIPanelSwap.current);
        Run(0.5);
        Assert.Equal((1f, false), (first.Alpha, second.On));
        UIPanelSwap.Close();
        // Close also forgets the way back, so no panel returns.
        UIPanelSwap.GoBack();
        Run(0.5);
        Assert.Null(UIPanelSwap.current);
        Assert.False(first.On);
    }

    static Panel Open()
    {
        Panel panel = new();
        Stage.Add(panel);
        return panel;
    }
}
