namespace Felthaven.Game.Tests.Match;

/// <summary>Plays with nothing but the pointer: turns the cue, aims finely, pulls the power bar and lets go.</summary>
public sealed class PlayedByHandTests : PracticeTest
{
    const float Arm = 260f;

    readonly Hand hand = new();

    /// <summary>The direction in which the cue ball has to roll to send this ball into the pocket.</summary>
    static double AngleToPot(int ball, int pocket)
    {
        Vect from = Table.GetCueBallPos(), target = Table.GetBall(ball)!.r;
        Vect ghost = target - Vect.vec_unit(Table.GetBordesType().hole[pocket].aim - target) * BallPoolDef.BALL_D;
        return Vect.ComputeAngleBAC(from, from + Vect.one_y, ghost);
    }

    void TurnTo(double angle)
    {
        // The cue's angle also counts whole turns, so the wanted angle gets as many.
        angle += 360 * Math.Round((Cue.GetCurrentCueAngle() - angle) / 360);
        Vector2 ball = BPUIHelper.BallToScreenPosition(0);
        Vector2 Reach(double degrees) =>
            ball + new Vector2((float)Math.Cos(degrees * Math.PI / 180), (float)Math.Sin(degrees * Math.PI / 180)) * Arm;
        // After a whole turn the cue points in the same direction, so whole turns are left out.
        double Missing() => Math.IEEERemainder(angle - Cue.GetCurrentCueAngle(), 360);
        for (int sweep = 0; sweep < 12 && Math.Abs(Missing()) > 3; sweep++)
        {
            hand.Drag(Reach(Cue.GetCurrentCueAngle()), Reach(angle), seconds: 0.06);
            hand.Run(0.5);
        }

        for (int press = 0; press < 70 && Math.Abs(Missing()) > 0.03; press++)
        {
            hand.Press(Missing() > 0 ? "Fine aim left" : "Fine aim right");
            hand.Run(0.1);
        }

        Assert.Equal(0, Missing(), 0.031);
    }

    void Pull(float units)
    {
        SceneObject bar = CuePowerUI.Instant!.Object.Find("PowerCueInput")!;
        hand.Until("the power bar is there", () => CuePowerUI.Instant.State == CuePowerUI.CuePowerState.Idle);
        hand.Drag(Hand.OnScreen(bar, new Vector2(0f, 150f)), Hand.OnScreen(bar, new Vector2(0f, 150f - units)));
        Assert.Equal(MatchState.Shot, Frame.GetMatchState);
        hand.Until("all balls rest", () => Frame.GetMatchState == MatchState.ShotWait, seconds: 30);
    }

    [Fact]
    public void A_player_who_pots_the_ball_aimed_at_stays_at_the_table()
    {
        OpenPractice();
        Pull(320f);
        Put((0, -0.1, 0.1), (3, 0.15, 0.5), (4, -0.2, 0.55), (8, -0.3, -0.6), (12, 0.3, -0.3));
        int shooter = Seat;
        TurnTo(AngleToPot(3, pocket: 2));
        Pull(130f);
        Assert.DoesNotContain(3, Frame.TableBalls);
        Assert.Equal((shooter, PlayBallType.SolidBall), (Seat, Frame.GetPlayer(shooter)!.CurrPlayBallType));
        Assert.Equal([4], Frame.GetPlayer(shooter)!.HaveBalls);
        Assert.False(Pointer.Down);
    }
}
