/*
 * Plays 4-ball and 3-cushion on the simulated table and checks points, turns, endings, shots taken
 * back and the words that players read. Place lays out the balls, Strike plays a shot to its end,
 * and Score and Miss are ready-made shots; the tests then read MatchHelper, Commentary or Ending.
 * Tests that must watch the balls roll start the shot by hand and advance in small steps. Match,
 * table and UI are static, so a match has to be opened before these helpers are used, and
 * 3-cushion also needs time for its opening roll.
 */
using Felthaven.Game.Table.Cue;
using Felthaven.Game.Tests.Table;

namespace Felthaven.Game.Tests.Match;

/// <summary>Carom for two at one machine.</summary>
public sealed class CaromTests : TableTest
{
    static string Commentary => InGameUI.Instant!.Object.Find("Commentary words")!.Get<Label>()!.Text;

    /// <summary>
    /// Ball 0 is the one that is struck, whoever's turn it is, and ball 1 the other cue ball; red
    /// balls follow. Only positions are set, so the balls should be at rest. Balls without a given
    /// place stay where they are.
    /// </summary>
    static void Place(params Vect[] places)
    {
        for (int i = 0; i < places.Length; i++) Table.GetBall(i)!.r = places[i];
    }

    /// <summary>
    /// Angle 0 points up the table, towards greater y.
    /// </summary>
    static void Strike(double angle, double power)
    {
        CueController.Instant!.SetCueAngle(angle);
        Run(0.04);
        CueController.Instant.CueShot();
        // The power is set after CueShot, so that this value is the last one before the balls run.
        Table.SetCuePower(power);
        Shoot(8.5f);
    }

    [Fact]
    public void A_point_keeps_the_table_and_a_foul_costs_one()
    {
        Open(GameMode.Mode4Ball, MatchType.Exercise);
        Run(0.1);
        Player first = MatchHelper.GetPlayer(0)!, second = MatchHelper.GetPlayer(1)!;
        // The cue ball will go straight through both red balls, which lie side by side.
        Place(new(0, -0.4, 0), new(0.3, -0.7, 0), new(-0.031, 0, 0), new(0.031, 0, 0));
        Strike(0, 0.4);
        Run(0.1);
        Assert.Equal((1, first), (first.CushionScore, MatchHelper.GetCurrTurnPlayer()));
        Assert.Equal(Say.Form.DirectHitPlus, MatchHelper.GetTurnReason());

        // The other cue ball now stands straight ahead and is hit first, which is a foul at
        // 4-ball.
        Place(new(0, -0.4, 0), new(0, 0, 0), new(-0.3, 0.6, 0), new(0.3, 0.6, 0));
        Strike(0, 0.4);
        Run(0.1);
        // The foul takes the point won above, from 1 back to 0, and also passes the turn.
        Assert.Equal((0, second), (first.CushionScore, MatchHelper.GetCurrTurnPlayer()));
        Assert.Equal(Say.TheYellowBallWasHit, MatchHelper.GetTurnReason());
        Assert.Equal(Say.ItHitTheOtherCueBall, Commentary);
        Assert.Equal(Say.PointsForFoul(-1), MatchHelper.GetShotResult());

        // The second player has no point to lose.
        Place(new(0, -0.4, 0), new(0, 0, 0), new(-0.3, 0.6, 0), new(0.3, 0.6, 0));
        Strike(0, 0.4);
        Run(0.1);
        // The score stays at 0 instead of falling to -1, and the result says so, but the turn
        // passes all the same.
        Assert.Equal((0, first), (second.CushionScore, MatchHelper.GetCurrTurnPlayer()));
        Assert.Equal((Say.NoPoint, Say.TheYellowBallWasHit), (MatchHelper.GetShotResult(), MatchHelper.GetTurnReason()));
    }

