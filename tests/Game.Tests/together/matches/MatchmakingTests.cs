/*
 * Takes one or two clients from the list of rooms through the queue to a table and back, while
 * server commands set when a computer opponent comes, call matches off or decide them. The tests
 * press buttons or call the client's own methods through Do, read its state through Ask, and let
 * time pass with Run or Until, which also limits how long a step may take. A "Leave" button is the
 * sign of a running search, and "GameScene" that of a table. Coins are compared before and after
 * to see that the stake is paid once, and only for a match that is played.
 */
namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>From a room in the list to the table, and back.</summary>
public sealed class MatchmakingTests : TogetherTest
{
    /// <summary>An opponent may be found before the screen that looks for one is open.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(15)]
    public void One_press_leads_into_the_queue_and_a_lonely_player_to_a_table(int seconds)
    {
        Client anna = EnterLobby("Anna");
        // With 0 an opponent is ready at once, which is how the search can succeed before its
        // screen is open.
        Server.RunCommand($"opponent computer {seconds}");
        anna.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms));
        anna.Do(static () => Seat.Hand.Press("Room 1101"));
        Until("an opponent is looked for", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null), 1);
        // The limit grows with the wait for the computer: 8 s for 0, and 23 s for 15.
        Until("she is at the table", () => anna.Ask(Seat.Scene) == "GameScene", seconds + 8);
    }

    /// <summary>
    /// The first press moves the room to the middle. The second follows too soon to mean that the player agrees to the fee.
    /// </summary>
    [Fact]
    public void A_double_click_on_a_room_beside_the_middle_enters_none()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms));
        Run(1);
        anna.Do(static () =>
        {
            // Worked out once, before the first press, so the second press lands on the same point
            // of the screen even if the room has begun to move.
            Vector2 place = Hand.OnScreen(Seat.Hand.Find("Room 1102")!.Object);
            for (int press = 0; press < 2; press++) Seat.Hand.PressAt(place);
        });
        Run(2);
        // The list is still there after 2 seconds, so neither press has entered the room.
        Assert.True(anna.Ask(Seat.SeesRooms));
        // The room is in the middle by now, so a single press is enough.
        anna.Do(static () => Seat.Hand.Press("Room 1102"));
        Until("an opponent is looked for", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null), 1);
    }

    [Fact]
    public void The_back_key_leaves_the_queue_but_not_a_match_that_was_found()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms) && ben.Ask(Seat.SeesRooms));
        // The second turn shows that she can enter the queue again after leaving it, and leave it
        // again.
        for (int turn = 0; turn < 2; turn++)
        {
            anna.Do(static () => Seat.Hand.Press("Room 1101"));
            Run(1);
            anna.Do(static () => Seat.Hand.Hit(Key.Escape));
            Until("she chooses a room again", () => anna.Ask(Seat.SeesRooms), 2);
        }

        ben.Do(static () => Seat.Hand.Press("Room 1101"));
        Run(2);
        // Anna has left twice by now. If the server still kept her in the queue, Ben would meet
        // her and see the prize.
        Assert.False(ben.Ask(static () => Seat.Hand.Sees("Prize")), "Ben has met somebody who had left.");
        anna.Do(static () => Seat.Hand.Press("Room 1101"));
        // Long enough for Ben, who is waiting, to be matched with her. The key then comes too
        // late, and both must reach the table.
        Run(1.5);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Until("both are at the table", () => anna.Ask(Seat.Scene) == "GameScene" && ben.Ask(Seat.Scene) == "GameScene");
    }

    [Fact]
    public void A_player_whom_the_server_cannot_put_into_the_queue_does_not_wait_there()
    {
        Client anna = EnterLobby("Anna");
        // Keeps a computer opponent from ending the search while the test runs.
        Server.RunCommand("opponent computer 60");
        anna.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms));
        anna.Do(static () => Seat.Hand.Press("Room 1101"));
        Until("an opponent is looked for", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null));
        // First an error for a request that has nothing to do with the queue, which must leave the
        // search alone; then one for the registration itself, which must end it.
        Fail(PROTOCOL.RQ_GUILD_INFO);
        Run(2);
        Assert.False(anna.Ask(Seat.SeesRooms), "Another request has ended the search.");
        Fail(PROTOCOL.RQ_PVP_REGISTER_B);
        Until("she chooses a room again", () => anna.Ask(Seat.SeesRooms), 2);

        // Has the server send Anna's client an error message. Its param names the request that is
        // said to have failed.
        void Fail(PROTOCOL asked) =>
            Server.RunCommand($"tell {anna.Ask(Seat.Account)} rs_error cmd={(int)ERROR_CMD.ERROR_UNKNOWN_ERROR} param={(int)asked}");
    }

    /// <summary>The match begins while the server is being told that the player leaves.</summary>
    /// <param name="delay">Seconds by which the server's messages arrive late.</param>
    [Theory, InlineData(0.6), InlineData(3)]
    public void A_player_who_leaves_a_queue_just_as_a_match_begins_sits_at_the_right_table_next(double delay)
    {
        // Nine numbered balls and the cue ball. A table left over from 8-ball would hold 16.
        const int EightBall = 1101, NineBall = 4101, Balls = 10;
        Client anna = EnterLobby("Anna");
        OpenAllRooms("opponent computer 1");
        Wire wire = WireOf(anna);
        // Delays messages from the moment rs_pvp_ready arrives and leaves the delay as it is for
        // the others. The test also takes the changed delay as its signal that the match begins,
        // and presses "Leave" just then.
        wire.Listener = message => wire.Delay = message is rs_pvp_ready ? delay : wire.Delay;
        anna.Do(Seat.EnterRoom, EightBall);
        Until("the match begins", () => wire.Delay > 0);
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Until("she chooses a room again", () => anna.Ask(Seat.SeesRooms));
        anna.Do(Seat.EnterRoom, NineBall);
        Until("she plays", () => anna.Ask(Seat.IsAiming), seconds: 30);
        // The room alone wouldn't prove enough: its number could be that of the second room while
        // the balls still come from the first match.
        Assert.Equal((NineBall, Balls), anna.Ask(static () =>
            (GlobalGameData.Instant.CurrentRoomIndex, GameManager.Instant!.GetBallsType().ball.Count(static ball => ball.in_game))));
    }

    /// <summary>When the player returns, the server has called the match off, as it does when a player doesn't come to the table.</summary>
    [Theory]
    [InlineData(1, 25)]
    [InlineData(3, 70)]
    [InlineData(6, 70)]
    public void A_player_who_minimises_the_window_on_the_way_to_the_table_still_gets_a_match(double seconds, double away)
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.EnterRoom, 1101);
        // Decides how far she has got when she goes away: the cases range from 1 to 6 seconds
        // after she entered the room.
        Run(seconds);
        anna.Do(Seat.GoAway);
        Run(away);
        // The time away is passed on divided by 60, so 70 becomes about 1.17.
        anna.Do(Seat.ComeBack, away / 60);
        // The condition also acts: it closes the box whenever it is open, as the box would
        // otherwise keep her from going on. In cases where no box appears, it merely waits.
        Until("she is at the table", () =>
        {
            // If she had reached the table, a box says that the opponent has left.
            if (anna.Ask(Seat.Reads, Say.YourOpponentLeftBeforeTheBreak)) anna.Do(Seat.Press, Say.Ok);
            return anna.Ask(Seat.IsAiming);
        }, 30);
    }

    /// <summary>The opponent is found after 2 seconds, and the table opens 3 seconds later.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2.2)]
    [InlineData(4)]
    [InlineData(5)]
    public void A_player_who_loses_the_connection_on_the_way_to_the_table_gets_a_match_or_reads_why_not(double seconds)
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.EnterRoom, 1101);
        Run(seconds);
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK), 5);
        anna.Do(Seat.Press, Say.Ok);
        // Either end is right, depending on how far the match had got when the connection broke.
        // What must not happen is that she is left with neither a table nor an explanation.
        Until(
            "she is at the table, or reads why not",
            () => (anna.Ask(Seat.IsAiming) && anna.Ask(Seat.IsPlaying)) || anna.Ask(Seat.Reads, Say.YourLastMatchCouldntBegin),
            20);
    }

    [Fact]
    public void A_player_whose_game_needs_new_data_no_longer_waits_for_an_opponent()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("opponent computer 5");
        anna.Do(Seat.EnterRoom, 1101);
        Run(1);
        // The data must change before the connection is cut, so that she finds the newer data when
        // she connects again.
        Server.RunCommand("patch change");
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK), 5);
        anna.Do(Seat.Press, Say.Ok);
        Until("she reads that there is newer data", () => anna.Ask(Seat.Reads, Say.ThereIsNewGameDataPlease), 5);
        long coins = anna.Ask(Coins);
        // Three times the 5 seconds after which a computer would come. Had her search survived,
        // she would by now have been taken to a table or have paid.
        Run(15);
        Assert.Equal(("LobbyScene2", coins), (anna.Ask(Seat.Scene), anna.Ask(Coins)));
    }

    [Fact]
    public void A_room_above_the_players_level_says_so_and_stakes_can_be_chosen()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms));
        // Drags the list to the left, towards room 1103.
        anna.Do(static () => Seat.Hand.Drag(new Vector2(900, 300), new Vector2(450, 300), seconds: 1));
        Run(1);
        // A press on a room beside the middle only moves it to the middle.
        anna.Do(static () => Seat.Hand.Press("Room 1103"));
        Run(1);
        // The press has only moved the room, so nothing may be said about levels yet. The next
        // press is the one that asks to enter.
        Assert.False(anna.Ask(Seat.ReadsWords, "You need level 2 for this room."));
        anna.Do(static () => Seat.Hand.Press("Room 1103"));
        Until("she reads why not", () => anna.Ask(Seat.ReadsWords, "You need level 2 for this room."), 1);
        // Drags back to the right, past where she began, to bring room 5101 within reach.
        for (int i = 0; i < 3; i++)
        {
            anna.Do(static () => Seat.Hand.Drag(new Vector2(450, 300), new Vector2(900, 300), seconds: 1));
            Run(1);
        }

        anna.Do(static () => Seat.Hand.Press("Room 5101"));
        Until("she can choose a stake", () => anna.Ask(static () => Seat.Hand.Find("Stake 5102") != null), 1);
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press("Play"));
        Until("she is at the table", () => anna.Ask(Seat.Scene) == "GameScene");
        // She pressed "Play" without touching another stake, so the one of the room she had
        // pressed must hold.
        Assert.Equal(5101, anna.Ask(static () => GlobalGameData.Instant.CurrentRoomIndex));
    }

    [Fact]
    public void Each_room_leads_a_new_player_to_a_table_or_says_why_not()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("opponent computer 0.1");
        List<int> played = [];
        foreach (int room in new[]
        {
            5101, 1101, 1102, 1103, 1104, 1105, 1106, 1107, 1108, 1109, 1110, 1111, 1112, 5201, 4101, 4102, 4103, 4104, 4105,
            5301, 2101, 2102, 2103, 2104, 2105, 2106, 2107, 2108, 2109, 2110,
        })
        {
            // The lambda is static and can't capture the loop variable, so the room is handed over
            // as an argument.
            anna.Do(static room => RoomEntry.Choose(TableUtil.Find<BS_GAMETABLE>(room)!), room);
            Run(0.5);
            // A toast means that the room was refused. The 3 seconds that follow give it time to
            // go, or it would be taken for the answer of the next room.
            if (anna.Ask(static () => Stage.FindAll<GenericToast>().Any()))
            {
                Run(3);
                continue;
            }

            // In these rooms players choose the stake first.
            if (room > 5000) anna.Do(static () => Seat.Hand.Press("Play"));
            // A room that neither shows a toast nor leads to a table fails here, with its number
            // in the message.
            Until($"she is at the table of room {room}", () => anna.Ask(Seat.Scene) == "GameScene", 15);
            anna.Do(LeaveTable);
            played.Add(room);
            Run(3);
        }

        // Compares the order as well, so the expected rooms must stand in the order of the loop.
        // The rooms missing here are those that showed a toast.
        Assert.Equal([5101, 1101, 1102, 5201, 4101, 5301, 2101, 2102], played);
    }

    /// <summary>At whatever moment Anna leaves, Ben still gets a match, and nobody pays without playing.</summary>
    [Fact]
    public void A_player_whose_opponent_leaves_the_queue_at_any_moment_still_gets_a_match()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Client[] both = [anna, ben];
        Server.RunCommand("level all 20");
        // Covers the whole loop: 101 rounds at 100 each cost 10100 at most.
        Server.RunCommand("money all gold 30000");
        Run(1);
        // From 0 to 5 seconds in steps of 0.05, to catch Anna before, during and after the moment
        // at which the match is made.
        foreach (double delay in Enumerable.Range(0, 101).Select(static i => i * 0.05))
        {
            // Read anew in each round, because the round before has changed the balances.
            long[] coins = [.. both.Select(static one => one.Ask(Coins))];
            ben.Do(Seat.EnterRoom, 1101);
            Run(0.5);
            anna.Do(Seat.EnterRoom, 1101);
            Run(delay);
            // At the table the key would no longer be about the queue, so it is pressed only on
            // the way there.
            if (anna.Ask(Seat.Scene) != "GameScene") anna.Do(static () => Seat.Hand.Hit(Key.Escape));
            Until($"Ben plays, though Anna has left after {delay} s", () => ben.Ask(Seat.Scene) == "GameScene", 30);
            Run(1.5);
            // If Anna has reached the table as well, her key came too late and she pays. Otherwise
            // she keeps her coins, while Ben pays in both cases, since he plays against somebody
            // either way.
            bool together = anna.Ask(Seat.Scene) == "GameScene";
            Assert.Equal(together ? coins[0] - 100 : coins[0], anna.Ask(Coins));
            Assert.Equal(coins[1] - 100, ben.Ask(Coins));
            foreach (Client one in both) one.Do(LeaveTable);
            Run(1);
        }
    }

    [Fact]
    public void A_player_whose_match_is_called_off_before_the_table_opens_meets_another_opponent_and_pays_once()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms));
        long coins = anna.Ask(Coins);
        anna.Do(static () => Seat.Hand.Press("Room 1101"));
        Until("she waits", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null), 1);
        // The button disappears once an opponent is found. The match must be called off after that
        // but before the table opens.
        Until("she has met somebody", () => anna.Ask(static () => Seat.Hand.Find("Leave") == null), 6);
        Server.RunCommand($"calloff {anna.Ask(Seat.Account)}");
        Until("she looks for another one", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null), 1);
        // Checked while she searches again, to show that the match that was called off has cost
        // her nothing. After the second match exactly 100 may be missing.
        Assert.Equal(coins, anna.Ask(Coins));
        Until("she is at the table", () => anna.Ask(Seat.Scene) == "GameScene");
        Assert.Equal(coins - 100, anna.Ask(Coins));
    }

    [Fact]
    public void A_player_whose_opponent_leaves_the_table_before_the_break_finds_another_opponent()
    {
        Client anna = EnterLobby("Anna");
        // Read before she enters, so that both later checks compare with a balance from before any
        // stake was paid.
        long coins = anna.Ask(Coins);
        anna.Do(Seat.EnterRoom, 1101);
        Until("she is at the table", () => anna.Ask(Seat.Scene) == "GameScene");
        Server.RunCommand($"calloff {anna.Ask(Seat.Account)}");
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YourOpponentLeftBeforeTheBreak), 5);
        // The stake for the match that didn't begin must be back by the time she reads the
        // message.
        Assert.Equal(coins, anna.Ask(Coins));
        Run(0.5);
        anna.Do(Seat.Press, Say.Ok);
        // Closing the box is enough to resume the search; she doesn't choose the room again.
        Until("she looks for another one", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null), 5);
        Until("she can play", () => anna.Ask(Seat.IsAiming), 30);
        Assert.Equal(coins - 100, anna.Ask(Coins));
    }

    [Fact]
    public void A_search_at_a_high_stake_moves_on_to_smaller_ones_and_a_rematch_needs_gold()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"level {account} 20");
        Server.RunCommand($"money {account} gold 20000");
        // Late enough for the search to step down from stake to stake before a computer would end
        // it.
        Server.RunCommand("opponent computer 30");
        // The command adds to what she has, so more than 20000 shows that the gold has arrived.
        Until("she has the gold, and no menu is open", () => anna.Ask(Coins) > 20000 && anna.Ask(Seat.IsHome));
        anna.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(static () => BackButtonManager.Instant.ActiveRoomSelectionMenu));
        anna.Do(static () => ReferenceManager.ShowComboModePopup(TableUtil.Find<BS_GAMETABLE>(5103)!));
        Run(1);
        anna.Do(static () => Seat.Hand.Press("Play"));
        Assert.Equal(5103, anna.Ask(Room));
        Until("she waits for the next smaller stake", () => anna.Ask(Room) == 5102, 15);
        Until("she waits for the smallest one", () => anna.Ask(Room) == 5101, 15);
        Until("she reads that there is none below", () => anna.Ask(Seat.Reads, Say.StillLookingForAnOpponent), 15);
        // Only now may an opponent come, when the search has reached the smallest stake.
        Server.RunCommand("opponent computer 1");
        Until("she plays for the smallest one", () => anna.Ask(Seat.Scene) == "GameScene", 20);
        Assert.Equal(5101, anna.Ask(Room));
        anna.Do(static () => NetworkSession.Instant.On_rq_pvp_start());
        Run(0.5);
        Server.RunCommand($"loses {account}");
        // ReturnToLobby shows the result only if it is due, so this has to come first.
        Until("she knows who has won", () => anna.Ask(static () => Matching1v1Model.Instant.ResultDue));
        anna.Do(ReturnToLobby);
        Until("she can ask for another game", () => anna.Ask(static () => Seat.Hand.Find("Again") != null));
        // A negative amount takes gold away, here exactly all she has, so she can't pay for a
        // rematch.
        Server.RunCommand($"money {account} gold {-anna.Ask(Coins)}");
        anna.Do(static () => Seat.Hand.Press("Again"));
        Until("she reads why not", () => anna.Ask(Seat.Reads, Say.NotEnoughGoldForARematch), 2);
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Until("she chooses a room again", () => anna.Ask(Seat.SeesRooms), 2);
    }

    [Fact]
    public void A_search_keeps_its_stake_while_the_connection_is_lost()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("level all 20");
        Server.RunCommand("money all gold 20000");
        // Keeps computers away for longer than the test lasts, so only the lost connection can
        // affect the search.
        Server.RunCommand("opponent computer 300");
        Run(0.5);
        anna.Do(Seat.EnterRoom, 5103);
        Run(1);
        // Refusal must be set before the cut, or the client could connect again at once.
        WireOf(anna).IsRefused = true;
        WireOf(anna).Cut();
        // Longer than the 15 seconds within which a connected search moves to a smaller stake in
        // the test above.
        Run(25);
        Assert.Equal((5103, false), (anna.Ask(Room), anna.Ask(Seat.Reads, Say.NobodyPlaysForThisStakeLooking)));
    }

    [Fact]
    public void A_player_whose_opponent_gives_up_a_series_between_two_frames_sees_a_result()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Client[] both = [anna, ben];
        foreach (Client one in both)
        {
            Server.RunCommand($"level {one.Ask(Seat.Account)} 20");
            Server.RunCommand($"money {one.Ask(Seat.Account)} gold 100000");
        }

        Run(1);
        foreach (Client one in both) one.Do(Seat.OpenRooms);
        Run(1);
        foreach (Client one in both) one.Do(static () => RoomEntry.Choose(TableUtil.Find<BS_GAMETABLE>(1108)!));
        Run(1);
        // Agrees to the box that opens after the room was chosen.
        foreach (Client one in both) one.Do(static () => Seat.Press(Say.Ok));
        Until("both are at the table", () => anna.Ask(Seat.Scene) == "GameScene" && ben.Ask(Seat.Scene) == "GameScene");
        foreach (Client one in both) one.Do(static () => NetworkSession.Instant.On_rq_pvp_start());
        Run(0.5);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        // The result must have reached Anna before she returns to the lobby, as in the test of the
        // rematch.
        Until("Anna knows who has won", () => anna.Ask(static () => Matching1v1Model.Instant.ResultDue));
        anna.Do(ReturnToLobby);
        // Ben has to leave between two frames: after Anna has returned from the first, and before
        // the next one takes her to the table.
        Until(
            "the next game is near",
            () => anna.Ask(static () => (int)Matching1v1Model.Instant.CurrMatchState) == (int)Matching1v1Model.MatchState.AllInMatchPoint,
            3);
        ben.Do(static () => NetworkSession.Instant.On_rq_pvp_leave());
        Until("Anna can go", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null), 5);
        // Time in which the next game would have begun. She must still be in the lobby, not taken
        // to a table without an opponent.
        Run(5);
        Assert.Equal("LobbyScene2", anna.Ask(Seat.Scene));
    }

    /// <summary>
    /// Tells the server in any case, so it also works for a player who isn't at a table. The match
    /// type must be set before the scene changes, because the lobby goes by it, and the last second
    /// lets the change happen.
    /// </summary>
    static void LeaveTable()
    {
        NetworkSession.Instant.On_rq_pvp_leave();
        if (Seat.Scene() != "GameScene") return;
        // Leads to the home screen instead of a result.
        GlobalGameData.Instant.matchType = MatchType.Lobby;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        Seat.Hand.Run(1);
    }

    static int Room() => GlobalGameData.Instant.CurrentRoomIndex;

    static long Coins() => NetData.Instant.AccountProfile.money.Coin;

    /// <summary>
    /// Goes the way back from a table without the end of the match being played out, and opens the
    /// result itself. Without a result that is due, only the scene changes.
    /// </summary>
    static void ReturnToLobby()
    {
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        Seat.Hand.Run(1);
        if (Matching1v1Model.Instant.ResultDue) ReferenceManager.ShowMatchingResult();
    }
}
