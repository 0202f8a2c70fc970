/*
 * Plays whole cups of three rounds and checks money, pairings and what is left behind when players
 * leave or the server restarts. A cup runs in a cycle: Join registers the players and brings them
 * to their tables, Win ends a match by command, rq_pvp_ready asks for the next round, and Sit
 * takes the players to the new table. WinAll repeats this without knowing where the player stands.
 * Many tests end with AssertNoCup, which restarts the server, so nothing may follow that needs the
 * old connections.
 */
using Felthaven.Server.Cups;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Cups;

/// <summary>Eight players, of whom the loser of each match is out. Bots fill the places that no person wants.</summary>
public sealed class CupTests : MatchTest
{
    /// <summary>
    /// The prize is 95 percent of the eight fees: 8000 less 400 is 7600. A winner therefore ends
    /// 6600 above the gold from before the cup.
    /// </summary>
    const int TopFloor = 1112, TownCup = 1201, Fee = 1000, Prize = 7600;

    /// <summary>What a client may send between two rounds, perhaps to win twice.</summary>
    static readonly Request[] presses =
        [new rq_pvp_reentry(), new rq_pvp_start(), new rq_pvp_ready(), new rq_pvp_ready(), new rq_pvp_reentry()];

    [Fact]
    public void Three_rounds_cost_one_fee_and_bring_one_prize_whatever_is_pressed_in_between()
    {
        TableGame anna = Come("Anna's computer");
        long gold = GoldOf(anna);
        Join(anna);
        Assert.Equal(Fee, anna.Last<rs_pvp_entry_fee>().entryFee);
        HashSet<long> opponents = [];
        for (int round = 0; round < 3; round++)
        {
            // The balance is the same in each round, so neither a second fee nor an early prize
            // has slipped in.
            Assert.Equal(gold - Fee, GoldOf(anna));
            // Add returns false for somebody already in the set, so meeting the same opponent
            // twice fails here.
            Assert.True(opponents.Add(anna.Last<rs_pvp_match_info_b>().userSerial));
            Win(anna);
            // Sent after the final too, where none of it may bring a second prize or a new cup.
            foreach (Request press in presses) anna.Send(press);
            if (round < 2) Sit(anna);
        }

        // Later rounds announce a fee too, but of 0.
        Assert.Equal(0, anna.Last<rs_pvp_entry_fee>().entryFee);
        Assert.Equal(anna.Serial, anna.Last<rs_tournament_result>().winnerSerial);
        // Leaves time for anything that might still be paid late.
        Wait(400, anna);
        Assert.Equal(gold - Fee + Prize, GoldOf(anna));

        // The profile counts each round as a match, in its column for cups.
        rs_user_info info = anna.Game.Ask<rs_user_info>(new rq_user_info { userSerial = anna.Serial });
        // The profile's prize is the full 7600, without the fee taken off.
        Assert.Equal((0, 3, 3, (long)Prize), (info.playCnt[0], info.playCnt[1], info.winCnt[1], info.wonPrize));
        Server.Do(context => Assert.Equal(3, context.PlayerOf(anna.Serial).Purse.PvpCoins));
        AssertNoCup();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_player_who_loses_in_a_cup_has_lost_the_fee_and_may_enter_another_room(int won)
    {
        TableGame anna = Come("Anna's computer");
        long gold = GoldOf(anna);
        Join(anna);
        // Counts the parameter itself down: 0 loses in the first round, 1 in the second and 2 in
        // the final.
        for (; won > 0; won--)
        {
            Win(anna);
            anna.Send(new rq_pvp_ready());
            Sit(anna);
        }

        Server.RunCommand($"loses {anna.Serial}");
        Assert.NotEqual(anna.Serial, anna.Last<rs_pvp_result>().winnerSerial);
        foreach (Request press in presses) anna.Send(press);
        anna.Send(new rq_pvp_leave());
        Wait(400, anna);
        Assert.Equal(gold - Fee, GoldOf(anna));
        // Neither the presses nor the long wait may have called the loser to another match.
        Assert.False(anna.Has<rs_pvp_matched>());
        MeetComputer(anna);
        // The match against the computer must be over as well, because AssertNoCup also looks for
        // rows of matches.
        anna.Send(new rq_pvp_leave());
        AssertNoCup();
    }

    [Fact]
    public void Two_players_who_enter_a_cup_together_meet_in_the_final_and_see_who_still_plays()
    {
        (TableGame anna, TableGame ben) = (Come("Anna's computer"), Come("Ben's computer"));
        Join(anna, ben);
        // Two persons and six bots make eight different players.
        Assert.Equal(8, anna.Last<rs_group_match_user_info>().userSerial.Distinct().Count());
        Wait(80, anna, ben);
        // The seven entries are the four matches of the first round, the two of the second and the
        // final at index 6. In this test 2 stands for a match being played, 1 for one where a
        // player waits, and 0 for one that hasn't begun.
        Assert.Equal([2, 2, 2, 2, 0, 0, 0], anna.Last<rs_tournament_match_info>().matchState);
        for (int round = 0; round < 2; round++)
        {
            Win(anna);
            anna.Send(new rq_pvp_ready());
            // After her second win there is no table to go to yet, since the final still lacks its
            // other player.
            if (round == 0) Sit(anna);
        }

        // Anna waits in the final for the winner of the other half, where Ben still plays.
        rs_tournament_match_info bracket = anna.Last<rs_tournament_match_info>();
        Assert.Equal(
            (2, 1, anna.Serial),
            (bracket.matchState[bracket.userSerial1.IndexOf(ben.Serial)], bracket.matchState[6], bracket.userSerial1[6]));
        Assert.False(anna.Has<rs_pvp_matched>());
        // Meanwhile no friend can challenge her to another match.
        Server.RunCommand($"befriend {anna.Serial} {ben.Serial}");
        ben.Send(new rq_pvp_invite { partnerSerial = anna.Serial, battleStage = BackPorch });
        Assert.Equal(2, ben.Last<rs_pvp_invite>().result);
        for (int round = 0; round < 2; round++)
        {
            Win(ben);
            ben.Send(new rq_pvp_ready());
            if (round == 0) Sit(ben);
        }

        Sit(anna, ben);
        Assert.Equal(anna.Serial, ben.Last<rs_pvp_match_info_b>().userSerial);
        (long coins, long others) = (GoldOf(anna), GoldOf(ben));
        Win(ben);
        // The winner gets the whole prize and the loser of the final nothing.
        Assert.Equal((coins, others + Prize), (GoldOf(anna), GoldOf(ben)));
        Assert.Equal(ben.Serial, anna.Last<rs_tournament_result>().winnerSerial);
        AssertNoCup();
    }

    /// <summary>Ways in which a player may leave a cup.</summary>
    static readonly Dictionary<string, Action<TableGame>> ways = new()
    {
        ["leaves"] = static game => game.Send(new rq_pvp_leave()),
        ["cancels"] = static game => game.Send(new rq_pvp_unregister()),
        ["other room"] = static game => game.Send(new rq_pvp_register { battleStage = BackPorch }),
        ["nearby"] = static game => game.Send(new rq_pvp_register_geomatch { stageindex = 1102 }),
        ["same room"] = static game => game.Send(new rq_pvp_register_b { battleStage = TopFloor, eventStage = TownCup }),
        ["line"] = static game => game.Game.Disconnect(),
        ["account"] = static game => game.Send(new rq_unregist_account()),
        ["sleeps"] = static _ => { },
    };

    /// <summary>
    /// Each way to leave at each moment, from 0, the call to the first round, to 7, the table of the final. At a table, clients can't
    /// cancel.
    /// </summary>
    public static TheoryData<string, int> Leavers =>
        new(from way in ways.Keys from moment in Enumerable.Range(0, 8) where way != "cancels" || !HasTable(moment) select (way, moment));

    /// <summary>
    /// Moments 1, 4 and 7 are the tables of the three rounds. Between them lie a won match, at 2
    /// and 5, and the call to the next round, at 3 and 6.
    /// </summary>
    static bool HasTable(int moment) => moment % 3 == 1;

    [Theory, MemberData(nameof(Leavers))]
    public void When_one_player_leaves_a_cup_the_other_can_still_win_it_once(string way, int moment)
    {
        (TableGame anna, TableGame ben) = (Come("Anna's computer"), Come("Ben's computer"));
        (long gold, long others) = (GoldOf(anna), GoldOf(ben));
        // Doesn't use Join, which would seat the players at once, because moment 0 is the call
        // before anybody has a table.
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_register_b { battleStage = TopFloor, eventStage = TownCup });
        PassSeconds(20);
        // Each step leads to the next moment: to a table by sitting down, from a table by winning,
        // and otherwise by pressing ready. For moment 4 that is sit, win, ready, sit.
        for (int step = 1; step <= moment; step++)
        {
            if (HasTable(step)) Sit(anna, ben);
            else foreach (TableGame game in new[] { anna, ben })
            {
                if (HasTable(step - 1)) Win(game);
                else game.Send(new rq_pvp_ready());
            }
        }

        ways[way](ben);
        // These ways ask for a new match. It is taken back, so that it neither costs Ben another
        // fee nor leaves a match behind for the last check.
        if (way is "other room" or "nearby" or "same room") ben.Send(new rq_pvp_unregister());
        WinAll(anna);
        Assert.Equal(gold - Fee + Prize, GoldOf(anna));
        // The fee is due when a player goes to the first table, so leaving at moment 0 costs
        // nothing and later 1000. With the account gone there is no balance to look at.
        if (way != "account") Assert.Equal(moment == 0 ? others : others - Fee, GoldOf(ben));
        AssertNoCup();
    }

