
namespace Felthaven.Server.Tests;

/// <summary>Two of the checks in bench/server, short enough for every day.</summary>
public class HardTimesTests : ServerTest
{
    [Fact]
    public async Task Senseless_frames_disturb_nobody()
    {
        int port = Server.Listen(0);
        TestGame anna = SignIn("Anna's computer");
        Task storm = Task.WhenAll(Enumerable.Range(0, 3).Select(seed => Task.Run(() => Storm.Throw(port, 5000, seed))));
        while (!storm.IsCompleted)
        {
            anna.Ask<rs_alive>(new rq_alive());
            await Task.Delay(1);
        }

        await storm;
        // Frames that the server hasn't read yet vanish with it.
        Restart();
        Assert.DoesNotContain(Log, line => line.Contains("failed", StringComparison.Ordinal));
        Log.Clear();
    }

    [Fact]
    public async Task A_killed_server_has_done_each_request_wholly_or_not_at_all() => await Kills.Check(6);
}
