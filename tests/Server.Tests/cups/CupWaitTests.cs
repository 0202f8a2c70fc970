/*
 * Checks how long a finalist in a cup has to wait for the other one, and when a player who is away
 * or offline loses the place. Two clients play against simulated time: Begin puts both into the
 * cup, and ReachFinal then carries Anna to the final while Ben is still in his first match. From
 * there the tests let a player shoot, minimise the window or lose the connection, and read what
 * both clients have heard. ReachFinal empties Anna's messages as its last step, because WaitFor
 * and the count of calls search what she has heard since.
 */
using Felthaven.Server.Matches;
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Cups;

/// <summary>Anna and Ben play for one cup, each against computer players. Anna reaches the final before Ben.</summary>
public sealed class CupWaitTests : MatchTest
{
    /// <summary>Waiting times in seconds.</summary>
    const int Long = 35 * 60, Bearable = 6 * 60;

    [Fact]
    public void Nobody_waits_for_a_window_that_was_minimised_while_the_computer_plays()
    {
        (TableGame anna, TableGame ben) = ReachFinal();
        // Ben's shot hands the turn to the computer, as the next line confirms. He minimises the
        // window only then, so his absence begins in the computer's turn and not in his own.
        if (ben.Turn.userSerial == ben.Serial) Shoot(ben);
        Assert.NotEqual(ben.Serial, ben.Turn.userSerial);
        ben.Send(new rq_enter_background());
        Wait(150, anna);
        // Staying away hasn't won Ben the turn: it is still the computer's.
        Assert.NotEqual(ben.Serial, ben.Turn.userSerial);
        // The callback does nothing, so Ben gets no help. An endless wait would come back as
        // 14,400 seconds, far outside the limit of 360.
        Assert.InRange(WaitFor(anna, static _ => { }), 0, Bearable);
        Assert.Equal((int)EndReason.WasAway, ben.Last<rs_pvp_result>().result);
    }

    [Fact]
    public void Nobody_is_hurried_while_no_other_person_waits_for_the_next_round()
    {
        (TableGame anna, TableGame ben) = Begin();
        if (ben.Turn.userSerial == ben.Serial) Shoot(ben);
        ben.Send(new rq_enter_background());
        // Ben's window returns at step 360, after 361 seconds, which is longer than a waiting
        // finalist has to bear. His first shot follows at step 380, because the condition leaves
        // out 360 itself. Anna is still playing her own match, so his absence must cost him
        // nothing.
        for (int second = 0; second < Long; second++)
        {
            PassSeconds(1);
            if (second == Bearable) ben.Send(new rq_enter_foreground());
            if (second % 20 == 0) Shoot(anna);
            if (second % 20 == 0 && second > Bearable) Shoot(ben);
        }

        Assert.False(anna.Has<rs_pvp_result>() || ben.Has<rs_pvp_result>());
    }

    [Fact]
    public void A_waiting_finalist_who_loses_the_connection_keeps_the_place_and_hurries_nobody()
    {
        (TableGame anna, TableGame ben) = ReachFinal();
        if (ben.Turn.userSerial == ben.Serial) Shoot(ben);
        ben.Send(new rq_enter_background());
        // Ben is still away, but the one person who waited for him is now offline, so the next 360
        // seconds mustn't end his match.
        anna.Game.Disconnect();
        PassSeconds(Bearable);
        Assert.True(SignInAgain(anna).Has<rs_pvp_next_round>());
        Assert.False(ben.Has<rs_pvp_result>());
    }

