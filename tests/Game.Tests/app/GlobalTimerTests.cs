/*
 * Checks countdowns against a clock that the test class itself provides. Its wall time starts at a
 * fixed noon and moves with the game's clock, so running frames is what lets seconds pass, and the
 * results don't depend on the real time.
 */
namespace Felthaven.Game.Tests.App;

public sealed class GlobalTimerTests : GameTest, ITimeSource
{

    readonly List<int> heard = [];
    readonly List<string> ended = [];

    public GlobalTimerTests()
    {
        Clock.Source = this;
        Run(0.02);
    }

    public TimeSpan Running => default;

    public DateTimeOffset Wall => new DateTimeOffset(2030, 1, 1, 12, 0, 0, default).AddSeconds(Clock.Game);

    static UIGlobalTimer Timers => UIGlobalTimer.Instant;

    [Theory]
    [InlineData(false, "2 1 0", "cue")]
    [InlineData(true, "2 1 0 2 1", "")]
    public void A_countdown_tells_each_second_and_its_end(bool repeat, string seconds, string ends)
    {
        Timers.UIGlobalTimerFinish = ended.Add;
        Timers.RegisterTimer("cue", 3, repeat);
        Timers.AddCallBack("cue", Hear);
        // 27 steps of 0.2 seconds make 5.4 seconds. A countdown of 3 has then told 2, 1 and 0; a
        // repeating one has also told 2 and 1 of its second round, whose end would come at 6.
        for (int i = 0; i < 27; i++)
        {
            Run(0.2);
            // Reading the time left mustn't hold up the countdown.
            Timers.GetCurrentTimer("cue");
        }

        Assert.Equal((seconds, ends, repeat), (string.Join(' ', heard), string.Join(' ', ended), Timers.IsPlaying("cue")));
    }

    [Fact]
    public void A_countdown_may_be_ended_by_its_own_callback()
    {
        Timers.RegisterTimer("event1", 9, repeat: false);
        Timers.RegisterTimer("daily_event", 9, repeat: false);
        Timers.RegisterTimer("event2", 0, repeat: false);
        // Names are counted by how they begin: event1 and event2 count, daily_event doesn't.
        Assert.Equal(2, Timers.GetCountTimer("event"));
        Timers.AddCallBack("event1", Hear);
        Timers.AddCallBack("event1", _ => Timers.UnRegisterTimer("event1"));
        Run(3.5);
        // Hear was added first and notes one second before the other callback removes the timer.
        // The other countdown must go on undisturbed.
        Assert.Equal((1, false, true), (heard.Count, Timers.IsRegister("event1"), Timers.IsPlaying("daily_event")));
    }

    void Hear(TimeSpan left) => heard.Add((int)left.TotalSeconds);
}