    [Theory]
    [MemberData(nameof(Losses))]
    public void A_returning_player_plays_on_in_a_cup_unless_the_server_died_between_two_rounds(int moment, bool dies)
    {
        TableGame anna = Come("Anna's computer");
        long gold = GoldOf(anna);
        anna.Send(new rq_pvp_register_b { battleStage = TopFloor, eventStage = TownCup });
        PassSeconds(2);
        // Four steps make a round: ready to sit down, start, win, and ready for the next call.
        // After 5 steps, for example, Anna has won one match and sits at her second table.
        for (int step = 0; step < moment; step++)
        {
            if (step % 4 == 1) anna.Send(new rq_pvp_start());
            else if (step % 4 == 2) Win(anna);
            else anna.Send(new rq_pvp_ready());
        }

        // She has a table at moments 1, 2, 5, 6, 9 and 10. At 3, 4, 7 and 8 she is between rounds,
        // and a cup without any other person at a table ends with the server.
        bool hasTable = moment % 4 is 1 or 2, isCalledOff = dies && !hasTable;
        if (dies) Restart();
        else anna.Game.Disconnect();
        // A lost line leaves the cup running, and 50 seconds are still soon enough to return.
        if (!dies) PassSeconds(50);
        anna = SignInAgain(anna);
        Assert.Equal(
            (hasTable ? TownCup : 0, isCalledOff), (anna.Last<rs_pvp_rejoinable_match>().stageIndex, anna.Has<rs_pvp_called_off>()));
        // In a cup that was called off this is answered with rs_pvp_closed; otherwise it brings
        // the state of the cup.
        if (!hasTable) anna.Send(new rq_pvp_ready());
        Assert.Equal(isCalledOff, anna.Has<rs_pvp_closed>());
        Assert.Equal(!isCalledOff, anna.Has<rs_group_match_user_info>() && anna.Has<rs_tournament_match_info>());
        if (!isCalledOff) WinAll(anna);
        // Calling off gives the fee back; otherwise the cup is played to its end and pays as
        // usual.
        Assert.Equal(isCalledOff ? gold : gold - Fee + Prize, GoldOf(anna));
        // The news of a cup that was called off is told at one login and not again at the next.
        Assert.False(SignInAgain(anna).Has<rs_pvp_called_off>());
        AssertNoCup();
    }