    /// <param name="isReady">Whether Anna was at the screen where the final is called.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void A_finalist_with_a_minimised_window_has_three_minutes_to_come_to_the_final(bool isReady)
    {
        (TableGame anna, TableGame ben) = Begin();
        foreach (TableGame game in new[] { anna, ben })
        {
            // The command decides the player's current match. The first win leads to the
            // semi-final, the three presses bring the player to that table, and the second win
            // leads to the final.
            Server.RunCommand($"wins {game.Serial}");
            // A delay before the semi-final leaves the time for the final as it is.
            if (game == anna) Wait(60, anna, ben);
            foreach (Request press in new Request[] { new rq_pvp_ready(), new rq_pvp_ready(), new rq_pvp_start() }) game.Send(press);
            Server.RunCommand($"wins {game.Serial}");
            if (game == ben || isReady) game.Send(new rq_pvp_ready());
            // Anna goes through the loop first, so her window is already minimised while Ben still
            // has both matches to win.
            if (game == anna) anna.Send(new rq_enter_background());
        }

        ben.Send(new rq_pvp_ready());
        // This stays just below the 180 seconds that Anna is allowed.
        Wait(170, ben);
        Assert.False(ben.Has<rs_tournament_result>());
        anna.Send(new rq_enter_foreground());
        // Without this, Last could find the opponent of an earlier round and hide that the final
        // never began.
        anna.Heard.Clear();
        foreach (TableGame game in new[] { anna, anna, ben }) game.Send(new rq_pvp_ready());
        Assert.Equal(ben.Serial, anna.Last<rs_pvp_match_info_b>().userSerial);
    }

    /// <param name="silence">Seconds from each call to the lost connection.</param>
    /// <param name="allowed">Calls until the finalist is out.</param>
    [Theory, InlineData(0, 3), InlineData(170, 2)]
    public void A_finalist_who_loses_the_connection_at_each_call_is_soon_out(int silence, int allowed)
    {
        (TableGame anna, TableGame ben) = ReachFinal();
        Server.RunCommand($"wins {ben.Serial}");
        foreach (Request press in new Request[] { new rq_pvp_ready(), new rq_pvp_ready(), new rq_pvp_start() }) ben.Send(press);
        Server.RunCommand($"wins {ben.Serial}");
        // Without silence Ben is called three times before he is out. If he lets 170 seconds pass
        // at each call, two are enough.
        for (int calls = 1; calls <= allowed; calls++)
        {
            Assert.False(anna.Has<rs_tournament_result>());
            ben.Send(new rq_pvp_ready());
            // The count starts from zero in the final, because ReachFinal has emptied Anna's
            // messages.
            Assert.Equal(calls, anna.Count<rs_pvp_matched>());
            if (silence > 0) anna.Send(new rq_pvp_ready());
            Wait(silence, anna, ben);
            ben.Game.Disconnect();
            // Anna's client answers each call, but only when Ben has gone.
            anna.Send(new rq_pvp_ready());
            // After the last call Ben gets neither time nor a new connection, so Anna must have
            // won by the answer she has just sent.
            if (calls < allowed) Wait(50, anna);
            if (calls < allowed) ben = SignInAgain(ben);
        }

        Assert.Equal(anna.Serial, anna.Last<rs_tournament_result>().winnerSerial);
    }

    [Fact]
    public void The_half_hour_for_a_cup_round_begins_when_somebody_waits()
    {
        (TableGame anna, TableGame ben) = Begin();
        // She waits for a moment, until her next table is there.
        Server.RunCommand($"wins {anna.Serial}");
        anna.Send(new rq_pvp_ready());
        Shoot(ben);
        foreach (Request press in new Request[] { new rq_pvp_ready(), new rq_pvp_start() }) anna.Send(press);
        // Both play for 105 steps of 20 seconds, 2,100 in all. A half hour counted from Anna's
        // first short wait would be over by now.
        for (int second = 0; second < Long; second += 20)
        {
            PassSeconds(20);
            foreach (TableGame game in new[] { anna, ben }) Shoot(game);
        }

        Server.RunCommand($"wins {anna.Serial}");
        anna.Send(new rq_pvp_ready());
        // Now Anna waits for 360 seconds while Ben keeps shooting. Only these may count against
        // him, so he must still be in his match.
        for (int second = 0; second < Bearable; second += 20)
        {
            Wait(20, anna);
            Shoot(ben);
        }

        Assert.False(ben.Has<rs_pvp_result>());
    }