    [Theory]
    [InlineData(GameMode.Mode4Ball)]
    [InlineData(GameMode.Mode3Cushion)]
    public void Practice_is_won_with_the_tenth_point(GameMode mode)
    {
        OpenPractice(mode);
        for (int point = 1; point <= 10; point++)
        {
            // Checked before each shot, so a match that ends after nine points or fewer fails
            // here.
            Assert.Null(Ending());
            Score(mode);
            Assert.Equal(point, MatchHelper.GetPlayer(0)!.CushionScore);
            // At 4-ball each of these points leaves an easy shot, which the commentator only praises while the match goes on.
            Assert.Equal(mode == GameMode.Mode4Ball && point < 10, Commentary == Say.WhatAPositionGoOnLike);
        }

        Assert.Equal(("Player 1 wins", "Player 1 10 : 0 Player 2"), Ending());
    }

    [Fact]
    public void In_practice_a_point_shows_while_the_balls_still_roll()
    {
        OpenPractice(GameMode.Mode3Cushion);
        Place(new(0, -0.4, 0), new(-0.2, -0.1, 0), new(0.13, 0.27, 0));
        CueController.Instant!.SetCueAngle(37);
        Run(0.04);
        // Strike would play the shot to its end, when it is too late to see whether the point came
        // early. The shot is therefore queued by hand and watched frame by frame.
        CueController.Instant.CueShot();
        Table.SetCuePower(0.8);
        Table.QueueShot3Cushion(8.5);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        // Ends with the first point or after 1000 frames of 0.02 seconds, which is 20 seconds.
        for (int frame = 0; frame < 1000 && MatchHelper.GetPlayer(0)!.CushionScore == 0; frame++) Run(0.02);
        // The state is still Shot, which proves that the point came before the balls had stopped.
        Assert.Equal((1, MatchState.Shot), (MatchHelper.GetPlayer(0)!.CushionScore, MatchHelper.GetMatchState()));
    }

    [Fact]
    public void Below_the_clock_stands_the_last_shots_result_until_the_next_shot_runs()
    {
        Open(GameMode.Mode4Ball, MatchType.Exercise);
        Run(0.1);
        Place(new(0, -0.4, 0), new(0, 0, 0), new(-0.3, 0.6, 0), new(0.3, 0.6, 0));
        Strike(0, 0.4);
        Run(0.1);
        Assert.Equal(Say.TheYellowBallWasHit, Line());

        // Started by hand, because the line has to be read one frame into the shot. By then the
        // rule of the game must have replaced the last result.
        CueController.Instant!.CueShot();
        Table.SetCuePower(0.4);
        Table.QueueShot3Cushion(8.5);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        Run(0.02);
        Assert.Equal(Say.HitBothRedBallsOnly, Line());

        static string Line() => InGameUI.Instant!.Object.Find("Rule1")!.Get<Label>()!.Text;
    }

    [Theory]
    [InlineData(GameMode.Mode4Ball)]
    [InlineData(GameMode.Mode3Cushion)]
    public void When_the_time_is_over_the_leader_has_won_and_between_equals_the_next_point_decides(GameMode mode)
    {
        OpenPractice(mode);
        // Leaves one second on the clock and lets it pass before anyone shoots.
        RunningMatch.Current!.SetRemainTime(1);
        Run(1.1);
        // The time is over, but the shooter's turn goes on.
        Score(mode);
        Assert.Null(Ending());
        // The miss ends the turn, and only then does the lead of 1 : 0 decide the match.
        Miss();
        Assert.Equal(("Player 1 wins", "11110001 Player 1 1 : 0 Player 2"), Ending());

        // A new match for the other case: nobody has a point when the time is over, so the miss
        // leads to sudden death.
        OpenPractice(mode);
        RunningMatch.Current!.SetRemainTime(1);
        Run(1.1);
        Miss();
        Assert.Null(Ending());
        Assert.Equal(Say.NextPointWins, InGameUI.Instant!.Object.Find("TurnTask")!.Get<Label>()!.Text);
        Assert.True(Reads(Say.SuddenDeathEveryPointCanDecide));
        // Gives the first toast time to go, so that the check below can tell it from the second.
        Run(5);
        // Now player 2 misses, which brings the turn back to player 1, whose next point ends the
        // match.
        Miss();
        Assert.Equal((false, true), (Reads(Say.SuddenDeathEveryPointCanDecide), Reads(Say.SuddenDeathGoesOn)));
        Score(mode);
        Assert.Equal(("Player 1 wins", "11110001 Player 1 1 : 0 Player 2"), Ending());

        static bool Reads(string toast) => Stage.FindAll<GenericToast>().Any(one => one.PopupText.Text == toast);
    }

