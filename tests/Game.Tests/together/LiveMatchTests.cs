/*
 * Plays matches over one server, between two games or against the computer, and checks that the
 * tables still agree after shots, lost lines, restarts and minimised windows. SitDown brings two
 * players to the table, Strike starts a shot, and Shoot also waits for its end. AwaitTurn does the
 * comparing, so a test that ends with Shoot or AwaitTurn needs no assert of its own. Shoot hands
 * the pair back in the order of the next turn, and a test that goes on shooting takes that over.
 * Fixed seeds of Stage.Random make the shots repeatable.
 */
using System.Runtime.InteropServices;
using Felthaven.Game.Table.Cue;
using Felthaven.Server.Cues;
using Felthaven.Server.Matches;
using ServersMatch = Felthaven.Server.Matches.Match;

namespace Felthaven.Game.Tests.Together;

/// <summary>Two players at one table, each in a game of his own; all that one hears of the other comes from the server.</summary>
public sealed class LiveMatchTests : TogetherTest
{
    /// <summary>
    /// Room numbers, as Seat.EnterRoom takes them. The room decides the rules, and so what
    /// Situation has to compare: coins matter in Stakes, points in ThreeCushion.
    /// </summary>
    const int EightBall = 1101, Cards = 1104, CalledPockets = 1109, Series = 1108, Stakes = 5101, NineBall = 4101, ThreeCushion = 2102;

    /// <summary>
    /// Reconnect waits for LostLine and presses Ok. LastChance is the warning that has to come with
    /// the second lost line, not with the first.
    /// </summary>
    const string LostLine = Say.TheConnectionWasLostPressOK, LastChance = Say.YourConnectionWasLostNextTime, Ok = Say.Ok;

    /// <summary>
    /// What goes on when a player is lost or minimises his window. Breaks, Aims and Shoots are the
    /// shooter's moments, the others the watcher's or, against the computer, those of the one human
    /// player. It has to be public because public test methods take it as a parameter.
    /// </summary>
    public enum Moment
    {
        Breaks,
        SeesBreak,
        Aims,
        Watches,
        Shoots,
        WatchesShot,
    }

    [Fact]
    public void Anna_breaks_and_Bens_table_ends_the_same()
    {
        (Client anna, Client ben) = SitDown();
        // Kept to show below that the break has moved something; two tables that both stood still
        // would agree as well.
        byte[] racked = ben.Ask(Layout);
        Assert.Equal(anna.Ask(Layout), racked);

        anna.Do(Seat.PullTheBar);
        // One second is the limit for the shot to reach Ben. Waiting for it also keeps AwaitTurn
        // from taking the turn before the break for the next one.
        Until("the balls roll on Ben's table", () => ben.Ask(IsRolling), seconds: 1);
        AwaitTurn(anna, ben);
        Assert.NotEqual(racked, ben.Ask(Layout));
    }

    [Fact]
    public void Ben_sees_Annas_ball_in_hand_and_her_aim()
    {
        (Client anna, Client ben) = SitDown();
        // Starts on the cue ball itself, so the ball is moved. The positions are worked out inside
        // Anna's game, as they depend on her view.
        anna.Do(static () => Seat.Hand.Drag(BPUIHelper.BallToScreenPosition(0), BPUIHelper.BallToScreenPosition(0) + new Vector2(-40f, 90f)));
        Run(1);
        // Shows first that the ball has left the middle line; otherwise the next line would pass
        // with two balls that nobody has moved.
        Assert.NotEqual(0, ben.Ask(CueBallX), 0.01);
        Assert.Equal(anna.Ask(CueBallX), ben.Ask(CueBallX), 0.0001);

        // Starts 300 to the right of the ball, which turns the cue instead of moving the ball. The
        // ball's position is asked for again because the first drag has changed it.
        anna.Do(static () => Seat.Hand.Drag(BPUIHelper.BallToScreenPosition(0) + new Vector2(300f, 0f), BPUIHelper.BallToScreenPosition(0) + new Vector2(260f, 150f)));
        Run(1.3);
        // The whole number 1 means that both are rounded to one decimal place, while the 0.1 in
        // the next line is a tolerance.
        Assert.NotEqual(0, ben.Ask(CueAngle), 1);
        Assert.Equal(anna.Ask(CueAngle), ben.Ask(CueAngle), 0.1);
    }

    [Fact]
    public void Ben_reads_on_Annas_panel_what_she_says()
    {
        (Client anna, Client ben) = SitDown();
        // The first seconds are quiet.
        Run(5);
        anna.Do(static () => Seat.Hand.Press("Chat"));
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press("Say 100002"));
        Until("both read it", () => anna.Ask(IsSaid, 0) && ben.Ask(IsSaid, 1), seconds: 1);
        // Panel 0 is a player's own and panel 1 the other one's, so the same words belong on 0 in
        // Anna's game and on 1 in Ben's. The crossed panels must stay empty.
        Assert.Equal((false, false), (anna.Ask(IsSaid, 1), ben.Ask(IsSaid, 0)));

