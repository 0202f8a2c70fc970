/*
 * Checks what becomes of queue places, coins and running matches when a player leaves, loses the
 * connection or falls silent, and when the server restarts. The tests drive two or more TableGame
 * clients by requests and then look at the messages they have heard and at their gold. Time passes
 * through Wait, whose listed games stay in contact meanwhile, or through PassSeconds, during which
 * nobody does. SignInAgain returns a new client, so a test must go on with that one, and after
 * Restart a player has to sign in again before playing on. The server command "wins" ends the
 * current frame in favour of the given player, which in a series isn't yet the end of the match.
 */
using Felthaven.Server.Matches;

namespace Felthaven.Server.Tests.Matches;

public class LeavingTests : MatchTest
{
    /// <summary>
    /// In the room AllIn a match is a series of frames and its loser is left without coins. In the
    /// room Stakes fouls cost coins during the frame.
    /// </summary>
    const int AllIn = 1108, Stakes = 5101;

    /// <summary>What two players do until the first turn, in this order. Tests let one of them leave after some of these steps.</summary>
    static readonly Action<TableGame, TableGame>[] steps =
    [
        (stays, _) => stays.Send(new rq_pvp_register { battleStage = BackPorch }),
        (_, leaves) => leaves.Send(new rq_pvp_register { battleStage = BackPorch }),
        (stays, _) => stays.Send(new rq_pvp_ready()),
        (_, leaves) => leaves.Send(new rq_pvp_ready()),
        (stays, _) => stays.Send(new rq_pvp_start()),
    ];

    /// <summary>
    /// The test data carries the key, and the test looks up the action by it. The last two ways
    /// leave by searching for a different match instead of giving up the first one, and "account"
    /// takes the player's coins along.
    /// </summary>
    static readonly Dictionary<string, Action<TableGame>> ways = new()
    {
        ["queue"] = game => game.Send(new rq_pvp_unregister()),
        ["match"] = game => game.Send(new rq_pvp_leave()),
        ["line"] = game => game.Game.Disconnect(),
        ["account"] = game => game.Send(new rq_unregist_account()),
        ["other room"] = game => game.Send(new rq_pvp_register { battleStage = 1102 }),
        ["nearby"] = game => game.Send(new rq_pvp_register_geomatch { stageindex = 1102 }),
    };

    /// <summary>
    /// The count starts at 2 because the leaving player does nothing before the second step. With
    /// five steps the range is 2, 3, 4, 5, so six ways make 24 cases.
    /// </summary>
    public static TheoryData<string, int> All =>
        new(from way in ways.Keys from count in Enumerable.Range(2, steps.Length - 1) select (way, count));

    /// <summary>
    /// After all five steps the leaving player still hasn't sent rq_pvp_start, so even the longest
    /// case ends before the first turn.
    /// </summary>
    [Theory, MemberData(nameof(All))]
    public void A_player_whose_opponent_leaves_before_the_first_turn_loses_nothing_and_finds_another_one(string way, int count)
    {
        TableGame stays = Come("Anna's computer"), leaves = Come("Ben's computer");
        (long own, long others) = (GoldOf(stays), GoldOf(leaves));
        foreach (Action<TableGame, TableGame> step in steps.Take(count)) step(stays, leaves);
        // Whatever the steps have caused is read and dropped first, so that an rs_pvp_closed found
        // below must come from the leaving.
        stays.Listen();
        stays.Heard.Clear();
        ways[way](leaves);
        // A fee that was already taken has to be back at this point. A deleted account counts as 0
        // coins.
        Assert.Equal((own, way == "account" ? 0 : others), (GoldOf(stays), GoldOf(leaves)));

        // A player who has seen the opponent is told; otherwise the search goes on unnoticed.
        Assert.Equal(count > 3, stays.Has<rs_pvp_closed>());
        // With a count of 2 or 3 the waiting player is still in the queue and must get a match
        // without asking again. From 4 on, both were ready and the closed match has to be replaced
        // by a new search.
        if (count > 3) stays.Send(new rq_pvp_register { battleStage = BackPorch });
        Enter(stays);
        // One fee of 100 is gone, the one for the new match. A second fee missing here would mean
        // that the broken match was charged too.
        Assert.Equal(own - 100, GoldOf(stays));
    }

