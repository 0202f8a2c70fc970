/*
 * Plays matches between game clients and a server, breaks connections or restarts the server at
 * chosen moments, and checks that play goes on or that the players read how it ended. A typical
 * test seats two clients with SitDown, disturbs the Wire of one, brings it back, and plays on with
 * AwaitTurn and Shoot to show that both sides still agree. LoseAndReturn comes back through a
 * fresh start of the game, while Reconnect comes back through the message box in the running game.
 * Code passed to Ask and Do sees the state of that one client, where player 0 is the client's own
 * player and player 1 the opponent. Wires keep their flags until a test clears them, so refusing,
 * muting or delaying must end before a client can return.
 */
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>Players return to their match after a lost connection, a killed game or a restart of the server.</summary>
public sealed class ReturnTests : LiveMatchTest
{
    /// <summary>
    /// ConnectionLost is the text of the box whose Ok button starts the way back without a restart.
    /// LastChance is the warning that appears at a player's second loss, but not at the first.
    /// </summary>
    const string ConnectionLost = Say.TheConnectionWasLostPressOK, LastChance = Say.YourConnectionWasLostNextTime, Ok = Say.Ok;

    /// <summary>
    /// Each row names the instant of the loss and the room. For example, WatchesShot with NineBall
    /// plays one full shot, strikes again, and then kills the watcher's game while that second shot
    /// is under way.
    /// </summary>
    [Theory]
    [InlineData(Moment.Breaks, EightBall)]
    [InlineData(Moment.SeesBreak, NineBall)]
    [InlineData(Moment.Aims, EightBall)]
    [InlineData(Moment.Watches, EightBall)]
    [InlineData(Moment.Shoots, EightBall)]
    [InlineData(Moment.WatchesShot, EightBall)]
    [InlineData(Moment.Aims, NineBall)]
    [InlineData(Moment.Shoots, NineBall)]
    [InlineData(Moment.WatchesShot, NineBall)]
    [InlineData(Moment.Aims, Cards)]
    [InlineData(Moment.WatchesShot, Cards)]
    [InlineData(Moment.Watches, Stakes)]
    [InlineData(Moment.Shoots, Stakes)]
    [InlineData(Moment.Aims, ThreeCushion)]
    [InlineData(Moment.WatchesShot, ThreeCushion)]
    public void A_player_whose_game_was_killed_returns_to_the_same_table(Moment moment, int room)
    {
        (Client shooter, Client watcher) = SitDown(room);
        // Moments other than the two around the break need a first shot behind them. The turn can
        // pass with that shot, so the pair is taken anew from what Shoot returns.
        if (moment is not (Moment.Breaks or Moment.SeesBreak)) (shooter, watcher) = Shoot(shooter, watcher);
        // Strike returns while the balls still roll, so the loss falls into the middle of the
        // shot.
        if (moment is Moment.Shoots or Moment.WatchesShot) Strike(shooter, watcher);
        // Breaks, Aims and Shoots are moments of the player at the table, so the shooter is
        // killed; the other three kill the watcher.
        LoseAndReturn(moment is Moment.Breaks or Moment.Aims or Moment.Shoots ? shooter : watcher);
        AwaitTurn(shooter, watcher);
        // One more shot shows that the returned client can really play on, and not merely that its
        // table looks right.
        Shoot(shooter, watcher);
    }

    [Fact]
    public void After_a_player_returns_to_a_series_both_players_see_the_next_frame_racked_alike()
    {
        (Client shooter, Client watcher) = SitDown(Series);
        // The return happens in the first frame, so the next rack has to reach a client that
        // joined the series halfway.
        LoseAndReturn(watcher);
        AwaitTurn(shooter, watcher);
        // The command ends the running frame in favour of the account it names.
        Server.RunCommand($"wins {shooter.Ask(Seat.Account)}");
        // Both clients must have left the old table first; otherwise the wait for a turn could be
        // met by the frame that is just ending.
        Until("the game is over", () => shooter.Ask(Seat.Scene) != "GameScene" && watcher.Ask(Seat.Scene) != "GameScene", seconds: 20);
        AwaitTurn(shooter, watcher);
    }

    /// <param name="early">
    /// Whether the connection is lost before the opponent has the next table; otherwise while the opponent waits there.
    /// </param>
    [Theory, InlineData(true), InlineData(false)]
    public void A_player_who_loses_the_connection_between_two_frames_is_reported_missing_and_returns_to_the_break(bool early)
    {
        (Client shooter, Client watcher) = SitDown(Series);
        // The watcher's wire is held from before the win until the return, which is why the waits
        // below look at the shooter alone.
        WireOf(watcher).IsHeld = true;
        Server.RunCommand($"wins {shooter.Ask(Seat.Account)}");
        // The early loss comes straight after the win, before the shooter has a new table. The
        // late one comes two seconds after that table has opened.
        if (early) LoseLine();
        Until("the game is over", () => shooter.Ask(Seat.Scene) != "GameScene", seconds: 20);
        Until("the next table is there", () => shooter.Ask(Seat.Scene) == "GameScene");
        Run(2);
        if (!early) LoseLine();
        // The notice has to be visible and of the right type within two seconds, whichever way the
        // loss came about.
        Until(
            "he is missed",
            () => shooter.Ask(static () =>
                NotifyDisplayUI.Instant is { ShowsNotice: true, currNotifyType: NotifyDisplayUI.PlayNotifyType.OtherPlayerDisconnect }),
            seconds: 2);
        // The range is wide because the loss may have come before the whole change of frames or
        // only just now.
        Assert.InRange(shooter.Ask(static () => MatchHelper.GetPlayer(1)!.NetStatus.RemainWaitingTime()), 20, 60);

        (WireOf(watcher).IsHeld, WireOf(watcher).IsRefused) = (false, false);
        LoseAndReturn(watcher);
        AwaitTurn(shooter, watcher);
        Assert.False(shooter.Ask(static () => MatchHelper.GetPlayer(1)!.NetStatus.netDisconnect));
        Shoot(shooter, watcher);

        void LoseLine()
        {
            // Refusing comes before cutting, so that the client can't connect again in between.
            WireOf(watcher).IsRefused = true;
            WireOf(watcher).Cut();
        }
    }