    /// <summary>In some rooms a player who has all points still needs a shot over three cushions.</summary>
    [Fact]
    public void After_a_foul_the_panel_shows_beads_again_instead_of_the_finish()
    {
        GameStart.SetUp();
        // Given before Open, so that the match begins with this rule: 10 points, and then a shot
        // over three cushions.
        NetData.Instant.champMatchInfo = new() { gameRoomRule1 = BS_DATA.EGAME_ROOM_RULE1._4BALL_END_WITH_3CUSHION, targetScore = 10 };
        Open(GameMode.Mode4Ball);
        Run(0.1);
        Player player = MatchHelper.GetPlayer(0)!;
        Assert.Equal((true, false), Shown());
        // Adding the points directly spares ten shots. At 10 of 10 the finish replaces the beads.
        player.AddCushionScore(10);
        Run(0.1);
        Assert.Equal((false, true), Shown());
        // With 9 points the player needs beads again, so the panel has to go back and not just
        // forward.
        player.AddCushionScore(-1);
        Run(0.1);
        Assert.Equal((true, false), Shown());

        static (bool Beads, bool Finish) Shown() => (IsOn("Chips1"), IsOn("3CushionAlarm"));

        static bool IsOn(string part) => InGameUI.Instant!.Object.Find(part)!.Active;
    }

    /// <summary>In a race a legendary cue earns one point more, but only with three or more cushions before the first ball.</summary>
    [Theory]
    [InlineData(37, "")]
    [InlineData(45, Say.Form.EarnsOnePointMore)]
    public void A_legendary_cue_shows_itself_only_when_it_has_earned_a_point(double angle, string praise)
    {
        Open(GameMode.Mode3Cushion, MatchType.Race);
        TakeLegendaryCue();
        Cushion3Match race = Cushion3Match.Instant!;
        race.SeatOpponents();
        race.ChangeMatchState(MatchState.Start);
        race.NextTurn(MatchHelper.GetPlayer(0)!.serialID, turnTime: 31, remainTime: 300, comboCount: 0, suddenDeath: 0);
        Place(new(0, -0.4, 0), new(-0.2, -0.1, 0), new(0.13, 0.27, 0));
        // The angle alone decides. At 37 the cue ball meets the yellow ball before the cushions
        // and the cue earns nothing; at 45 it touches at least three cushions first.
        Strike(angle, 0.8);
        Assert.Equal(praise, InGameUI.Instant!.Object.Find("LegendCueText")!.Get<Label>()!.Text);
    }

    [Fact]
    public void In_practice_a_legendary_cues_extra_point_counts_if_the_parameters_give_it_in_every_match()
    {
        OpenPractice(GameMode.Mode3Cushion);
        PAM.ParseConfigText("LEGEND_ADD_SCORE_RACE_ONLY\t2");
        TakeLegendaryCue();
        Place(new(0, -0.4, 0), new(-0.2, -0.1, 0), new(0.13, 0.27, 0));
        Strike(45, 0.8);
        Run(0.1);
        // One of the 3 points is the legendary cue's extra; the shot itself brings the other 2.
        Assert.Equal(3, MatchHelper.GetPlayer(0)!.CushionScore);
    }

    /// <summary>
    /// The rareness stands in the table and not in the cue, so both have to carry the same index,
    /// 1.
    /// </summary>
    static void TakeLegendaryCue()
    {
        Document.Instant.Table.Put(new BS_CUETABLE { index = 1, Rareness = (int)CueRareness.Legend });
        CueModel.MyCue.ThisCueData = new CueData { Index = 1, Grade = 1, CurrLvl = 1 };
    }

    /// <summary>At 3-cushion all controls are hidden until the balls have rolled up the table.</summary>
    [Fact]
    public void Before_the_first_shot_one_press_opens_the_ball_for_spin()
    {
        OpenPractice(GameMode.Mode3Cushion);
        using Hand hand = new();
        // OpenPractice has waited until the opening roll was over, so the controls are back and a
        // single press has to be enough.
        hand.Press("BallSpinButton");
        hand.Run(0.1);
        Assert.True(BallSpinUI.Instant!.isActive);
    }

