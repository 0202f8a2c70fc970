/*
 * Checks how ResourceManager makes queued menus bit by bit while frames run, and how long it
 * pauses between them. The class is its own clock: Make notes the game time and then moves Running
 * on by the chosen cost, so a menu seems slow without any real waiting. The constructor queues
 * four menus, and the tests read their pace from the list of noted times.
 */
using Felthaven.Engine.Services;

namespace Felthaven.Game.Tests.App.Assets;

public sealed class ResourceManagerTests : GameTest, ITimeSource
{
    readonly List<double> made = [];
    readonly int ofTheGame;
    double cost;

    public ResourceManagerTests()
    {
        GameStart.SetUp();
        // The game's own menus are finished and counted first, so that they neither delay the four
        // of the test nor enter its count. The clock is replaced after that.
        Manager.FinishNow();
        ofTheGame = Manager.BuiltMenus.Count();
        Clock.Source = this;
        for (int i = 0; i < 4; i++)
        {
            string path = $"Test/Menu{i}";
            Templates.Add(path, Make);
            Manager.AddPreloadData(path);
        }
    }

    /// <summary>The test's clock: only making a menu takes time.</summary>
    public TimeSpan Running { get; private set; }

    public DateTimeOffset Wall => default;

    static ResourceManager Manager => ResourceManager.Instant;

    [Theory]
    [InlineData(0, 0.02)]
    [InlineData(0.2, 0.04)]
    [InlineData(1, 0.1)]
    public void One_menu_a_frame_is_made_with_a_pause_that_follows_its_cost(double seconds, double pause)
    {
        cost = seconds;
        Assert.Null(Manager.FindPreloadObject("Menu0"));
        while (made.Count < 4)
        {
            Assert.False(Manager.isPreloadFinish);
            Run(0.02);
        }

        Assert.True(Manager.isPreloadFinish);
        Assert.False(Manager.FindPreloadObject("Menu0")!.Active);
        // Game time isn't moved by the cost, so the differences show the pause alone. It grows
        // with the cost, but not without end: 0.2 seconds give 0.04, and five times as much gives
        // 0.1. The tolerance is about one frame of 0.02.
        for (int i = 1; i < 4; i++) Assert.Equal(pause, made[i] - made[i - 1], 0.021);
    }

    [Theory]
    [InlineData(ResourceManager.WaitTimeType.ButtonClick, false, 0.4, 0.4)]
    [InlineData(ResourceManager.WaitTimeType.ButtonClick, true, 0.4, 0.02)]
    [InlineData(ResourceManager.WaitTimeType.UIShowHide, true, 0.3, 0.02)]
    public void Menus_are_made_later_while_the_player_presses_buttons(
        ResourceManager.WaitTimeType type, bool once, double first, double second)
    {
        double start = Clock.Game;
        // With once set, the wait holds back the next menu and the usual pace returns after it;
        // otherwise it comes before the second menu as well. Two waits of 0.4 still fit into the
        // 0.9 seconds below.
        Manager.RegisterScheduleWaitTime(type, once);
        Run(0.9);
        Assert.Equal(first, made[0] - start, 0.021);
        Assert.Equal(second, made[1] - made[0], 0.021);
        Manager.UnRegisterScheduleWaitTime();
        Run(0.5);
        Assert.Equal(4, made.Count);
    }

    [Fact]
    public void Unknown_menus_are_left_out_and_no_menu_is_made_twice()
    {
        // An unknown path mustn't keep the queue from finishing, and a path that is queued already
        // adds no second menu.
        Manager.AddPreloadData("Test/Unknown");
        Manager.AddPreloadData("Test/Menu0");
        Run(1);
        Assert.True(Manager.isPreloadFinish);
        Assert.Null(Manager.FindPreloadObject("Unknown"));
        Assert.Equal(4, Manager.BuiltMenus.Count() - ofTheGame);
    }

    SceneObject Make()
    {
        made.Add(Clock.Game);
        Running += TimeSpan.FromSeconds(cost);
        return new SceneObject();
    }
}
