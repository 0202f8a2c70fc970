/*
 * Plays 9-ball from the break on and checks fouls, the win and the taking back of a shot. Each
 * test seeds the random numbers, breaks, lets the table run for six seconds and then sets up its
 * own layout with Put, so the tested shot doesn't depend on where the break left those balls.
 */
namespace Felthaven.Game.Tests.Match;

/// <summary>9-ball for two at one machine.</summary>
public sealed class NineBallTests : PracticeTest
{
    [Fact]
    public void The_lowest_ball_is_hit_first_and_a_fair_9_wins()
    {
        // The result message at the end is built from this line, with {0} replaced by 9.
        AddResource("Table/English.txt", "11100140\tThe {0} at any time\r\n");
        Stage.Random = new(7);
        Open(GameMode.Mode9Ball, MatchType.Exercise);
        Run(0.1);
        Strike(0, power: 1);
        int shooter = Seat;
        Run(6);
        // The 2 is the lowest ball, and the 9 lies in front of a pocket.
        Put((0, 0.25, 0), (9, 0.35, 0), (2, 0, 0.54), (5, -0.3, 0.5));
        Assert.Equal((2, true, false), (MatchHelper.GetMode9BallTargetBallId(), MatchHelper.MayHitFirst(2), MatchHelper.MayHitFirst(9)));
        Strike(AngleTo(9), 0.4);
        // The 9 was hit before the 2, so potting it is a foul: the other seat plays with a free
        // cue ball, and no result is shown.
        Assert.Equal((1 - shooter, true, null), (Seat, Frame.isFreeCueBall, InGameResultUI.Instant));
        Assert.Equal(NotifyDisplayUI.PlayNotifyType.ShotBeforeTarget, NotifyDisplayUI.Instant!.currNotifyType);

        // The 9 is spotted again, beside the ball that lies on its spot.
        Assert.True(Table.GetBall(9)!.in_game && Scene.ballControllers[9].Object.Active);
        // The 2 occupies (0, 0.54), so the 9 comes back at the same y but 0.058 to the side.
        Assert.Equal((0.058, 0.54), (Math.Round(Table.GetBall(9)!.r.x, 3), Math.Round(Table.GetBall(9)!.r.y, 3)));
        Assert.Equal(Say.TheComesBack(9), InGameUI.Instant!.Object.Find("HintInfo")!.Get<Label>()!.Text);

        // All three balls lie on y = 0, so the cue ball meets the 2 first and the 2 drives the 9
        // on.
        Put((0, 0.16, 0), (2, 0.25, 0), (9, 0.35, 0), (5, -0.3, 0.5));
        Strike(AngleTo(2), 0.5);
        Run(1);
        Assert.True(InGameResultUI.Instant != null, "The frame goes on, though the 9 was potted fairly.");
        Assert.Equal("The 9 at any time", InGameResultUI.Instant.Object.Find("ResultMsg")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Taking_a_shot_back_leaves_the_balls_of_earlier_shots_potted()
    {
        Stage.Random = new(7);
        Open(GameMode.Mode9Ball, MatchType.Exercise);
        Run(0.1);
        Strike(0, power: 1);
        Run(6);
        Put((0, 0.25, 0), (1, 0.35, 0), (2, 0, 0.54), (9, -0.3, 0.5));
        Strike(AngleTo(1), 0.4);
        Player player = Frame.GetPlayer(Seat)!;
        Assert.Contains(1, player.HaveHoleinBalls);
        Put((0, 0.25, 0), (2, 0.35, 0), (9, -0.3, 0.5));
        Strike(AngleTo(2), 0.4);
        Assert.Contains(2, player.HaveHoleinBalls);
        MatchHelper.BackPreviousBalls();
        // Only the 1 and the 2 are compared, because the break may have potted other balls.
        Assert.Equal([1], player.HaveHoleinBalls.Intersect([1, 2]));
    }
}
