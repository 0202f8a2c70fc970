using static Felthaven.Game.Hud.Notices.NotifyDisplayUI;

namespace Felthaven.Game.Tests.Match;

/// <summary>The player of the next turn, and that player's balls.</summary>
public sealed class PracticeRulesTests : PracticeTest
{
    static void Break()
    {
        OpenPractice();
        Assert.Equal((0, true, MatchState.ShotWait), (Seat, Frame.isBreakCueBall, Frame.GetMatchState));
        Assert.Equal(29f, Frame.GetCurrTurnPlayer()!.PlayTurnTime);
        Strike(0, power: 1);
        Assert.False(Frame.isBreakCueBall);
    }

    [Theory]
    // A foul: no ball was hit, no ball reached a cushion, or the cue ball dropped. The opponent gets ball in hand and reads why.
    [InlineData(180, 0.1, true, PlayNotifyType.CueBallNotHit)]
    [InlineData(0, 0.15, true, PlayNotifyType.NoCushion)]
    [InlineData(90, 0.8, true, PlayNotifyType.CueBallPocket)]
    // A fair shot that pots nothing passes the turn without ball in hand.
    [InlineData(0, 0.6, false, PlayNotifyType.Turn)]
    public void After_a_foul_or_a_miss_the_opponent_plays(double angle, double power, bool ballInHand, PlayNotifyType reason)
    {
        Break();
        Run(6);
        int shooter = Seat;
        // Straight ahead of the cue ball lies the 1, to its left a side pocket.
        Put((0, 0, 0), (1, 0, 0.3), (8, 0.3, 0.6), (9, -0.3, -0.6), (10, 0.3, -0.6));
        Strike(angle, power);
        Assert.Equal((1 - shooter, ballInHand), (Seat, Frame.isFreeCueBall));
        Assert.Equal(reason, NotifyDisplayUI.Instant!.currNotifyType);
        Assert.NotEqual("", MatchHelper.GetTurnReason());
    }

    [Fact]
    public void After_a_shot_is_taken_back_the_notice_names_its_shooter_at_once()
    {
        AddResource("Table/English.txt", "11100053\tPlayer 1\r\n11100054\tPlayer 2\r\n11100046\t{0} to shoot\r\n");
        Break();
        Run(6);
        int shooter = Seat;
        Put((0, 0, 0), (1, 0, 0.3), (8, 0.3, 0.6), (9, -0.3, -0.6), (10, 0.3, -0.6));
        Strike(0, 0.6);
        Assert.True(Reads(1 - shooter));
        MatchHelper.BackPreviousBalls();
        Run(0.1);
        Assert.True(Reads(shooter));

        static bool Reads(int seat) => Stage.FindAll<Label>().Any(label => label.Text == $"Player {seat + 1} to shoot");
    }

    [Fact]
    public void The_first_ball_after_the_break_decides_the_groups()
    {
        Break();
        int shooter = Seat;
        Put((0, 0.25, 0), (12, 0.35, 0), (1, 0, 0.5), (2, 0, 0.7), (8, 0, -0.5), (9, 0, -0.7));
        Strike(AngleTo(12), 0.4);
        Player mine = Frame.GetPlayer(shooter)!, other = Frame.GetPlayer(1 - shooter)!;
        Assert.Equal(shooter, Seat);
        Assert.Equal((PlayBallType.StripeBall, PlayBallType.SolidBall), (mine.CurrPlayBallType, other.CurrPlayBallType));
        Assert.Equal([9], mine.HaveBalls);
        Assert.Equal([1, 2], other.HaveBalls);

        // From now on it is a foul to hit the opponent's balls or the 8 first.
        Run(6);
        Strike(AngleTo(1), 0.5);
        Assert.Equal(
            (1 - shooter, true, PlayNotifyType.ShotOtherBall), (Seat, Frame.isFreeCueBall, NotifyDisplayUI.Instant!.currNotifyType));
        Put((0, 0, 0), (1, 0.3, 0.5), (8, 0, 0.3), (9, -0.3, -0.6));
        Strike(AngleTo(8), 0.5);
        Assert.Equal((shooter, true), (Seat, Frame.isFreeCueBall));
    }