    /// <summary>
    /// Ten moments, each with a lost line and with a dead server, make 20 cases. The last is the
    /// final being played.
    /// </summary>
    public static TheoryData<int, bool> Losses =>
        new(from moment in Enumerable.Range(1, 10) from dies in new[] { false, true } select (moment, dies));

    [Fact]
    public void Two_opponents_who_both_leave_dont_stop_the_cup()
    {
        TableGame[] games = [Come("Anna's computer"), Come("Ben's computer"), Come("Cleo's computer"), Come("Dan's computer")];
        (TableGame anna, TableGame ben, TableGame cleo, TableGame dan) = (games[0], games[1], games[2], games[3]);
        long gold = GoldOf(anna);
        Join(games);
        foreach (TableGame game in games) Win(game);
        foreach (TableGame game in games) game.Send(new rq_pvp_ready());
        // Ben and Dan are to meet in the other half.
        Sit(games);
        // Fixes who meets whom, since the test only makes sense if Ben and Dan are opponents.
        Assert.Equal((cleo.Serial, dan.Serial), (anna.Last<rs_pvp_match_info_b>().userSerial, ben.Last<rs_pvp_match_info_b>().userSerial));
        foreach (TableGame game in new[] { ben, dan }) game.Game.Disconnect();
        // Nobody from the other half may come to the final, and still Anna has to be able to win.
        WinAll(anna);
        Assert.Equal(gold - Fee + Prize, GoldOf(anna));
        AssertNoCup();
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_round_that_others_give_up_at_a_table_or_before_brings_no_more_than_any_match(bool isAtTable)
    {
        TableGame[] games = [Come("Anna's computer"), Come("Ben's computer"), Come("Cleo's computer")];
        (TableGame anna, TableGame ben, TableGame cleo) = (games[0], games[1], games[2]);
        // Anna begins with 4 already counted in Had for today, and the rounds given up below come
        // on top of that.
        Server.Do(context =>
            (context.PlayerOf(anna.Serial).Get<Forfeits>().Day, context.PlayerOf(anna.Serial).Get<Forfeits>().Had) = (context.Now.Date, 4));
        Join(games);
        // Read after Join, so the fee is already gone from this sum, unlike in most other tests
        // here.
        long gold = GoldOf(anna);
        foreach (TableGame game in games) Win(game);
        TableGame[] ready = isAtTable ? games : [anna, ben];
        foreach (TableGame game in ready) game.Send(new rq_pvp_ready());
        if (isAtTable) Sit(games);
        cleo.Send(new rq_pvp_leave());
        // With Cleo gone before the call, Anna has no opponent in this round, and only Ben has a
        // table to go to.
        if (!isAtTable) Sit(ben);
        Assert.Equal(gold, GoldOf(anna));
        Win(ben);
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_ready());
        Sit(anna, ben);
        ben.Send(new rq_pvp_leave());
        // Winning the cup because Ben gives up the final brings 1000 here and not the full 7600.
        Assert.Equal(gold + Fee, GoldOf(anna));
    }