    [Fact]
    public void A_player_who_reconnects_just_before_the_next_frame_of_a_series_sees_the_same_rack()
    {
        (Client shooter, Client watcher) = SitDown(Series);
        Server.RunCommand($"wins {shooter.Ask(Seat.Account)}");
        Until("the game is over", () => shooter.Ask(Seat.Scene) != "GameScene" && watcher.Ask(Seat.Scene) != "GameScene", seconds: 20);
        // Three seconds use up part of the pause between the frames, so that the reconnection
        // overlaps the start of the next one.
        Run(3);
        Wire wire = WireOf(watcher);
        // The countdown to the next frame ends before the server's description of the match arrives.
        wire.Listener = message => wire.Delay = message is rs_pvp_rejoin_match ? 4 : wire.Delay;
        wire.Cut();
        Until("a message box opens", () => watcher.Ask(Seat.Reads, ConnectionLost));
        watcher.Do(Seat.Press, Ok);
        // Five seconds are longer than the delay of four, so the pause runs out while the client
        // still waits for the description.
        Run(5);
        (wire.Listener, wire.Delay) = (null, 0);
        // Until now messages were late.
        Run(4);
        Until("the next turn begins", () => shooter.Ask(Seat.IsAiming) && watcher.Ask(Seat.IsAiming));
        // Both clients may aim at tables that differ, so the positions of the balls are compared
        // directly.
        Assert.Equal(shooter.Ask(Layout), watcher.Ask(Layout));
        Shoot(shooter, watcher);
    }

    [Fact]
    public void A_player_who_returns_just_as_the_frame_ends_comes_to_the_next_one()
    {
        (Client shooter, Client watcher) = SitDown(Series);
        bool isDescribed = false;
        // The flag is combined with |= because later messages of other types would otherwise set
        // it back to false.
        WireOf(watcher).Listener = message => isDescribed |= message is rs_pvp_rejoin_match;
        WireOf(watcher).Cut();
        Until("a message box opens", () => watcher.Ask(Seat.Reads, ConnectionLost));
        watcher.Do(Seat.Press, Ok);
        Until("the server describes the match", () => isDescribed);
        // The win comes as soon as the server has sent its description, so the watcher is told of
        // a frame that ends while its table is still opening.
        Server.RunCommand($"wins {shooter.Ask(Seat.Account)}");
        // Only the shooter is asked, since the watcher may not have reached the table yet and
        // would then pass this check at once.
        Until("the frame is over", () => shooter.Ask(Seat.Scene) != "GameScene", seconds: 20);
        AwaitTurn(shooter, watcher);
    }

    /// <summary>The table opens after the result has come, and sets the kind of match anew.</summary>
    [Fact]
    public void A_player_whose_series_ends_while_the_table_opens_sees_the_result_and_waits_for_no_further_frame()
    {
        (Client shooter, Client watcher) = SitDown(Series);
        Server.RunCommand($"wins {shooter.Ask(Seat.Account)}");
        Until("the game is over", () => shooter.Ask(Seat.Scene) != "GameScene" && watcher.Ask(Seat.Scene) != "GameScene", seconds: 20);
        // The second win must fall into the second frame, so the test first waits until that frame
        // can be played. Two wins by the same player end the series.
        AwaitTurn(shooter, watcher);
        Server.RunCommand($"wins {shooter.Ask(Seat.Account)}");
        // Winner is 0 as long as there is no result.
        Until("the result has come", () => watcher.Ask(Seat.Winner) != 0);
        // This repeats by hand what an opening table does, after the result has come. Were the
        // result forgotten here, the client would wait for a third frame instead of offering
        // another match.
        watcher.Do(static () => RoomUtils.SetGameInfo(Series));
        Until(
            "he can play again or leave",
            () => watcher.Ask(static () => Seat.Scene() == "LobbyScene2" && Seat.Hand.Find("Again") != null),
            seconds: 20);
    }

