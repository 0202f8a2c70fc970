/*
 * Covers how accounts are created, found again, deleted and signed in to, and when the server
 * closes a connection. An account is opened by its pair of ids, or recovered by the device's
 * number, which yields new ids. Restarts between the steps prove that the file holds what is
 * needed. Clients made by Connect run within the process, so hundreds of them cost little, and the
 * limits on silence and on new accounts follow the test's clock.
 */
using System.Net;
using System.Net.Sockets;
using Felthaven.Server.Accounts;

namespace Felthaven.Server.Tests.Accounts;

public class LoginTests : ServerTest
{
    [Fact]
    public void A_guest_finds_the_account_again()
    {
        TestGame game = SignIn("Anna's computer");
        long serial = game.Serial;
        Restart();
        TestGame later = Connect();
        later.Ids = game.Ids;
        Assert.Equal((1, serial), (later.SignIn().result, later.Serial));

        // An account's public id alone opens nothing.
        later.Ids = (game.Ids.Public, game.Ids.Public);
        // The public id stands in both places here, so the private one is wrong.
        Assert.Equal(0, later.SignIn().result);
    }

    [Fact]
    public void A_client_that_has_missed_the_answer_learns_at_the_login_that_its_account_is_deleted()
    {
        // Results of a login: Unknown for ids that fit no account, Deleted for those of an account
        // that its player has removed.
        const int Unknown = 0, Deleted = 12;
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        anna.Ask(new rq_unregist_account());
        // The deletion must be remembered in the file, not just in the server's memory.
        Restart();
        Assert.Equal(Deleted, Connect().SignInWith(anna.Ids).result);
        Assert.Equal(Unknown, Connect().SignInWith((ben.Ids.Private, ben.Ids.Private)).result);
        Assert.Equal(1, Connect().SignInWith(ben.Ids).result);
    }

    [Fact]
    public void A_device_gets_its_own_account_back_and_nobody_elses()
    {
        TestGame anna = SignIn("Anna's computer");
        TestGame again = Connect();
        Assert.Equal((0, 0), Device(""));
        Assert.Equal((0, 0), Device("Ben's computer"));
        Assert.Equal((1, 1), Device("Anna's computer"));

        // Recovery hands out new ids for the same account, so the old ones fail two lines below.
        again.Register("Anna's computer", again: true);
        Assert.Equal((1, anna.Serial), (again.SignIn().result, again.Serial));
        Assert.Equal(0, Connect().SignInWith(anna.Ids).result);

        // An empty number identifies no device: both players get accounts of their own, and
        // neither can be recovered by it.
        TestGame stranger = SignIn(""), other = SignIn("");
        Assert.Equal(3, new[] { anna.Serial, stranger.Serial, other.Serial }.Distinct().Count());
        Assert.Equal(0, Connect().Ask<rs_regist_account>(new rq_regist_account { recovery = 1 }).result);

        (int, int) Device(string id)
        {
            var answer = again.Ask<rs_device_info>(new rq_device_info { email = id });
            return (answer.result, answer.accountType);
        }
    }

    /// <summary>
    /// Other servers may know a computer's former number. It no longer counts here once the game has signed in with its new one.
    /// </summary>
    [Fact]
    public void A_player_is_known_by_the_device_number_that_the_game_sent_last()
    {
        TestGame anna = SignIn("told everywhere"), ben = SignIn("Ben's computer"), later = Connect();
        // Asking also tells the server this connection's device number. The login that follows
        // ties it to Anna's account in place of the former one.
        Assert.Equal(0, Known("told here alone"));
        later.SignInWith(anna.Ids);
        // These questions come after the login and change no account: Ben still owns his number
        // although Anna's game has asked about it.
        Assert.Equal((0, 1, 1), (Known("told everywhere"), Known("told here alone"), Known("Ben's computer")));
        TestGame lost = Connect();
        lost.Register("told here alone", again: true);
        Assert.Equal((1, anna.Serial), (lost.SignIn().result, lost.Serial));
        Assert.Equal((1, ben.Serial), (SignInAgain(ben).SignInWith(ben.Ids).result, ben.Serial));

        int Known(string device) => later.Ask<rs_device_info>(new rq_device_info { email = device }).result;
    }

