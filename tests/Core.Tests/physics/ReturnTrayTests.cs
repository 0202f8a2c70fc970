/*
 * Follows potted balls through the return tray, from the pocket to their place in the queue and
 * back to the table. Drop fakes a potted ball, and proceed_dt_holein_outlet then moves the tray on
 * step by step. xUnit makes a new instance for each test, so physic and balls start fresh, with
 * the mode set in the constructor.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

public class ReturnTrayTests
{
    readonly BallPhysic physic = new();
    readonly BallsType balls = new() { nr = 16, ball = NewBalls.Pool(16) };

    public ReturnTrayTests() => physic.set_physic_mode(physic_mode.mode_8ball);

    /// <summary>
    /// Puts the ball below the table in pocket 3. A single proceed_dt then has to notice it and
    /// hand it to the tray. It is marked as in game first, because a test may have taken it out
    /// before.
    /// </summary>
    void Drop(int ball)
    {
        balls.ball[ball].in_game = true;
        balls.ball[ball].in_hole = 3;
        balls.ball[ball].r = new(0.47, 0.9, -0.6);
        physic.proceed_dt(balls, PoolWalls.All, new(), TableWorld.StepTime, 0);
    }

    [Fact]
    public void Potted_balls_queue_up_at_the_end_of_the_tray()
    {
        Drop(5);
        int calls = 0;
        // State 100 marks a ball that has arrived. The limit keeps a ball that never gets there
        // from hanging the test.
        while (balls.ball[5].in_outlet_state != 100 && calls < 1000)
        {
            physic.proceed_dt_holein_outlet(balls, TableWorld.StepTime);
            calls++;
        }
        Assert.Equal(161, calls);
        Assert.Equal(0.429124966134, balls.ball[5].r.x, 1e-9);

        Drop(6);
        Drop(7);
        for (int i = 0; i < 300; i++) physic.proceed_dt_holein_outlet(balls, TableWorld.StepTime);
        Assert.Equal((100, 100), (balls.ball[6].in_outlet_state, balls.ball[7].in_outlet_state));
        Assert.InRange(balls.ball[5].r.x - balls.ball[6].r.x, 0.05, 0.0581);
        Assert.InRange(balls.ball[6].r.x - balls.ball[7].r.x, 0.05, 0.0581);
    }

    [Fact]
    public void A_ball_that_returns_to_the_table_frees_its_place()
    {
        foreach (BallType ball in balls.ball)
        {
            ball.in_game = false;
            physic.force_position_holein_outlet(ball, ball.nr);
        }
        // Places are spaced 0.97 diameters apart towards lower x, so ball 3 lies three spacings
        // from the end.
        Assert.Equal(0.42500001192092896 + 3 * (balls.ball[3].d * -0.9700000286102295), balls.ball[3].r.x);

        physic.remove_outlet_info(balls.ball[2]);
        // Removing ball 2 gives it -1 and moves those behind it up by one, so ball 3 goes from 3
        // to 2 and ball 15 from 15 to 14. Ball 1, ahead of the gap, stays at rest, while ball 3
        // leaves state 100 to roll again.
        Assert.Equal([0, 1, -1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14], balls.ball.Select(ball => ball.in_outletinfo_id));
        Assert.Equal((100, 4), (balls.ball[1].in_outlet_state, balls.ball[3].in_outlet_state));
        Drop(2);
        // Places 0 to 14 are taken by the other fifteen balls, so the returning ball joins at the
        // end.
        Assert.Equal(15, balls.ball[2].in_outletinfo_id);
    }

    /// <summary>The next turn may begin sooner on one player's table than on the other's, and both tables must still be the same.</summary>
    [Fact]
    public void A_returning_cue_ball_is_turned_the_same_however_long_it_was_in_the_tray()
    {
        TableWorld early = PotCueBall(steps: 150), late = PotCueBall(steps: 250);
        // Makes sure that the tray has turned the two balls differently. Otherwise the check after
        // InitCueBallCenter would prove nothing.
        Assert.NotEqual(early.GetBall(0)!.b, late.GetBall(0)!.b);
        early.InitCueBallCenter();
        late.InitCueBallCenter();
        Assert.Equal(early.GetBall(0)!.b, late.GetBall(0)!.b);
    }

    static TableWorld PotCueBall(int steps)
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_8BALL, 1, randomRoll: false);
        (table.GetBall(0)!.r, table.GetBall(0)!.v) = (new(0.44, 0.86, 0), new(0.3, 0.3, 0));
        table.SetUpdatePause(false);
        while (steps-- > 0) table.FixedUpdateCustom();
        Assert.True(table.isBallInHole(0));
        return table;
    }
}
