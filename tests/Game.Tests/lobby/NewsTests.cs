/*
 * Measures when announcements and news begin, by running frames and noting when a count grows. The
 * constructor opens the home screen, Announce plays the server's part, Begins samples the count
 * every quarter of a second, and Matches compares the times with those expected.
 */
namespace Felthaven.Game.Tests.Lobby;

/// <summary>When announcements and news are shown, in seconds after the server has sent them.</summary>
public sealed class NewsTests : GameTest
{
    const double Step = 0.25;

    public NewsTests()
    {
        OpenPlace("home");
        Run(1);
    }

    [Fact]
    public void Three_announcements_come_six_times_with_long_pauses()
    {
        Announce(0, "one", "two", "three");
        // Rounds begin 315 seconds apart and their texts 5 seconds apart, so round 2 gives 630,
        // 635 and 640.
        int[] expected = [.. Enumerable.Range(0, 6).SelectMany(static round => new[] { 315 * round, 315 * round + 5, 315 * round + 10 })];
        Matches(expected, Begins(2000, static () => NetData.Instant.queuedAnnouncePlayedMessagesCount));
    }

    [Fact]
    public void A_new_announcement_has_pauses_of_its_own()
    {
        Announce(0, "Closed at nine");
        Run(100);
        Announce(0, "Open again");
        // Time 0 is when the second announcement was sent, so it must not wait for the first one's
        // pause.
        Matches([0, 305, 610, 915, 1220, 1525], Begins(2000, static () => NetData.Instant.queuedAnnouncePlayedMessagesCount));
    }

    [Fact]
    public void A_line_of_news_runs_four_times_and_then_disappears()
    {
        Announce(1, "Welcome");
        Label line = UIControllerManager.Find<MainLobbyController>()!.Object.GetAllInChildren<Label>(inactiveToo: true)
            .First(static label => label.Name == "News");
        PositionTween run = line.Object.Get<PositionTween>()!;
        // A running tween counts as 1 and a resting one as 0, so each new run is a rise.
        Matches([0, 75, 150, 225], Begins(310, () => run.Enabled ? 1 : 0));
        Assert.False(line.On);
    }

    static void Announce(int type, params string[] texts) =>
        NetworkSession.Instant.NetworkEvent.Call_rs_announce_data(
            new rs_announce_data { types = [.. texts.Select(_ => type)], texts = [.. texts] });

    /// <summary>Each time at which the count has grown.</summary>
    static List<double> Begins(double seconds, Func<int> count)
    {
        List<double> times = [];
        int before = 0;
        for (double time = 0; time < seconds; time += Step)
        {
            int now = count();
            if (now > before) times.Add(time);
            before = now;
            Stage.RunFrame(Step);
        }

        return times;
    }

    /// <summary>Allows for some delay: every wait ends with a whole frame, and these add up.</summary>
    static void Matches(int[] expected, List<double> times)
    {
        Assert.Equal(expected.Length, times.Count);
        // A text may begin up to six seconds late, but not early.
        Assert.All(expected.Zip(times), static pair => Assert.InRange(pair.Second, pair.First, pair.First + 6));
    }
}
