/*
 * Breaks the connection between one game client, Anna, and a test server, and checks what she
 * reads and how she gets back to play. Faults come from her wire (cut, mute, refused, delayed),
 * from the server (stopped, restarted, withholding answers) or from messages pushed to her with
 * Send. The constructor signs her in and empties the log of requests, so a test starts in the
 * lobby and counts just its own. Most tests then follow one path: cause the fault, wait for the
 * box, press its button and wait until she plays. The limits in seconds are part of what is
 * tested.
 */
using Felthaven.Server.Accounts;
using Felthaven.Server.Friends;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Whatever happens to the connection, players play on, or read what is wrong and get a button to press.</summary>
public sealed class HealingTests : TogetherTest
{
    const string Lobby = "LobbyScene2", ConnectionLost = Say.TheConnectionWasLostPressOK,
        ConnectionWeak = Say.TheConnectionIsWeakTryingAgain, Ok = Say.Ok;

    readonly Client anna;
    readonly Wire wire;

    /// <summary>
    /// xUnit builds a new instance for each test and each row of data, so this login is repeated
    /// and no fault carries over to the next case.
    /// </summary>
    public HealingTests()
    {
        anna = Enter("Anna");
        wire = WireOf(anna);
        Until("she is in the lobby", () => anna.Ask(Seat.Scene) == Lobby && anna.Ask(Seat.IsPlaying));
        // Lets the login's last messages arrive.
        Run(1);
        wire.Asked.Clear();
    }

    /// <summary>
    /// The patience is how long no box may show yet. A mute wire gives no sign of its loss except
    /// silence, so its box is due between 10 and 22 seconds, while the other faults have to show
    /// theirs between 0.9 and 12.9.
    /// </summary>
    [Theory]
    [InlineData("cut", 0.9)]
    [InlineData("mute", 10)]
    [InlineData("server gone", 0.9)]
    public void A_box_in_the_lobby_reports_a_lost_connection_and_its_button_reconnects(string fault, double patience)
    {
        long account = anna.Ask(Seat.Account);
        int attempts = wire.Attempts;
        if (fault == "cut") wire.Cut();
        if (fault == "mute") wire.IsMute = true;
        if (fault == "server gone") StopServer();
        Run(patience);
        Assert.False(anna.Ask(Seat.Reads, ConnectionLost));
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 12);
        // In the lobby the game makes no attempt of its own before the press, unlike in practice,
        // where it tries three times first.
        Assert.Equal(attempts, wire.Attempts);

