using System.Net;
using System.Net.Sockets;
using Felthaven.Core.Data;
using Felthaven.Server.Goods;
using Felthaven.Server.Mail;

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
        using Socket line = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveBufferSize = 8192 };
        using MessageConnection game = Play(SignIn("Anna's computer"), line, new rq_rb_ranklist { count = 50 }, Requests);
        int answers = 0;
        game.Received += message => answers += message is rs_rb_ranklist ? 1 : 0;
        Until(game, () => answers > 0);
        Thread.Sleep(1000);
        Until(game, () => answers == Requests);
    }

    /// <summary>Friends send up to a hundred presents a day, which lie in the mailbox for thirty days.</summary>
    [Fact]
    public void A_month_of_mail_fits_into_one_answer()
    {
        const int Mails = 3000;
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        Server.Do(context =>
        {
            Mailbox box = context.PlayerOf(anna.Serial).Get<Mailbox>();
            for (int sent = 0; sent < Mails; sent++)
                box.Add(new Letter { From = ben.Serial, Gift = Item.Of(ServerMoneyType.Gold, 25), Text = "@70230008" });
        });
        using Socket line = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        using MessageConnection game = Play(anna, line, new rq_post_list());
        int mails = 0;
        game.Received += message => mails += message is rs_post_list page ? page.postSerial.Count : 0;
        Until(game, () => mails == Mails);
    }

    /// <summary>Signs a player in over a real connection, and sends a request a number of times.</summary>
    MessageConnection Play(TestGame player, Socket line, Request request, int times = 1)
    {
        line.Connect(IPAddress.Loopback, Server.Listen(0));
        MessageConnection game = new(new(Settings.Scramble), static _ => true) { MostWaiting = 1 };
        game.Accept(line);
        game.Received += message =>
        {
            if (message is not rs_handshake handshake) return;
            SessionKey key = new(Settings);
            key.Accept(handshake.key);
            game.Send(new rq_uid_login { publicId = key.Encipher(player.Ids.Public), privateId = key.Encipher(player.Ids.Private) });
            for (int sent = 0; sent < times; sent++) game.Send(request);
        };
        game.Send(new rq_handshake());
        return game;
    }

    void Until(MessageConnection game, Func<bool> isSo)
    {
        // Half a minute, for busy machines.
        for (int tries = 0; tries < 30_000 && !isSo() && game.IsConnected; tries++)
        {
            game.Poll();
            // Sockets take real time. If the server's clock ran ahead, it would take a busy client for one that has gone.
            PassSeconds(0.005);
            Thread.Sleep(1);
        }

        Assert.True(isSo());
    }
}
