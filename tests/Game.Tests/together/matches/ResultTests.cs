/*
 * Checks what players see and receive between the end of a match and whatever follows: the shown
 * prizes and experience, the purse, rematches, the frames of a series and the way home after a
 * lost connection. EnterRich or EnterLobby brings clients to a room, BeginToPlay starts the match,
 * a server command such as wins ends it, and ReturnToLobby opens the result; these have to come in
 * that order. Leave and the wires' switches then disturb the sequence at chosen moments. Amounts
 * are compared between the labels on the screen, the client's profile and the server's purse.
 */
using System.Globalization;
using Felthaven.Game.Rewards.Levels;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>From the last shot of a match to the next match, or to the rooms.</summary>
public sealed class ResultTests : TogetherTest
{
    /// <summary>
    /// The entrance fee of the rooms 1101, 5101 and 5201. Who wins is shown the whole prize, so the
    /// fee must be subtracted to get the change of the purse.
    /// </summary>
    const int Fee = 100;

    /// <summary>
    /// The steps from play to an agreed rematch, in the order in which they happen. The test that
    /// uses them lets Ben leave at just one of them.
    /// </summary>
    public enum Moment
    {
        /// <summary>
        /// No winner has been named yet, so Ben's leaving decides the match.
        /// </summary>
        Plays,
        /// <summary>
        /// The winner is named, but both games are still at the table.
        /// </summary>
        AtTheTable,
        /// <summary>
        /// Anna's result is on the screen, but she may not have her buttons yet.
        /// </summary>
        SeesWinner,
        /// <summary>
        /// Anna can already choose between another game and the way out.
        /// </summary>
        CanChoose,
        /// <summary>
        /// Anna alone has asked for another game.
        /// </summary>
        HasAsked,
        /// <summary>
        /// Both have asked, and the next match is about to begin.
        /// </summary>
        HasAgreed,
    }

    [Fact]
    public void After_each_of_ten_matches_the_purse_has_changed_by_what_the_screen_says()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand("rematches on");
        // So that no new level brings Gold, too.
        Server.RunCommand($"level {account} 20");
        Run(1);
        // Read before she enters the room, so the fee is still in it.
        long coins = anna.Ask(Coins);
        anna.Do(Seat.EnterRoom, 1101);
        for (int match = 1; match <= 10; match++)
        {
            BeginToPlay(anna);
            Assert.Equal(coins - Fee, anna.Ask(Coins));
            // Matches 3, 6 and 9 are lost and the other seven won.
            bool wins = match % 3 != 0;
            Server.RunCommand($"{(wins ? "wins" : "loses")} {account}");
            ReturnToLobby(anna);
            Until("she can play again", () => anna.Ask(static () => Seat.Hand.Find("Again") != null));
            // OwnPrize takes the leftmost label below a Prize object, which needs the result to be
            // open. Blanks are removed first, so "1 200" is read as 1200.
            long shown = anna.Ask(OwnPrize);
            Assert.Equal(wins, shown > 0);
            // A win shows the prize without regard to the fee, and a loss shows the fee as a
            // negative number. From 1000 coins, a win shown as 180 leads to 1080, and a loss shown
            // as -100 then to 980.
            coins += wins ? shown - Fee : shown;
            Assert.Equal(coins, anna.Ask(Coins));
            // Starts the next round of the loop. After the tenth match it leads to the table that
            // is awaited below.
            anna.Do(static () => Seat.Hand.Press("Again"));
        }