        // At the first press there is still no server to connect to.
        wire.IsRefused = true;
        anna.Do(Seat.Press, Ok);
        Until("the box is back", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 3);
        wire.IsMute = false;
        wire.IsRefused = false;
        if (fault == "server gone") StartServerAgain();
        // Forgets whatever the refused attempt left behind, so that the single rq_uid_login
        // expected below belongs to the second press.
        wire.Asked.Clear();
        anna.Do(Seat.Press, Ok);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying), seconds: 3);
        Run(2);
        Assert.Equal((Lobby, account), (anna.Ask(Seat.Scene), anna.Ask(Seat.Account)));
        Assert.Single(wire.Asked, "rq_uid_login");
        Assert.False(anna.Ask(Seat.Reads, ConnectionLost));
    }

    [Theory, InlineData("mail"), InlineData("ranking"), InlineData("friends"), InlineData("clubs"), InlineData("own club")]
    public void A_list_that_was_lost_with_the_connection_arrives_after_reconnecting(string menu)
    {
        // Membership is the one difference between "clubs" and "own club"; both open the same menu
        // further down.
        if (menu == "own club") Server.RunCommand($"joinclub {anna.Ask(Seat.Account)} Seven Corners");
        Run(2);
        // Makes sure that no loading sign is turning beforehand, as otherwise the check after
        // opening the menu would prove nothing.
        Assert.False(anna.Ask(Waits));
        // Muted before the menu opens, so the list stays unanswered and the menu is left waiting.
        wire.IsMute = true;
        if (menu == "mail") anna.Do(static () => ReferenceManager.ShowReceivePostMenu());
        if (menu == "ranking") anna.Do(static () => ReferenceManager.ShowRankingMenu());
        if (menu == "friends") anna.Do(static () => ReferenceManager.ShowFriendMenu());
        if (menu.Contains("club", StringComparison.Ordinal)) anna.Do(static () => ReferenceManager.ShowClubMenu());
        Run(1);
        Assert.True(anna.Ask(Waits));
        // The cut comes before the sound returns, so the list can't arrive over the old connection
        // and has to come over the new one.
        wire.Cut();
        wire.IsMute = false;
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost));
        Run(1);
        anna.Do(Seat.Press, Ok);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying));
        Until("the list has come", () => !anna.Ask(Waits));

        // Takes a turning, visible "LoadingAnimation" as the sign that a list is still missing. It
        // runs inside the game through Ask, and captures nothing.
        static bool Waits() =>
            Stage.FindAll<RotationTween>().Any(static sign => sign.ActiveAndEnabled && sign.Object.Name == "LoadingAnimation");
    }

    /// <summary>As if Anna had pressed a price just before the box appears: the game then waits for an answer.</summary>
    [Fact]
    public void A_disconnected_player_who_waits_for_an_answer_can_still_press_the_box()
    {
        wire.Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
        // This screen blocks input and no answer will take it away, yet the press on the box has
        // to get through.
        anna.Do(static () => PopupManager.Instant.AddLoadingScreen(blockInput: true));
        Run(0.1);
        anna.Do(Seat.Press, Ok);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying), seconds: 3);
    }

    [Fact]
    public void In_practice_the_game_tries_to_reconnect_three_times_before_it_shows_a_box()
    {
        anna.Do(Seat.Practise);
        Run(1);
        StopServer();
        int attempts = wire.Attempts;
        // The steps are timed from the stop of the server: nothing for 0.9 seconds, then the first
        // attempt, the second and the box, each at most a second after the step before. The box is
        // thus due within 3.9 seconds.
        Run(0.9);
        Assert.Equal(attempts, wire.Attempts);
        Until("it has tried once", () => wire.Attempts == attempts + 1, seconds: 1);
        Assert.False(anna.Ask(Seat.Reads, ConnectionWeak));
        Until("it has tried twice", () => wire.Attempts == attempts + 2, seconds: 1);
        // The warning belongs to the second failure; after the first one the player isn't told
        // anything yet.
        Assert.True(anna.Ask(Seat.Reads, ConnectionWeak));
        Assert.False(anna.Ask(Seat.IsPlaying));
        Until("a box asks", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 1);
        Assert.Equal(attempts + 3, wire.Attempts);

        StartServerAgain();
        anna.Do(Seat.Press, Ok);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying), seconds: 3);
        // She is back at her practice table and wasn't sent to the lobby.
        Assert.Equal("GameScene", anna.Ask(Seat.Scene));
    }

    [Fact]
    public void A_short_loss_of_connection_in_practice_goes_unnoticed()
    {
        anna.Do(Seat.Practise);
        Run(1);
        wire.Cut();
        // Gives the game time to notice the cut; otherwise IsPlaying might still be true from
        // before, and the wait would end without any reconnection.
        Run(0.1);
        Until("she plays on", () =>
        {
            // Asserted inside the condition, so a box that opens just briefly while the game
            // reconnects is caught too.
            Assert.False(anna.Ask(Seat.Reads, ConnectionLost));
            return anna.Ask(Seat.IsPlaying);
        }, seconds: 5);
        // The server has to know that Anna practises: it reports that to everybody who wants to play with her.
        long account = anna.Ask(Seat.Account);
        Until("it knows", () =>
        {
            bool sits = false;
            Server.Do(context => sits = context.Get<Soloist>(account).IsPlaying);
            return sits;
        }, seconds: 1);
    }

    [Fact]
    public void A_short_loss_of_connection_doesnt_end_the_replay_of_a_match()
    {
        // Makes up a recorded shot, so no match has to be played first: a three-cushion table with
        // a fixed random seed, two players with the serials 1 and 2, and one stroke. Player 1 has
        // the turn. LiveShotData.Now comes first because the stroke is stored in the object it
        // returns.
        anna.Do(static () =>
        {
            TableWorld table = new();
            table.Enter(PhysicGameType.GAME_3CUSHION, randomSeed: 1, randomRoll: false);
            KeepShot shot = new() { gameMode = GameMode.Mode3Cushion, matchType = MatchType.OneVSOne, roomIndex = 2102 };
            shot.currShot = LiveShotData.Now(
                table,
                new KeepMatchData { currTurnSerialID = 1 },
                [new Player { serialID = 1 }, new Player { serialID = 2, arrayIndex = 1 }]);
            shot.currShot.shotData = PlayedShot.On(table, cuePower: 0.5, speed: 8.5, default);
            VideoReplay.Watch(shot);
        });
        Run(1);
        wire.Cut();
        // Time for a box or a change of scene to appear, if the loss did disturb the replay.
        Run(2);
        Assert.Equal("GameScene", anna.Ask(Seat.Scene));
        Assert.False(anna.Ask(Seat.Reads, ConnectionLost));
        // Nobody presses anything here: the replay runs to its end, and the game is connected
        // again when it returns to the lobby.
        Until("the list is back", () => anna.Ask(Seat.Scene) == Lobby && anna.Ask(Seat.IsPlaying), seconds: 60);
    }

    [Fact]
    public void A_box_that_vanishes_with_its_scene_is_shown_again()
    {
        wire.Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
        // Starts a practice without pressing the box. The game then reconnects by itself, which
        // sets up the second loss at the table.
        anna.Do(Seat.Practise);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying), seconds: 5);
        // Refusing connections makes the game's own attempts fail, so the box has to open in
        // practice as well.
        wire.IsRefused = true;
        wire.Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 3);
        anna.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
        Run(0.1);
        // First shows that the box did go with the old scene. Without this check the next wait
        // could be satisfied by a box that had never left.
        Assert.False(anna.Ask(Seat.Reads, ConnectionLost));
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
    }

    [Theory, InlineData(0.3), InlineData(5)]
    public void Slow_answers_dont_count_as_a_lost_connection(double delay)
    {
        wire.Delay = delay;
        wire.Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
        anna.Do(Seat.Press, Ok);
        // The limit grows with the delay, leaving room for five slow answers and two seconds more:
        // 3.5 seconds for a delay of 0.3, and 27 for a delay of 5.
        Until("she plays on", () => anna.Ask(Seat.IsPlaying), seconds: 5 * delay + 2);
        // A minute of slow answers shows that the new connection isn't given up later either.
        Run(60);
        Assert.True(anna.Ask(Seat.IsPlaying));
    }

    [Fact]
    public void A_login_that_is_never_answered_counts_as_a_lost_connection()
    {
        // The server still accepts the connection but keeps its answer to the login back, so the
        // game has to give up on the login itself.
        Server.RunCommand("withhold all rs_login");
        wire.Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
        anna.Do(Seat.Press, Ok);
        Run(10);
        Assert.False(anna.Ask(Seat.IsPlaying));
        // Together with the 10 seconds above, the game has at most 25 seconds to give up.
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 15);
        Server.RunCommand("withhold all none");
        anna.Do(Seat.Press, Ok);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying), seconds: 3);
    }

    /// <summary>A tunnel whose other end is gone accepts connections, but never answers.</summary>
    [Fact]
    public void The_title_waits_for_a_silent_server_before_it_reports_a_lost_connection()
    {
        const string Connecting = Say.Connecting, PlayOn = Say.PlayOn;
        anna.Do(Seat.TakeTime);
        anna.Do(Seat.StartAgain);
        Until("the title waits", () => anna.Ask(Seat.Reads, PlayOn));
        // Stays mute across the reconnection: the press below finds a server that accepts her and
        // says nothing.
        wire.IsMute = true;
        wire.Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
        anna.Do(Seat.Press, Ok);
        // Looks once a second for 19 seconds. The title must go on saying that it connects,
        // without offering to play on; the box is then due within 3 more seconds.
        for (int seconds = 1; seconds < 20; seconds++)
        {
            Run(1);
            Assert.Equal((true, false), (anna.Ask(Seat.Reads, Connecting), anna.Ask(Seat.Reads, PlayOn)));
        }

        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 3);
        wire.IsMute = false;
        anna.Do(Seat.Press, Ok);
        Until("she can go on", () => anna.Ask(Seat.Reads, PlayOn), seconds: 3);
        Assert.False(anna.Ask(Seat.Reads, Connecting));
    }

    [Fact]
    public void A_missing_answer_doesnt_block_the_player_for_ever()
    {
        // No request stands behind this loading screen, so no answer can ever remove it; the game
        // has to do that itself, between 15 and 21 seconds later.
        anna.Do(static () => PopupManager.Instant.AddLoadingScreen(blockInput: true));
        Run(15);
        Assert.False(anna.Ask(Seat.IsPlaying));
        Until("she plays on", () => anna.Ask(Seat.IsPlaying), seconds: 6);
        Assert.True(anna.Ask(Seat.Reads, ConnectionWeak));
    }

    [Fact]
    public void A_refused_login_leads_to_the_title_and_its_button()
    {
        const string Refused = Say.SigningInFailedPleaseTryAgain, PlayOn = Say.PlayOn;
        anna.Do(Seat.TakeTime);
        // Just the next login is refused. The later press on the title's button signs her in
        // normally.
        Server.RunCommand("nextlogin 5");
        wire.Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
        anna.Do(Seat.Press, Ok);
        Until("she reads it", () => anna.Ask(Seat.Reads, Refused), seconds: 3);
        Run(3);
        anna.Do(Seat.Press, PlayOn);
        Until("she plays on", () => anna.Ask(Seat.Scene) == Lobby && anna.Ask(Seat.IsPlaying), seconds: 3);
    }

    [Fact]
    public void When_the_server_has_lost_its_accounts_one_question_leads_to_a_new_account()
    {
        const string BeginAnew = Say.ThisServerDoesntKnowYourAccount, Yes = Say.YesAnswer;
        long account = anna.Ask(Seat.Account);
        // Marks the profile in the game's memory. The new account gets the same number as the old
        // one, so the number can't show that the profile was replaced; the missing -1 does.
        anna.Do(static () => NetData.Instant.AccountProfile.account.myMessagePacks.Add(-1));
        // The server comes back without its stored accounts. The restart breaks the connection
        // too, so the wire needn't be cut.
        StartServerAgain(withFiles: false);
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
        anna.Do(Seat.Press, Ok);
        Until("she is asked", () => anna.Ask(Seat.Reads, BeginAnew), seconds: 5);
        anna.Do(Seat.Press, Yes);
        Until("she plays on", () => anna.Ask(Seat.Scene) == Lobby && anna.Ask(Seat.IsPlaying), seconds: 5);
        Run(3);
        Assert.False(anna.Ask(Seat.Reads, BeginAnew));
        // One registration must do, and the question mustn't come back after it.
        Assert.Single(wire.Asked, "rq_regist_account");
        Assert.Equal(
            (account, false),
            (anna.Ask(Seat.Account), anna.Ask(static () => NetData.Instant.AccountProfile.account.myMessagePacks.Contains(-1))));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_deleted_account_leaves_nothing_on_the_machine_though_the_answer_was_lost(bool startsAgain)
    {
        anna.Do(Seat.TakeTime);
        // Stands for any setting the player has stored herself; it has to vanish along with the
        // account.
        anna.Do(static () => PrefsX.SetInt("HER OWN", 1));
        wire.IsMute = true;
        anna.Do(static () => NetworkSession.Instant.On_rq_unregist_account());
        // Leaves the request time to reach the server while the answer is kept from Anna. The cut
        // then makes that loss final.
        Run(0.4);
        wire.Cut();
        wire.IsMute = false;
        if (startsAgain) anna.Do(Seat.StartAgain);
        // After a restart she meets the title and its button, otherwise the box about the lost
        // connection. The first way ends at the choice to play as a guest, the second with the
        // game closed.
        string way = startsAgain ? Say.PlayOn : Ok;
        Until("she can go on", () => anna.Ask(Seat.Reads, way));
        anna.Do(Seat.Press, way);
        if (startsAgain) Until("she can begin anew", () => anna.Ask(Seat.Reads, Say.PlayAsGuest), seconds: 3);
        else Until("the game has closed", () => anna.Ask(Seat.HasClosed), seconds: 3);
        Assert.False(anna.Ask(static () => NetData.Instant.HasAccount || PrefsX.HasKey("HER OWN")));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_server_that_only_knows_the_machine_gives_the_account_back(bool atTitle)
    {
        const string PlayOn = Say.PlayOn;
        long account = anna.Ask(Seat.Account);
        anna.Do(Seat.TakeTime);
        // The ids kept by the game no longer match this digest, so the login by ids fails and the
        // server can recognise nothing but the machine.
        Server.Do(context => context.PlayerOf(account).Account.PrivateIdDigest = "renewed through another door");
        if (atTitle) anna.Do(Seat.StartAgain);
        else wire.Cut();
        string way = atTitle ? PlayOn : Ok;
        Until("she can go on", () => anna.Ask(Seat.Reads, way));
        anna.Do(Seat.Press, way);
        Until("she is asked", () => anna.Ask(Seat.Reads, Say.YouHavePlayedHere), seconds: 5);
        anna.Do(Seat.Press, PlayOn);
        Until("she plays on", () => anna.Ask(Seat.Scene) == Lobby && anna.Ask(Seat.IsPlaying), seconds: 5);
        Assert.Equal(account, anna.Ask(Seat.Account));

        // A second start shows that the game has stored the ids it was given: she gets to the same
        // account without being asked again.
        anna.Do(Seat.StartAgain);
        Until("the title waits", () => anna.Ask(Seat.Reads, PlayOn));
        anna.Do(Seat.Press, PlayOn);
        Until("her new ids are good", () => anna.Ask(Seat.Scene) == Lobby && anna.Ask(Seat.IsPlaying), seconds: 5);
        Assert.Equal(account, anna.Ask(Seat.Account));
    }

    [Fact]
    public void A_player_whose_ids_are_lost_is_offered_the_machines_account()
    {
        long account = anna.Ask(Seat.Account);
        anna.Do(Seat.TakeTime);
        // Spoils the private id in the game's own store and leaves the server's account as it is.
        // The store has one entry per server name.
        anna.Do(static () => Stage.Secrets.Set($"private id {PlayerSetting.Instant.ServerName}", "cut in the mid"));
        anna.Do(Seat.StartAgain);
        Until("the title waits", () => anna.Ask(Seat.Reads, Say.PlayAsGuest));
        // The back key doesn't give the account up.
        for (int i = 0; i < 2; i++)
        {
            // The first round has no question to leave yet. In the second, Escape backs out of it,
            // and the guest button must lead to the same question again.
            if (i > 0) anna.Do(static () => Seat.Hand.Hit(Key.Escape));
            Until("she can sign in", () => anna.Ask(Seat.Reads, Say.PlayAsGuest));
            anna.Do(Seat.Press, Say.PlayAsGuest);
            Until("she is asked", () => anna.Ask(Seat.Reads, Say.YouHavePlayedHere), seconds: 5);
        }

        anna.Do(Seat.Press, Say.PlayOn);
        Until("she plays on", () => anna.Ask(Seat.Scene) == Lobby && anna.Ask(Seat.IsPlaying), seconds: 5);
        Assert.Equal(account, anna.Ask(Seat.Account));
    }

    [Fact]
    public void A_verification_that_nobody_has_asked_for_costs_no_account()
    {
        Send(new rs_facebook_verify());
        Send(new rs_appleid_verify());
        Run(0.1);
        // Forces a new login with the stored ids. Had the two unasked messages wiped or replaced
        // them, she couldn't play on with a press.
        wire.Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
        anna.Do(Seat.Press, Ok);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying), seconds: 3);
        Assert.True(anna.Ask(static () => NetData.Instant.HasAccount));
    }

    [Fact]
    public void A_minimised_game_stays_signed_in_for_half_an_hour()
    {
        anna.Do(Seat.GoAway);
        Wait(minutes: 25);
        anna.Do(Seat.ComeBack, 25.0);
        Run(3);
        // The one attempt is the connection made at the first login, so 25 minutes away haven't
        // caused another.
        Assert.Equal((true, 1), (anna.Ask(Seat.IsPlaying), wire.Attempts));

        anna.Do(Seat.GoAway);
        Wait(minutes: 35);
        anna.Do(Seat.ComeBack, 35.0);
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 2);
        anna.Do(Seat.Press, Ok);
        // Checked right after the press, since the way back leads through the title this time and
        // she is in the lobby again within 3 seconds.
        Run(0.02);
        Assert.Equal("TitleScene", anna.Ask(Seat.Scene));
        Until("she plays on", () => anna.Ask(Seat.Scene) == Lobby && anna.Ask(Seat.IsPlaying), seconds: 3);
    }

    [Fact]
    public void A_player_with_a_blocked_account_reads_why_and_can_only_close_the_game()
    {
        long account = anna.Ask(Seat.Account);
        // Blocking doesn't touch the session that is already open; she has to sign in again to
        // meet it.
        Server.Do(context => context.PlayerOf(account).Account.IsBlocked = true);
        anna.Do(Seat.StartAgain);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.ThisAccountIsBlocked), seconds: 3);
        ReadsAndCloses(Say.ThisAccountIsBlocked);
    }

    [Fact]
    public void A_player_whose_account_is_opened_elsewhere_reads_why_and_can_only_close_the_game()
    {
        Send(new rs_force_disconnect { reason = (byte)DisconnectReason.eDuplicateLogin });
        Run(1);
        // Going to a practice table must not get her past the message, which still has to be
        // readable 5 seconds later.
        anna.Do(Seat.Practise);
        Run(5);
        ReadsAndCloses(Say.YourAccountWasOpenedOnAnother);
    }

    [Fact]
    public void A_player_reads_the_message_of_a_server_that_closes()
    {
        // Has to arrive before the server stops. The game then knows the reason and shows it in
        // place of the box about a lost connection.
        Send(new rs_under_maintenance { message = "Back at six." });
        Run(1);
        StopServer();
        Run(5);
        Assert.False(anna.Ask(Seat.Reads, ConnectionLost));
        Assert.True(anna.Ask(Seat.ReadsWords, "Back at six."));
        anna.Do(Seat.Press, Ok);
        Run(1);
        Assert.True(anna.Ask(Seat.HasClosed));
    }

    [Fact]
    public void A_player_with_an_outdated_game_reads_that_there_is_a_new_version()
    {
        // Relies on the client's version being below 1.20, which makes it too old for this server.
        Server.Do(static context => context.Get<GameVersions>().Oldest = new Version(1, 20));
        anna.Do(Seat.StartAgain);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.ANewVersionIsReadyPlease), seconds: 3);
        ReadsAndCloses(Say.ANewVersionIsReadyPlease);
    }

    /// <summary>
    /// Pushes a message to Anna through the server, as if the server had decided to send it.
    /// </summary>
    void Send(Response message)
    {
        long account = anna.Ask(Seat.Account);
        Server.Do(context => context.Send(account, message));
    }

    void ReadsAndCloses(string text)
    {
        Assert.True(anna.Ask(Seat.Reads, text));
        // The game has to stay open until she has pressed the button, so that she can read the
        // text.
        Assert.False(anna.Ask(Seat.HasClosed));
        anna.Do(Seat.Press, Ok);
        Run(1);
        Assert.True(anna.Ask(Seat.HasClosed));
    }
}
