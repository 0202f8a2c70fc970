/*
 * Checks the session with the game server: connecting, signs of life, handling of messages, being
 * thrown out, and what is sent. The constructor links the shared session to a simulated server and
 * connects, so a test starts with one "connected" in reports. From there a test sends messages
 * through server, lets time pass with Run or a Hand, and compares reports or what the server has
 * heard. Counts and messages from earlier steps are taken off the server first where they would
 * disturb the result.
 */
using System.Globalization;

namespace Felthaven.Game.Tests.Net.Session;

public sealed class NetworkSessionTests : GameTest
{
    readonly OtherEnd server = new();
    readonly List<string> reports = [];
    readonly NetworkSession session;

    public NetworkSessionTests()
    {
        Stage.Add(GlobalUIRoot.Build());
        // The server has to be in place, and the handlers below attached, before Connect, or the
        // first connection would not show up in reports.
        ServerAccess.Current = server;
        session = NetworkSession.Instant;
        session.Initialize();
        session.EventConnected += connected => reports.Add(connected ? "connected" : "failed");
        session.EventDisconnected += () => reports.Add("disconnected");
        session.Connect();
        Run(0.02);
    }

    [Fact]
    public void Two_calls_at_once_give_one_connection()
    {
        Assert.Equal(["connected"], reports);
        session.Connect();
        session.Connect();
        Run(0.1);
        Assert.Equal(["connected", "connected"], reports);
        Assert.True(server.IsConnected);
        // One connection comes from the constructor, the other from the two calls above.
        Assert.Equal(2, session.ConnectCount);
    }

    [Theory, InlineData(false, 20), InlineData(true, 10)]
    public void Only_messages_that_the_game_understands_count_as_signs_of_life(bool inMatch, double patience)
    {
        if (inMatch) session.EnterMatch();
        using Hand player = new();
        // The bonus messages arrive every second but must not extend the patience. With 20
        // seconds, the loop takes 19 and the next step 0.9, so the session still stands at 19.9
        // and has ended at 20.1.
        for (int second = 1; second < patience; second++)
        {
            player.Run(1);
            server.Send(new rs_jackpot_bonus());
        }

        player.Run(0.9);
        Assert.True(NetworkSession.isConnected);
        player.Run(0.2);
        Assert.False(NetworkSession.isConnected);
        Assert.False(server.IsConnected);
        Assert.Equal(["connected", "disconnected"], reports);
        Assert.True(player.Sees(Texts.Get(Say.TheConnectionIsWeakTryingAgain)));
    }

    [Fact]
    public void Signs_of_life_come_more_often_in_a_match_and_less_after_it()
    {
        Assert.Equal(1, AlivesIn(7));
        Assert.Equal(0, AlivesIn(6));
        session.EnterMatch();
        // Entering a match brings a sign within a single step of 0.02 seconds.
        Assert.Equal(1, AlivesIn(0.02));
        Assert.Equal(2, AlivesIn(10.5));
        session.LeaveMatch();
        Assert.Equal(0, AlivesIn(9));
        Assert.Equal(1, AlivesIn(1));
    }

    [Fact]
    public void A_game_that_draws_one_picture_a_second_still_sends_signs_of_life_in_time()
    {
        server.TakeAlives();
        // The frames last one second each, so a sign can only go out on a full second. Five must
        // still fit into the 36.
        for (int second = 0; second < 36; second++) Stage.RunMeasuredFrame(TimeSpan.FromSeconds(1));
        Assert.Equal(5, server.TakeAlives());
        Assert.True(NetworkSession.isConnected);
    }

    [Fact]
    public void A_handler_that_fails_ends_only_its_own_message()
    {
        List<string> heard = [];
        session.NetworkEvent.rs_post_count_event += _ => heard.Add("first");
        session.NetworkEvent.rs_post_count_event += _ => throw new InvalidOperationException("provoked");
        session.NetworkEvent.rs_post_count_event += _ => heard.Add("later");
        session.NetworkEvent.rs_user_update_event += _ => heard.Add("next");
        server.Send(new rs_post_count());
        server.Send(new rs_user_update());
        Run(0.02);
        // The exception skips the remaining handler of the same message, so "later" is missing,
        // yet the second message still arrives.
        Assert.Equal(["first", "next"], heard);
        Assert.Contains("provoked", Assert.Single(Errors), StringComparison.Ordinal);
        Errors.Clear();
    }