    [Fact]
    public void A_returning_player_sees_the_coins_that_shots_have_won_and_lost_and_the_opponents_aim()
    {
        const int ExtraAim = 3, Angle = 40;
        (Client shooter, Client watcher) = SitDown(Stakes);
        // Shots are played until the two players' takings differ, ten at most. Shoot may swap the
        // roles, so the pair is renewed each time.
        for (int shot = 0; shot < 10 && shooter.Ask(Takings) == watcher.Ask(Takings); shot++) (shooter, watcher) = Shoot(shooter, watcher);
        // This tells a loop that ended with a difference from one that merely ran out of shots.
        Assert.NotEqual(shooter.Ask(Takings), watcher.Ask(Takings));
        // The extra aim and the angle are set before the watcher's game is killed, so after the
        // restart they can only be known from the server or the opponent.
        shooter.Do(static () => NetworkSession.Instant.On_rq_pvp_aim_count(ExtraAim));
        shooter.Do(static () => CueController.Instant!.SetCueAngle(Angle));
        LoseAndReturn(watcher);
        AwaitTurn(shooter, watcher);
        Until("the extra aim is there", () => watcher.Ask(static () => MatchHelper.GetPlayer(1)!.GetExtraAimCount()) == ExtraAim);
        // The cast drops the fraction, so an angle of 40.7 matches and one of 39.9 doesn't.
        Until("the cue has turned", () => watcher.Ask(static () => (int)CueController.Instant!.GetCurrentCueAngle()) == Angle);

        static long Takings() => MatchHelper.GetPlayer(0)!.takeMoney;
    }

    [Fact]
    public void A_returning_player_sees_both_players_characters_and_luck_gauges()
    {
        const int Friend = 3101;
        Client anna = EnterLobby("Anna");
        Server.RunCommand("level all 40");
        Server.RunCommand($"character all {Friend} 5 0");
        // The character has to arrive at the client before it can be looked up and equipped.
        Run(0.5);
        anna.Do(static () => CharacterModel_Global.CallEquipCharacter(CharacterModel_Global.Instant.myCharacterData[Friend]));
        Run(0.5);
        // Anna enters alone; no second client takes part, so the test reads both seats from her
        // screen.
        anna.Do(Seat.EnterRoom, EightBall);
        Until("the match begins", () => anna.Ask(Seat.IsAiming), seconds: 30);
        Run(0.5);
        (string own, string other) = (anna.Ask(Help, 0), anna.Ask(Help, 1));
        // These two checks make the later comparison meaningful: both seats must show a character,
        // and the opponent's gauge must not be at zero, as a forgotten value would be.
        Assert.DoesNotContain("nobody", own + other);
        Assert.DoesNotContain("luck 0", other);
        LoseAndReturn(anna);
        Until("the table is there", () => anna.Ask(Seat.IsAiming));
        Assert.Equal((own, other), (anna.Ask(Help, 0), anna.Ask(Help, 1)));

        // Puts what one seat shows into a single text, so that one comparison covers picture,
        // power, aim and luck. A picture whose name starts with "face_" counts as having no
        // character.
        static string Help(int seat)
        {
            Player player = MatchHelper.GetPlayer(seat)!;
            string picture = InGameUI.Instant!.GetPlayerUIComponent(seat).GetCharacterPicture();
            string helper = picture.StartsWith("face_", StringComparison.Ordinal) ? "nobody" : picture;
            return $"{helper}, power {player.CharStat.stat_power}, aim {player.CharStat.stat_aim}, luck {player.luckyGauge}";
        }
    }

    [Fact]
    public void A_player_who_returns_first_reads_that_the_opponent_is_still_missing()
    {
        (Client shooter, Client watcher) = SitDown();
        WireOf(watcher).IsRefused = true;
        WireOf(watcher).Cut();
        // The watcher has been away for five seconds before the shooter's game is killed as well,
        // so the two absences start at different times.
        Run(5);
        LoseAndReturn(shooter);
        Until("the table is there", () => shooter.Ask(Seat.IsAiming));
        Run(0.5);
        // When the opponent isn't marked as missing, the result is 0, which also falls outside the
        // range. The upper limit of 56 allows for the more than five seconds that the watcher has
        // already been away.
        Assert.InRange(
            shooter.Ask(static () => MatchHelper.GetPlayer(1)!.NetStatus is { netDisconnect: true } lost ? lost.RemainWaitingTime() : 0),
            20, 56);

        WireOf(watcher).IsRefused = false;
        LoseAndReturn(watcher);
        AwaitTurn(shooter, watcher);
        Run(0.1);
        // Both signs must be gone: the mark on the opponent and the notice on the screen.
        Assert.True(shooter.Ask(static () =>
            !MatchHelper.GetPlayer(1)!.NetStatus.netDisconnect
            && NotifyDisplayUI.Instant!.currNotifyType != NotifyDisplayUI.PlayNotifyType.OtherPlayerDisconnect));
    }

    [Fact]
    public void A_player_who_returns_too_late_reads_once_that_the_match_is_over()
    {
        const string Missed = Say.YourLastMatchEndedWhile;
        (Client shooter, Client watcher) = SitDown();
        WireOf(watcher).IsRefused = true;
        WireOf(watcher).Cut();
        // The shooter gets the result once the time for waiting has run out, so this wait has to
        // be longer than that time.
        Until("the match is over", () => shooter.Ask(static () => InGameResultUI.Instant is { On: true }), seconds: 65);
        WireOf(watcher).IsRefused = false;
        // The order matters: the watcher reads the message at the first start and no longer at the
        // second, and the shooter, who stayed, doesn't read it at all. None of the three starts
        // may report a win.
        foreach ((Client player, bool reads) in new[] { (watcher, true), (watcher, false), (shooter, false) })
        {
            player.Do(Seat.StartAgain);
            ReachLobby(player);
            Assert.Equal((reads, false), (player.Ask(Seat.Reads, Missed), player.Ask(Seat.Reads, Say.YouWonYourLastMatchWhile)));
        }
    }