    [Fact]
    public void One_connection_may_create_ten_accounts_and_one_machine_a_thousand()
    {
        TestGame anna = Connect();
        for (int account = 0; account < 10; account++)
        {
            anna.Register("Anna's computer");
            Assert.Equal(1, anna.SignIn().result);
            // Deleting an account doesn't give its place back, so the eleventh is refused below.
            Assert.Equal(1, anna.Ask<rs_unregist_account>(new rq_unregist_account()).result);
        }

        Assert.Equal(0, Make(anna));
        int made = 10;
        // Each connection makes one account until the machine's limit refuses. The first ten
        // count, so 990 more succeed.
        for (TestGame next = Connect(); Make(next) == 1; next = Connect()) made++;
        Assert.Equal((1000, 1), (made, Log.Count));
        Log.Clear();
        PassSeconds(60);
        // A minute brings back room for a single account, so the second attempt fails.
        Assert.Equal([1, 0], new[] { Make(Connect()), Make(Connect()) });

        static int Make(TestGame game) => game.Ask<rs_regist_account>(new rq_regist_account()).result;
    }

    [Fact]
    public void An_account_plays_in_one_place()
    {
        TestGame first = SignIn("Anna's computer");
        TestGame second = Connect();
        second.SignInWith(first.Ids);
        // IsConnected also receives what is waiting, so it has to come before the look into Heard
        // for the farewell.
        Assert.False(first.IsConnected);
        Assert.Equal(1, Assert.Single(first.Heard.OfType<rs_force_disconnect>()).reason);
        Assert.Single(second.Ask(new rq_cue_load()).OfType<rs_cue_load>());
    }

    [Fact]
    public void A_player_counts_as_last_seen_at_the_moment_of_leaving()
    {
        TestGame anna = SignIn("Anna's computer");
        long came = LastSeen();
        PassSeconds(10);
        // Time spent playing doesn't move the stored moment. Only leaving does, and the value
        // counts in seconds.
        Assert.Equal(came, LastSeen());
        anna.Disconnect();
        Assert.Equal(came + 10, LastSeen());

        long LastSeen()
        {
            long time = 0;
            Server.Do(context => time = context.PlayerOf(anna.Serial).Account.LastSeen);
            return time;
        }
    }

    [Fact]
    public void Before_the_login_the_server_only_answers_requests_that_lead_to_it()
    {
        // Made without Connect, which would do the handshake at once. Before it, even rq_alive
        // stays unanswered.
        TestGame game = new(Server, Settings);
        Assert.Empty(game.Ask(new rq_alive()));
        game.DoHandshake();
        game.Ask<rs_alive>(new rq_alive());
        Assert.Empty(game.Ask(new rq_cue_load()));
        // One line for each of the two ignored requests. They have to be cleared, or Dispose would
        // fail the test.
        Assert.Equal(2, Log.Count);
        Log.Clear();
    }

    [Fact]
    public void The_oldest_of_more_than_a_thousand_connections_without_a_login_is_closed()
    {
        TestGame anna = SignIn("Anna's computer"), stranger = Connect();
        // Connections that have ended again don't count.
        for (int other = 0; other < 1100; other++) Connect().Disconnect();
        // Together with the stranger these make 1000 without a login, which is still allowed.
        for (int other = 0; other < 999; other++) Connect();
        Assert.Equal((true, true), (anna.IsConnected, stranger.IsConnected));
        // The 1001st pushes out the stranger. Anna's connection is older, but it has a login and
        // doesn't count.
        Connect();
        Assert.Equal((true, false), (anna.IsConnected, stranger.IsConnected));
    }

    /// <summary>Players who stay at the title for long have no login yet, and a flood of new connections must not push them out.</summary>
    [Fact]
    public void A_flood_from_one_address_disconnects_nobody_from_another_address()
    {
        int port = Server.Listen(0);
        using Socket friend = new(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 60_000 };
        // An address other than that of the flood, which is why this client needs a real socket.
        friend.Bind(new IPEndPoint(IPAddress.Parse("127.0.0.2"), 0));
        friend.Connect(IPAddress.Loopback, port);
        Assert.True(IsAnswered(new rq_handshake()));
        for (int other = 0; other < 1100; other++) Connect();
        Assert.True(IsAnswered(new rq_alive()));

        bool IsAnswered(Request request)
        {
            byte[] frame = new byte[FrameCodec.LargestFrame];
            // The buffer serves twice, first for the request and then for the answer.
            friend.Send(frame.AsSpan(0, new FrameCodec(Settings.Scramble).Write(request, frame)));
            // Zero bytes would mean that the server has closed the connection. If nothing comes
            // within a minute, Receive throws.
            return friend.Receive(frame) > 0;
        }
    }

    [Fact]
    public void A_connection_that_stays_silent_is_closed()
    {
        TestGame game = SignIn("Anna's computer");
        PassSeconds(50);
        // Starts the silence anew: 100 seconds pass in all, but never more than 50 without a
        // request.
        game.Ask(new rq_alive());
        PassSeconds(50);
        Assert.True(game.IsConnected);
        // Now 65 seconds have passed since the last request, so the limit lies between 50 and 65.
        PassSeconds(15);
        Assert.False(game.IsConnected);
    }
}
