using static Felthaven.Game.Hud.NotifyDisplayUI;

namespace Felthaven.Game.Tests.Match;

/// <summary>Who plays next, and with which balls.</summary>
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
    // Nothing was hit, nothing reached a cushion, the cue ball dropped: the other one has the ball in hand.
    [InlineData(180, 0.1, 1, true)]
    [InlineData(0, 0.06, 1, true)]
    [InlineData(90, 0.8, 1, true)]
    // A fair shot that pots nothing passes the turn as it is.
    [InlineData(0, 0.6, 1, false)]
    public void After_a_miss_the_other_one_plays(double angle, double power, int next, bool ballInHand)
    {
        Break();
        int shooter = Seat;
        // Straight ahead lies a ball, to the left a side pocket.
        Put((0, 0, 0), (1, 0, 0.3), (8, 0.3, 0.6), (9, -0.3, -0.6), (10, 0.3, -0.6));
        Strike(angle, power);
        Assert.Equal(((shooter + next) % 2, ballInHand), (Seat, Frame.isFreeCueBall));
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

        // From now on the others' balls are forbidden first.
        Strike(AngleTo(1), 0.5);
        Assert.Equal((1 - shooter, true), (Seat, Frame.isFreeCueBall));
    }

    [Theory]
    // After all his own, too early, with the cue ball lost as well.
    [InlineData(new int[0], 0, true)]
    [InlineData(new[] { 3 }, 0, false)]
    [InlineData(new int[0], -0.1, false)]
    public void The_black_ball_ends_the_frame_and_a_fair_shot_wins_it(int[] own, double follow, bool wins)
    {
        AddResource("Table/English.txt", "11100053\tPlayer 1\r\n11100054\tPlayer 2\r\n11100102\t{0} wins\r\n");
        Break();
        int shooter = Seat;
        Put([(0, 0.25, 0), (8, 0.35, 0), (9, 0, 0.6), .. own.Select(ball => (ball, 0.0, -0.6))]);
        Frame.DecideBallGroup(Frame.GetCurrTurnSerialID, PlayBallType.SolidBall);
        Table.SetSpinStrength(0, follow);
        Strike(AngleTo(EightBall.Black), 0.4);
        Assert.Equal(follow != 0, Table.isBallInHole(0));
        Run(1);
        int winner = wins ? shooter : 1 - shooter;
        Assert.Equal($"Player {winner + 1} wins", InGameUI.Instant!.Object.Named("WinMsg")!.Get<Engine.Widgets.Label>()!.Text);
    }

    [Fact]
    public void A_lost_cue_ball_comes_back_into_the_other_ones_hand()
    {
        Break();
        int shooter = Seat;
        Run(6);
        // Straight into the corner, with the black one where the cue ball comes back.
        Put((0, 0.2, 0.6), (1, -0.3, 0), (8, 0, 0), (9, -0.3, 0.5));
        Strike(-40.2, 0.4);
        Assert.Equal((1 - shooter, true), (Seat, Frame.isFreeCueBall));
        // First why, then what follows from it.
        Assert.Equal(PlayNotifyType.CueBallPocket, NotifyDisplayUI.Instant!.currNotifyType);
        Run(2);
        Assert.Equal(PlayNotifyType.FreeBall, NotifyDisplayUI.Instant.currNotifyType);
        Assert.True(Table.GetBall(0)!.in_game && Scene.ballControllers[0].Object.Active);
        Assert.True(Vect.Distance(Table.GetBall(0)!.r, Table.GetBall(8)!.r) > BallPoolDef.BALL_D);
        Assert.Contains([1, 9], ball => Math.Abs(AngleTo(ball) - Cue.GetCurrentCueAngle()) <= 1.001);

        // Whoever takes his next shot back has it in hand again.
        Strike(AngleTo(1), 0.3);
        MatchHelper.BackPreviousBalls();
        Run(0.04);
        Assert.True(Frame.isFreeCueBall && Table.GetBall(0)!.in_game && Scene.ballControllers[0].Object.Active);
    }

    [Fact]
    public void Balls_lie_neither_behind_a_cushion_nor_in_each_other()
    {
        Break();
        Put(
            (0, 0, 0), (1, -0.4917, -0.3299), (2, -0.4, -0.33), (8, 0.3, 0.6), (9, 0.3, 0.62),
            // In a corner, between two cushions.
            (13, 0.3925, 0.837), (14, 0.3577, 0.8468),
            // These may: one hangs over a pocket, two touch.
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
    public void Time_runs_out_and_the_first_turn_stays_a_break()
    {
        OpenPractice();
        Run(31.2);
        Assert.Equal((1, true, true), (Seat, Frame.isBreakCueBall, Frame.isFreeCueBall));
    }

    [Fact]
    public void A_shot_can_be_taken_back()
    {
        Break();
        Put((0, 0.25, 0), (12, 0.35, 0), (1, 0, 0.5), (8, 0, -0.5));
        Strike(AngleTo(1), 0.3);
        Assert.True(Frame.isUseItemPossible);
        Put((0, 0.25, 0), (12, 0.35, 0), (1, 0, 0.5), (8, 0, -0.5));
        Strike(AngleTo(12), 0.4);
        Assert.DoesNotContain(12, Frame.TableBalls);
        MatchHelper.BackPreviousBalls();
        Run(0.1);
        Assert.Contains(12, Frame.TableBalls);
        Assert.True(Table.GetBall(12)!.in_game && Scene.ballControllers[12].Object.Active);
        Assert.Equal((PlayBallType.None, true), (Frame.GetPlayer(0)!.CurrPlayBallType, Frame.isBreakingStep));
    }
}