    [Theory]
    [InlineData(0, 7, 0, "")]
    [InlineData(1, 7, 0, "")]
    [InlineData(0, 6, 0, "too early")]
    // In the first case the cue ball drops as well, in the second an opponent's ball is hit first.
    [InlineData(1, 7, -0.1, "foul")]
    [InlineData(1, 7, 0, "foul", 15)]
    public void Only_a_fairly_potted_8_after_all_own_balls_wins_the_frame(
        int shooter, int own, double follow, string loss, int first = PoolBalls.Black)
    {
        AddResource(
            "Table/English.txt",
            "11100053\tPlayer 1\r\n11100054\tPlayer 2\r\n11100102\t{0} wins\r\n11100118\ttoo early\r\n11100119\tfoul\r\n");
        Break();
        (int, double, double)[] left = [(8, -0.3, 0.6), (9, 0.3, 0.6), (15, -0.3, -0.6)];
        if (Seat != shooter)
        {
            Put([(0, 0, 0), .. left]);
            Strike(180, 0.1);
        }

        for (int ball = 1; ball <= own; ball++)
        {
            Put(
            [
                (0, 0.25, 0), (ball, 0.35, 0),
                .. Enumerable.Range(ball + 1, 7 - ball).Select(next => (next, 0.05 * next - 0.2, -0.7)),
                .. left,
            ]);
            Strike(AngleTo(ball), 0.4);
            Assert.Equal(
                (shooter, PlayBallType.SolidBall, 7 - ball),
                (Seat, Frame.GetPlayer(Seat)!.CurrPlayBallType, Frame.GetPlayer(Seat)!.HaveBalls.Count));
        }

        Assert.Equal((own == 7, false), (MatchHelper.MayHitFirst(PoolBalls.Black), MatchHelper.MayHitFirst(15)));
        if (first == PoolBalls.Black)
            Put([(0, 0.25, 0), (8, 0.35, 0), (9, 0, 0.6), .. Enumerable.Range(own + 1, 7 - own).Select(ball => (ball, 0.0, -0.6))]);
        else Put((0, 0.16, 0), (first, 0.25, 0), (8, 0.35, 0));
        Table.SetSpinStrength(0, follow);
        Strike(AngleTo(first), 0.5);
        Assert.Equal(follow != 0, Table.isBallInHole(0));
        Run(1);
        int winner = loss == "" ? shooter : 1 - shooter;
        Assert.Equal((Said("WinMsg"), Said("ResultMsg")), ($"Player {winner + 1} wins", loss));

        static string Said(string name) => InGameUI.Instant!.Object.Find(name)!.Get<Label>()!.Text;
    }

    [Fact]
    public void After_a_lost_cue_ball_the_opponent_has_ball_in_hand()
    {
        Break();
        int shooter = Seat;
        Run(6);
        // The cue ball will go straight into the corner, and the 8 lies on the spot where a lost cue ball is put back.
        Put((0, 0.2, 0.6), (1, -0.3, 0), (8, 0, 0), (9, -0.3, 0.5));
        Strike(-40.2, 0.4);
        Assert.Equal((1 - shooter, true), (Seat, Frame.isFreeCueBall));
        // The first notice names the foul, the second one the ball in hand.
        Assert.Equal(PlayNotifyType.CueBallPocket, NotifyDisplayUI.Instant!.currNotifyType);
        Run(2);
        Assert.Equal(PlayNotifyType.FreeBall, NotifyDisplayUI.Instant.currNotifyType);
        Assert.True(Table.GetBall(0)!.in_game && Scene.ballControllers[0].Object.Active);
        Assert.True(Vect.Distance(Table.GetBall(0)!.r, Table.GetBall(8)!.r) > BallPoolDef.BALL_D);
        Assert.Contains([1, 9], ball => Math.Abs(AngleTo(ball) - Cue.GetCurrentCueAngle()) <= 1.001);

        // Taking the next shot back also restores the ball in hand and the reason for it.
        string why = Frame.TurnReason;
        Assert.NotEqual("", why);
        Strike(AngleTo(1) + 180, 0.1);
        Assert.NotEqual(why, Frame.TurnReason);
        MatchHelper.BackPreviousBalls();
        Run(0.04);
        Assert.Equal(why, Frame.TurnReason);
        Assert.True(Frame.isFreeCueBall && Table.GetBall(0)!.in_game && Scene.ballControllers[0].Object.Active);
    }

