using System.Net;
using System.Net.Sockets;

namespace Felthaven.Server.Tests;

/// <summary>Checks as in bench/server, short enough for every day.</summary>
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

    /// <summary>Otherwise its answers would fill the server's memory, or their limit would end the connection.</summary>
    [Fact]
    public void Requests_of_a_client_that_reads_nothing_wait_until_it_reads()
    {
        const int Requests = 1000;
        TestGame anna = SignIn("Anna's computer");
        using Socket line = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveBufferSize = 8192 };
        line.Connect(IPAddress.Loopback, Server.Listen(0));
        using MessageConnection game = new(new(Settings.Scramble), static _ => true) { MostWaiting = 1 };
        game.Accept(line);
        int answers = 0;
        game.Received += message =>
        {
            if (message is rs_rb_ranklist) answers++;
            if (message is not rs_handshake greeting) return;
            SessionKey key = new(Settings);
            key.Accept(greeting.key);
            game.Send(new rq_uid_login { publicId = key.Encipher(anna.Ids.Public), privateId = key.Encipher(anna.Ids.Private) });
            for (int asked = 0; asked < Requests; asked++) game.Send(new rq_rb_ranklist { count = 50 });
        };
        game.Send(new rq_handshake());
        Until(() => answers > 0);
        Thread.Sleep(1000);
        Until(() => answers == Requests);

        void Until(Func<bool> isSo)
        {
            // Half a minute, for busy machines.
            for (int tries = 0; tries < 30_000 && !isSo() && game.IsConnected; tries++)
            {
                game.Poll();
                Pass(0.02);
                Thread.Sleep(1);
            }

            Assert.True(isSo(), $"{answers} answers");
        }
    }
}