        Until("she is at the table once more", () => anna.Ask(Seat.Scene) == "GameScene");
    }

    [Theory]
    [InlineData("wins", "Played", 40)]
    [InlineData("loses", "Played", 20)]
    [InlineData("loses", "TimeOuts", 0)]
    public void The_result_shows_the_experience_that_the_player_gets(string end, string reason, int points)
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        anna.Do(Seat.EnterRoom, 1101);
        BeginToPlay(anna);
        Server.RunCommand($"{end} {account} {reason}");
        ReturnToLobby(anna);
        Until("she can play again", () => anna.Ask(static () => Seat.Hand.Find("Again") != null));
        // Joins all visible labels about experience. None gives the empty text expected for 0
        // points, and a second one would make the text too long, so the label must show exactly
        // once.
        Assert.Equal(points > 0 ? $"+{points} XP" : "", anna.Ask(static () => string.Join(' ', Stage.FindAll<Label>()
            .Where(static label => label.ActiveAndEnabled && label.Text.EndsWith(Texts.Get(Say.Experience), StringComparison.Ordinal))
            .Select(static label => label.Text))));
        // The points are compared with the whole purse and not with a difference, which works
        // because Anna starts without experience.
        Server.Do(context => Assert.Equal(points, context.PlayerOf(account).Purse.Experience));
    }

    [Theory]
    [InlineData("Again")]
    [InlineData("Leave")]
    [InlineData("Level")]
    public void A_new_level_covers_neither_the_result_nor_the_menu_that_the_player_opens_next(string next)
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.EnterRoom, 1101);
        BeginToPlay(anna);
        // The new level comes before the win, so the congratulation is already due when the result
        // opens.
        Server.RunCommand($"levelup {anna.Ask(Seat.Account)}");
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        anna.Do(Seat.TakeTime);
        ReturnToLobby(anna);
        Until("she can play again", () => anna.Ask(static () => Seat.Hand.Find("Again") != null));
        // Three seconds with the buttons in view give the popup every chance to come too early.
        Run(3);
        Assert.False(anna.Ask(IsCongratulated));
        // The name goes in as an argument, since a static lambda can't use the test's own
        // variable.
        anna.Do(static (string next) => Seat.Hand.Press(next), next);
        // The menu of cues puts the popup off once more. It may come only when Escape has closed
        // that menu.
        if (next == "Level")
        {
            Until("she sees her cues", () => anna.Ask(Seat.Reads, Say.CuePiecesTab));
            Run(1);
            Assert.False(anna.Ask(IsCongratulated));
            anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        }

        Until("she is congratulated", () => anna.Ask(IsCongratulated));
        Run(1);
        anna.Do(Seat.Press, Say.Ok);
        // After the congratulation the rematch must go on as usual.
        if (next == "Again") BeginToPlay(anna);

        static bool IsCongratulated() => UIControllerManager.Find<LevelUpPopupController>() is { IsActive: true };
    }

    [Theory]
    [InlineData("Leave")]
    [InlineData("Level")]
    public void Players_who_asked_for_more_messages_come_to_the_shop_after_the_result_unless_they_choose_another_menu(string next)
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.EnterRoom, 1101);
        BeginToPlay(anna);
        // Sets the wish directly, as if she had asked for more messages during the match.
        anna.Do(static () => NetData.Instant.QueueChatPackShop = true);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(anna);
        Until("she can play again", () => anna.Ask(static () => Seat.Hand.Find("Again") != null));
        anna.Do(static (string next) => Seat.Hand.Press(next), next);
        Run(2);
        // Leaving opens the shop. Choosing the menu of cues opens that menu alone, so the wish
        // mustn't push the shop over it.
        Assert.Equal(next == "Leave", anna.Ask(static () => UIControllerManager.Find("Shop") is { IsActive: true }));
        Assert.Equal(next == "Level", anna.Ask(Seat.Reads, Say.CuePiecesTab));
    }

    [Theory]
    [InlineData(5101)]
    [InlineData(5201)]
    public void The_result_includes_the_coins_that_balls_and_fouls_have_cost(int room)
    {
        Client[] both = EnterRich(room);
        (Client anna, Client ben) = (both[0], both[1]);
        // These are the coins before the fee, as the sums at the end show.
        long[] coins = [.. both.Select(static one => one.Ask(Coins))];
        // Plays until somebody has won or lost coins at the table, for 20 shots at most. Takings
        // needs a player at the table, so it isn't asked before the first shot.
        for (int shot = 0; shot < 20 && (shot == 0 || both.All(static one => one.Ask(Takings) == 0)); shot++)
        {
            Until("one can shoot", () => both.Any(static one => one.Ask(Seat.CanStrike) && one.Ask(Seat.HasTurn)), 60);
            both.First(static one => one.Ask(Seat.HasTurn)).Do(Seat.PullTheBar);
            // Without this pause the next wait could end at once, because both are still aiming
            // just after the pull.
            Run(2);
            Until("the balls rest", () => both.All(static one => one.Ask(Seat.IsAiming)) || anna.Ask(Seat.Winner) != 0, 60);
            // A lucky shot has ended the frame.
            if (anna.Ask(Seat.Winner) != 0) return;
        }

        // After fouls alone, only one player's coins may have changed.
        Assert.Contains(both, static one => one.Ask(Takings) != 0);
        // The match ends by command, with coins already taken at the table, so prize and takings
        // both have to be in the shown amount.
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(both);
        Until("both can play again", () => both.All(static one => one.Ask(static () => Seat.Hand.Find("Again") != null)));
        // Anna has won, so the fee is subtracted from what she is shown. Ben's shown amount
        // already contains it.
        Assert.Equal(coins[0] - Fee + anna.Ask(OwnPrize), anna.Ask(Coins));
        Assert.Equal(coins[1] + ben.Ask(OwnPrize), ben.Ask(Coins));
    }

    [Fact]
    public void Without_videos_the_rewards_of_a_match_are_doubled_automatically_and_once()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.EnterRoom, 1101);
        BeginToPlay(anna);
        long before = anna.Ask(MatchCoins);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(anna);
        Until("it lies there twice", () => anna.Ask(static () => Seat.Hand.Sees("x2")));
        // Leaves time for a second doubling, which the next check would notice.
        Run(1);
        // One coin doubled makes two. Without doubling it would be one, with doubling done twice
        // four.
        Assert.Equal(before + 2, anna.Ask(MatchCoins));
        // Since the doubling happens by itself, there must be no button for it.
        Assert.Null(anna.Ask(static () => Seat.Hand.Find("Double")?.Name));
    }

    /// <summary>Otherwise a player could create guests who give up, and win the coins that each starts with.</summary>
    [Fact]
    public void The_sixth_win_by_forfeit_in_a_day_only_returns_the_fee_as_the_screen_says()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Server.RunCommand("level all 20");
        Run(1);
        long account = anna.Ask(Seat.Account);
        // Puts five wins by forfeit on today's account, so the one that follows is the sixth. The
        // day is set as well, because the count belongs to a day.
        Server.Do(context =>
            (context.PlayerOf(account).Get<Forfeits>().Day, context.PlayerOf(account).Get<Forfeits>().Had) = (context.Now.Date, 5));
        long coins = anna.Ask(Coins);
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, 1101);
        BeginToPlay(anna, ben);
        ben.Do(Leave);
        ReturnToLobby(anna);
        Until("she reads why", () => anna.Ask(Seat.Reads, Say.YourOpponentGaveUpToo), 5);
        Until("Anna can go", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null));
        // The prize equals the fee, so the purse is back where it was before she entered: 100 out
        // and 100 in.
        Assert.Equal((Fee, coins), (anna.Ask(OwnPrize), anna.Ask(Coins)));
    }

    [Fact]
    public void The_rewards_are_doubled_even_if_the_player_closes_the_game_before_the_result()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        anna.Do(Seat.EnterRoom, 1101);
        BeginToPlay(anna);
        long before = anna.Ask(MatchCoins);
        Server.RunCommand($"wins {account}");
        // ResultDue means that the game knows of the win but hasn't shown the result yet. The
        // restart has to fall into this gap.
        Until("she has won", () => anna.Ask(static () => Matching1v1Model.Instant.ResultDue));
        Run(0.1);
        anna.Do(Seat.StartAgain);
        ReachLobby(anna);
        Assert.Equal(before + 2, anna.Ask(MatchCoins));
    }

    /// <summary>Reconnecting leads through the title to the home screen, so the result isn't shown.</summary>
    [Fact]
    public void A_result_missed_through_a_lost_connection_still_doubles_the_rewards_and_is_not_shown_later()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.EnterRoom, 1101);
        BeginToPlay(anna);
        long before = anna.Ask(MatchCoins);
        // The win still reaches her on this wire, as the wait below shows, but the connection is
        // gone before the result can be opened.
        WireOf(anna).IsDeaf = true;
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        Until("she has won", () => anna.Ask(static () => Matching1v1Model.Instant.ResultDue));
        WireOf(anna).Cut();
        WireOf(anna).IsDeaf = false;
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        // She has to arrive at the home screen, not at a result, although one was due when the
        // line broke.
        Until("she is at home", () => anna.Ask(Seat.IsHome), 20);
        Assert.Equal(before + 2, anna.Ask(MatchCoins));

        // A result left over from the first match would come up on the way back from this table.
        // The match is called off, so it has none of its own.
        anna.Do(Seat.EnterRoom, 1101);
        Until("she comes to the table", () => anna.Ask(Seat.Scene) == "GameScene", 15);
        Server.RunCommand($"calloff {anna.Ask(Seat.Account)}");
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YourOpponentLeftBeforeTheBreak), 5);
        Run(0.5);
        anna.Do(Seat.Press, Say.Ok);
        // She must be playing again without having chosen a room, as the search goes on after the
        // match that was called off.
        Until("she plays with somebody else", () => anna.Ask(Seat.IsAiming), 30);
    }

    /// <summary>The player who stays reads that the opponent has gone, and still gets another match.</summary>
    [Theory]
    [InlineData(Moment.Plays)]
    [InlineData(Moment.AtTheTable)]
    [InlineData(Moment.SeesWinner)]
    [InlineData(Moment.CanChoose)]
    [InlineData(Moment.HasAsked)]
    [InlineData(Moment.HasAgreed)]
    public void An_opponent_who_leaves_at_the_end_of_a_match_keeps_nobody_waiting(Moment when)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        // So that no new level brings Gold, too.
        Server.RunCommand("level all 20");
        Run(1);
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, 1101);
        BeginToPlay(anna, ben);
        // Her coins after the fee has been paid.
        long staked = anna.Ask(Coins);
        // Without the command at Plays, Ben's farewell below is what ends the match.
        if (when != Moment.Plays) Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        if (when is Moment.Plays or Moment.AtTheTable) ben.Do(Leave);
        // Ben has to leave the table only where he is to agree to a rematch. In all other cases he
        // goes from wherever he is.
        ReturnToLobby(when == Moment.HasAgreed ? [anna, ben] : [anna]);
        if (when == Moment.Plays) Until("she reads why", () => anna.Ask(Seat.Reads, Say.YourOpponentGaveUpYou), 5);
        if (when == Moment.SeesWinner) ben.Do(Leave);
        Until("Anna can go", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null));
        long coins = anna.Ask(Coins);
        // If she had 900 coins after paying, she must now have 1100, and the screen must say 200.
        if (when == Moment.Plays)
        {
            // After a match that was given up this soon, the winner gets the two fees and no more.
            Assert.Equal((2 * Fee, 2 * Fee), (anna.Ask(OwnPrize), coins - staked));
        }

        if (when == Moment.CanChoose) ben.Do(Leave);
        if (when is Moment.HasAsked or Moment.HasAgreed)
        {
            anna.Do(static () => Seat.Hand.Press("Again"));
            Run(0.5);
            // Ben agrees through the network call and not through a button. That both are agreed
            // shows in Anna's Leave button going away.
            if (when == Moment.HasAgreed)
            {
                ben.Do(static () => NetworkSession.Instant.On_rq_pvp_reentry());
                Until("the next match is near", () => anna.Ask(static () => Seat.Hand.Find("Leave") == null), 2);
            }

            ben.Do(Leave);
        }

        // Wherever Ben left, the same farewell must be there within two seconds, with only the way
        // out still on offer.
        Until("Anna reads that he has gone", () => anna.Ask(Seat.Reads, Say.IHaveToGoBye), 2);
        Assert.Equal(
            (true, false),
            (anna.Ask(static () => Seat.Hand.Find("Leave") != null), anna.Ask(static () => Seat.Hand.Find("Again") != null)));
        // No fee may be lost to a rematch that didn't take place, even if it was already agreed.
        Assert.Equal(coins, anna.Ask(Coins));
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Until("she chooses a room again", () => anna.Ask(Seat.SeesRooms), 2);
        // Her next search must not be held up by what is left of the old match.
        anna.Do(Seat.EnterRoom, 1101);
        Until("she has found somebody else", () => anna.Ask(Seat.Scene) == "GameScene", 30);
    }

    /// <summary>A player who loses the connection after a match has left the opponent, so a rematch would never begin.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_loses_the_connection_after_a_match_reads_that_there_is_no_rematch_if_one_was_asked_for(bool hasAsked)
    {
        Client[] both = EnterRich(1101);
        Client anna = both[0];
        BeginToPlay(both);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(both);
        Until("both can play again", () => both.All(static one => one.Ask(static () => Seat.Hand.Find("Again") != null)));
        if (hasAsked) anna.Do(static () => Seat.Hand.Press("Again"));
        Run(0.5);
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        // The rematch button has to go in both cases, as the opponent can't be reached any more.
        Until("she can only leave", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null && Seat.Hand.Find("Again") == null), 5);
        // The notice is only for a player who has asked. Without a request it would answer a
        // question that she never put.
        Assert.Equal(hasAsked, anna.Ask(Seat.Reads, Say.TheRematchCouldNotBeArranged));
    }

    [Fact]
    public void A_player_who_comes_to_the_result_later_reads_that_the_opponent_wants_a_rematch()
    {
        Client[] both = EnterRich(1101);
        (Client anna, Client ben) = (both[0], both[1]);
        BeginToPlay(both);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        // Ben goes ahead and asks while Anna is still at the table, so the request arrives before
        // she has a result to show it on.
        ReturnToLobby(ben);
        Until("Ben can play again", () => ben.Ask(static () => Seat.Hand.Find("Again") != null));
        ben.Do(static () => Seat.Hand.Press("Again"));
        Run(1);
        ReturnToLobby(anna);
        Until("Anna can play again", () => anna.Ask(static () => Seat.Hand.Find("Again") != null));
        Run(0.5);
        // The count is exact: a request that got lost, or one that shows more than once, fails
        // here.
        Assert.True(anna.Ask(
            static () => Stage.FindAll<Label>()
                .Count(static label => label.ActiveAndEnabled && label.Writing.PlainText == Texts.Get(Say.OneMoreGame)) == 2));
        anna.Do(static () => Seat.Hand.Press("Again"));
        BeginToPlay(both);
    }

    /// <summary>A minimised client stands still, and can't say that its player is ready.</summary>
    /// <param name="minutes">How long the window stays minimised.</param>
    /// <param name="isInTime">Whether the opponent still waits then.</param>
    [Theory, InlineData(1, true), InlineData(4, false)]
    public void A_rematch_waits_three_minutes_for_a_player_who_has_asked_for_it_and_minimised_the_window(int minutes, bool isInTime)
    {
        Client[] both = EnterRich(1101);
        (Client anna, Client ben) = (both[0], both[1]);
        BeginToPlay(both);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(both);
        Until("both can play again", () => both.All(static one => one.Ask(static () => Seat.Hand.Find("Again") != null)));
        anna.Do(static () => Seat.Hand.Press("Again"));
        // The request has to go out before the window is minimised, because nothing is sent while
        // the game stands still.
        Run(1);
        anna.Do(Seat.GoAway);
        ben.Do(static () => Seat.Hand.Press("Again"));
        // One minute lies within the three that a rematch waits, and four lie beyond them.
        Run(60 * minutes);
        Assert.Equal(isInTime, ben.Ask(Seat.Reads, Say.WaitingForYourOpponent));
        anna.Do(Seat.ComeBack, (double)minutes);
        // In time, the match begins as if nothing had happened. Too late, she must read that it
        // fell through, and not that Ben said goodbye, as he didn't leave.
        if (isInTime) BeginToPlay(both);
        else
            Until(
                "she reads that there is no rematch",
                () => anna.Ask(Seat.Reads, Say.TheRematchCouldNotBeArranged) && !anna.Ask(Seat.Reads, Say.IHaveToGoBye),
                seconds: 2);
    }

    [Fact]
    public void A_series_counts_down_to_its_next_game()
    {
        Client[] both = EnterRich(1108);
        (Client anna, Client ben) = (both[0], both[1]);
        BeginToPlay(both);
        // Read with the stake already paid, so the shown prize is added in full at the end and no
        // fee is subtracted.
        long coins = anna.Ask(Coins);
        string firstRack = anna.Ask(Rack);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(both);
        // One frame won doesn't end the series, so both results must be in the state between
        // frames and not offer a rematch.
        foreach (Client one in both)
            Assert.Equal(
                (int)Matching1v1Model.MatchState.AllInMatchPoint, one.Ask(static () => (int)Matching1v1Model.Instant.CurrMatchState));
        Run(2);
        // Each player reads the own score first, so the same standing appears mirrored.
        Assert.True(anna.Ask(Seat.ReadsWords, "1 : 0") && ben.Ask(Seat.ReadsWords, "0 : 1"));
        // Escape must not lead out of the countdown. The next frame has to begin regardless.
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        BeginToPlay(both);
        // Both games must have the same rack, and a different one from the first frame.
        Assert.Equal(anna.Ask(Rack), ben.Ask(Rack));
        Assert.NotEqual(firstRack, anna.Ask(Rack));
        // The second win for Anna decides the series, and only now do the buttons appear.
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(both);
        Until("both can play again", () => both.All(static one => one.Ask(static () => Seat.Hand.Find("Again") != null)));
        Assert.Equal(coins + anna.Ask(OwnPrize), anna.Ask(Coins));
        Assert.True(anna.Ask(OwnPrize) > 0 && ben.Ask(OwnPrize) < 0);
        // The loser has staked all coins, so both get new ones. The round trip lets the purses
        // arrive before either asks for another series.
        Server.RunCommand("money all gold 100000");
        RoundTrip();
        foreach (Client one in both) one.Do(static () => Seat.Hand.Press("Again"));
        Run(1);
        Assert.True(both.All(static one => one.Ask(Seat.Reads, Say.AllInAllYourGold)), "A rematch stakes all coins without asking.");
        foreach (Client one in both) one.Do(Seat.Press, Say.Ok);
        BeginToPlay(both);
        Assert.True(anna.Ask(static () => GlobalGameData.Instant.matchType == MatchType.AllIn), "The second series is an ordinary match.");
    }

    [Fact]
    public void The_question_before_the_rematch_of_an_all_in_goes_with_the_opponent()
    {
        Client[] both = EnterRich(1108);
        (Client anna, Client ben) = (both[0], both[1]);
        // Two frames won by Anna make a complete series, after which a rematch can be asked for.
        for (int frame = 0; frame < 2; frame++)
        {
            BeginToPlay(both);
            Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
            ReturnToLobby(both);
        }

        Until("Anna can play again", () => anna.Ask(static () => Seat.Hand.Find("Again") != null));
        anna.Do(static () => Seat.Hand.Press("Again"));
        Until("she is asked", () => anna.Ask(Seat.Reads, Say.AllInAllYourGold));
        GoHome(ben);
        // An open question about a match that can't take place any more must close by itself,
        // since a yes could stake all her coins.
        Until("she is no longer asked", () => !anna.Ask(Seat.Reads, Say.AllInAllYourGold));
        Assert.True(anna.Ask(Seat.Reads, Say.YourOpponentHasLeftTheRoom));
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(4.5)]
    public void A_player_who_loses_the_connection_between_two_frames_of_a_series_returns_to_the_table(double after)
    {
        Client[] both = EnterRich(1108);
        Client anna = both[0];
        BeginToPlay(both);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(both);
        // The cut falls once right after the result has opened and once late in the countdown, as
        // two different things are under way then.
        Run(after);
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        Until("both play on", () => both.All(static one => one.Ask(Seat.IsAiming)), 60);
        // The win of the first frame must survive the return, and only the frame that follows is
        // played.
        Assert.Equal("1 : 0", anna.Ask(Standing));
    }

    /// <summary>
    /// Where Anna is when her game stops, in the order of the way from one frame to the next.
    /// </summary>
    public enum Absence
    {
        /// <summary>
        /// She is still at the table of the first frame and hasn't opened the result.
        /// </summary>
        SinceTheResult,
        /// <summary>
        /// The result is open and counts down to the next frame.
        /// </summary>
        SinceTheCountdown,
        /// <summary>
        /// The next table is being loaded, but she hasn't reported that she is ready.
        /// </summary>
        SinceTheTable,
        /// <summary>
        /// As during the countdown, but the connection is lost as well, so she comes back through
        /// the message box and a new login.
        /// </summary>
        WithoutLine,
    }

    /// <summary>
    /// The window was minimised, or the computer slept. No other all-in may begin by itself: it could cost all coins that are left.
    /// </summary>
    [Theory]
    [InlineData(Absence.SinceTheResult)]
    [InlineData(Absence.SinceTheCountdown)]
    [InlineData(Absence.SinceTheTable)]
    [InlineData(Absence.WithoutLine)]
    public void A_player_who_misses_the_next_frame_of_a_series_reads_that_the_match_is_over_and_enters_no_other(Absence absence)
    {
        Client[] both = EnterRich(1108);
        Client anna = both[0];
        BeginToPlay(both);
        // Paid in after the stake has been taken. The sum at the end must be exactly this, so
        // neither a prize nor another stake may have touched it.
        Server.RunCommand($"money {anna.Ask(Seat.Account)} gold 100000");
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        if (absence != Absence.SinceTheResult) ReturnToLobby(both);
        if (absence == Absence.SinceTheTable) Until("the table is being set up", () => anna.Ask(Seat.Scene) == "GameScene");
        anna.Do(Seat.GoAway);
        if (absence == Absence.WithoutLine) WireOf(anna).Cut();
        Run(70);
        // The divisor has to be 60.0, as whole numbers would give 1 minute instead of about 1.17.
        anna.Do(Seat.ComeBack, 70 / 60.0);
        if (absence == Absence.WithoutLine)
        {
            Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
            anna.Do(Seat.Press, Say.Ok);
        }

        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YourLastMatchEndedWhile), 8);
        Run(0.5);
        anna.Do(Seat.Press, Say.Ok);
        // Half a minute gives another all-in enough time to begin, if one were to.
        Run(30);
        Assert.Equal(("LobbyScene2", 100000), (anna.Ask(Seat.Scene), anna.Ask(Coins)));
    }

    [Fact]
    public void If_both_players_miss_the_next_frame_of_a_series_the_winner_only_reads_about_the_win()
    {
        Client[] both = EnterRich(1108);
        BeginToPlay(both);
        Server.RunCommand($"wins {both[0].Ask(Seat.Account)}");
        ReturnToLobby(both);
        Until("the tables are being set up", () => both.All(static one => one.Ask(Seat.Scene) == "GameScene"));
        foreach (Client one in both) one.Do(Seat.GoAway);
        Run(70);
        foreach (Client one in both) one.Do(Seat.ComeBack, 70 / 60.0);
        Run(2);
        // Single demands that just one of the two games has a winner to show. Which of them it is
        // doesn't matter.
        Client winner = both.Single(static one => one.Ask(Seat.Winner) != 0);
        Assert.Equal((true, false), (winner.Ask(Seat.Reads, Say.YouWin), winner.Ask(Seat.Reads, Say.YourOpponentLeftBeforeTheBreak)));
    }

    [Fact]
    public void The_rewards_of_a_match_won_while_disconnected_are_doubled_too()
    {
        Client[] both = EnterRich(1101);
        Client anna = both[0];
        BeginToPlay(both);
        // She can't connect again until the win has been decided, so she is surely away when it
        // happens.
        WireOf(anna).IsRefused = true;
        WireOf(anna).Cut();
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"wins {account}");
        WireOf(anna).IsRefused = false;
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YouWonYourLastMatchWhile), 5);
        bool isDoubled = false;
        // The game asks for the doubling by itself after the login, so the server is polled for up
        // to two seconds.
        Until("it is doubled", () =>
        {
            Server.Do(context => isDoubled = context.PlayerOf(account).Get<MatchReward>().IsDoubled);
            return isDoubled;
        }, 2);
    }

    [Fact]
    public void A_disconnected_player_whose_opponent_gives_up_a_series_reads_about_the_win()
    {
        Client[] both = EnterRich(1108);
        Client anna = both[0];
        BeginToPlay(both);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(both);
        WireOf(anna).IsRefused = true;
        WireOf(anna).Cut();
        // Ben gives up while Anna can't be reached, so the series is won for her though a frame
        // was still to be played.
        both[1].Do(Leave);
        WireOf(anna).IsRefused = false;
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YouWonYourLastMatchWhile), 5);
        anna.Do(Seat.Press, Say.Ok);
        // Longer than the pause between two frames, so a frame wrongly begun would have taken her
        // out of the lobby.
        Run(7);
        Assert.Equal("LobbyScene2", anna.Ask(Seat.Scene));
        anna.Do(Seat.EnterRoom, 1101);
        Until("she plays with somebody else", () => anna.Ask(Seat.IsAiming), 40);
    }

    [Fact]
    public void If_the_opponent_gives_up_while_a_player_returns_to_a_series_the_next_table_is_the_right_one()
    {
        Client[] both = EnterRich(1108);
        Client anna = both[0];
        BeginToPlay(both);
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ReturnToLobby(both);
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        // The server has described the series, but the table isn't there yet. Ben's leaving must
        // fall into this moment.
        Until("she is back", () => anna.Ask(static () => NetData.Instant.matchRejoin != null), 3);
        both[1].Do(Leave);
        Until("she can go", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null));
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Run(1);
        anna.Do(Seat.EnterRoom, 1101);
        Until("she is at another table", () => anna.Ask(Seat.Scene) == "GameScene", 40);
        Run(5);
        // What was stored for the return to 1108 must not decide the new table. The five seconds
        // before give a late change time to show.
        Assert.Equal(1101, anna.Ask(static () => GlobalGameData.Instant.CurrentRoomIndex));
    }

    /// <summary>The numbers of the balls, in the order of their places.</summary>
    static string Rack() =>
        string.Join(' ', GameManager.Instant!.GetBallsType().ball.OrderBy(static ball => ball.r.y).Select(static ball => ball.nr));

    /// <summary>
    /// The own score comes first, so Anna's "1 : 0" is Ben's "0 : 1".
    /// </summary>
    static string Standing() => $"{NetData.Instant.myMatchScore} : {NetData.Instant.opponentMatchScore}";

    /// <summary>Gives Anna and Ben enough coins for a room, and lets both look for an opponent there.</summary>
    Client[] EnterRich(int room)
    {
        Client[] both = [EnterLobby("Anna"), EnterLobby("Ben")];
        // Level 20 keeps gifts for new levels out of the sums. Both commands act on all players,
        // so the clients have to be signed in already. Anna always comes first in the result.
        Server.RunCommand("level all 20");
        Server.RunCommand("money all gold 100000");
        Run(1);
        foreach (Client one in both) one.Do(Seat.EnterRoom, room);
        return both;
    }

    void BeginToPlay(params Client[] players)
    {
        // Waits for the players given here only, so a client left out must be started in some
        // other way. Reporting the start directly spares the tests the preparations at the table.
        Until("all are at the table", () => players.All(static one => one.Ask(Seat.Scene) == "GameScene"), 15);
        foreach (Client one in players) one.Do(static () => NetworkSession.Instant.On_rq_pvp_start());
        Run(0.5);
    }

    void ReturnToLobby(params Client[] players)
    {
        // Needs a match that has been decided, or the first wait runs out. The scene is changed
        // directly, and ResultDue turning false again tells that the result has been taken up and
        // shown.
        Until("all know who has won", () => players.All(static one => one.Ask(static () => Matching1v1Model.Instant.ResultDue)));
        foreach (Client one in players) one.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));

        Until("the result shows", () => players.All(static one => one.Ask(static () => !Matching1v1Model.Instant.ResultDue)));
    }

    /// <summary>
    /// Sends the farewell from any scene, without going through a button, so that tests can time it
    /// freely.
    /// </summary>
    static void Leave() => NetworkSession.Instant.On_rq_pvp_leave();

    /// <summary>
    /// The purse as the client knows it. It lags behind the server until the news has arrived.
    /// </summary>
    static long Coins() => NetData.Instant.AccountProfile.money.Coin;

    /// <summary>
    /// Coins won or lost at the table through balls and fouls. It fails where the game has no
    /// player 0, so it is only for use during a match.
    /// </summary>
    static long Takings() => MatchHelper.GetPlayer(0)!.takeMoney;

    static long MatchCoins() => NetData.Instant.AccountProfile.money.PVPCoin;

    /// <summary>The coins that are shown below the player's own ball, on the left.</summary>
    static long OwnPrize() => Stage.FindAll<Label>()
        .Where(static label => label is { ActiveAndEnabled: true, Object.Parent.Name: "Prize" })
        .OrderBy(static label => Felthaven.Engine.Driver.Hand.OnScreen(label.Object).X)
        .Select(static label => long.Parse(label.Text.Replace(" ", ""), CultureInfo.InvariantCulture))
        .First();
}