    [Fact]
    public void Balls_lie_neither_behind_a_cushion_nor_in_each_other()
    {
        Break();
        Put(
            (0, 0, 0), (1, -0.4917, -0.3299), (2, -0.4, -0.33), (8, 0.3, 0.6), (9, 0.3, 0.62),
            // These two overlap in a corner, between two cushions.
            (13, 0.3925, 0.837), (14, 0.3577, 0.8468),
            // These may stay: one hangs over a pocket, two touch.
            (3, -0.4413, 0.864), (4, 0.2, -0.5), (5, 0.2, -0.5 - BallPoolDef.BALL_D));
        Strike(0, 0.1);
        Vect lost = Table.GetBall(1)!.r;
        Assert.True(Table.isPtInFreeBallArea(lost, 0));
        Assert.InRange(Vect.Distance(lost, Table.GetBall(2)!.r), BallPoolDef.BALL_D, 1.1 * BallPoolDef.BALL_D);
        Assert.Equal(new Vect(0.3, 0.6, 0), Table.GetBall(8)!.r);
        Assert.InRange(Vect.Distance(Table.GetBall(8)!.r, Table.GetBall(9)!.r), BallPoolDef.BALL_D, 1.1 * BallPoolDef.BALL_D);
        Assert.InRange(Vect.Distance(Table.GetBall(13)!.r, Table.GetBall(14)!.r), BallPoolDef.BALL_D, 1.1 * BallPoolDef.BALL_D);
        Assert.Equal([-0.4413, 0.2, 0.2], new[] { 3, 4, 5 }.Select(ball => Table.GetBall(ball)!.r.x));
    }

    [Fact]
    public void After_a_time_out_in_the_first_turn_the_opponent_breaks()
    {
        OpenPractice();
        Run(31.2);
        Assert.Equal((1, true), (Seat, Frame.isBreakCueBall));
    }

    [Fact]
    public void Taking_a_shot_back_restores_balls_groups_and_turn()
    {
        Break();
        Put((0, 0.25, 0), (12, 0.35, 0), (1, 0, 0.5), (8, 0, -0.5));
        Strike(AngleTo(1), 0.3);
        Assert.True(Frame.isUseItemPossible);
        int shooter = Seat;
        Put((0, 0.25, 0), (12, 0.35, 0), (1, 0, 0.5), (8, 0, -0.5));
        Strike(AngleTo(12), 0.4);
        Assert.DoesNotContain(12, Frame.TableBalls);
        MatchHelper.BackPreviousBalls();
        Run(0.1);
        Assert.Contains(12, Frame.TableBalls);
        Assert.True(Table.GetBall(12)!.in_game && Scene.ballControllers[12].Object.Active);
        Assert.Equal((shooter, PlayBallType.None, true), (Seat, Frame.GetPlayer(0)!.CurrPlayBallType, Frame.isBreakingStep));
        Assert.False(Frame.isUseItemPossible);

        // The groups are open again, so a stripe may send a solid into the pocket.
        Put((0, 0.16, 0), (12, 0.25, 0), (1, 0.35, 0), (8, 0, -0.5));
        Strike(AngleTo(12), 0.5);
        Assert.DoesNotContain(1, Frame.TableBalls);
        Assert.Equal((shooter, PlayBallType.SolidBall), (Seat, Frame.GetPlayer(shooter)!.CurrPlayBallType));

        // Taking a foul back returns the turn as well, and the opponent no longer has ball in hand.
        Strike(180, 0.1);
        Assert.Equal((1 - shooter, true), (Seat, Frame.isFreeCueBall));
        MatchHelper.BackPreviousBalls();
        Assert.Equal((shooter, false), (Seat, Frame.isFreeCueBall));
    }

