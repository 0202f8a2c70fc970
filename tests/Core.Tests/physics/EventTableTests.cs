/*
 * Checks the extras of an event mission on a table entered with a fixed seed. Obstacles are
 * created, found and deleted by number. Special balls are not new balls: they reuse one that has
 * left play, so the tests first take ball 5 out. The hammer test rolls the balls apart and then
 * resets the table.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

/// <summary>The table of event missions: obstacles, special balls and the hammer.</summary>
public class EventTableTests
{
    readonly TableWorld table = new();

    public EventTableTests() => table.EnterEventMission(randomSeed: 3, 5, 1);

    [Fact]
    public void Obstacles_keep_their_numbers_and_the_nearest_is_found()
    {
        // Without obstacles there is no nearest one.
        Assert.Null(table.FindNearObstacle(default));
        ObstacleType first = table.CreateObstacle(), second = table.CreateObstacle();
        (first.r, second.r) = (new Vect(-0.1, 0, 0), new Vect(0.1, 0, 0));
        // Both lie 0.1 away, and the tie goes to the one created first.
        Assert.Same(first, table.FindNearObstacle(default));
        Assert.Same(second, table.FindNearObstacle(new Vect(0.01, 0, 0)));
        table.DeleteObstacle(0);
        // An unknown number is ignored.
        table.DeleteObstacle(7);
        // Number 0 is free again but isn't reused, so numbers stay valid after a deletion and are
        // not positions in the list.
        Assert.Equal(2, table.CreateObstacle().nr);
        Assert.Null(table.GetObstacle(0));
        Assert.Same(second, table.GetObstacle(1));
    }

    [Fact]
    public void A_missing_ball_returns_as_a_special_ball_on_a_free_place()
    {
        // Null, because every ball is still in play.
        Assert.Null(table.CreateSpecialBall(1, 10, 0.1));
        BallType gone = table.GetBall(5)!;
        gone.in_game = false;
        ObstacleType obstacle = table.CreateObstacle();
        obstacle.r = new Vect(0.05, 0.3, 0);
        Assert.Same(gone, table.CreateSpecialBall(1, 10, 0.1));
        Assert.Equal((true, 1, 10), (gone.in_game, gone.special_type, gone.special_value));
        // A free place lies at least two diameters from the other balls and from obstacles.
        Assert.All(table.GetBallsType().ball.Where(ball => ball != gone), ball => Assert.True(Vect.Distance(ball.r, gone.r) >= 2 * gone.d));
        Assert.True(Vect.Distance(obstacle.r, gone.r) >= 2 * gone.d);

        gone.in_game = false;
        // A score ball skips that search and takes the obstacle's own place.
        Assert.Equal(obstacle.r, table.CreateObstacleScoreBall(2, 20, obstacle)!.r);
    }

    [Fact]
    public void Without_a_free_place_no_special_ball_appears()
    {
        BallType gone = table.GetBall(5)!;
        gone.in_game = false;
        // With 1 as the last argument the ball can only lie in the middle of the table, where the cue ball is.
        Assert.Null(table.CreateSpecialBall(1, 10, 1));
        // A failed attempt must leave the ball out of play and without a special type.
        Assert.Equal((false, 0), (gone.in_game, gone.special_type));
    }

    [Fact]
    public void The_hammer_drives_all_balls_away_and_a_reset_brings_them_back()
    {
        Vect[] before = Places();
        // The blow lands right on the cue ball, which must still be driven off.
        table.UseItemHammer8BallSpread(table.GetBall(0)!.r, 5);
        double speed = Vect.Distance(table.GetBall(0)!.v, default);
        Assert.InRange(speed, 4.5, 5.5);
        // The strength may vary around 5, but all balls share one speed.
        Assert.All(table.GetBallsType().ball, ball => Assert.Equal(speed, Vect.Distance(ball.v, default), 9));
        for (int step = 0; step < 400; step++) table.FixedUpdateCustom();
        // Read after the roll and before the reset, because the reset leaves the cue ball where it
        // lies and returns only the others.
        Vect cueBall = table.GetBall(0)!.r;
        table.Reset8BallEventMission();
        Assert.Equal([cueBall, .. before.Skip(1)], Places());
        Assert.All(table.GetBallsType().ball, static ball => Assert.True(ball.in_game && ball.v == default));
    }

    /// <summary>
    /// Keeps the order of the ball array, cue ball first, so that Skip(1) leaves it out.
    /// </summary>
    Vect[] Places() => [.. table.GetBallsType().ball.Select(static ball => ball.r)];
}