    /// <summary>Anna sits at a table and comes back, Ben is between two rounds, and the third player never returns.</summary>
    [Fact]
    public void After_the_server_has_died_a_cup_goes_on_if_anybody_was_at_a_table()
    {
        TableGame[] games = [Come("Anna's computer"), Come("Ben's computer"), Come("Cleo's computer")];
        (TableGame anna, TableGame ben) = (games[0], games[1]);
        (long gold, long others) = (GoldOf(anna), GoldOf(ben));
        Join(games);
        // Puts Ben between two rounds while Anna still sits at her first table, which keeps the
        // cup alive over the restart.
        Win(ben);
        Restart();
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        Assert.False(ben.Has<rs_pvp_called_off>());
        Assert.True(ben.Has<rs_pvp_next_round>());
        // Ben may play on, so his fee isn't paid back.
        Assert.Equal(others - Fee, GoldOf(ben));
        ben.Send(new rq_pvp_leave());
        WinAll(anna);
        Assert.Equal(gold - Fee + Prize, GoldOf(anna));
        AssertNoCup();
    }

    /// <param name="isCalled">Whether Ben had been called to the next round when the server died.</param>
    /// <param name="looksIn">Whether Ben comes back in time, but leaves again at once.</param>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void After_the_server_died_only_players_who_never_returned_in_time_get_their_fees_back(bool isCalled, bool looksIn)
    {
        (TableGame anna, TableGame ben) = (Come("Anna's computer"), Come("Ben's computer"));
        // Read before the fee is paid, so getting it back means exactly this sum.
        long gold = GoldOf(ben);
        Join(anna, ben);
        Win(ben);
        if (isCalled) ben.Send(new rq_pvp_ready());
        Restart();
        anna = SignInAgain(anna);
        if (looksIn) SignInAgain(ben).Game.Disconnect();
        // Lets the time for returning run out. Anna is back and keeps the cup going meanwhile.
        Wait(70, anna);
        Assert.Equal(!looksIn, SignInAgain(ben).Has<rs_pvp_called_off>());
        // Somebody who looked in had the chance to play on and loses the 1000; somebody who stayed
        // away gets them back.
        Assert.Equal(looksIn ? gold - Fee : gold, GoldOf(ben));
    }