        static bool IsSaid(int panel) => InGameUI.Instant!.GetPlayerUIComponent(panel).Object.Named("ChatMsg")!.Active;
    }

    [Fact]
    public void A_cue_that_Anna_takes_in_mid_match_lies_on_both_tables()
    {
        const int Better = 1406;
        (Client anna, Client ben) = SitDown();
        Server.Order($"cue {anna.Ask(Seat.Account)} {Better} 3");
        Until("Anna has it", () => anna.Ask(static () => CueModel.MyCueData.Values.Any(static cue => cue.Index == Better)));
        // Owning the cue isn't enough to play with it: she still has the old one until she chooses
        // the new one in the menu.
        Assert.NotEqual(Better, anna.Ask(CueOnTable));

        anna.Do(static () => Seat.Hand.Press("Button_Pause"));
        Run(0.5);
        anna.Do(Seat.Press, Say.ChangeCue);
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press($"Use {Better}"));
        Until("both see it", () => anna.Ask(CueOnTable) == Better && ben.Ask(CueOnTable) == Better, seconds: 1);
        // Ben's own cue must not change with hers; a message applied to the wrong side would show
        // here.
        Assert.NotEqual(Better, ben.Ask(static () => CueModel.MyCue.ThisCueData?.Index ?? 0));
        // Ben's game rolls her shots with what it knows of her cue, so the values have to agree
        // and not just the picture. Shoot below then proves it with the balls.
        Assert.Equal(anna.Ask(static () => string.Join(' ', CueModel.MyCue.CurrStats)), ben.Ask(static () => string.Join(' ', CueModel.OpponentCue.CurrStats)));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(0.5);
        Shoot(anna, ben);
    }

    [Fact]
    public void A_borrowed_cue_goes_back_in_mid_match_and_the_best_own_one_takes_its_place()
    {
        const int Borrowed = 1501, Own = 1101;
        (Client anna, Client ben) = SitDown();
        long account = anna.Ask(Seat.Account);
        // Added on the server, to run out 4 seconds from now. That leaves 2 seconds to see it on
        // both tables and up to 5 more to see it replaced.
        Server.Do(work => work.PlayerOf(account).Cues.Add(Borrowed, 4, work.Seconds + 4));
        Until("both see it", () => anna.Ask(CueOnTable) == Borrowed && ben.Ask(CueOnTable) == Borrowed, seconds: 2);
        Until("both see her own", () => anna.Ask(CueOnTable) == Own && ben.Ask(CueOnTable) == Own, seconds: 5);
        // Must be gone from her collection too, not just from the table, or she could choose it
        // again.
        Assert.False(anna.Ask(static () => CueModel.MyCueData.Values.Any(static cue => cue.Index == Borrowed)));
        Shoot(anna, ben);
    }

    [Fact]
    public void Aims_that_a_character_gives_are_added_up_and_kept_for_later_matches()
    {
        (Client anna, _) = SitDown();
        // The first call has to give something, and the second has to add the same again: if the
        // first leaves 3, the second must leave 6. The tuple is worked out from left to right, so
        // the second call comes after the check of the first.
        int once = GetHelp();
        Assert.Equal((true, 2 * once), (once > 0, GetHelp()));

        int GetHelp()
        {
            anna.Do(static () =>
            {
                // Looks the character up by its skill instead of by number, so the test doesn't
                // depend on which character has it. First throws if there is none.
                BS_CHAR_GLOBAL helper = TableUtil.All<BS_CHAR_GLOBAL>().First(static one => CharSkill_Global.Active(one.index, 1)?.Index == (int)CHAR_SKILL_TYPE.CHAR_SKILL_AIM_COUNT);
                NetworkSession.Instant.NetworkEvent.Call_rs_pvp_active_skill(
                    new rs_pvp_active_skill { userSerial = Seat.Account(), actCharIndex = [helper.index], actCharGrade = [1], actCharLevel = [1] });
            });
            Run(0.5);
            // Reads the stored count and not the one of the running match, since the stored one is
            // what later matches find.
            return anna.Ask(static () => PrefsX.GetInt(RunningMatch.ExtraAimKey));
        }
    }

    [Fact]
    public void Ten_shots_of_all_kinds_roll_alike_on_both_tables()
    {
        (Client shooter, Client watcher) = SitDown();
        (shooter, watcher) = Shoot(shooter, watcher);
        // With this luck nobody pots the 8.
        foreach (Client one in new[] { shooter, watcher }) one.Do(static () => Stage.Random = new(5));
        // The pair changes places whenever the turn passes, so shots come from both games and each
        // has to follow the other's.
        for (int shot = 1; shot <= 10; shot++)
        {
            Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
            // Spin, cut and steepness are set once the cue is there and before Shoot pulls the
            // bar. Shoot doesn't swap the two here, because the last call has put them in order.
            shooter.Do(PrepareShot, shot);
            (shooter, watcher) = Shoot(shooter, watcher);
        }
    }

    [Theory]
    [InlineData(EightBall)]
    [InlineData(ThreeCushion)]
    public void A_shooter_whose_balls_have_rolled_otherwise_takes_over_the_table_that_counts(int room)
    {
        (Client anna, Client ben) = SitDown(room);
        Strike(anna, ben);
        // Half the speed in her game alone makes her balls come to rest elsewhere than Ben's.
        // AwaitTurn can then succeed only if she has given up her own result.
        anna.Do(static () => GameManager.Instant!.GetCueBall().v *= 0.5);
        AwaitTurn(anna, ben);
        anna.Do(Seat.ForgetErrors);
    }

    [Fact]
    public void A_9_that_drops_with_a_foul_comes_back_beside_whoever_lies_on_its_spot()
    {
        (Client shooter, Client watcher) = SitDown(NineBall);
        (shooter, watcher) = Shoot(shooter, watcher);
        // Both games get the same layout by hand, and the server gets it too below; if one of the
        // three were left out, the tables would differ before the shot.
        foreach (Client one in new[] { shooter, watcher }) one.Do(LayNineBeforePocket);
        (long account, byte[] places, byte[] turns) = (shooter.Ask(Seat.Account), shooter.Ask(Places), shooter.Ask(Turns));
        // The two lists are taken from the shooter's game beforehand, because the server's work
        // can't ask a client's stage itself.
        Server.Do(work => work.Get<ServersMatch>(work.PlayerOf(account).Get<Place>().Match).Layout = new([.. places], [.. turns]));
        Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
        // Sends the cue ball from x 0.25 into the 9 at x 0.35. The lowest ball lies elsewhere and
        // has to be hit first in this game, so the 9 drops with a foul.
        shooter.Do(static () => CueController.Instant!.SetCueAngle(-90));
        Shoot(shooter, watcher);
        // The lowest ball occupies the spot at (0, 0.54), so the 9 is put down 0.058 to its side
        // at the same height.
        Assert.Equal((0.058, 0.54), (watcher.Ask(NineX), watcher.Ask(NineY)));

        static void LayNineBeforePocket()
        {
            BallType[] balls = GameManager.Instant!.GetBallsType().ball;
            int lowest = MatchHelper.GetMode9BallTargetBallId();
            // The lowest ball goes on the spot of the 9, the rest in a column out of the way:
            // number 5, for example, at y 0.08 * (5 - 9) = -0.32. The cue ball and the 9 get
            // places here as well, which the next line replaces.
            foreach (BallType ball in balls) ball.r = ball.nr == lowest ? new(0, 0.54, 0) : new(-0.3, 0.08 * (ball.nr - 9), 0);
            (balls[0].r, balls[9].r) = (new(0.25, 0, 0), new(0.35, 0, 0));
        }

        // The z of a place carries the ball's number, which tells whose place it is. Turns has to
        // pick the same balls in the same order, as its entries have no number.
        static byte[] Places() => [.. ShotBytes.PackList(GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).Select(static ball => ball.r with { z = ball.nr }).ToList())];
        static byte[] Turns() => [.. ShotBytes.PackList(GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).SelectMany(static ball => ball.b).ToList())];
        static double NineX() => Math.Round(GameManager.Instant!.GetBall(9)!.r.x, 3);
        static double NineY() => Math.Round(GameManager.Instant!.GetBall(9)!.r.y, 2);
    }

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
    public void Whoever_is_thrown_out_comes_back_to_the_same_table(Moment moment, int room)
    {
        (Client shooter, Client watcher) = SitDown(room);
        // The first two moments need the break still to come; for the others it is played first.
        // The brackets matter: without them "not" would apply to Breaks alone.
        if (moment is not (Moment.Breaks or Moment.SeesBreak)) (shooter, watcher) = Shoot(shooter, watcher);
        if (moment is Moment.Shoots or Moment.WatchesShot) Strike(shooter, watcher);
        LoseAndReturn(moment is Moment.Breaks or Moment.Aims or Moment.Shoots ? shooter : watcher);
        AwaitTurn(shooter, watcher);
        // One more shot after the return shows that the game is connected again and rolls alike,
        // not just that it was given the right picture.
        Shoot(shooter, watcher);
    }

    [Fact]
    public void Whoever_comes_back_to_a_series_finds_its_next_game_racked_as_the_other_one_does()
    {
        (Client shooter, Client watcher) = SitDown(Series);
        LoseAndReturn(watcher);
        AwaitTurn(shooter, watcher);
        Server.Order($"wins {shooter.Ask(Seat.Account)}");
        // Both have to leave the table first. Otherwise AwaitTurn could find them still aiming in
        // the old game and never look at the new rack.
        Until("the game is over", () => shooter.Ask(Seat.Scene) != "GameScene" && watcher.Ask(Seat.Scene) != "GameScene", seconds: 20);
        AwaitTurn(shooter, watcher);
    }

    [Fact]
    public void Whoever_comes_back_holds_the_coins_that_shots_have_left_him()
    {
        (Client shooter, Client watcher) = SitDown(Stakes);
        // Goes on until the two own different amounts, at most ten shots. With equal amounts a
        // mix-up of the two after the return would go unnoticed; the assert below catches ten
        // shots without a difference.
        for (int shot = 0; shot < 10 && shooter.Ask(Takings) == watcher.Ask(Takings); shot++) (shooter, watcher) = Shoot(shooter, watcher);
        Assert.NotEqual(shooter.Ask(Takings), watcher.Ask(Takings));
        LoseAndReturn(watcher);
        AwaitTurn(shooter, watcher);

        // Player 0 is the one whose game is asked, so the two games answer with different players.
        static long Takings() => MatchHelper.GetPlayer(0)!.takeMoney;
    }

    [Fact]
    public void Whoever_comes_back_finds_both_teams_and_their_luck()
    {
        const int Friend = 3101;
        Client anna = EnterLobby("Anna");
        Server.Order("level all 40");
        Server.Order($"character all {Friend} 5 0");
        Run(0.5);
        // Equipped before the room is entered, so that the match begins with the character in her
        // team.
        anna.Do(static () => CharacterModel_Global.CallEquipCharacter(CharacterModel_Global.Instant.myCharacterData[Friend]));
        Run(0.5);
        anna.Do(Seat.EnterRoom, EightBall);
        Until("the match begins", () => anna.Ask(Seat.IsAiming), seconds: 30);
        Run(0.5);
        (string own, string other) = (anna.Ask(Help, 0), anna.Ask(Help, 1));
        // Makes sure that there is something to lose: both sides show a character and the opponent
        // has some luck. Empty values would survive any return.
        Assert.DoesNotContain("nobody", own + other);
        Assert.DoesNotContain("luck 0", other);
        LoseAndReturn(anna);
        Until("the table is there", () => anna.Ask(Seat.IsAiming));
        Assert.Equal((own, other), (anna.Ask(Help, 0), anna.Ask(Help, 1)));

        static string Help(int seat)
        {
            Player player = MatchHelper.GetPlayer(seat)!;
            string picture = InGameUI.Instant!.GetPlayerUIComponent(seat).GetCharacterPicture();
            // A picture that begins with "face_" means that no character is shown there. All
            // values go into one text, so a single comparison covers them.
            return $"{(picture.StartsWith("face_", StringComparison.Ordinal) ? "nobody" : picture)}, power {player.CharStat.stat_power}, aim {player.CharStat.stat_aim}, luck {player.luckyGauge}";
        }
    }

    [Fact]
    public void Whoever_comes_back_alone_reads_that_the_other_one_is_still_missing()
    {
        (Client shooter, Client watcher) = SitDown();
        // Refused before the cut, or the watcher's game could connect again at once.
        WireOf(watcher).IsRefused = true;
        WireOf(watcher).Cut();
        Run(5);
        LoseAndReturn(shooter);
        Until("the table is there", () => shooter.Ask(Seat.IsAiming));
        Run(0.5);
        // Answers 0 if the other one isn't known to be missing, which lies outside the range, so
        // this one check covers both the notice and its time.
        Assert.InRange(shooter.Ask(static () => MatchHelper.GetPlayer(1)!.NetStatus is { netDisconnect: true } lost ? lost.RemainWaitingTime() : 0), 20, 56);

        WireOf(watcher).IsRefused = false;
        LoseAndReturn(watcher);
        AwaitTurn(shooter, watcher);
        Run(0.1);
        // Both the state and the notice on the screen have to be cleared; either could be left
        // behind alone.
        Assert.True(shooter.Ask(static () => !MatchHelper.GetPlayer(1)!.NetStatus.netDisconnect && NotifyDisplayUI.Instant!.currNotifyType != NotifyDisplayUI.PlayNotifyType.OtherPlayerDisconnect));
    }

    [Fact]
    public void Whoever_comes_back_too_late_reads_once_that_the_match_is_over()
    {
        const string Missed = Say.YourLastMatchEndedWhile;
        (Client shooter, Client watcher) = SitDown();
        WireOf(watcher).IsRefused = true;
        WireOf(watcher).Cut();
        Until("the match is over", () => shooter.Ask(static () => InGameResultUI.Instant is { On: true }), seconds: 65);
        WireOf(watcher).IsRefused = false;
        // Order matters: the first start uses the message up, so the watcher's second start must
        // not show it. The shooter has seen the result himself and reads nothing.
        foreach ((Client player, bool reads) in new[] { (watcher, true), (watcher, false), (shooter, false) })
        {
            player.Do(Seat.StartAgain);
            ReachLobby(player);
            Assert.Equal(reads, player.Ask(Seat.Reads, Missed));
        }
    }

    [Theory]
    [InlineData(Say.Options)]
    [InlineData("")]
    public void What_was_left_open_doesn_t_cover_who_has_won(string option)
    {
        (Client anna, Client ben) = SitDown();
        // An empty option opens the other player's panel, any other one the pause menu, from which
        // it is pressed next. The option is handed over as an argument because a static lambda
        // can't capture it.
        anna.Do(static option => Seat.Hand.Press(option == "" ? "Person2" : "Button_Pause"), option);
        Run(0.5);
        if (option != "") anna.Do(Seat.Press, option);
        Run(0.5);
        // Without this the last assert would also pass if no menu had ever opened.
        Assert.True(anna.Ask(static () => InGameUI.Instant!.HasOpenMenu));
        ben.Do(static () => PauseUI.Instant!.OnQuitPopupOk());
        Until("Anna reads that she has won", () => anna.Ask(static () => InGameUI.Instant!.Object.Named("ResultNotify") is { Active: true }), seconds: 5);
        Run(0.5);
        Assert.False(anna.Ask(static () => InGameUI.Instant!.HasOpenMenu));
    }

    [Fact]
    public void Whoever_leaves_while_his_balls_roll_is_still_waited_for_when_they_rest()
    {
        (Client shooter, Client watcher) = SitDown();
        Strike(shooter, watcher);
        WireOf(shooter).IsRefused = true;
        WireOf(shooter).Cut();
        Until("the balls rest", () => watcher.Ask(Seat.IsAiming), seconds: 30);
        Run(5);
        Assert.True(watcher.Ask(static () => MatchHelper.GetPlayer(1)!.NetStatus.netDisconnect));
        // About 5 seconds have passed since the balls came to rest. If the watcher has the turn,
        // his clock has run, up to 6 with some margin; if the missing player has it, it must have
        // stood nearly still.
        Assert.InRange(watcher.Ask(Seconds), 0, watcher.Ask(Seat.HasTurn) ? 6 : 0.5f);
    }

    [Fact]
    public void A_ball_in_hand_and_a_called_pocket_are_remembered()
    {
        (Client shooter, Client watcher) = SitDown(CalledPockets);
        (shooter, watcher) = Shoot(shooter, watcher);
        // He lets his time run out.
        Until("the other one has the turn", () => watcher.Ask(Seat.HasTurn), seconds: 32);
        (shooter, watcher) = (watcher, shooter);
        Run(1);
        shooter.Do(static () =>
        {
            // Sends the place to the server, while the next call moves the ball on his own table.
            // Both are needed for the tables to agree.
            NetworkSession.Instant.On_rq_pvp_ball_inhand_b(0.25, -0.5);
            GameManager.Instant!.SetCueBallPos(0.25, -0.5);
            ((PoolMatch)RunningMatch.Current!).UXCallPocketSelect(3);
        });
        Run(2);
        LoseAndReturn(shooter);
        AwaitTurn(shooter, watcher);
        // The place alone wouldn't do: he must also still be free to move the ball. AwaitTurn has
        // already compared the place with the watcher's.
        Assert.Equal((true, 0.25), (shooter.Ask(static () => MatchHelper.isFreeCueBall()), shooter.Ask(static () => GameManager.Instant!.GetCueBallPos().x)));
        Assert.True(shooter.Ask(static () => Stage.Find("My pocket 3")!.Active));
        Shoot(shooter, watcher);
    }

    [Theory]
    [InlineData(Moment.Aims, 10, EightBall)]
    [InlineData(Moment.Watches, 10, ThreeCushion)]
    [InlineData(Moment.Shoots, 30, EightBall)]
    [InlineData(Moment.Shoots, 30, ThreeCushion)]
    [InlineData(Moment.WatchesShot, 3, EightBall)]
    [InlineData(Moment.WatchesShot, 25, EightBall)]
    [InlineData(Moment.WatchesShot, 25, ThreeCushion)]
    public void Whoever_minimises_his_window_finds_the_match_as_it_is_by_then(Moment moment, double seconds, int room)
    {
        (Client shooter, Client watcher) = SitDown(room);
        (shooter, watcher) = Shoot(shooter, watcher);
        // Here the shot begins before its shooter goes away. For WatchesShot it is the other way
        // round, so that the shot arrives while the window is minimised.
        if (moment == Moment.Shoots) Strike(shooter, watcher);
        Client away = moment is Moment.Aims or Moment.Shoots ? shooter : watcher;
        away.Do(Seat.GoAway);
        if (moment == Moment.WatchesShot)
        {
            Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
            // Strike can't be used, since it waits for the balls to roll on the watcher's table,
            // and the watcher is away.
            shooter.Do(Seat.PullTheBar);
        }

        Run(seconds);
        // The time away is told in minutes: 30 seconds give 0.5.
        away.Do(Seat.ComeBack, seconds / 60);
        Run(0.2);
        AwaitTurn(shooter, watcher);
        Shoot(shooter, watcher);
    }

    [Fact]
    public void A_game_that_has_stood_still_sets_its_clocks()
    {
        (Client shooter, Client watcher) = SitDown(ThreeCushion);
        Run(3);
        shooter.Do(static () =>
        {
            // Puts both clocks wrong in the shooter's game alone and then lets one frame take 5
            // seconds. The values can agree with the watcher's again only if the long frame makes
            // the game set them anew.
            RunningMatch.Current!.SetRemainTime(600);
            RunningMatch.Current.GetCurrTurnPlayer()!.SetPlayRemainTime(29);
            Stage.RunMeasuredFrame(TimeSpan.FromSeconds(5));
        });
        Run(0.5);
        Assert.Equal(watcher.Ask(Seconds), shooter.Ask(Seconds), 0.5f);
        Assert.Equal(watcher.Ask(static () => MatchHelper.RemainMatchTime()), shooter.Ask(static () => MatchHelper.RemainMatchTime()), 0.5f);
    }

    [Fact]
    public void The_computer_waits_for_the_shot_of_a_minimised_window()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        anna.Do(Seat.EnterRoom, EightBall);
        Until("she breaks", () => anna.Ask(Seat.CanStrike) && anna.Ask(Seat.HasTurn), seconds: 60);
        anna.Do(Seat.PullTheBar);
        Run(0.5);
        anna.Do(Seat.GoAway);
        Run(100);
        anna.Do(Seat.ComeBack, 1.7);
        Until("the next turn begins", () => anna.Ask(Seat.IsAiming), seconds: 60);
        // Filled by the work on the server and read after it, so that work has to be finished when
        // Do returns.
        int[] told = [];
        Server.Do(work =>
        {
            ServersMatch match = work.Get<ServersMatch>(work.PlayerOf(account).Get<Place>().Match);
            told = [.. ShotBytes.UnpackList<Vect>(match.Layout!.Places)!.Select(static ball => (int)Math.Round(ball.x * 1000))];
        });
        // Compares her table with the server's in thousandths, ball by ball in the same order: an
        // x of 0.2504 counts as 250 on both sides.
        Assert.Equal(anna.Ask(static () => string.Join(' ', GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).Select(static ball => (int)Math.Round(ball.r.x * 1000)))), string.Join(' ', told));
    }

    [Theory]
    [InlineData(Moment.Watches)]
    [InlineData(Moment.WatchesShot)]
    public void The_computer_waits_too(Moment moment)
    {
        Client anna = EnterLobby("Anna");
        // Ordered before she enters the room, so that the computer has the first shot of the
        // match.
        Server.Order("breaks rival");
        anna.Do(Seat.EnterRoom, EightBall);
        Until("the computer breaks", () => anna.Ask(Seat.IsAiming), seconds: 30);
        if (moment == Moment.WatchesShot) Until("the balls roll", () => anna.Ask(IsRolling), seconds: 30);
        else Run(2);
        LoseAndReturn(anna);
        Until("the computer has played", () => anna.Ask(IsRolling), seconds: 30);
        // One break in forty ends the frame.
        Until("the match goes on", () => anna.Ask(Seat.IsAiming) || anna.Ask(Seat.Winner) != 0, seconds: 30);
        // If she aims, it must not be for the break: that would mean the computer's shot was
        // forgotten and the frame started anew. A frame that is already won passes.
        Assert.False(anna.Ask(Seat.IsAiming) && anna.Ask(static () => MatchHelper.isBreakCueBall()));
    }

    /// <param name="before">The shot itself is lost.</param>
    /// <param name="seconds">How long she is away.</param>
    [Theory, InlineData(false, 0), InlineData(false, 50), InlineData(true, 0), InlineData(true, 50)]
    public void What_the_computer_has_shot_counts_whenever_the_line_breaks(bool before, double seconds)
    {
        Client anna = EnterLobby("Anna");
        Server.Order("breaks rival");
        anna.Do(Seat.EnterRoom, EightBall);
        Until("the computer aims", () => anna.Ask(Seat.IsAiming), seconds: 60);
        // With the line dead from here on, the balls still have to roll on her table below, but
        // the server hears nothing of that shot. Otherwise the line is left whole until a second
        // after the break.
        WireOf(anna).IsDeaf = WireOf(anna).IsMute = before;
        Until("the computer breaks", () => anna.Ask(IsRolling), seconds: 60);
        Run(1);
        WireOf(anna).IsDeaf = WireOf(anna).IsMute = true;
        Run(seconds);
        Until("a box tells", () => anna.Ask(Seat.Reads, LostLine), seconds: 30);
        // The line has to work again before she presses the button, as that is what brings her
        // back.
        WireOf(anna).IsDeaf = WireOf(anna).IsMute = false;
        anna.Do(Seat.Press, Ok);
        Until("she is back", () => anna.Ask(Seat.Scene) == "GameScene" && anna.Ask(Seat.IsPlaying) && anna.Ask(static () => MatchHelper.GetMatchState() is MatchState.ShotWait or MatchState.Shot), seconds: 10);
        // The shot rolls once more after her return, whether or not the server had heard of it.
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
        Reconnect(shooter, watcher);
        AwaitTurn(shooter, watcher);
        Shoot(shooter, watcher);
        // A line lost through the server's death must not cost a player one of his chances.
        Assert.False(shooter.Ask(Seat.Reads, LastChance) || watcher.Ask(Seat.Reads, LastChance));
    }

    [Fact]
    public void When_the_server_dies_before_anybody_can_shoot_both_read_once_that_their_fees_are_back()
    {
        // Hides the constant of the same name above, so this test plays in room 2101 and not in
        // 2102.
        const int ThreeCushion = 2101;
        const string CalledOff = Say.YourLastMatchCouldntBegin;
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms();
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, ThreeCushion);
        Until("both come to the table", () => anna.Ask(Seat.Scene) == "GameScene" && ben.Ask(Seat.Scene) == "GameScene", seconds: 30);
        // Guards the premise: the server has to die while nobody can shoot yet, because a match
        // that has begun goes on instead.
        Assert.False(anna.Ask(Seat.IsAiming));
        StartServerAgain();
        foreach (Client one in new[] { anna, ben })
        {
            Until("a box tells", () => one.Ask(Seat.Reads, LostLine));
            one.Do(Seat.Press, Ok);
        }

        foreach (Client one in new[] { anna, ben })
        {
            Until("the lobby tells why", () => one.Ask(Seat.Reads, CalledOff), seconds: 30);
            // The message is shown once, so after another start the lobby has to be silent about
            // it.
            one.Do(Seat.StartAgain);
            ReachLobby(one);
            Assert.False(one.Ask(Seat.Reads, CalledOff));
        }
    }

    [Fact]
    public void A_lost_line_costs_one_chance_of_two()
    {
        (Client shooter, Client watcher) = SitDown(EightBall);
        // The first lost line brings no warning, the second one does. The count of two requests
        // below shows that he came back by rejoining each time, without extra attempts.
        foreach (bool warned in new[] { false, true })
        {
            WireOf(watcher).Cut();
            Reconnect(watcher);
            Run(2);
            Assert.Equal(warned, watcher.Ask(Seat.Reads, LastChance));
        }

        Assert.Equal(2, WireOf(watcher).Asked.Count(static name => name == nameof(rq_pvp_rejoin_match)));
        AwaitTurn(shooter, watcher);
    }

    /// <summary>They press the button of the box that tells of a lost line.</summary>
    void Reconnect(params Client[] lost)
    {
        foreach (Client one in lost)
        {
            Until("a box tells", () => one.Ask(Seat.Reads, LostLine));
            one.Do(Seat.Press, Ok);
        }

        // All press first and are then awaited together, so nobody's return is held up by the wait
        // for another.
        Until("all are back", () => lost.All(static one => one.Ask(Seat.IsAiming)), seconds: 60);
    }

    /// <summary>Answers with whoever breaks first.</summary>
    (Client Shooter, Client Watcher) SitDown(int room = EightBall)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms();
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, room);
        Until("both see the first turn", () => anna.Ask(Seat.IsAiming) && ben.Ask(Seat.IsAiming), seconds: 30);
        // From here on "anna" is whoever breaks, which may be Ben's game. Tests that name the two
        // by SitDown's answer rely on that order.
        if (ben.Ask(Seat.HasTurn)) (anna, ben) = (ben, anna);
        Until("the cue is there", () => anna.Ask(Seat.CanStrike));
        // However long that took, the break is the same.
        foreach (Client one in new[] { anna, ben }) one.Do(static () => Stage.Random = new(4));
        // Exactly one may have the turn; if both or neither had it, the swap above would have
        // hidden that.
        Assert.Equal((true, false), (anna.Ask(Seat.HasTurn), ben.Ask(Seat.HasTurn)));
        return (anna, ben);
    }

    void Strike(Client shooter, Client watcher)
    {
        Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
        shooter.Do(Seat.PullTheBar);
        Until("the balls roll", () => watcher.Ask(IsRolling), seconds: 1);
    }

    /// <summary>Answers with whoever has the next turn.</summary>
    (Client Shooter, Client Watcher) Shoot(Client shooter, Client watcher)
    {
        // The turn may have passed since the caller put the two in order, so the one who can shoot
        // is looked up again. Strike would otherwise wait for a cue that doesn't come.
        if (watcher.Ask(Seat.HasTurn)) (shooter, watcher) = (watcher, shooter);
        Strike(shooter, watcher);
        AwaitTurn(shooter, watcher);
        return watcher.Ask(Seat.HasTurn) ? (watcher, shooter) : (shooter, watcher);
    }

    /// <summary>The game is killed, and started again.</summary>
    void LoseAndReturn(Client lost)
    {
        // The line goes first, so the server sees a lost player and not one who leaves. The tables
        // are loaded once the splash scene is there, and the seed is set last, because a fresh
        // game doesn't have the one from SitDown.
        WireOf(lost).Cut();
        lost.Do(Seat.StartAgain);
        Until("the game is set up", () => lost.Ask(Seat.Scene) == "SplashScene");
        lost.Do(Seat.LoadTables);
        Until("the player is back", () => lost.Ask(Seat.Scene) == "GameScene", seconds: 30);
        lost.Do(static () => Stage.Random = new(4));
    }

    /// <summary>All rests, and both see the same.</summary>
    void AwaitTurn(Client one, Client other)
    {
        // Call it after the balls have begun to roll or a player has been away; while both still
        // aim in the old turn it returns at once.
        Until("the next turn begins", () => one.Ask(Seat.IsAiming) && other.Ask(Seat.IsAiming), seconds: 60);
        // Compares bytes, so the balls have to agree exactly, down to their rotation. Only the
        // clocks below are allowed half a second.
        Assert.Equal(one.Ask(Layout), other.Ask(Layout));
        // Situation sorts the players by serial number, because each game has its own player at 0;
        // unsorted, two equal matches would give different texts.
        Assert.Equal(one.Ask(Situation), other.Ask(Situation));
        Assert.Equal(one.Ask(Seconds), other.Ask(Seconds), 0.5f);
    }

    /// <summary>Each has another spin, cut and steepness of the cue.</summary>
    static void PrepareShot(int number)
    {
        GameManager table = GameManager.Instant!;
        // The remainders give -2 to 2 and -3 to 3 steps of 0.03. Shot 3 gets spin 0.03 and 0, a
        // cut of 0.25 and, as a multiple of three, a steepness of -45 + 12 = -33.
        table.SetSpinValue(0.03 * (number % 5 - 2), 0.03 * (number % 7 - 3));
        table.SetCutShotValue(0.1 * number - 0.05);
        if (number % 3 == 0) table.CueMasseAngle(-45 + (4 * number));
    }

    /// <summary>Whose turn it is, who has to pot which balls, and in rooms for stakes the coins on both panels.</summary>
    static string Situation() => $"{MatchHelper.GetCurrTurnSerialID()} {MatchHelper.isBreakCueBall()} {MatchHelper.isFreeCueBall()} "
        + string.Join("; ", new[] { MatchHelper.GetPlayer(0)!, MatchHelper.GetPlayer(1)! }.OrderBy(static player => player.serialID)
            .Select(static player => $"{player.CurrPlayBallType}: {string.Join(',', player.HaveBalls)}, {string.Join(',', player.HaveHoleinBalls)}, cards {player.Cards.Bits}, {player.CushionScore} points, {player.takeMoney} of {MatchHelper.GetTableMoney()} coins, {Held(player)} held"));

    /// <summary>
    /// What he has in hand and on the table together. Outside betting rooms it is 0, so that these
    /// amounts aren't compared there.
    /// </summary>
    static long Held(Player player) => Discipline.Current.IsBettingRule(MatchHelper.GetRoomMatchRule()) ? player.havingCoin + player.takeMoney : 0;

    /// <summary>The cue that one sees; 0 where that isn't the one whose values count.</summary>
    static int CueOnTable()
    {
        // The cue on the table belongs to whoever has the turn, so the picture is checked against
        // that player's cue. Single throws unless exactly one such picture exists. A cue without
        // data also gives 0.
        CueInfo shooters = MatchHelper.isMyTurn() ? CueModel.MyCue : CueModel.OpponentCue;
        Texture? seen = Stage.FindAll<Picture>().Single(static picture => picture is { Name: "Picture", Object.Parent.Name: "Cue" }).Texture;
        return seen == shooters.Image ? shooters.ThisCueData?.Index ?? 0 : 0;
    }

    static double CueAngle() => CueController.Instant!.GetCurrentCueAngle();

    static double CueBallX() => GameManager.Instant!.GetCueBallPos().x;

    /// <summary>
    /// Needs a running match with somebody's turn, or it throws; so ask it only while a player is
    /// at the table.
    /// </summary>
    static float Seconds() => RunningMatch.Current!.GetCurrTurnPlayer()!.CurrPlayTurnTime;

    static bool IsRolling() => MatchHelper.GetMatchState() == MatchState.Shot;

    /// <summary>Number, place and rotation of each ball on the table.</summary>
    static byte[] Layout() => MemoryMarshal.AsBytes<Vect>(
        [.. GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).SelectMany(static ball => ball.b.Prepend(ball.r).Prepend(new Vect(ball.nr, 0, 0)))]).ToArray();
}
