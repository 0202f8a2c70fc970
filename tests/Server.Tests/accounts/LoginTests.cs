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

        // Who knows only the name of an account has nothing.
        later.Ids = (game.Ids.Public, game.Ids.Public);
        Assert.Equal(0, later.SignIn().result);
    }

    [Fact]
    public void A_device_gets_its_own_account_back_and_nobody_elses()
    {
        TestGame anna = SignIn("Anna's computer");
        TestGame again = Connect();
        Assert.Equal((0, 0), Device(""));
        Assert.Equal((0, 0), Device("Ben's computer"));
        Assert.Equal((1, 1), Device("Anna's computer"));

        again.Register("Anna's computer", again: true);
        Assert.Equal((1, anna.Serial), (again.SignIn().result, again.Serial));
        Assert.Equal(0, Connect().SignInWith(anna.Ids).result);

        TestGame stranger = SignIn(""), other = SignIn("");
        Assert.Equal(3, new[] { anna.Serial, stranger.Serial, other.Serial }.Distinct().Count());
        Assert.Equal(0, Connect().Ask<rs_regist_account>(new rq_regist_account { recovery = 1 }).result);

        (int, int) Device(string id)
        {
            var answer = again.Ask<rs_device_info>(new rq_device_info { email = id });
            return (answer.result, answer.accountType);
        }
    }

    [Fact]
    public void An_account_plays_in_one_place()
    {
        TestGame first = SignIn("Anna's computer");
        TestGame second = Connect();
        second.SignInWith(first.Ids);
        Assert.False(first.IsConnected);
        Assert.Equal(1, Assert.Single(first.Heard.OfType<rs_force_disconnect>()).reason);
        Assert.Single(second.Ask(new rq_cue_load()).OfType<rs_cue_load>());
    }

    [Fact]
    public void Whoever_leaves_was_here_until_then()
    {
        TestGame anna = SignIn("Anna's computer");
        long came = LastSeen();
        Pass(10);
        Assert.Equal(came, LastSeen());
        anna.Disconnect();
        Assert.Equal(came + 10, LastSeen());

        long LastSeen()
        {
            long time = 0;
            Server.Do(work => time = work.PlayerOf(anna.Serial).Account.LastSeen);
            return time;
        }
    }

    [Fact]
    public void Before_the_login_only_the_way_to_it_is_answered()
    {
        TestGame game = new(Server, Settings);
        Assert.Empty(game.Ask(new rq_alive()));
        game.Greet();
        game.Ask<rs_alive>(new rq_alive());
        Assert.Empty(game.Ask(new rq_cue_load()));
        Assert.Equal(2, Log.Count);
        Log.Clear();
    }

    [Fact]
    public void A_silent_line_is_a_lost_one()
    {
        TestGame game = SignIn("Anna's computer");
        Pass(50);
        game.Ask(new rq_alive());
        Pass(50);
        Assert.True(game.IsConnected);
        Pass(15);
        Assert.False(game.IsConnected);
    }
}
