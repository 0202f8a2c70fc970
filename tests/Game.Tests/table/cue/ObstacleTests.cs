/*
 * Adds obstacles through the practice options with a simulated hand, then drags one to a new place
 * and another off the table. Results are read from the table's own obstacle list and ball
 * positions, not from the picture. Each test opens practice and lets it run for a second before
 * the hand presses anything.
 */
using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Table.Cue;

/// <summary>Obstacles, which players can put on the table in practice.</summary>
public sealed class ObstacleTests : PracticeTest
{
    static List<ObstacleType> Standing => Table.GetObstaclesType().obs;

    [Fact]
    public void Obstacles_can_be_added_moved_and_removed_and_balls_bounce_off_them()
    {
        OpenPractice();
        using Hand hand = new();
        hand.Run(1);
        Strike(0, 1);
        Put((0, 0, -0.6), (1, 0, 0), (8, 0.3, 0.6));
        hand.Press("Practice options button");
        hand.Press("Add an obstacle");
        hand.Press("Add an obstacle");
        Assert.Equal(2, Standing.Count);
        // Distances run from centre to centre, so this is where two balls would just touch.
        double side = BallPoolDef.BALL_D;
        Assert.True(Vect.Distance(Standing[0].r, Table.GetBall(1)!.r) >= side && Vect.Distance(Standing[0].r, Standing[1].r) >= side);

        // Dragging on the table can also aim, so the angle is kept to show that this drag moves
        // only the obstacle.
        double angle = Cue.GetCurrentCueAngle();
        hand.Drag(BPUIHelper.ObstacleToScreenPosition(0), BPUIHelper.FooToScreenPosition(new Vect(0, -0.3, 0)));
        Assert.Equal((0, -0.3), (Math.Round(Standing[0].r.x, 2), Math.Round(Standing[0].r.y, 2)));
        Assert.Equal(angle, Cue.GetCurrentCueAngle(), 0.01);

        // An obstacle that is dragged off the table is removed.
        hand.Drag(BPUIHelper.ObstacleToScreenPosition(1), BPUIHelper.FooToScreenPosition(new Vect(0.6, 0, 0)));
        Assert.Single(Standing);

        // The obstacle at y -0.3 stands between the cue ball at -0.6 and ball 1 at 0. Ball 1 keeps
        // its y only if the cue ball never reaches it.
        Strike(0, 0.4);
        Assert.Equal(0, Table.GetBall(1)!.r.y, 1e-6);
        // The shot can't be saved, because records don't contain obstacles.
        Assert.Equal(ShotRecordManager.ShotRecordResult.NotFound, ShotRecordManager.Instant.MakeJsonRecord(isCurrShotRecord: false));
    }

    [Fact]
    public void A_ball_that_is_put_back_pushes_obstacles_aside()
    {
        OpenPractice();
        using Hand hand = new();
        hand.Run(1);
        hand.Press("Practice options button");
        hand.Press("Add an obstacle");
        // Both centres coincide here, so the distance starts at 0 and the next frames have to part
        // them.
        Table.GetBall(0)!.r = Standing[0].r;
        hand.Run(0.1);
        Assert.True(Vect.Distance(Standing[0].r, Table.GetCueBallPos()) >= BallPoolDef.BALL_D);
    }
}