    [Fact]
    public void Taking_a_shot_back_restores_a_layout_that_the_players_have_made()
    {
        OpenPractice();
        for (int shots = 0; shots < 4; shots++)
        {
            Put((0, 0.1 * shots, -0.4), (1, 0.1, 0.1 * shots), (8, -0.2, 0.3), (9, 0.3, 0.5 - (0.1 * shots)));
            (int shooter, bool isBreak, Vect[] before) = (Seat, Frame.isBreakCueBall, Lying());
            Strike(AngleTo(1), 0.6);
            Assert.NotEqual(before, Lying());
            MatchHelper.BackPreviousBalls();
            Assert.Equal((shooter, isBreak), (Seat, Frame.isBreakCueBall));
            Assert.Equal(before, Lying());
        }

        static Vect[] Lying() => [.. Table.GetBallsType().ball.Where(static ball => ball.in_game).Select(static ball => ball.r)];
    }

    [Fact]
    public void Taking_back_a_shot_after_the_opponents_time_out_returns_the_turn_to_its_shooter()
    {
        Break();
        int late = Seat;
        Run(31.2);
        Assert.Equal((1 - late, true), (Seat, Frame.isFreeCueBall));
        Strike(180, 0.1);
        MatchHelper.BackPreviousBalls();
        Assert.Equal((1 - late, true), (Seat, Frame.isFreeCueBall));
    }

    [Fact]
    public void A_ball_that_was_taken_back_rolls_into_the_return_once_more()
    {
        OpenPractice();
        Put((0, 0.25, 0), (12, 0.35, 0), (1, 0, 0.5), (8, 0, -0.5));
        Strike(AngleTo(1), 0.3);
        for (int tries = 0; tries < 3; tries++)
        {
            Put((0, 0.25, 0), (12, 0.35, 0), (1, 0, 0.5), (8, 0, -0.5));
            Strike(AngleTo(12), 0.4);
            // The second time the ball is still on its way into the return when the shot is taken back.
            if (tries != 1) Run(6);
            if (tries < 2) MatchHelper.BackPreviousBalls();
        }

        Put((0, 0.25, 0), (1, 0.35, 0), (8, 0, -0.5));
        Strike(AngleTo(1), 0.4);
        Run(6);
        // Places in the return are counted from its end, where the balls lie that the test itself has taken off the table.
        Assert.Equal(
            [1, 2],
            new[] { 12, 1 }.Select(static ball => Math.Round((BallPhysic.final_r_x - Table.GetBall(ball)!.r.x) / BallPoolDef.BALL_D)));
    }

    [Theory]
    // The nearest solid is hidden behind a stripe, another one lies free.
    [InlineData(2, 0.3, 0.2)]
    // Half of the nearest solid can be seen beside the stripe.
    [InlineData(1, 0.08, 0.3)]
    public void A_turn_begins_with_a_ball_that_may_be_hit(int aimedAt, double x, double y)
    {
        Break();
        Put((0, 0, -0.4), (9, 0, 0), (1, aimedAt == 1 ? x : 0, 0.3), (8, -0.3, -0.5), (2, aimedAt == 2 ? x : 0, aimedAt == 2 ? y : 0.5));
        Frame.DecideBallGroup(Frame.GetCurrTurnSerialID, PlayBallType.SolidBall);
        for (int i = 0; i < 20; i++)
        {
            double angle = MatchHelper.GetBestCueAngle() * Math.PI / 180;
            Assert.Equal(aimedAt, Table.FindFirstTouch(0, new(-Math.Sin(angle), Math.Cos(angle), 0)).Number);
        }
    }
}