    [Theory]
    [InlineData(DisconnectReason.eDuplicateLogin, Say.YourAccountWasOpenedOnAnother)]
    [InlineData(DisconnectReason.eInvalidSession, Say.SomethingWentWrongWithTheConnection)]
    [InlineData(DisconnectReason.eServerShutdown, null)]
    [InlineData((DisconnectReason)200, null)]
    public void A_server_that_throws_the_player_out_says_why_where_there_is_a_reason(DisconnectReason reason, string? text)
    {
        using Hand player = new();
        server.Send(new rs_login { result = 1 });
        player.Run();
        Assert.True(session.IsLogin);
        // The loading screen blocks input, and the box with the reason has to be readable and
        // answerable all the same.
        PopupManager.Instant.AddLoadingScreen(blockInput: true);
        server.Send(new rs_force_disconnect { reason = (byte)reason });
        player.Run(1);
        Assert.False(session.IsLogin);
        Assert.False(server.IsConnected);
        // Without a text this call connects again. With one it must do nothing, as the player
        // first has to answer the box.
        session.Connect();
        player.Run(1);
        if (text == null)
        {
            Assert.Equal(["connected", "disconnected", "connected"], reports);
            return;
        }

        Assert.Equal(["connected"], reports);
        // While the reason is shown, a further message box is refused and null comes back.
        Assert.Null(PopupManager.Instant.AddMsgBoxOk(null, "Something else"));
        // Whatever scene comes next, the box stays until it is answered.
        KWSceneManager.Instant.Initialize();
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.TitleScene);
        player.Run(0.5);
        Assert.True(player.Sees(Texts.Get(text)));
        player.Press(Wording.OK);
        Assert.True(Stage.QuitAsked);
    }

    [Fact]
    public void A_replay_sends_neither_shots_nor_movements_of_the_cue()
    {
        server.Take();
        GlobalGameData.Instant.videoReplay = true;
        session.On_rq_pvp_shot_b(0, 0, 0, 0, 0, 0, 0, default, 0, 0);
        session.On_rq_pvp_cue_move_b(1);
        session.On_rq_pvp_cue_spin_b(0, 0, 0, 0);
        // The spin still goes out during a replay; only the shot and the move are held back.
        Assert.Equal(["rq_pvp_cue_spin_b"], server.Take());
    }

    [Fact]
    public void A_link_type_too_large_for_its_field_keeps_its_low_bits()
    {
        session.On_rq_share_link(250);
        server.Take();
        session.On_rq_share_link(2);
        session.On_rq_share_link(250);
        Assert.True(server.IsConnected);
        // The type sent is the argument plus 10, cut to eight bits: 2 gives 12, and 250 gives 260
        // - 256 = 4.
        Assert.Equal([12, 4], server.Heard.Select(static message => (int)((rq_invite_link)message).type));
    }

    /// <summary>The time is written the same way in every country, with hours up to 12.</summary>
    [Fact]
    public void A_links_key_is_made_of_account_and_time()
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        // With dots as separators in the current culture, a key formatted by that culture would
        // differ from the text expected below.
        CultureInfo.CurrentCulture = new CultureInfo("") { DateTimeFormat = { DateSeparator = ".", TimeSeparator = "." } };
        Clock.Source = new Afternoon();
        try
        {
            NetData.Instant.AccountProfile.account.serialID = 12345;
            Run(0.02);
            // The clock shows 15:07:09, which is written as 03 without a mark for the afternoon.
            // The ticks are those of UTC, one hour earlier.
            string text = $"12345-2024/03/05 03:07:09-{Clock.Wall.UtcTicks}";
            Assert.Equal(LoginCipher.DigestText(text), NetworkSession.GetInviteKey());
        }
        finally
        {
            // Clock and culture outlive this test, so they are put back even if the assertion
            // fails.
            Clock.Source = new MachineTime();
            CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// Counts the signs of life sent in this time. The server answers after each step of at most
    /// one second, so the session doesn't run out of patience: 10.5 seconds are ten full steps and
    /// one of 0.5.
    /// </summary>
    int AlivesIn(double seconds)
    {
        server.TakeAlives();
        for (; seconds > 0; seconds -= 1)
        {
            Run(Math.Min(seconds, 1));
            server.Send(new rs_alive());
        }

        return server.TakeAlives();
    }

    /// <summary>
    /// A clock that stands still, so the key and the expected text are made from the same moment.
    /// </summary>
    sealed class Afternoon : ITimeSource
    {
        public TimeSpan Running => default;

        public DateTimeOffset Wall => new(2024, 3, 5, 15, 7, 9, TimeSpan.FromHours(1));
    }
}
