/*
 * Feeds time to the game's timers in seconds and checks when they end or fire. The countdown,
 * TimerManager and the delayed calls move on just by the seconds handed to UpdateFrame or Update,
 * while the stopwatch reads the game clock that Run drives. TimerManager is one shared instance,
 * so its timers are looked up again by the number that AcquireTimer returned.
 */
namespace Felthaven.Game.Tests.App;

public sealed class TimerTests : GameTest
{
    [Fact]
    public void A_countdown_ends_exactly_and_goes_on_where_it_was_paused()
    {
        ElapsedTimer timer = new();
        timer.UpdateFrame(5);
        Assert.Equal((false, 0f), (timer.isFinish, timer.GetCurrentTime()));
        timer.StartTimer(2);
        timer.UpdateFrame(1.5f);
        timer.Active(false);
        // These 9 seconds fall into the pause and mustn't count: 1.5 before it and 0.25 after it
        // make 1.75, still short of 2.
        timer.UpdateFrame(9);
        timer.Active(true);
        timer.UpdateFrame(0.25f);
        Assert.False(timer.isFinish);
        // The overshoot is cut off, so 1.75 + 9 reads as exactly 2, and the finished timer stays
        // active.
        timer.UpdateFrame(9);
        Assert.Equal((true, true, 2f), (timer.isFinish, timer.isActive, timer.GetCurrentTime()));
        timer.StartTimer(0);
        timer.UpdateFrame(0);
        Assert.True(timer.isFinish);
    }

    [Fact]
    public void A_stopwatch_follows_the_game_clock_and_keeps_what_was_last_asked()
    {
        SimpleTimer timer = new();
        timer.Start();
        Run(1);
        timer.Stop();
        // The time is measured when somebody asks for it while the watch runs. Nobody did in this
        // first second, so the stopped watch says 0. Below, the 1 that was read remains although
        // another second passes before Stop.
        Assert.Equal(0f, timer.GetTime());
        timer.Start();
        Run(1);
        Assert.Equal(1f, timer.GetTime(), 0.001f);
        Assert.False(timer.IsExpired(1.01f));
        Run(1);
        timer.Stop();
        Assert.Equal(1f, timer.GetTime(), 0.001f);
    }

    [Fact]
    public void Periods_fire_once_a_frame_and_keep_the_rest()
    {
        int fired = 0;
        int again = TimerManager.Instant.AcquireTimer(1, once: false);
        int once = TimerManager.Instant.AcquireTimer(1, once: true);
        TimerManager.Instant.Find(again)!.Event_CallTimer += () => fired++;
        TimerManager.Instant.Find(once)!.Event_CallTimer += () => fired += 100;
        // Two whole periods fit into 2.5 seconds, yet the repeating timer fires once: 1 + 100 =
        // 101. The 1.5 left over let the first empty update fire again, and the 0.5 left after
        // that is too little for the second one.
        TimerManager.Instant.UpdateFrame(2.5f);
        Assert.Equal(101, fired);
        Assert.Null(TimerManager.Instant.Find(once));
        TimerManager.Instant.UpdateFrame(0);
        TimerManager.Instant.UpdateFrame(0);
        Assert.Equal(102, fired);
    }

    [Fact]
    public void Delayed_calls_run_once_in_order()
    {
        List<string> called = [];
        TImerPosteeManager calls = new();
        calls.Add(2, () => called.Add("second"));
        calls.Add(1, () =>
        {
            called.Add("first");
            // A call added from within a running call waits for a later update, even with a delay
            // of 0.
            calls.Add(0, () => called.Add("added"));
        });
        calls.Add(1, null);
        calls.Update(1);
        Assert.Equal(["first"], called);
        calls.Update(1);
        calls.Update(1);
        Assert.Equal(["first", "second", "added"], called);
    }
}