    void OpenPractice(GameMode mode)
    {
        // Only these texts are loaded. Others appear as their bare ids, and the expected results
        // above rely on that.
        AddResource("Table/English.txt", "11100053\tPlayer 1\r\n11100054\tPlayer 2\r\n11100102\t{0} wins\r\n");
        Open(mode, MatchType.Exercise);
        // Before the first shot of 3-cushion, the balls roll up the table.
        Run(20);
    }

    /// <summary>A shot that makes a point.</summary>
    static void Score(GameMode mode)
    {
        if (mode == GameMode.Mode4Ball)
        {
            // Ball 1 stands behind the cue ball and to the side, out of the way, so that no foul
            // spoils the point.
            Place(new(0, -0.4, 0), new(0.3, -0.7, 0), new(-0.031, 0, 0), new(0.031, 0, 0));
            Strike(0, 0.4);
        }
        else
        {
            // The cue ball will hit the yellow ball, three cushions, and the red ball.
            Place(new(0, -0.4, 0), new(-0.2, -0.1, 0), new(0.13, 0.27, 0));
            Strike(37, 0.8);
        }

        // Lets the match take in the result before a test reads score and turn.
        Run(0.1);
    }

    static void Miss()
    {
        // A gentle shot towards the first red ball, which makes no point in either game. At 4-ball
        // the fourth ball has no place here and stays where it was.
        Place(new(0, -0.4, 0), new(0.3, -0.7, 0), new(0, 0, 0));
        Strike(0, 0.1);
        Run(0.1);
    }

    /// <summary>The texts that name the winner and the reason; null while the match goes on.</summary>
    static (string Who, string Why)? Ending()
    {
        // The result takes a moment to appear. Each call therefore also moves the match on by 0.6
        // seconds.
        Run(0.6);
        return InGameResultUI.Instant is null or { resultState: InGameResultUI.ResultState.Play }
            ? null
            : (Said("WinMsg"), Said("ResultMsg"));

        static string Said(string name) => InGameUI.Instant!.Object.Find(name)!.Get<Label>()!.Text;
    }

    /// <summary>Even the very first shot can be taken back, with or without a roll of the balls before it.</summary>
    [Theory]
    [InlineData(GameMode.Mode3Cushion)]
    [InlineData(GameMode.Mode4Ball)]
    public void Taking_a_carom_shot_back_restores_balls_and_turn(GameMode mode)
    {
        Open(mode, MatchType.Exercise);
        Run(20);
        // The first shot is played from the opening layout, and the next two from places set by
        // hand: with shots at 2, ball 1 goes to (0.2, 0.3) and ball 2 to (-0.3, 0.4).
        for (int shots = 0; shots < 3; shots++)
        {
            // Players may move the balls before a shot. Taking the shot back puts them where they were then.
            if (shots > 0) Place(new(0, -0.4, 0), new(0.1 * shots, 0.3, 0), new(-0.3, 0.2 * shots, 0));
            Vect[] before = Layout();
            Strike(40, 0.8);
            Run(0.1);
            // Makes sure that the shot has moved something, as otherwise the comparison after
            // taking it back would prove nothing.
            Assert.NotEqual(before, Layout());
            Assert.True(MatchHelper.isUseItemPossible());
            Assert.NotEqual("", MatchHelper.GetTurnReason());
            MatchHelper.BackPreviousBalls();
            Assert.Equal("", MatchHelper.GetTurnReason());
            Assert.NotEqual(NotifyDisplayUI.PlayNotifyType.TimeUp, NotifyDisplayUI.Instant!.currNotifyType);
            Assert.Equal(before, Layout());
            // The turn has to be back with player 0, even if the shot had passed it on.
            Assert.Equal((MatchHelper.GetPlayer(0), MatchState.ShotWait), (MatchHelper.GetCurrTurnPlayer(), MatchHelper.GetMatchState()));
            // One shot can be taken back only once.
            Assert.False(MatchHelper.isUseItemPossible());
        }
    }

