/*
 * Checks that balls in odd places neither keep a shot running nor stay stuck. One test puts a ball
 * outside the cushions by hand, and the others replay recorded shots through ShotList.Play. They
 * then call MakeRoom for lost balls and compare the places before and after, where the index in
 * the array is also the ball's number.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

public class LostBallTests
{
    [Fact]
    public void A_shot_ends_although_a_ball_has_left_the_table()
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_8BALL, randomSeed: 1, randomRoll: false);
        // The cushions lie at about 0.44 from the middle, so a ball at x = 0.7 that rolls outwards
        // meets nothing that could send it back.
        BallType lost = table.GetBall(5)!;
        (lost.r, lost.v) = (new Vect(0.7, 0, 0), new Vect(1, 0, 0));
        int steps = 0;
        while (!table.isShotFinish() && steps < 100)
        {
            table.FixedUpdateCustom();
            steps++;
        }

        // At least 1 step shows that the table was really running at first. A count of 100 would
        // mean that the loop gave up before the shot ended.
        Assert.InRange(steps, 1, 99);
    }

    /// <summary>The ball meets a side pocket's jaw, a corner's jaw, and a jaw during a break.</summary>
    [Theory]
    [InlineData("8ball 3980 1 231.28 -83 0.52 12 0 0 0.5")]
    [InlineData("8ball 3551 1 342.74 -83 0.76 12 -0.0099 -0.0172 0.5")]
    [InlineData("9ball 72150 0 -1.95 -83 0.56 13 -0.0036 0.0101 0.5")]
    public void A_ball_that_a_jaw_pushes_into_a_cushion_stays_on_the_table(string shot)
    {
        TableWorld table = ShotList.Play(shot, out _);
        Vect[] places = Places(table);
        table.MakeRoom(onlyLost: true);
        // The comparison is exact: a ball that merely touches a jaw or cushion doesn't count as
        // lost and mustn't move at all.
        Assert.Equal(places, Places(table));
    }

    /// <summary>A ball slips past a side pocket's jaw, once after a shot and once after a break.</summary>
    [Theory]
    [InlineData("9ball 41353 1 200.67 -83 0.31 12 0 0 0.5", 1)]
    [InlineData("9ball 239 1 339.97 -83 0.88 12 0 0 0.5", 8)]
    public void A_ball_that_stops_half_in_a_cushion_is_put_beside_it(string shot, int ball)
    {
        TableWorld table = ShotList.Play(shot, out _);
        Vect[] places = Places(table);
        table.MakeRoom(onlyLost: true);
        Vect moved = table.GetBall(ball)!.r;
        Assert.True(table.isPtInFreeBallArea(moved, BallPoolDef.BALL_R));
        Assert.InRange(Vect.Distance(moved, places[ball]), 0, BallPoolDef.BALL_D);
        // Takes over the new place of the one ball that may move, so the comparison below fails if
        // MakeRoom shifts another ball too.
        places[ball] = moved;
        Assert.Equal(places, Places(table));
    }

    static Vect[] Places(TableWorld table) => [.. table.GetBallsType().ball.Select(static ball => ball.r)];
}