    [Fact]
    public void A_final_that_is_given_up_after_the_server_died_still_counts_as_played()
    {
        (TableGame anna, TableGame ben) = (Come("Anna's computer"), Come("Ben's computer"));
        Join(anna, ben);
        // Both win two rounds and are seated again after each, so the loop ends at the table of
        // the final.
        for (int round = 0; round < 2; round++)
        {
            foreach (TableGame game in new[] { anna, ben }) Win(game);
            foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_ready());
            Sit(anna, ben);
        }

        // The final has been going on for over a minute before the server stops, and that must not
        // be forgotten with the restart.
        Wait(70, anna, ben);
        Restart();
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        ben.Send(new rq_pvp_leave());
        Assert.Equal(anna.Serial, anna.Last<rs_tournament_result>().winnerSerial);
        // A win by forfeit would be reported with this message.
        Assert.False(anna.Has<rs_pvp_forfeit>());
    }

    [Fact]
    public void Abandoned_cups_are_removed_and_the_next_one_can_be_won()
    {
        // Each player enters a cup and never returns after the restart, so three cups are left
        // without anybody in them.
        foreach (string name in new[] { "Anna's computer", "Carl's computer", "Dora's computer" })
        {
            Join(Come(name));
            Restart();
        }

        SkipHours(25);
        TableGame ben = Come("Ben's computer");
        // Ben has no money left for the second round, which costs nothing.
        Join(ben);
        // Taking exactly what Ben has is allowed, as it leaves 0. At the end he therefore owns the
        // prize and nothing else.
        Server.RunCommand($"money {ben.Serial} gold -{GoldOf(ben)}");
        WinAll(ben);
        Assert.Equal(Prize, GoldOf(ben));
        AssertNoCup();
    }

    [Fact]
    public void An_old_cup_that_cant_be_resumed_keeps_no_other_from_beginning()
    {
        Server.Do(static context =>
        {
            // It has no pairings.
            context.Get<Cup>(1).Room = TownCup;
            // Lists the cup among the open ones, so that the server comes upon it and tries to go
            // on with it.
            context.SetScore("Open cups", 1, 1);
        });
        Join(Come("Anna's computer"));
        // The failure is logged once, and the new cup has begun nevertheless.
        Assert.Contains("has failed", Assert.Single(Log), StringComparison.Ordinal);
        // The entry was expected, so it is taken out of the log again.
        Log.Clear();
    }

    /// <summary>Plays on until the player has won the cup.</summary>
    void WinAll(TableGame game)
    {
        for (int tries = 0; !game.Has<rs_tournament_result>(); tries++)
        {
            // With 10 seconds for each try this allows ten minutes of game time before the test
            // fails instead of running on for ever.
            Assert.True(tries < 60, "The cup hangs.");
            // Ready and start are sent in each try, whether the player is waiting, called or
            // already seated, so the loop needs no knowledge of the round.
            game.Send(new rq_pvp_ready());
            game.Send(new rq_pvp_start());
            Wait(10, game);
            try
            {
                Win(game);
            }
            catch (FormatException)
            {
                // The player has no match to win yet, but waits for an opponent.
            }
        }

        Wait(400, game);
        // After the long wait there must still be one result, so the cup wasn't won twice.
        Assert.Equal((1, game.Serial), (game.Count<rs_tournament_result>(), game.Last<rs_tournament_result>().winnerSerial));
    }

    /// <summary>Enters all players for the same cup, and brings them to their first tables.</summary>
    void Join(params TableGame[] games)
    {
        // Everybody registers before time moves on, so that they come into the same cup.
        foreach (TableGame game in games) game.Send(new rq_pvp_register_b { battleStage = TopFloor, eventStage = TownCup });
        PassSeconds(games.Length > 1 ? 20 : 2);
        Sit(games);
    }

    /// <summary>
    /// Throws a FormatException if the player has no match to win, which WinAll takes as a sign to
    /// wait.
    /// </summary>
    void Win(TableGame game) => Server.RunCommand($"wins {game.Serial}");

    /// <summary>Brings players who were called to the next round to their tables.</summary>
    static void Sit(params TableGame[] games)
    {
        Enter(games);
        // Forgets the call just answered, so that a later Has or Enter sees a new call and not
        // this one.
        foreach (TableGame game in games) game.Heard.RemoveAll(static message => message is rs_pvp_matched or rs_pvp_start);
    }

    /// <summary>Checks that nothing of the cup stays in the server's file.</summary>
    void AssertNoCup() => Restart(() => Assert.DoesNotContain(ListRows(), static row => row.Kind is "Cup" or "Match"));
}