    [Fact]
    public void A_player_who_hasnt_heard_that_the_match_began_and_stays_away_doesnt_read_that_the_fee_is_refunded()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms();
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, EightBall);
        Until("Ben has a table", () => ben.Ask(Seat.Scene) == "GameScene", seconds: 30);
        // Ben is muted as soon as he has a table, before the news of the beginning can reach him.
        // The server still takes the match as begun, which Anna's turn shows.
        WireOf(ben).IsMute = true;
        Until("the match has begun", () => anna.Ask(Seat.IsAiming));
        WireOf(ben).IsRefused = true;
        WireOf(ben).Cut();
        Until("the match is over", () => anna.Ask(static () => InGameResultUI.Instant is { On: true }), seconds: 65);
        WireOf(ben).IsRefused = WireOf(ben).IsMute = false;
        ben.Do(Seat.StartAgain);
        ReachLobby(ben);
        // The client has to learn from the server how the match ended, since by its own knowledge
        // the match hadn't begun.
        Assert.Equal((true, false), (ben.Ask(Seat.Reads, Say.YourLastMatchEndedWhile), ben.Ask(Seat.Reads, Say.YourLastMatchCouldntBegin)));
    }

    [Fact]
    public void A_player_who_closes_the_game_between_two_frames_and_stays_away_reads_that_the_match_is_over()
    {
        (Client shooter, Client watcher) = SitDown(Series);
        AwaitTurn(shooter, watcher);
        Server.RunCommand($"wins {shooter.Ask(Seat.Account)}");
        Until("the next game is near", () => shooter.Ask(Seat.Scene) != "GameScene" && watcher.Ask(Seat.Scene) != "GameScene", seconds: 20);
        // One second after both have left the table, the loss falls between two frames, when no
        // game is running.
        Run(1);
        WireOf(watcher).IsRefused = true;
        WireOf(watcher).Cut();
        // This is longer than the 65 seconds that other tests allow for a match to end without a
        // missing player.
        Run(75);
        WireOf(watcher).IsRefused = false;
        watcher.Do(Seat.StartAgain);
        ReachLobby(watcher);
        Assert.True(watcher.Ask(Seat.Reads, Say.YourLastMatchEndedWhile));
    }

    /// <param name="isNoticed">Whether the server knows by then that the connection is lost.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void A_disconnected_player_whose_opponent_gives_up_reads_once_about_the_win(bool isNoticed)
    {
        (Client shooter, Client watcher) = SitDown();
        WireOf(watcher).IsRefused = WireOf(watcher).IsMute = true;
        // Without this cut the connection stays open but silent, so the opponent gives up while
        // the server still takes the watcher for present.
        if (isNoticed) WireOf(watcher).Cut();
        Run(5);
        shooter.Do(static () => NetworkSession.Instant.On_rq_pvp_leave());
        // In the unnoticed case this is the first real cut, and it comes only after the opponent
        // has left.
        WireOf(watcher).Cut();
        WireOf(watcher).IsRefused = WireOf(watcher).IsMute = false;
        // The first start shows the news of the win, the second must not repeat it.
        foreach (bool reads in new[] { true, false })
        {
            watcher.Do(Seat.StartAgain);
            ReachLobby(watcher);
            Assert.Equal(
                (reads, false),
                (watcher.Ask(Seat.Reads, Say.YouWonYourLastMatchWhile), watcher.Ask(Seat.Reads, Say.YourLastMatchEndedWhile)));
        }
    }

    [Theory, InlineData(true, Say.YouWonYourLastMatchWhile), InlineData(false, Say.YourLastMatchEndedWhile)]
    public void A_player_whose_match_ends_while_they_are_signing_in_again_reads_how_it_ended(bool wins, string reads)
    {
        (Client shooter, Client watcher) = SitDown();
        Wire wire = WireOf(watcher);
        wire.Cut();
        // Once the server has answered that there is a match to return to, it hears nothing more
        // from this client. The request to rejoin is thus held up while the match ends.
        wire.Listener = message => wire.IsDeaf |= message is rs_pvp_rejoinable_match;
        Until("a message box opens", () => watcher.Ask(Seat.Reads, ConnectionLost));
        watcher.Do(Seat.Press, Ok);
        Until("he asks for his match", () => wire.IsDeaf);
        // The account named here is the winner, so the same steps lead to a win or to a loss for
        // the watcher.
        Server.RunCommand($"wins {(wins ? watcher : shooter).Ask(Seat.Account)}");
        Run(0.5);
        (wire.Listener, wire.IsDeaf) = (null, false);
        Until("he reads it", () => watcher.Ask(Seat.Reads, reads), seconds: 60);
    }

    [Fact]
    public void The_shop_for_more_messages_doesnt_open_after_a_match_that_has_ended_without_the_player()
    {
        (Client shooter, Client watcher) = SitDown();
        // Marks the shop as due, as it would be while a match is running; the mark is still set
        // when the match ends without this player.
        watcher.Do(static () => NetData.Instant.QueueChatPackShop = true);
        WireOf(watcher).Cut();
        Server.RunCommand($"wins {shooter.Ask(Seat.Account)}");
        Until("a message box opens", () => watcher.Ask(Seat.Reads, ConnectionLost));
        watcher.Do(Seat.Press, Ok);
        Until("he reads that the match is over", () => watcher.Ask(Seat.Reads, Say.YourLastMatchEndedWhile), seconds: 60);
        Run(1);
        watcher.Do(Seat.Press, Ok);
        // Entering a room and leaving it again gives a shop that is still due the chance to open.
        // The rooms must then be in plain view.
        watcher.Do(Seat.EnterRoom, EightBall);
        Run(1);
        watcher.Do(static () => Seat.Hand.Press("Leave"));
        Until("he sees the rooms", () => watcher.Ask(Seat.SeesRooms));
    }

    [Fact]
    public void A_player_whose_connection_breaks_again_at_the_login_still_reads_about_the_win()
    {
        (Client shooter, Client watcher) = SitDown();
        Wire wire = WireOf(watcher);
        wire.Cut();
        shooter.Do(static () => NetworkSession.Instant.On_rq_pvp_leave());
        Run(0.5);
        // The wire falls silent when the news of the win passes, so the server has sent it but the
        // client hasn't shown it.
        wire.Listener = message => wire.IsMute |= message is rs_pvp_won_away;
        watcher.Do(Seat.StartAgain);
        // The start is done step by step here, because ReachLobby would wait for a lobby that the
        // muted client can't reach.
        Until("the game is set up", () => watcher.Ask(Seat.Scene) == "SplashScene");
        watcher.Do(Seat.LoadTables);
        Until("the server has sent it", () => wire.IsMute);
        (wire.Listener, wire.IsMute) = (null, false);
        // The second break comes before the client has confirmed anything, so the news must
        // survive a delivery that failed.
        wire.Cut();
        watcher.Do(Seat.StartAgain);
        ReachLobby(watcher);
        Assert.True(watcher.Ask(Seat.Reads, Say.YouWonYourLastMatchWhile));
    }

    /// <param name="isOver">Whether the match ends just before the player is back.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void A_player_whose_answers_take_eleven_seconds_comes_back_after_signing_in_once(bool isOver)
    {
        (Client shooter, Client watcher) = SitDown();
        Wire wire = WireOf(watcher);
        wire.Cut();
        // Only requests made after the loss may count, so the earlier login is removed from the
        // list.
        wire.Asked.Clear();
        wire.Delay = 11;
        Until("a message box opens", () => watcher.Ask(Seat.Reads, ConnectionLost));
        wire.Listener = message =>
        {
            // A stageIndex other than 0 means that there is a match to return to. The match ends
            // as this answer is sent, eleven seconds before the client reads it.
            if (isOver && message is rs_pvp_rejoinable_match { stageIndex: not 0 }) Server.RunCommand($"wins {shooter.Ask(Seat.Account)}");
        };
        watcher.Do(Seat.Press, Ok);
        string scene = isOver ? "LobbyScene2" : "GameScene";
        Until("he is back", () => watcher.Ask(Seat.Scene) == scene, seconds: 60);
        // A client that lost patience during the slow answers and signed in again would leave two
        // entries here.
        Assert.Single(wire.Asked, nameof(rq_uid_login));
        if (isOver) Until("he reads why", () => watcher.Ask(Seat.Reads, Say.YourLastMatchEndedWhile));
    }

    [Fact]
    public void A_shooter_who_disconnects_while_the_balls_roll_is_still_awaited_once_the_balls_rest()
    {
        (Client shooter, Client watcher) = SitDown();
        Strike(shooter, watcher);
        WireOf(shooter).IsRefused = true;
        WireOf(shooter).Cut();
        Until("the balls rest", () => watcher.Ask(Seat.IsAiming), seconds: 30);
        // Five seconds let the clock of the turn move far enough to tell a running clock from a
        // standing one.
        Run(5);
        Assert.True(watcher.Ask(static () => MatchHelper.GetPlayer(1)!.NetStatus.netDisconnect));
        // If the turn has passed to the watcher, the clock may have run for these five seconds,
        // with one to spare. If it is still the absent shooter's turn, the clock must stand near
        // zero.
        Assert.InRange(watcher.Ask(Seconds), 0, watcher.Ask(Seat.HasTurn) ? 6 : 0.5f);
    }

    [Fact]
    public void A_returning_player_still_has_the_ball_in_hand_and_the_called_pocket()
    {
        (Client shooter, Client watcher) = SitDown(CalledPockets);
        (shooter, watcher) = Shoot(shooter, watcher);
        // The shooter lets the time run out.
        Until("the other one has the turn", () => watcher.Ask(Seat.HasTurn), seconds: 35);
        (shooter, watcher) = (watcher, shooter);
        Run(1);
        // The position goes both to the server and to the player's own table, as neither call is
        // left to do the other's work. Then pocket 3 is called.
        shooter.Do(static () =>
        {
            NetworkSession.Instant.On_rq_pvp_ball_inhand_b(0.25, -0.5);
            GameManager.Instant!.SetCueBallPos(0.25, -0.5);
            ((PoolMatch)RunningMatch.Current!).UXCallPocketSelect(3);
        });
        // The server needs time to take in the position and the pocket before the connection is
        // cut.
        Run(2);
        LoseAndReturn(shooter);
        AwaitTurn(shooter, watcher);
        // The ball must still be free to move and lie at the x of 0.25 chosen before the loss, not
        // at a default place.
        Assert.Equal(
            (true, 0.25),
            (shooter.Ask(static () => MatchHelper.isFreeCueBall()), shooter.Ask(static () => GameManager.Instant!.GetCueBallPos().x)));
        Assert.True(shooter.Ask(static () => Stage.Find("My pocket 3")!.Active));
        Shoot(shooter, watcher);
    }

    [Theory]
    [InlineData(Moment.Watches)]
    [InlineData(Moment.WatchesShot)]
    public void A_computer_player_waits_for_a_player_who_is_away(Moment moment)
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("breaks rival");
        anna.Do(Seat.EnterRoom, EightBall);
        Until("the computer breaks", () => anna.Ask(Seat.IsAiming), seconds: 30);
        // WatchesShot cuts the connection during the computer's break, while Watches cuts it two
        // seconds into the computer's turn, before the break.
        if (moment == Moment.WatchesShot) Until("the balls roll", () => anna.Ask(IsRolling), seconds: 30);
        else Run(2);
        LoseAndReturn(anna);
        // The balls must roll after the return. Had the computer finished its shot while Anna was
        // away, this wait would run out.
        Until("the computer has played", () => anna.Ask(IsRolling), seconds: 30);
        // One break in forty ends the frame.
        Until("the match goes on", () => anna.Ask(Seat.IsAiming) || anna.Ask(Seat.Winner) != 0, seconds: 30);
        // If Anna has the turn, it must not be for a break, since the computer has already broken.
        // A frame that ended with the break passes too.
        Assert.False(anna.Ask(Seat.IsAiming) && anna.Ask(static () => MatchHelper.isBreakCueBall()));
    }

    /// <param name="before">
    /// Whether the connection is already dead when the computer shoots, so that the server doesn't learn of the shot.
    /// </param>
    /// <param name="seconds">How long the connection stays dead before the test looks for the box that reports it.</param>
    [Theory, InlineData(false, 0), InlineData(false, 50), InlineData(true, 0), InlineData(true, 50)]
    public void A_match_goes_on_after_the_computers_break_whenever_the_connection_is_lost(bool before, double seconds)
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("breaks rival");
        anna.Do(Seat.EnterRoom, EightBall);
        Until("the computer aims", () => anna.Ask(Seat.IsAiming), seconds: 60);
        WireOf(anna).IsDeaf = WireOf(anna).IsMute = before;
        // The balls roll on Anna's screen even when the wire is dead, so this wait works in both
        // cases.
        Until("the computer breaks", () => anna.Ask(IsRolling), seconds: 60);
        Run(1);
        WireOf(anna).IsDeaf = WireOf(anna).IsMute = true;
        // With 50 seconds the client may well have noticed the dead connection and opened the box
        // long before the test looks for it; with 0 the test has to wait for it.
        Run(seconds);
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 30);
        WireOf(anna).IsDeaf = WireOf(anna).IsMute = false;
        anna.Do(Seat.Press, Ok);
        // A loaded table isn't enough: the match must be running and stand before or in a shot, or
        // the next wait could begin too soon.
        Until(
            "she is back",
            () => anna.Ask(Seat.Scene) == "GameScene" && anna.Ask(Seat.IsPlaying)
                && anna.Ask(static () => MatchHelper.GetMatchState() is MatchState.ShotWait or MatchState.Shot),
            seconds: 10);
        // The break is seen once more after the return, even where the server had already heard of
        // it.
        Until("the balls roll", () => anna.Ask(IsRolling), seconds: 30);
        Until("the match goes on", () => anna.Ask(Seat.IsAiming) || anna.Ask(Seat.Winner) != 0, seconds: 30);
        Assert.False(anna.Ask(Seat.IsAiming) && anna.Ask(static () => MatchHelper.isBreakCueBall()));
    }

    [Theory]
    [InlineData(Moment.Aims)]
    [InlineData(Moment.Shoots)]
    public void When_the_server_has_died_the_match_goes_on(Moment moment)
    {
        (Client shooter, Client watcher) = SitDown(EightBall);
        (shooter, watcher) = Shoot(shooter, watcher);
        if (moment == Moment.Shoots) Strike(shooter, watcher);
        StartServerAgain();
        // Both players come back through the message box, without restarting their games.
        Reconnect(shooter, watcher);
        AwaitTurn(shooter, watcher);
        Shoot(shooter, watcher);
        // A loss that the server caused must not count against the players, so neither may read
        // the warning.
        Assert.False(shooter.Ask(Seat.Reads, LastChance) || watcher.Ask(Seat.Reads, LastChance));
    }

    [Theory, InlineData(EightBall), InlineData(Series)]
    public void If_one_player_returns_too_late_after_the_server_died_both_read_that_their_fees_are_refunded(int room)
    {
        (Client early, Client late) = SitDown(room);
        // In a series one frame is ended first, so that the server stops between two frames and
        // not during one.
        if (room == Series) Server.RunCommand($"wins {late.Ask(Seat.Account)}");
        Run(0.5);
        StartServerAgain();
        Until("a message box opens", () => early.Ask(Seat.Reads, ConnectionLost));
        // Only the early player presses the button. The late one leaves the box open until the
        // early one has read the news and is back in the lobby.
        early.Do(Seat.Press, Ok);
        foreach (Client one in new[] { early, late })
        {
            Until("the news is shown", () => one.Ask(Seat.Reads, Say.YourMatchEndedWithAFault), seconds: 70);
            one.Do(Seat.Press, Ok);
            Until("the lobby is there", () => one.Ask(Seat.IsHome), seconds: 5);
            if (one == early) late.Do(Seat.Press, Ok);
        }
    }

    /// <summary>The server would ignore an earlier break.</summary>
    [Fact]
    public void A_player_who_returns_to_a_series_first_can_only_break_once_the_opponent_is_there()
    {
        (Client other, Client breaker) = SitDown(Series);
        Server.RunCommand($"wins {other.Ask(Seat.Account)}");
        Run(0.5);
        // The player who breaks next comes back to the new table while the opponent is still busy
        // with the result of the last frame.
        LoseAndReturn(breaker);
        Run(2);
        // Tries to break although the opponent has no table yet; half a second later the balls
        // must still be at rest.
        breaker.Do(Seat.PullTheBar);
        Run(0.5);
        Assert.False(breaker.Ask(IsRolling));
        Until("the other one has seen the result", () => other.Ask(Seat.Scene) != "GameScene");
        Until("he has a table, too", () => other.Ask(Seat.IsAiming), seconds: 20);
        Run(0.1);
        AwaitTurn(other, breaker);
        Assert.True(breaker.Ask(Seat.HasTurn));
        Shoot(breaker, other);
    }

    /// <summary>The player who broke in the first frame breaks in the third, too.</summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(4)]
    public void When_the_server_has_died_between_two_frames_both_players_know_who_breaks(double after)
    {
        (Client shooter, Client watcher) = SitDown(Series);
        // Each player wins one frame, which leaves the series level and makes a third frame
        // necessary.
        foreach (Client winner in new[] { shooter, watcher })
        {
            AwaitTurn(shooter, watcher);
            Server.RunCommand($"wins {winner.Ask(Seat.Account)}");
            Until("the game is over", () => shooter.Ask(Seat.Scene) != "GameScene" && watcher.Ask(Seat.Scene) != "GameScene", seconds: 20);
        }

        // The server stops either right after the second frame or well into the pause before the
        // third.
        Run(after);
        StartServerAgain();
        Reconnect(shooter, watcher);
        AwaitTurn(shooter, watcher);
        // SitDown names the player who breaks first as shooter, so the same client must have the
        // turn in the third frame.
        Assert.True(shooter.Ask(Seat.HasTurn));
        Shoot(shooter, watcher);
    }

    /// <summary>This matters most to the player who breaks: without a cue and a notice, the game would seem to hang.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_player_who_returns_alone_between_two_frames_reads_that_the_opponent_is_missing(bool hasWon)
    {
        (Client winner, Client loser) = SitDown(Series);
        Server.RunCommand($"wins {winner.Ask(Seat.Account)}");
        Until("the game is over", () => winner.Ask(Seat.Scene) != "GameScene" && loser.Ask(Seat.Scene) != "GameScene", seconds: 20);
        StartServerAgain();
        // The notice is needed whether the player who returns won or lost the last frame, since
        // that may decide who breaks next.
        Client early = hasWon ? winner : loser;
        Until("a message box opens", () => early.Ask(Seat.Reads, ConnectionLost));
        early.Do(Seat.Press, Ok);
        Until("the table is there", () => early.Ask(Seat.Scene) == "GameScene", seconds: 20);
        Until("he reads it", () => early.Ask(Seat.Reads, Say.YourOpponentLostTheConnectionGive), seconds: 5);
        // The notice must stay for as long as the opponent is away, so it is checked again after
        // three seconds.
        Run(3);
        Assert.True(early.Ask(Seat.Reads, Say.YourOpponentLostTheConnectionGive));
    }

    [Fact]
    public void When_the_server_dies_before_anybody_can_shoot_both_read_once_that_their_fees_are_back()
    {
        // Inside this method the name stands for 2101 and takes precedence over the ThreeCushion
        // used elsewhere in the class.
        const int ThreeCushion = 2101;
        const string CalledOff = Say.YourLastMatchCouldntBegin;
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms();
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, ThreeCushion);
        Until("both come to the table", () => anna.Ask(Seat.Scene) == "GameScene" && ben.Ask(Seat.Scene) == "GameScene", seconds: 30);
        // Makes sure that the server stops before the first turn, which is what separates this
        // case from a match that ends with a fault.
        Assert.False(anna.Ask(Seat.IsAiming));
        StartServerAgain();
        // Both press the button before either is checked, so neither result depends on the other
        // player staying away.
        foreach (Client one in new[] { anna, ben })
        {
            Until("a message box opens", () => one.Ask(Seat.Reads, ConnectionLost));
            one.Do(Seat.Press, Ok);
        }

        foreach (Client one in new[] { anna, ben })
        {
            Until("the lobby says why", () => one.Ask(Seat.Reads, CalledOff), seconds: 30);
            one.Do(Seat.StartAgain);
            ReachLobby(one);
            Assert.False(one.Ask(Seat.Reads, CalledOff));
        }
    }

    /// <param name="stored">What versions before this one have stored: the number of a text.</param>
    /// <param name="reads">The key of the text that the player reads.</param>
    [Theory]
    [InlineData("11110015", Say.YourLastMatchEndedWhile)]
    [InlineData("10700022", Say.YouClosedTheGameDuringACup)]
    public void A_player_reads_after_an_update_how_the_last_match_ended(string stored, string reads)
    {
        Client anna = EnterLobby("Anna");
        // The key contains the account, which is known only inside the client. The text is passed
        // as an argument because a static lambda can't capture it.
        anna.Do(static stored => PrefsX.SetString($"AT_TABLE_{Seat.Account()}", stored), stored);
        anna.Do(Seat.StartAgain);
        ReachLobby(anna);
        Until("she reads it", () => anna.Ask(Seat.Reads, reads));
    }

    /// <summary>
    /// The enum is public because a public test method takes it as a parameter; with less access
    /// the class wouldn't compile.
    /// </summary>
    public enum Next
    {
        StaysAtHome,
        LooksForMatch,
        Practises,
    }

    /// <param name="next">What the player does before the client notices that the connection is dead.</param>
    [Theory, InlineData(Next.StaysAtHome), InlineData(Next.LooksForMatch), InlineData(Next.Practises)]
    public void A_player_who_leaves_a_table_on_a_dead_connection_sits_at_the_right_one_next(Next next)
    {
        (Client shooter, Client watcher) = SitDown(ThreeCushion);
        // Nothing passes in either direction, but the wire isn't cut, so neither side learns of
        // the loss. The request to leave the table gets lost as well.
        WireOf(watcher).IsMute = WireOf(watcher).IsDeaf = true;
        watcher.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(0.5);
        watcher.Do(Seat.Press, Say.LeaveTheTable);
        Run(0.5);
        watcher.Do(Seat.Press, Say.Leave);
        Until("he is at home", () => watcher.Ask(Seat.IsHome));
        if (next == Next.LooksForMatch) watcher.Do(Seat.EnterRoom, EightBall);
        if (next == Next.Practises) watcher.Do(Seat.Practise);
        Run(2);
        // The wire is repaired before it is cut, so that the client notices the loss and can
        // connect again at once.
        WireOf(watcher).IsMute = WireOf(watcher).IsDeaf = false;
        WireOf(watcher).Cut();
        // A player who practises isn't asked to press anything; for the others the way back begins
        // with the box.
        if (next != Next.Practises)
        {
            Until("a message box opens", () => watcher.Ask(Seat.Reads, ConnectionLost));
            watcher.Do(Seat.Press, Ok);
        }

        // Five seconds are far less than the time the server waits for a missing player, so the
        // opponent must have been told that he left on purpose.
        Until("nobody waits for him", () => shooter.Ask(static () => InGameResultUI.Instant is { On: true }), seconds: 5);
        if (next == Next.Practises)
        {
            Assert.Equal((int)MatchType.Exercise, watcher.Ask(static () => (int)GlobalGameData.Instant.matchType));
            return;
        }

        if (next == Next.StaysAtHome) watcher.Do(Seat.EnterRoom, EightBall);
        // The room is checked before and after the match begins, because a client sent back to its
        // old table would show ThreeCushion.
        Assert.Equal(EightBall, watcher.Ask(static () => GlobalGameData.Instant.CurrentRoomIndex));
        Until("he plays", () => watcher.Ask(Seat.IsAiming), seconds: 30);
        Assert.Equal(EightBall, watcher.Ask(static () => GlobalGameData.Instant.CurrentRoomIndex));
        // A late message about the old match could still pull him away, so he must be playing a
        // second later, too.
        Run(1);
        Until("he plays on", () => watcher.Ask(Seat.IsAiming));
    }

    [Fact]
    public void A_player_who_loses_the_connection_twice_reads_a_warning_only_the_second_time()
    {
        (Client shooter, Client watcher) = SitDown(EightBall);
        foreach (bool warned in new[] { false, true })
        {
            WireOf(watcher).Cut();
            Reconnect(watcher);
            Run(2);
            Assert.Equal(warned, watcher.Ask(Seat.Reads, LastChance));
        }

        // Two losses must lead to exactly two requests to rejoin, one for each.
        Assert.Equal(2, WireOf(watcher).Asked.Count(static name => name == nameof(rq_pvp_rejoin_match)));
        AwaitTurn(shooter, watcher);
    }

    /// <summary>
    /// Presses the button of the box that reports a lost connection, and waits until all these players are back at the table.
    /// </summary>
    void Reconnect(params Client[] lost)
    {
        // All buttons are pressed before the common wait, since a player who is back may not get a
        // turn while the other is still missing.
        foreach (Client one in lost)
        {
            Until("a message box opens", () => one.Ask(Seat.Reads, ConnectionLost));
            one.Do(Seat.Press, Ok);
        }

        // IsAiming holds for the watcher as well as for the shooter, so it serves as the sign of a
        // running turn for each player.
        Until("all are back", () => lost.All(static one => one.Ask(Seat.IsAiming)), seconds: 60);
    }

    /// <summary>Kills a player's game, and starts it again.</summary>
    void LoseAndReturn(Client lost)
    {
        WireOf(lost).Cut();
        lost.Do(Seat.StartAgain);
        // The tables may only be loaded once the restarted game has reached its first scene.
        Until("the game is set up", () => lost.Ask(Seat.Scene) == "SplashScene");
        lost.Do(Seat.LoadTables);
        Until("the player is back", () => lost.Ask(Seat.Scene) == "GameScene", seconds: 30);
        // The restarted game gets a fixed seed, so that its random draws are the same in each run
        // of the tests.
        lost.Do(static () => Stage.Random = new(4));
    }
}