    /// <summary>Each of these shots first seems to miss, to lack power or to end in a kiss, and then scores.</summary>
    [Theory]
    [InlineData(GameMode.Mode4Ball, 24, 0.6)]
    [InlineData(GameMode.Mode4Ball, 252, 0.9)]
    [InlineData(GameMode.Mode3Cushion, 49, 0.6)]
    public void Nobody_is_blamed_for_a_shot_that_will_score(GameMode mode, double angle, double power)
    {
        OpenPractice(mode);
        // A separate world supplies the opening layout without any randomness. Its places are
        // copied to the running table, so that each angle and power meets the same balls every
        // time.
        TableWorld start = new();
        start.Enter(
            mode == GameMode.Mode4Ball ? PhysicGameType.GAME_4BALL : PhysicGameType.GAME_3CUSHION, randomSeed: 0, randomRoll: false);
        Place([.. start.GetBallsType().ball.Select(static ball => ball.r)]);
        CueController.Instant!.CueShot();
        Table.CueAngle(angle);
        Table.SetCuePower(power);
        Table.QueueShot(false, 8.5);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        HashSet<string> said = [];
        // The words are collected after each frame, since a wrong remark could be replaced by
        // praise before the shot ends.
        while (MatchHelper.GetMatchState() == MatchState.Shot)
        {
            Run(0.02);
            said.Add(Commentary);
        }

        // Each of these shots has to score, or silence about a miss would prove nothing.
        Assert.InRange(MatchHelper.GetPlayer(0)!.CushionScore, 1, 2);
        Assert.Contains(said, static words => words.Contains(Say.Form.BeautifulShot) || words.Contains(Say.Form.AKissAndStillItCounts));
        string[] blame = [Say.SoClose, Say.NotFarOff, Say.OhALittleMorePower, Say.AKissThatHurts, Say.ThatWasTooFull];
        Assert.DoesNotContain(said, words => blame.Any(words.Contains));
    }

    [Fact]
    public void The_commentator_regrets_a_weak_shot_only_when_the_cue_ball_rests()
    {
        Open(GameMode.Mode4Ball, MatchType.Exercise);
        Run(0.1);
        List<double> speeds = [];
        // With one of these powers the cue ball comes to rest between the red balls.
        for (double power = 0.1; power < 0.13 && speeds.Count == 0; power += 0.003)
        {
            Place(new(0, -0.6, 0), new(0.3, 0.6, 0), new(-0.058, -0.3, 0), new(0.155, 0.3, 0));
            CueController.Instant!.CueShot();
            Table.CueAngle(0);
            Table.SetCuePower(power);
            Table.QueueShot(false, 8.5);
            MatchHelper.ChangeMatchState(MatchState.Shot);
            while (MatchHelper.GetMatchState() == MatchState.Shot)
            {
                Run(0.02);
                // Notes the cue ball's speed in each frame in which the remark can be read.
                if (Commentary.Contains(Say.OhALittleMorePower)) speeds.Add(Vect.vec_abs(Table.GetBall(0)!.v));
            }

            Run(0.1);
        }

        // Without this check an empty list would pass the next one, because All has nothing to
        // object to there.
        Assert.NotEmpty(speeds);
        Assert.All(speeds, static speed => Assert.Equal(0, speed));
    }

    [Fact]
    public void Two_lines_of_the_commentator_that_don_t_fit_are_joined_by_a_word()
    {
        Open(GameMode.Mode4Ball, MatchType.Exercise);
        // No shot is played. The commentary is fed by hand with one judgement after another.
        CaromEventAnalData shot = new(Table);
        CaromCommentary commentary = new();
        commentary.Begin(default);
        shot.SetNarration(NARRATION.CAN_COLLIDE);
        commentary.Update(shot);
        Run(0.04);
        shot.SetNarration(NARRATION.NEAR_MISS);
        commentary.Update(shot);
        Run(0.1);
        // The commentator has said this line already, and doesn't repeat it.
        shot.SetNarration(NARRATION.CAN_COLLIDE);
        commentary.Update(shot);
        // No texts are loaded, so ids appear: the first line with the joining word right behind
        // it, then the second line after a break. The repeated judgement has added nothing.
        Assert.Equal("2202008052000063\n22020083", Commentary);
    }
}
