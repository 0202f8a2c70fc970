using Felthaven.Server.Matches;
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Cups;

/// <summary>Anna and Ben play for one cup, each against computer players. She is in the final before him.</summary>
public sealed class CupWaitTests : MatchTest
{
    /// <summary>Seconds.</summary>
    const int Long = 35 * 60, Bearable = 6 * 60;

    [Fact]
    public void Nobody_waits_for_a_window_that_was_minimised_while_the_computer_plays()
    {
        (TableGame anna, TableGame ben) = ReachFinal();
        if (ben.Turn.userSerial == ben.Serial) Shoot(ben);
        Assert.NotEqual(ben.Serial, ben.Turn.userSerial);
        ben.Send(new rq_enter_background());
        Wait(150, anna);
        // Whoever is back by now has won nothing by it: the computer still has its turn.
        Assert.NotEqual(ben.Serial, ben.Turn.userSerial);
        Assert.InRange(WaitFor(anna, static _ => { }), 0, Bearable);
        Assert.Equal((int)EndReason.WasAway, ben.Last<rs_pvp_result>().result);
    }

    [Fact]
    public void Nobody_is_hurried_while_the_other_person_still_plays_his_own_round()
    {
        (TableGame anna, TableGame ben) = Begin();
        if (ben.Turn.userSerial == ben.Serial) Shoot(ben);
        ben.Send(new rq_enter_background());
        for (int second = 0; second < Long; second++)
        {
            Pass(1);
            if (second == Bearable) ben.Send(new rq_enter_foreground());
            if (second % 20 == 0) Shoot(anna);
            if (second % 20 == 0 && second > Bearable) Shoot(ben);
        }

        Assert.False(anna.Has<rs_pvp_result>() || ben.Has<rs_pvp_result>());
    }

    [Fact]
    public void Whose_line_is_lost_before_anybody_waits_for_her_keeps_her_place_and_hurries_nobody()
    {
        (TableGame anna, TableGame ben) = ReachFinal();
        if (ben.Turn.userSerial == ben.Serial) Shoot(ben);
        ben.Send(new rq_enter_background());
        anna.Game.Disconnect();
        Pass(Bearable);
        Assert.True(Return(anna).Has<rs_pvp_next_round>());
        Assert.False(ben.Has<rs_pvp_result>());
    }

    /// <param name="isReady">She was at the screen where the final is called.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void Whose_window_is_minimised_when_her_final_is_called_has_three_minutes(bool isReady)
    {
        (TableGame anna, TableGame ben) = Begin();
        foreach (TableGame game in new[] { anna, ben })
        {
            Server.Order($"wins {game.Serial}");
            foreach (Request press in new Request[] { new rq_pvp_ready(), new rq_pvp_ready(), new rq_pvp_start() }) game.Send(press);
            Server.Order($"wins {game.Serial}");
            if (game == ben || isReady) game.Send(new rq_pvp_ready());
            if (game == anna) anna.Send(new rq_enter_background());
        }

        ben.Send(new rq_pvp_ready());
        Wait(170, ben);
        Assert.False(ben.Has<rs_tournament_result>());
        anna.Send(new rq_enter_foreground());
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
        Server.Order($"wins {ben.Serial}");
        foreach (Request press in new Request[] { new rq_pvp_ready(), new rq_pvp_ready(), new rq_pvp_start() }) ben.Send(press);
        Server.Order($"wins {ben.Serial}");
        for (int calls = 1; calls <= allowed; calls++)
        {
            Assert.False(anna.Has<rs_tournament_result>());
            ben.Send(new rq_pvp_ready());
            Assert.Equal(calls, anna.Count<rs_pvp_matched>());
            if (silence > 0) anna.Send(new rq_pvp_ready());
            Wait(silence, anna, ben);
            ben.Game.Disconnect();
            // Her window answers each call, a moment too late.
            anna.Send(new rq_pvp_ready());
            if (calls < allowed) Wait(50, anna);
            if (calls < allowed) ben = Return(ben);
        }

        Assert.Equal(anna.Serial, anna.Last<rs_tournament_result>().winnerSerial);
    }

    [Fact]
    public void Half_an_hour_begins_when_somebody_waits()
    {
        (TableGame anna, TableGame ben) = Begin();
        // She waits for a moment, until her next table is there.
        Server.Order($"wins {anna.Serial}");
        anna.Send(new rq_pvp_ready());
        Shoot(ben);
        foreach (Request press in new Request[] { new rq_pvp_ready(), new rq_pvp_start() }) anna.Send(press);
        for (int second = 0; second < Long; second += 20)
        {
            Pass(20);
            foreach (TableGame game in new[] { anna, ben }) Shoot(game);
        }

        Server.Order($"wins {anna.Serial}");
        anna.Send(new rq_pvp_ready());
        for (int second = 0; second < Bearable; second += 20)
        {
            Wait(20, anna);
            Shoot(ben);
        }

        Assert.False(ben.Has<rs_pvp_result>());
    }

    [Fact]
    public void Whoever_waits_with_a_bad_line_waits_no_longer()
    {
        (TableGame anna, TableGame ben) = ReachFinal();
        for (int second = 0; !ben.Has<rs_pvp_result>(); second += 20)
        {
            Assert.InRange(second, 0, Long);
            if (second % 600 == 0) anna.Game.Disconnect();
            Shoot(ben);
            if (second % 600 == 0) anna = Return(anna);
            anna.Send(new rq_pvp_ready());
            Wait(20, anna, ben);
        }
    }

    [Fact]
    public void Nobody_waits_for_ever_for_somebody_who_only_pushes_the_ball()
    {
        (TableGame anna, TableGame ben) = ReachFinal();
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
        ben.Send(TableGame.Shot);
        Assert.InRange(WaitFor(anna, second =>
        {
            if (second % 30 == 0) ben.Send(new rq_enter_foreground());
        }), 0, Bearable);
    }

    /// <summary>For himself or for the computer: his game plays for both.</summary>
    static void Shoot(TableGame game)
    {
        game.Send(TableGame.Shot);
        game.Report(0);
    }

    /// <returns>Seconds until her final is called or won.</returns>
    int WaitFor(TableGame anna, Action<int> meanwhile)
    {
        int second = 0;
        for (; second < 4 * 3600 && !anna.Has<rs_pvp_matched>() && !anna.Has<rs_tournament_result>(); second++)
        {
            meanwhile(second);
            Pass(1);
            if (second % 5 == 0) anna.Send(new rq_alive());
        }

        return second;
    }

    (TableGame Anna, TableGame Ben) Begin()
    {
        (TableGame anna, TableGame ben) = (Come("Anna's computer"), Come("Ben's computer"));
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_register_b { battleStage = 1112, eventStage = 1201 });
        Pass(20);
        Enter(anna, ben);
        return (anna, ben);
    }

    (TableGame Anna, TableGame Ben) ReachFinal()
    {
        (TableGame anna, TableGame ben) = Begin();
        Server.Order($"wins {anna.Serial}");
        foreach (Request press in new Request[] { new rq_pvp_ready(), new rq_pvp_ready(), new rq_pvp_start() }) anna.Send(press);
        Server.Order($"wins {anna.Serial}");
        anna.Send(new rq_pvp_ready());
        anna.Heard.Clear();
        return (anna, ben);
    }
}