    /// <summary>Otherwise the opponent would wait for a player who is in the lobby.</summary>
    [Fact]
    public void A_player_who_signs_in_again_is_no_longer_in_the_queue_even_if_the_last_connection_seems_open()
    {
        TableGame anna = Come("Anna"), ben = Come("Ben");
        anna.Send(new rq_pvp_register { battleStage = BackPorch });
        // There is no Disconnect before this, so to the server the old connection looks open while
        // the new one signs in. If the old queue entry survived, Ben's search would be matched
        // with it.
        anna = SignInAgain(anna);
        ben.Send(new rq_pvp_register { battleStage = BackPorch });
        Assert.False(anna.Has<rs_pvp_matched>());
        Assert.False(ben.Has<rs_pvp_matched>());
    }

    /// <summary>Otherwise a few players who never come could keep everybody out of a room.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_player_whose_opponent_never_comes_to_the_table_meets_the_computer_next(bool isReady)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer"), cleo = Come("Cleo's computer");
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_register { battleStage = BackPorch });
        anna.GetReady();
        if (isReady) ben.GetReady();
        // If Ben isn't ready, his place must be lost after 10 + 10 = 20 seconds. If he is ready
        // and just doesn't start, it may take 50 + 10 = 60.
        Wait(isReady ? 50 : 10, anna, ben);
        // Somebody in the lobby, for whom Cleo waits.
        Come("Dora's computer");
        cleo.Send(new rq_pvp_register { battleStage = BackPorch });
        anna.Send(new rq_pvp_start());
        Wait(10, anna, ben);
        Assert.True(ben.Has<rs_pvp_closed>());
        // If Ben never got ready, Anna is searching again without a request of her own; if he did,
        // she has to register anew.
        if (isReady) anna.Send(new rq_pvp_register { battleStage = BackPorch });
        Enter(anna);
        // Cleo is in the queue at this moment, so the computer isn't chosen for lack of people. It
        // follows from the opponent who didn't come.
        Assert.Equal(1, anna.Last<rs_pvp_match_info_b>().aiPlayer);

        // The preference for the computer holds for one match: the next search brings Anna
        // together with Cleo, who has waited since.
        anna.Send(new rq_pvp_register { battleStage = BackPorch });
        Enter(anna, cleo);
        Assert.Equal(cleo.Serial, anna.Last<rs_pvp_match_info_b>().userSerial);
    }

    /// <summary>
    /// Neither of the two may be put back into the queue, or Cleo would be matched with somebody
    /// who doesn't answer.
    /// </summary>
    [Fact]
    public void Two_opponents_who_both_never_get_ready_meet_nobody_else()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer"), cleo = Come("Cleo's computer");
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_register { battleStage = BackPorch });
        // Cleo registers after 16 seconds, when the pair has had time to expire, and then gets
        // another 15 in which a wrong match would show.
        Wait(16, anna, ben, cleo);
        cleo.Send(new rq_pvp_register { battleStage = BackPorch });
        Wait(15, anna, ben, cleo);
        Assert.False(cleo.Has<rs_pvp_matched>());
        // The later of the two kinds of message counts: a closed match followed by a new
        // rs_pvp_matched would mean that the player was paired again.
        foreach (TableGame game in new[] { anna, ben })
            Assert.IsType<rs_pvp_closed>(game.Heard.Last(static message => message is rs_pvp_closed or rs_pvp_matched));
    }

    /// <summary>
    /// Each absence has its own minute. Ben is away for 30 seconds, returns, and is away again for
    /// 59 without losing, though that makes 89 in all; two seconds later the frame is lost.
    /// </summary>
    [Fact]
    public void A_player_who_stays_away_for_a_minute_loses_the_frame()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        ben.Game.Disconnect();
        Wait(30, anna);
        ben = SignInAgain(ben);
        ben.Game.Disconnect();
        Wait(59, anna);
        Assert.False(anna.Has<rs_pvp_result>());
        Wait(2, anna);
        Assert.Equal((anna.Serial, 2), (anna.Last<rs_pvp_result>().winnerSerial, anna.Last<rs_pvp_result>().result));
        // Once the match is decided, Ben is no longer offered a match to rejoin, which shows as
        // stage 0.
        Assert.Equal(0, SignInAgain(ben).Last<rs_pvp_rejoinable_match>().stageIndex);
    }

    /// <summary>The winner's connection may have been dead, so the server can't know whether the result was shown.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_winner_who_signs_in_again_hears_about_the_win_until_the_next_match_is_paid(bool playsOn)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        Server.RunCommand($"wins {anna.Serial}");
        if (playsOn)
        {
            // The next match goes no further than getting ready. Neither player sends
            // rq_pvp_start, so that step can't be what clears the message about the win.
            foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_reentry());
            foreach (TableGame game in new[] { anna, ben }) game.GetReady();
        }

        Assert.Equal(!playsOn, SignInAgain(anna).Has<rs_pvp_won_away>());
    }

    /// <summary>The client of a winner who was away asks for the rewards once more.</summary>
    [Fact]
    public void A_win_without_rewards_does_not_bring_those_of_the_match_before()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        Server.RunCommand($"wins {anna.Serial}");
        // The first win must bring rewards, otherwise there would be nothing that the request at
        // the end could wrongly repeat.
        Assert.True(anna.Has<rs_reward_item_list>());
        Meet(anna, ben);
        anna.Game.Disconnect();
        // Ben gives up while Anna is cut off, so she wins without rewards and learns of it when
        // she signs in.
        ben.Send(new rq_pvp_leave());
        anna = SignInAgain(anna);
        Assert.True(anna.Has<rs_pvp_won_away>());
        anna.Send(new rq_last_stage_reward_twice());
        Assert.False(anna.Has<rs_reward_item_list>());
    }

    [Fact]
    public void A_player_who_loses_the_connection_between_two_frames_has_a_whole_minute_to_come_back()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand("money all gold 1000000");
        Meet(anna, ben, AllIn);
        Server.RunCommand($"wins {anna.Serial}");
        // Anna has asked for the next frame, so from here on the game waits for Ben alone.
        anna.Send(new rq_pvp_start());
        Wait(40, anna, ben);
        // The 40 seconds Ben has already let pass between the frames don't shorten his minute: 50
        // more make 90, and there is still no result.
        ben.Game.Disconnect();
        Wait(50, anna);
        Assert.False(anna.Has<rs_pvp_result>());
        // Anna has heard a start for the first frame. Without clearing, the last check would pass
        // even if Ben's return started nothing.
        anna.Heard.Clear();
        SignInAgain(ben);
        Assert.True(anna.Has<rs_pvp_start>());
    }

    /// <summary>Otherwise a player who has won the first frame could lose the whole stake to somebody who was just as late.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    public void If_both_players_miss_the_next_frame_of_a_series_the_one_who_is_behind_loses(int leader, bool areCutOff)
    {
        // Each player leads once, so a rule that goes by the order of the seats fails in one of
        // the cases.
        TableGame[] both = [Come("Anna's computer"), Come("Ben's computer")];
        Server.RunCommand("money all gold 1000000");
        Meet(both[0], both[1], AllIn);
        Server.RunCommand($"wins {both[leader].Serial}");
        if (areCutOff) foreach (TableGame game in both) game.Game.Disconnect();
        // Connected players stay in contact for the whole time but don't ask for the next frame,
        // which must cost the one behind as much as a lost connection does.
        Wait(61, areCutOff ? [] : both);
        Assert.Equal((true, false), (GoldOf(both[leader]) > 0, GoldOf(both[1 - leader]) > 0));
    }

    /// <summary>Otherwise the order of the seats would decide who loses all coins.</summary>
    /// <param name="isNoticed">Whether the server knows that the connections are lost.</param>
    [Theory]
    [InlineData(0, true, true)]
    [InlineData(2, true, true)]
    [InlineData(2, true, false)]
    [InlineData(2, false, false)]
    public void If_both_players_of_a_series_stay_away_at_an_even_score_neither_loses_the_stake(int frames, bool areCutOff, bool isNoticed)
    {
        TableGame[] both = [Come("Anna's computer"), Come("Ben's computer")];
        Server.RunCommand("money all gold 1000000");
        // Read before Meet, because the stake is taken for the match and has to be back in full at
        // the end.
        long[] had = [.. both.Select(GoldOf)];
        Meet(both[0], both[1], AllIn);
        // With two frames each player wins one, which makes 1:1; with none the score is 0:0. Both
        // have to send rq_pvp_start before each frame, since the next one waits for both.
        for (int frame = 0; frame < frames; frame++)
        {
            foreach (TableGame game in both) game.Send(new rq_pvp_start());
            Server.RunCommand($"wins {both[frame].Serial}");
        }

        // If the loss isn't noticed, the connections stay formally open and the players are merely
        // missing from the Wait below, so the server has just their silence to go by.
        if (isNoticed) foreach (TableGame game in both) game.Game.Disconnect();
        Wait(61, areCutOff ? [] : both);
        Assert.Equal(had, both.Select(GoldOf));
        // Connected players hear at once that the match is called off, the others when they sign
        // in again.
        Assert.All(both, game => Assert.True((areCutOff ? SignInAgain(game) : game).Has<rs_pvp_called_off>()));
    }

    /// <summary>The server can't tell a client that is slow for a while from a dead connection.</summary>
    [Fact]
    public void Players_who_were_silent_when_a_match_was_called_off_dont_hear_about_it_after_the_next_one()
    {
        TableGame[] both = [Come("Anna's computer"), Come("Ben's computer")];
        Server.RunCommand("money all gold 1000000");
        Meet(both[0], both[1], AllIn);
        foreach (TableGame winner in both)
        {
            foreach (TableGame game in both) game.Send(new rq_pvp_start());
            Server.RunCommand($"wins {winner.Serial}");
        }

        Wait(40, both);
        // Both are in contact for 40 seconds and silent for the last 21. The minute for the next
        // frame thus ends during the silence, when the server can't be sure that its message
        // arrives.
        PassSeconds(21);
        Assert.All(both, static game => Assert.True(game.Has<rs_pvp_called_off>()));
        Meet(both[0], both[1]);
        Server.RunCommand($"wins {both[0].Serial}");
        // The later match makes the old news obsolete. If it were still kept, it would come now
        // and seem to be about the match just won.
        Assert.All(both, game => Assert.False(SignInAgain(game).Has<rs_pvp_called_off>()));
    }

    /// <summary>
    /// If a shared router or the server's own line fails, the server notices one lost connection some seconds before the other.
    /// </summary>
    /// <param name="back">Seconds after which Ben returns, shortly before or after Anna's minute; Anna follows within another one. 0 if
    /// both stay away.</param>
    [Theory, InlineData(0), InlineData(50), InlineData(58)]
    public void If_both_connections_are_lost_the_first_to_be_noticed_doesnt_decide_who_loses(double back)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand("money all gold 1000000");
        (long, long) had = (GoldOf(anna), GoldOf(ben));
        Meet(anna, ben, AllIn);
        anna.Game.Disconnect();
        PassSeconds(5);
        ben.Game.Disconnect();
        // Anna has been gone five seconds longer than Ben. A return after 50 falls at her second
        // 55, one after 58 at her second 63, just past her minute.
        PassSeconds(back == 0 ? 61 : back);
        if (back != 0)
        {
            ben = SignInAgain(ben);
            // Anna's minute runs anew from Ben's return. She has been away for 105 or 113 seconds
            // by now and can still rejoin.
            Wait(50, ben);
            Assert.True(SignInAgain(anna).Has<rs_pvp_rejoin_match>());
        }
        else Assert.Equal(had, (GoldOf(anna), GoldOf(ben)));
    }

    /// <summary>
    /// A third lost connection ends the frame when the opponent is at the table. Here Ben goes
    /// first, so nobody is there to win, and Anna's third loss must not count that way.
    /// </summary>
    [Fact]
    public void A_player_who_loses_the_connection_a_third_time_while_the_opponent_is_away_can_return()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        for (int time = 0; time < 2; time++)
        {
            anna.Game.Disconnect();
            anna = SignInAgain(anna);
        }

        ben.Game.Disconnect();
        anna.Game.Disconnect();
        Assert.True(SignInAgain(anna).Has<rs_pvp_rejoin_match>());
    }

    /// <summary>
    /// Anna is the first to go each time, five seconds before Ben. Her losses must not add up to
    /// the three that end a frame, because his line fails shortly after hers.
    /// </summary>
    [Fact]
    public void If_a_shared_line_fails_three_times_nobody_loses_by_that()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        for (int time = 0; time < 3; time++)
        {
            anna.Game.Disconnect();
            PassSeconds(5);
            ben.Game.Disconnect();
            (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
            Assert.True(anna.Has<rs_pvp_rejoin_match>() && ben.Has<rs_pvp_rejoin_match>());
        }
    }

    /// <summary>Otherwise the disconnected opponent would win all coins, though nobody waits at the table.</summary>
    [Fact]
    public void A_player_who_is_late_for_the_next_frame_doesnt_lose_while_the_opponent_is_disconnected()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand("money all gold 1000000");
        Meet(anna, ben, AllIn);
        Server.RunCommand($"wins {anna.Serial}");
        Wait(20, anna, ben);
        anna.Game.Disconnect();
        // Ben has now let 70 seconds pass since the first frame, more than the minute he would
        // have if Anna were there. She has been away for 50, so her own minute isn't over either.
        Wait(50, ben);
        anna = SignInAgain(anna);
        // Ben's time starts again when Anna returns. After 120 seconds in all, his request still
        // begins the frame.
        Wait(50, anna, ben);
        ben.Send(new rq_pvp_start());
        Assert.True(ben.Has<rs_pvp_start>());
    }

    [Fact]
    public void A_player_who_loses_the_connection_three_times_loses_the_frame()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        for (int returns = 0; returns < 2; returns++)
        {
            ben.Game.Disconnect();
            ben = SignInAgain(ben);
            // The value is 0 after the first return and 1 after the second, when one more lost
            // connection decides the frame.
            Assert.Equal(returns, ben.Last<rs_pvp_rejoin_match>().noMoreDisconn);
        }

        // No time passes after this: the third loss ends the frame at once instead of granting
        // another minute.
        ben.Game.Disconnect();
        Assert.Equal((anna.Serial, 2), (anna.Last<rs_pvp_result>().winnerSerial, anna.Last<rs_pvp_result>().result));
        anna.Send(new rq_pvp_reentry());
        Assert.Equal(24, anna.Last<rs_error>().cmd);
    }

    [Fact]
    public void Neither_a_killed_server_nor_asking_twice_for_the_match_counts_as_a_lost_connection()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        // Signing in again counts as a lost connection even without Disconnect. Two of them bring
        // noMoreDisconn to 1, and neither the repeated questions nor the restart below may turn
        // that into a defeat.
        for (int returns = 0; returns < 2; returns++) ben = SignInAgain(ben);
        ben.Send(new rq_pvp_rejoinable_match());
        ben.Send(new rq_pvp_rejoin_match());
        Restart();
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        Assert.Equal((0, 1), (anna.Last<rs_pvp_rejoin_match>().noMoreDisconn, ben.Last<rs_pvp_rejoin_match>().noMoreDisconn));
        Assert.False(anna.Has<rs_pvp_result>());

        // Asking for the match again and again stops the clock, so in the end that counts like a lost connection.
        for (int questions = 0; questions < 2; questions++)
        {
            // The first repetition after the restart has no consequence yet, so this holds in both
            // rounds. The second repetition counts as Ben's third loss and ends the match.
            Assert.False(anna.Has<rs_pvp_result>());
            ben.Send(new rq_pvp_rejoinable_match());
            ben.Send(new rq_pvp_rejoin_match());
        }

        Assert.Equal(anna.Serial, anna.Last<rs_pvp_result>().winnerSerial);
    }

    [Fact]
    public void Nobody_waits_for_ever_for_somebody_who_signs_in_again_and_again()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        for (int minutes = 0; !anna.Has<rs_pvp_result>(); minutes++)
        {
            // Ben stays away for 50 seconds at a time, less than the minute that would end the
            // frame by itself. The limit allows six rounds, or 300 seconds, and keeps the test
            // from running for ever if the server goes on waiting.
            Assert.InRange(minutes, 0, 5);
            ben.Send(new rq_pvp_rejoinable_match());
            Wait(50, anna);
            ben = SignInAgain(ben);
        }
    }

    /// <summary>
    /// What Ben does around the restart. Of these cases HasntComeBack alone gets the match called
    /// off; in the others he was away already or was seen again afterwards, and he loses.
    /// </summary>
    public enum Absence
    {
        HasntComeBack,
        ComesBackAndLosesHisLine,
        SignsInAndLosesHisLine,
        HadLostHisLineBefore,
    }

    [Theory]
    [InlineData(Absence.HasntComeBack, BackPorch)]
    [InlineData(Absence.HasntComeBack, AllIn)]
    [InlineData(Absence.HasntComeBack, Stakes)]
    [InlineData(Absence.ComesBackAndLosesHisLine, BackPorch)]
    [InlineData(Absence.SignsInAndLosesHisLine, BackPorch)]
    [InlineData(Absence.HadLostHisLineBefore, BackPorch)]
    public void A_killed_server_excuses_only_players_who_were_at_the_table_and_havent_come_back_since(Absence absence, int room)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand("money all gold 1000000");
        // Both own the same amount, so this number stays right for either of them when the names
        // are swapped below.
        long gold = GoldOf(anna);
        Meet(anna, ben, room);
        if (anna.Turn.userSerial != anna.Serial) (anna, ben) = (ben, anna);
        // Anna fouls, which costs her coins in a room for stakes. In a series Ben has won one frame.
        Play(anna, ben, first: 0);
        if (room == AllIn) Server.RunCommand($"wins {ben.Serial}");
        if (absence == Absence.HadLostHisLineBefore) ben.Game.Disconnect();
        Restart();
        anna = SignInAgain(anna);
        if (absence == Absence.ComesBackAndLosesHisLine) SignInAgain(ben).Game.Disconnect();
        // Passing ben.Game signs in without rejoining the match, unlike the line above. Even that
        // shows that Ben could have come back.
        if (absence == Absence.SignsInAndLosesHisLine) SignInAgain(ben.Game).Disconnect();
        Wait(61, anna);
        bool isCalledOff = absence == Absence.HasntComeBack;
        Assert.Equal((isCalledOff, !isCalledOff), (anna.Has<rs_pvp_called_off>(), anna.Has<rs_pvp_result>()));
        Assert.Equal((isCalledOff, false), (SignInAgain(ben).Has<rs_pvp_called_off>(), SignInAgain(anna).Has<rs_pvp_called_off>()));
        // Calling off undoes the whole match: fees, stakes and the coins paid for the foul.
        // Otherwise Ben is short of the 100 he paid to enter.
        if (isCalledOff) Assert.Equal((gold, gold), (GoldOf(anna), GoldOf(ben)));
        else Assert.Equal(gold - 100, GoldOf(ben));
    }

    /// <summary>Players can't kill the server, but they could use its failure to escape a defeat.</summary>
    [Theory]
    [InlineData(BackPorch)]
    [InlineData(AllIn)]
    [InlineData(Stakes)]
    public void A_player_who_is_behind_when_the_server_dies_loses_by_staying_away(int room)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand("money all gold 1000000");
        Meet(anna, ben, room);
        // Whoever has the first turn is called Anna from here on, because she has to play first to
        // get ahead.
        if (anna.Turn.userSerial != anna.Serial) (anna, ben) = (ben, anna);
        if (room == AllIn) Server.RunCommand($"wins {anna.Serial}");
        else Play(anna, ben, 1, (1, 3));
        Restart();
        anna = SignInAgain(anna);
        // Ben's 30 seconds of absence are followed by another restart and a full 61, so the lead
        // has to survive both restarts to decide the match.
        Wait(30, anna);
        // A second failure of the server doesn't save Ben either.
        Restart();
        anna = SignInAgain(anna);
        Wait(61, anna);
        Assert.Equal((anna.Serial, false), (anna.Last<rs_pvp_result>().winnerSerial, SignInAgain(ben).Has<rs_pvp_called_off>()));
    }

    [Fact]
    public void A_player_who_returns_first_but_never_rejoins_the_match_loses_it()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        Restart();
        // This client is signed in and asks whether there is a match, but doesn't send
        // rq_pvp_rejoin_match. The rq_alive below keeps it in contact, so Ben loses for not
        // rejoining and not for silence.
        TestGame waits = SignInAgain(ben.Game);
        waits.Ask(new rq_pvp_rejoinable_match());
        PassSeconds(50);
        waits.Ask(new rq_alive());
        PassSeconds(11);
        // Anna hasn't been back at all until now and still wins, since Ben was seen and she
        // wasn't.
        Assert.True(SignInAgain(anna).Has<rs_pvp_won_away>());
    }

    /// <summary>Ben's client has been tampered with: it plays on without asking for its match first.</summary>
    [Fact]
    public void After_the_server_died_a_player_who_plays_on_without_rejoining_the_match_loses_it()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        // Ben becomes the player whose turn it is, so that his shots would be in order if he had
        // rejoined.
        if (anna.Turn.userSerial == anna.Serial) (anna, ben) = (ben, anna);
        Restart();
        ben = new(SignInAgain(ben.Game));
        // Five shots 50 seconds apart cover 250 seconds. They must neither count as a return to
        // the table nor put off the end.
        for (int turns = 0; turns < 5; turns++)
        {
            ben.Send(TableGame.Shot);
            Wait(50, ben);
        }

        Assert.True(SignInAgain(anna).Has<rs_pvp_won_away>());
    }

    [Fact]
    public void Coins_that_were_won_and_spent_aren_t_doubled_by_a_killed_server()
    {
        const int Dearest = 5103, Fee = 2000;
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand("money all gold 1000000");
        Meet(anna, ben, Dearest);
        if (anna.Turn.userSerial != anna.Serial) (anna, ben) = (ben, anna);
        // Each foul fills the pot, and the next point takes it.
        for (int fouls = 0; fouls < 20; fouls++)
        {
            Play(anna, ben, first: 0);
            Play(ben, anna, first: 2);
        }

        Play(anna, ben, first: 0);
        Play(ben, anna, 2, (2, 3));
        // Ben spends all he has, including the pot he took, so calling off the match can't take
        // Anna's lost coins back from him.
        Server.RunCommand($"money {ben.Serial} gold -{GoldOf(ben)}");
        long left = GoldOf(anna);
        Restart();
        anna = SignInAgain(anna);
        Wait(61, anna);
        Assert.True(anna.Has<rs_pvp_called_off>());
        // Anna gets the two fees, 2 * 2000 = 4000, and not the coins she lost by fouls, as Ben has
        // nothing left to return. Paying her those as well would create coins.
        Assert.Equal((left + (2 * Fee), 0), (GoldOf(anna), GoldOf(ben)));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void When_the_server_dies_before_the_first_turn_both_players_hear_once_that_their_fees_are_back(bool dies)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        long gold = GoldOf(anna);
        foreach (Action<TableGame, TableGame> step in steps) step(anna, ben);
        // The fee is taken before the first turn, so there is something to give back in both
        // cases.
        Assert.Equal(gold - 100, GoldOf(anna));
        if (dies)
        {
            Restart();
            // A changed client tries to begin against somebody who is away.
            ben = new(SignInAgain(ben.Game));
            ben.Send(new rq_pvp_start());
        }
        else
        {
            ben.Game.Disconnect();
        }

        // The second round proves that the message isn't repeated and the fee isn't paid back
        // twice. Without a restart the fee returns as well, but no rs_pvp_called_off is sent.
        foreach (bool isFirst in new[] { true, false })
        {
            (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
            Assert.Equal((dies && isFirst, dies && isFirst), (anna.Has<rs_pvp_called_off>(), ben.Has<rs_pvp_called_off>()));
            Assert.Equal(gold, GoldOf(anna));
        }
    }

    [Fact]
    public void A_player_loses_after_three_turns_in_a_row_without_a_shot()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        int missedTurns = 0;
        bool hasShot = false;
        while (!ben.Has<rs_pvp_result>())
        {
            rs_pvp_turn_start turn = ben.Turn;
            bool isAnna = turn.userSerial == anna.Serial;
            // Anna misses two turns, shoots once and then misses three more, 2 + 3 = 5. The shot
            // has to reset the count, or she would lose at the third miss.
            if (isAnna && (missedTurns < 2 || hasShot))
            {
                // A turn still runs after 33 seconds and has passed to the opponent after 34.
                Wait(33, anna, ben);
                Assert.Equal(turn, ben.Turn);
                Wait(1, anna, ben);
                missedTurns++;
            }
            else
            {
                hasShot |= isAnna;
                Play(isAnna ? anna : ben, isAnna ? ben : anna, 0);
            }
        }

        Assert.Equal(5, missedTurns);
        Assert.Equal((ben.Serial, (int)EndReason.TimeOuts), (ben.Last<rs_pvp_result>().winnerSerial, ben.Last<rs_pvp_result>().result));
    }

    [Fact]
    public void A_cue_ball_in_hand_stays_where_it_is_when_the_time_runs_out()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        Wait(34, anna, ben);
        // Both send the shot because the test doesn't look whose turn it is. Its report gives the
        // next player the ball in hand.
        anna.Send(TableGame.Shot);
        ben.Send(TableGame.Shot);
        foreach (TableGame game in new[] { anna, ben }) game.Report(0);
        TableGame late = ben.Turn.userSerial == ben.Serial ? ben : anna, next = late == ben ? anna : ben;
        Assert.Equal(1, late.Turn.ballInHand);
        // Both coordinates can be held exactly in binary, so they can be compared for equality
        // after packing and unpacking.
        late.Send(new rq_pvp_ball_inhand_b { ballPosX = ShotBytes.Pack(0.25), ballPosY = ShotBytes.Pack(-0.5) });
        // Drops what the placing itself has caused, so that the message read below was sent when
        // the time ran out.
        late.Heard.Clear();

        Wait(34, anna, ben);
        rs_pvp_ball_inhand_b shown = late.Last<rs_pvp_ball_inhand_b>();
        Assert.Equal(
            (next.Serial, 0.25, -0.5),
            (shown.userSerial, ShotBytes.Unpack<double>(shown.ballPosX), ShotBytes.Unpack<double>(shown.ballPosY)));
        // The position must also reach a player who rejoins, not just those who were connected
        // when the turn changed.
        next = SignInAgain(next);
        Assert.NotEmpty(next.Last<rs_pvp_rejoin_match>().cueBallPos);
    }
}