    [Fact]
    public void A_finalist_with_a_bad_connection_waits_no_longer_than_others()
    {
        (TableGame anna, TableGame ben) = ReachFinal();
        // The loop can't run for ever: at second 2,120 the range check fails if Ben still has no
        // result.
        for (int second = 0; !ben.Has<rs_pvp_result>(); second += 20)
        {
            Assert.InRange(second, 0, Long);
            // Anna is cut off at 0, 600, 1,200 and 1,800 seconds and returns after Ben's shot. If
            // a lost connection started her wait afresh, the limit of 2,100 would be missed.
            if (second % 600 == 0) anna.Game.Disconnect();
            Shoot(ben);
            if (second % 600 == 0) anna = SignInAgain(anna);
            anna.Send(new rq_pvp_ready());
            Wait(20, anna, ben);
        }
    }

    [Fact]
    public void Nobody_waits_for_ever_for_somebody_who_only_pushes_the_ball()
    {
        (TableGame anna, TableGame ben) = ReachFinal();
        // A shot every 25 seconds keeps Ben active, so it is the length of his match that ends it,
        // with a different reason from that for being away.
        Assert.InRange(WaitFor(anna, second =>
        {
            if (second % 25 == 0) Shoot(ben);
        }), 0, Long);
        Assert.Equal((int)EndReason.TookTooLong, ben.Last<rs_pvp_result>().result);
    }

    [Fact]
    public void Nobody_waits_for_ever_for_a_window_that_comes_back_again_and_again_while_its_balls_roll()
    {
        (TableGame anna, TableGame ben) = ReachFinal();
        // Only the shot is sent, without the report that Shoot adds, so the balls are still
        // rolling for the server.
        ben.Send(TableGame.Shot);
        Assert.InRange(WaitFor(anna, second =>
        {
            if (second % 30 == 0) ben.Send(new rq_enter_foreground());
        }), 0, Bearable);
    }

    /// <summary>Shoots for the player or for the computer: the player's client plays for both.</summary>
    static void Shoot(TableGame game)
    {
        game.Send(TableGame.Shot);
        game.Report(0);
    }

    /// <returns>Seconds until Anna is called to the final, or has won it.</returns>
    int WaitFor(TableGame anna, Action<int> meanwhile)
    {
        // Four hours is more than any limit checked here, so a wait without end fails the caller's
        // check instead of hanging the test. The callback runs before its second passes and
        // therefore sees 0 first.
        int second = 0;
        for (; second < 4 * 3600 && !anna.Has<rs_pvp_matched>() && !anna.Has<rs_tournament_result>(); second++)
        {
            meanwhile(second);
            PassSeconds(1);
            if (second % 5 == 0) anna.Send(new rq_alive());
        }

        return second;
    }

    (TableGame Anna, TableGame Ben) Begin()
    {
        (TableGame anna, TableGame ben) = (Come("Anna's computer"), Come("Ben's computer"));
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_register_b { battleStage = 1112, eventStage = 1201 });
        PassSeconds(20);
        Enter(anna, ben);
        return (anna, ben);
    }

    (TableGame Anna, TableGame Ben) ReachFinal()
    {
        (TableGame anna, TableGame ben) = Begin();
        Server.RunCommand($"wins {anna.Serial}");
        foreach (Request press in new Request[] { new rq_pvp_ready(), new rq_pvp_ready(), new rq_pvp_start() }) anna.Send(press);
        Server.RunCommand($"wins {anna.Serial}");
        anna.Send(new rq_pvp_ready());
        // The calls to Anna's earlier matches would otherwise end WaitFor at once with 0 seconds.
        anna.Heard.Clear();
        return (anna, ben);
    }
}
