using Felthaven.Server.Money;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>
/// Cups from the first round to the final, and what becomes of a player's place and fee if something goes wrong on the way.
/// </summary>
public sealed class CupTests : TogetherTest
{
    const int TownCup = 1201, Fee = 1000, Prize = 7600;

    [Fact]
    public void Two_players_meet_in_the_final_and_the_winner_gets_the_prize()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long gold = EnterCup(anna, ben);
        WinRound(anna);
        // Anna reaches the final early, and must not lose her place while she waits for Ben.
        Until("Anna waits for the final", () => IsAtTable(anna), seconds: 20);
        WinRound(anna);
        Run(70);
        Assert.Equal((true, gold - Fee), (anna.Ask(Seat.Reads, Say.StillPlaying), anna.Ask(Coins)));
        WinRound(ben);
        Until("Ben plays the semi-final", () => IsAtTable(ben), seconds: 20);
        WinRound(ben);
        Until("both play the final", () => IsAtTable(anna) && IsAtTable(ben), seconds: 30);
        Assert.Equal((ben.Ask(Seat.Account), anna.Ask(Seat.Account)), (anna.Ask(Opponent), ben.Ask(Opponent)));
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        // Anna loses the connection while her win is celebrated.
        Until("the cup is celebrated", () => anna.Ask(Seat.Reads, Say.WinsTheCup), seconds: 15);
        WireOf(anna).Cut();
        ComeBack(anna);
        GoOn(anna);
        Until("both can go", () => anna.Ask(CanLeave) && ben.Ask(CanLeave), seconds: 15);
        Assert.True(anna.Ask(Seat.Reads, Say.WinsTheCup) && ben.Ask(Seat.Reads, Say.YouReachedTheFinal));
        Assert.Equal((gold - Fee + Prize, gold - Fee), (anna.Ask(Coins), ben.Ask(Coins)));
        Assert.Equal((anna.Ask(Coins), ben.Ask(Coins)), (GoldOf(anna), GoldOf(ben)));
        foreach (Client one in new[] { anna, ben }) one.Do(static () => Seat.Hand.Press("Leave"));
        Until("both are at the rooms", () => anna.Ask(SeesRooms) && ben.Ask(SeesRooms), seconds: 3);
    }

    public enum Mishap
    {
        LineIsCut,
        LineIsCutForLong,
        LineIsCutOnTheWay,
        ServerDies,
        GameIsClosed,
    }

    [Theory]
    [InlineData(Mishap.LineIsCut)]
    [InlineData(Mishap.LineIsCutForLong)]
    [InlineData(Mishap.LineIsCutOnTheWay)]
    [InlineData(Mishap.ServerDies)]
    [InlineData(Mishap.GameIsClosed)]
    public void A_mishap_between_two_rounds_costs_at_most_the_fee(Mishap mishap)
    {
        Client anna = EnterLobby("Anna");
        long gold = EnterCup(anna);
        WinRound(anna);
        if (mishap == Mishap.LineIsCutOnTheWay) Until("she has met her next opponent", () => anna.Ask(SeesPrize));
        if (mishap == Mishap.GameIsClosed)
        {
            Run(0.5);
            WireOf(anna).Cut();
            anna.Do(Seat.StartAgain);
            ReachLobby(anna);
            Assert.True(anna.Ask(Seat.Reads, Say.YouClosedTheGameDuringACup));
            Assert.Equal((gold - Fee, gold - Fee), (anna.Ask(Coins), GoldOf(anna)));
            return;
        }

        if (mishap == Mishap.ServerDies) StartServerAgain();
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        if (mishap == Mishap.LineIsCutForLong) Run(65);
        anna.Do(Seat.Press, Say.Ok);
        if (mishap is Mishap.LineIsCut or Mishap.LineIsCutOnTheWay)
        {
            Until("she plays the next round", () => IsAtTable(anna), seconds: 30);
            Assert.Equal(gold - Fee, anna.Ask(Coins));
            return;
        }

        (string why, long left) = mishap == Mishap.ServerDies
            ? (Say.YourCupEndedWithAFault, gold)
            : (Say.YouWerentThereForYourNextMatch, gold - Fee);
        Until("she reads why there is no next round", () => anna.Ask(Seat.Reads, why));
        anna.Do(Seat.Press, Say.Ok);
        Until("she is at the rooms", () => anna.Ask(SeesRooms), seconds: 3);
        Assert.Equal((left, left), (anna.Ask(Coins), GoldOf(anna)));
    }

    /// <summary>The server would take the fee and then hear that the player has left.</summary>
    [Fact]
    public void A_player_who_was_called_to_a_cup_can_no_longer_leave_the_queue()
    {
        Client anna = EnterLobby("Anna");
        OpenAllRooms("opponent computer 2");
        Wire wire = WireOf(anna);
        wire.Listener = message => wire.IsHeld |= message is rs_pvp_matched;
        anna.Do(static () => NetworkSession.Instant.On_rq_stage_event_list());
        Run(0.5);
        anna.Do(Seat.EnterRoom, TownCup);
        Until("she can leave", () => anna.Ask(CanLeave));
        Until("she is called", () => wire.IsHeld, seconds: 40);
        Run(0.5);
        Assert.False(anna.Ask(CanLeave));
        (wire.Listener, wire.IsHeld) = (null, false);
        Until("she plays", () => IsAtTable(anna), seconds: 20);
    }

    /// <summary>The fifth player is drawn against the first, and has minimised the window.</summary>
    [Fact]
    public void A_player_whose_first_opponent_in_a_cup_is_away_can_still_leave()
    {
        Client[] five = [.. Enumerable.Range(1, 5).Select(number => EnterLobby($"Player {number}"))];
        OpenAllRooms("opponent computer 5");
        foreach (Client one in five)
        {
            one.Do(Seat.EnterRoom, TownCup);
            RoundTrip();
        }

        five[4].Do(Seat.GoAway);
        Until("the others play", () => IsAtTable(five[1]), seconds: 20);
        Until("the first can leave", () => five[0].Ask(CanLeave), seconds: 5);
        long gold = GoldOf(five[0]);
        five[0].Do(static () => Seat.Hand.Press("Leave"));
        Run(20);
        Assert.Equal((false, false, gold), (five[0].Ask(CanLeave), IsAtTable(five[0]), GoldOf(five[0])));
    }

    /// <summary>The answers take longer than the time in which the player can't leave. By then the fee is paid.</summary>
    [Fact]
    public void A_player_who_leaves_a_cup_that_has_begun_already_still_plays_it()
    {
        Client anna = EnterLobby("Anna");
        OpenAllRooms("opponent computer 2");
        long gold = GoldOf(anna);
        Wire wire = WireOf(anna);
        wire.Listener = message => wire.Delay = message is rs_pvp_ready ? 4 : wire.Delay;
        anna.Do(static () => NetworkSession.Instant.On_rq_stage_event_list());
        Run(0.5);
        anna.Do(Seat.EnterRoom, TownCup);
        Until("the round begins", () => wire.Delay > 0, seconds: 40);
        Run(1);
        Until("she can leave", () => anna.Ask(CanLeave));
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Until("she plays the first round", () => IsAtTable(anna), seconds: 20);
        Assert.Equal(gold - Fee, GoldOf(anna));
    }

    /// <summary>The server has the fee and has begun the round, but its last messages are lost.</summary>
    /// <param name="hasLeft">Whether the player has left another table before, which must not count for this one.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void A_player_who_loses_the_connection_as_the_cup_begins_still_plays_it_for_one_fee(bool hasLeft)
    {
        Client anna = EnterLobby("Anna");
        OpenAllRooms("opponent computer 2");
        if (hasLeft)
        {
            anna.Do(Seat.EnterRoom, 1101);
            Until("she plays", () => IsAtTable(anna), seconds: 30);
            anna.Do(static () => PauseUI.Instant!.OnQuitPopupOk());
            Until("she is back", () =>
                anna.Ask(static () => Seat.Scene() == "LobbyScene2" && UIControllerManager.Instant is { isReady: true }));
        }

        long gold = GoldOf(anna);
        Wire wire = WireOf(anna);
        wire.Listener = message => wire.IsMute |= message is rs_pvp_matched;
        anna.Do(static () => NetworkSession.Instant.On_rq_stage_event_list());
        Run(0.5);
        anna.Do(Seat.EnterRoom, TownCup);
        Until("the fee is paid", () => GoldOf(anna) < gold, seconds: 40);
        (wire.Listener, wire.IsMute) = (null, false);
        wire.Cut();
        ComeBack(anna);
        Until("she plays the first round", () => IsAtTable(anna), seconds: 30);
        Assert.Equal((gold - Fee, gold - Fee), (anna.Ask(Coins), GoldOf(anna)));
    }

    /// <param name="hasWon">Whether the player wins the first round without being there, and then misses the next one.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void A_player_who_loses_the_connection_as_the_cup_begins_and_stays_away_pays_for_no_second_cup(bool hasWon)
    {
        Client anna = EnterLobby("Anna");
        OpenAllRooms("opponent computer 2");
        // She has lost a match before, which must not count for this cup.
        anna.Do(Seat.EnterRoom, 1101);
        Until("she plays", () => IsAtTable(anna), seconds: 30);
        Server.RunCommand($"loses {anna.Ask(Seat.Account)}");
        Until("she can leave", () => anna.Ask(CanLeave), seconds: 20);
        GoHome(anna);
        long gold = GoldOf(anna);
        Wire wire = WireOf(anna);
        anna.Do(static () => NetworkSession.Instant.On_rq_stage_event_list());
        Run(0.5);
        anna.Do(Seat.EnterRoom, TownCup);
        Run(0.5);
        wire.Cut();
        ComeBack(anna);
        Until("she looks for a cup again", () => anna.Ask(CanLeave));
        wire.Listener = message => wire.IsMute |= message is rs_pvp_matched;
        Until("the fee is paid", () => GoldOf(anna) < gold, seconds: 40);
        (wire.Listener, wire.IsMute, wire.IsRefused) = (null, false, true);
        wire.Cut();
        if (hasWon) Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        Run(75);
        wire.IsRefused = false;
        ComeBack(anna);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YourLastMatchEndedWhile));
        anna.Do(Seat.Press, Say.Ok);
        Until("she is at the rooms", () => anna.Ask(SeesRooms), seconds: 3);
        Run(10);
        Assert.Equal((gold - Fee, gold - Fee), (anna.Ask(Coins), GoldOf(anna)));
    }

    /// <summary>Her request to enter the second cup is lost. At her return, the defeat in the first one must not end the search.</summary>
    [Fact]
    public void A_player_who_has_seen_a_cup_lost_and_loses_the_connection_on_entering_the_next_one_plays_it()
    {
        Client anna = EnterLobby("Anna");
        EnterCup(anna);
        Server.RunCommand($"loses {anna.Ask(Seat.Account)}");
        Until("she can leave", () => anna.Ask(CanLeave), seconds: 20);
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Until("she is at the rooms", () => anna.Ask(SeesRooms), seconds: 3);
        Run(0.5);
        WireOf(anna).IsDeaf = true;
        anna.Do(Seat.EnterRoom, TownCup);
        Run(0.5);
        WireOf(anna).IsDeaf = false;
        WireOf(anna).Cut();
        ComeBack(anna);
        Until("she plays the next cup", () => IsAtTable(anna), seconds: 40);
    }

    [Fact]
    public void A_player_who_closes_the_game_on_the_way_to_the_first_round_and_stays_away_reads_why_the_fee_is_gone()
    {
        Client anna = EnterLobby("Anna");
        long gold = PayForCup(anna);
        Run(0.5);
        WireOf(anna).IsRefused = true;
        WireOf(anna).Cut();
        Run(65);
        WireOf(anna).IsRefused = false;
        anna.Do(Seat.StartAgain);
        ReachLobby(anna);
        Assert.True(anna.Ask(Seat.Reads, Say.YourLastMatchEndedWhile));
    }

    [Fact]
    public void Nobody_waits_for_a_player_who_has_left_the_cup_on_a_dead_connection()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        EnterCup(anna, ben);
        ReachFinal(ben, anna);
        Until("Anna can leave", () => anna.Ask(CanLeave));
        WireOf(anna).IsDeaf = WireOf(anna).IsMute = true;
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Run(0.5);
        anna.Do(Seat.Press, Say.Leave);
        Run(1);
        WireOf(anna).IsDeaf = WireOf(anna).IsMute = false;
        WireOf(anna).Cut();
        ComeBack(anna);
        Until("Ben has won", () => ben.Ask(Seat.Reads, Say.WinsTheCup), seconds: 5);
    }

    /// <summary>The cup goes on once Anna is back. A minute later Ben has lost his round, but only because the server failed.</summary>
    [Fact]
    public void A_player_who_returns_late_after_the_server_died_gets_the_fee_back()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long gold = EnterCup(anna, ben);
        StartServerAgain();
        ComeBack(anna);
        Run(70);
        ComeBack(ben);
        Until("he reads it", () => ben.Ask(Seat.Reads, Say.YourMatchEndedWithAFault));
        Assert.Equal((gold, gold - Fee), (ben.Ask(Coins), anna.Ask(Coins)));
    }

    /// <summary>
    /// The connection breaks when the round has ended, but before the player is back in the lobby, which leads to the next round.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_who_loses_the_connection_at_the_end_of_a_round_still_plays_the_next_one(bool hasHeard)
    {
        Client anna = EnterLobby("Anna");
        long gold = EnterCup(anna);
        WireOf(anna).IsMute = !hasHeard;
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        Run(0.5);
        WireOf(anna).IsMute = false;
        WireOf(anna).Cut();
        ComeBack(anna);
        Until("she plays the next round", () => IsAtTable(anna) && anna.Ask(Seat.Reads, Say.SemiFinal), seconds: 30);
        Assert.Equal(gold - Fee, anna.Ask(Coins));
    }

    [Fact]
    public void A_player_who_returns_on_the_way_to_the_table_just_as_the_round_is_won_stays_in_the_cup()
    {
        Client anna = EnterLobby("Anna");
        long gold = PayForCup(anna);
        Run(0.5);
        WireOf(anna).Cut();
        ComeBack(anna);
        bool isDescribed = false;
        WireOf(anna).Listener = message => isDescribed |= message is rs_pvp_rejoin_match;
        Until("the server describes the match", () => isDescribed);
        // With a minimised window, the game handles all messages at once when the player comes back, before the table is there.
        anna.Do(Seat.GoAway);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        Run(1);
        anna.Do(Seat.ComeBack, 0.0);
        Until("she waits for the next round", () => anna.Ask(Waits));
    }

    [Fact]
    public void A_player_who_wins_the_cup_and_loses_the_connection_at_the_table_still_sees_the_celebration()
    {
        Client anna = EnterLobby("Anna");
        long gold = EnterCup(anna);
        ReachFinal(anna);
        Until("she plays the final", () => IsAtTable(anna), seconds: 30);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        Until("she has won", () => anna.Ask(Seat.Winner) != 0);
        WireOf(anna).Cut();
        ComeBack(anna);
        GoOn(anna);
        Until("she can go", () => anna.Ask(CanLeave), seconds: 5);
        Assert.Equal((gold - Fee + Prize, gold - Fee + Prize), (anna.Ask(Coins), GoldOf(anna)));
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Until("she is at the rooms", () => anna.Ask(SeesRooms), seconds: 3);
    }

    /// <param name="after">Seconds from the opening of the lobby to the loss of the connection.</param>
    /// <param name="minutes">How long the window is minimised meanwhile. After half an hour, the game goes on from the title.</param>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(1, 40)]
    public void A_player_who_loses_the_connection_before_the_celebration_has_ended_sees_it_from_its_beginning(double after, double minutes)
    {
        Client anna = EnterLobby("Anna");
        EnterCup(anna);
        ReachFinal(anna);
        Until("she plays the final", () => IsAtTable(anna), seconds: 30);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        Until("the lobby opens", () => anna.Ask(Seat.Scene) == "LobbyScene2", seconds: 15);
        Run(after);
        if (minutes > 0) anna.Do(Seat.GoAway);
        WireOf(anna).Cut();
        if (minutes > 0) anna.Do(Seat.ComeBack, minutes);
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        Run(5);
        ComeBack(anna);
        Run(2.5);
        Assert.False(anna.Ask(Seat.Reads, Say.PlayOn));
        Until("the cup is won", () => anna.Ask(Seat.Reads, Say.PlayOn));

        // She has seen the celebration now, and it doesn't begin again.
        WireOf(anna).Cut();
        ComeBack(anna);
        Run(1.5);
        Assert.True(anna.Ask(Seat.IsPlaying) && anna.Ask(Seat.Reads, Say.PlayOn));
        GoOn(anna);
        Until("she can go", () => anna.Ask(CanLeave), seconds: 5);
    }

    [Fact]
    public void A_player_who_wins_the_cup_and_closes_the_game_at_the_table_sees_the_celebration_once_at_the_next_start()
    {
        Client anna = EnterLobby("Anna");
        EnterCup(anna);
        ReachFinal(anna);
        Until("she plays the final", () => IsAtTable(anna), seconds: 30);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        Until("she has won", () => anna.Ask(Seat.Winner) != 0);
        foreach (bool reads in new[] { true, false })
        {
            WireOf(anna).Cut();
            anna.Do(Seat.StartAgain);
            ReachLobby(anna);
            Assert.Equal(reads, anna.Ask(Seat.Reads, Say.YouWonTheCupWhile));
            if (!reads) continue;
            anna.Do(Seat.Press, Say.Ok);
            GoOn(anna);
        }
    }

    [Fact]
    public void A_player_who_minimises_the_window_at_the_end_of_a_round_and_loses_the_connection_reads_that_the_cup_is_over()
    {
        Client anna = EnterLobby("Anna");
        EnterCup(anna);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        Until("she has won the round", () => anna.Ask(Seat.Winner) != 0);
        anna.Do(Seat.GoAway);
        WireOf(anna).Cut();
        Run(75);
        anna.Do(Seat.ComeBack, 75 / 60.0);
        ComeBack(anna);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YourLastMatchEndedWhile));
    }

    [Fact]
    public void A_disconnected_finalist_whose_opponent_gives_up_reads_about_the_win_later_and_sees_the_celebration()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long gold = EnterCup(anna, ben);
        ReachFinal(anna, ben);
        Until("both play the final", () => IsAtTable(anna) && IsAtTable(ben), seconds: 30);
        WireOf(anna).IsRefused = true;
        WireOf(anna).Cut();
        ben.Do(static () => NetworkSession.Instant.On_rq_pvp_leave());
        Run(1);
        WireOf(anna).IsRefused = false;
        ComeBack(anna);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YouWonTheCupWhile));
        Assert.Equal(gold - Fee + Prize, anna.Ask(Coins));
        Run(0.5);
        anna.Do(Seat.Press, Say.Ok);
        GoOn(anna);
        Until("she is at home", () => anna.Ask(Seat.IsHome), seconds: 3);
    }

    [Fact]
    public void A_finalist_whose_opponent_leaves_before_the_final_sees_that_opponent()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        EnterCup(anna, ben);
        ReachFinal(anna, ben);
        ben.Do(static () => NetworkSession.Instant.On_rq_pvp_leave());
        Until("she has won the cup", () => anna.Ask(Seat.Reads, Say.WinsTheCup), seconds: 15);
        Assert.Equal(ben.Ask(Seat.Account), anna.Ask(Opponent));
        Assert.True(anna.Ask(Seat.Reads, Say.YourOpponentLeftTheMatch));
        // She has seen it, so the next start doesn't show it again.
        WireOf(anna).Cut();
        anna.Do(Seat.StartAgain);
        ReachLobby(anna);
        Assert.True(anna.Ask(Seat.IsHome));
    }

    [Fact]
    public void A_player_whose_table_opens_too_late_is_out_of_the_cup_and_pays_no_second_fee()
    {
        Client anna = EnterLobby("Anna");
        long gold = EnterCup(anna);
        WinRound(anna);
        Until("the table is being set up", () => anna.Ask(Seat.Scene) == "GameScene", seconds: 15);
        Wait(minutes: 2);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YouWerentThereForYourNextMatch), seconds: 5);
        anna.Do(Seat.Press, Say.Ok);
        Until("she is at the rooms", () => anna.Ask(SeesRooms), seconds: 5);
        Run(5);
        Assert.Equal(gold - Fee, GoldOf(anna));
    }

    /// <param name="after">Seconds after the semi-final.</param>
    /// <param name="delay">Seconds by which the server's messages arrive late. With 0.2, a client reports ready just while it signs in
    /// again.</param>
    [Theory]
    [InlineData(0.5, 0)]
    [InlineData(3, 0)]
    [InlineData(3, 0.2)]
    public void When_the_server_dies_before_the_final_both_players_get_their_fees_back(double after, double delay)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        foreach (Client one in new[] { anna, ben }) WireOf(one).Delay = delay;
        long gold = EnterCup(anna, ben);
        ReachFinal(anna, ben);
        Run(after);
        StartServerAgain();
        foreach (Client one in new[] { anna, ben })
        {
            WireOf(one).Cut();
            ComeBack(one);
        }

        foreach (Client one in new[] { anna, ben })
        {
            Until("the news is shown", () => one.Ask(Seat.Reads, Say.YourCupEndedWithAFault), seconds: 20);
            one.Do(Seat.Press, Say.Ok);
            Until("the rooms are there", () => one.Ask(SeesRooms), seconds: 3);
        }

        Assert.Equal((gold, gold), (anna.Ask(Coins), ben.Ask(Coins)));
        Assert.Equal((gold, gold), (GoldOf(anna), GoldOf(ben)));
    }

    /// <summary>Anna must not end up alone at a table.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(2.5)]
    [InlineData(3.2)]
    public void A_finalist_whose_opponent_gives_up_before_the_first_turn_wins_the_cup(double after)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long gold = EnterCup(anna, ben);
        ReachFinal(anna, ben);
        Until("the final is near", () => anna.Ask(SeesPrize), seconds: 15);
        Run(after);
        ben.Do(static () => NetworkSession.Instant.On_rq_pvp_leave());
        Until("she has won the cup", () => anna.Ask(Seat.Reads, Say.WinsTheCup), seconds: 15);
        GoOn(anna);
        Until("she can go", () => anna.Ask(CanLeave), seconds: 5);
        Assert.Equal(gold - Fee + Prize, anna.Ask(Coins));
    }

    /// <summary>Brings all players to the first round of one cup. Returns the gold that the first of them had before.</summary>
    long EnterCup(params Client[] players)
    {
        OpenAllRooms("opponent computer 2");
        long gold = GoldOf(players[0]);
        foreach (Client one in players)
        {
            one.Do(static () => NetworkSession.Instant.On_rq_stage_event_list());
            Run(0.5);
            one.Do(Seat.EnterRoom, TownCup);
        }

        Until("all play the first round", () => players.All(IsAtTable), seconds: 40);
        return gold;
    }

    /// <summary>
    /// Enters a cup and waits for the fee to be paid, before the first round. Returns the gold that the player had before.
    /// </summary>
    long PayForCup(Client player)
    {
        OpenAllRooms("opponent computer 2");
        long gold = GoldOf(player);
        player.Do(static () => NetworkSession.Instant.On_rq_stage_event_list());
        Run(0.5);
        player.Do(Seat.EnterRoom, TownCup);
        Until("the fee is paid", () => player.Ask(Coins) < gold, seconds: 40);
        return gold;
    }

    /// <summary>Lets each player win two rounds. The last one's semi-final has only just ended.</summary>
    void ReachFinal(params Client[] players)
    {
        foreach (Client one in players) WinRound(one);
        foreach (Client one in players)
        {
            Until("the semi-final is played", () => IsAtTable(one), seconds: 40);
            WinRound(one);
        }
    }

    /// <summary>Presses the button of the box that reports a lost connection.</summary>
    void ComeBack(Client player)
    {
        Until("a message box opens", () => player.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        player.Do(Seat.Press, Say.Ok);
    }

    /// <summary>Waits until the player has seen the cup being won, and leads them on to the result.</summary>
    void GoOn(Client winner)
    {
        Until("the cup is won", () => winner.Ask(Seat.Reads, Say.PlayOn), seconds: 5);
        winner.Do(Seat.Press, Say.PlayOn);
    }

    /// <summary>Lets the player win, and waits until they are back at the screen where the next round is called.</summary>
    void WinRound(Client player)
    {
        Server.RunCommand($"wins {player.Ask(Seat.Account)}");
        Until("the round has ended", () => player.Ask(Waits), seconds: 15);
    }

    long GoldOf(Client player)
    {
        long account = player.Ask(Seat.Account), gold = 0;
        Server.Do(context => gold = context.PlayerOf(account).Purse.Gold);
        return gold;
    }

    static bool IsAtTable(Client player) => player.Ask(Seat.IsAiming);

    static bool Waits() => Seat.Reads(Say.YouAreInTheSemiFinal) || Seat.Reads(Say.YouAreInTheFinal);

    /// <summary>Whether the lobby shows the prize, which it does just before a match.</summary>
    static bool SeesPrize() => Seat.Scene() == "LobbyScene2" && Seat.Reads(Say.Prize);

    /// <summary>Whether the rooms are listed. The list opens at the cup, where the player has just been.</summary>
    static bool SeesRooms() => Seat.Hand.Find($"Room {TownCup}") != null;

    static bool CanLeave() => Seat.Hand.Find("Leave") != null;

    static long Opponent() => NetData.Instant.MatchPlayer.serialID;

    static long Coins() => NetData.Instant.AccountProfile.money.Coin;
}
