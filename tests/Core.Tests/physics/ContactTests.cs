/*
 * Checks what single contacts do to speed, spin and obstacles, and how loud they sound. Most tests
 * put balls in touching positions and call one interaction of BallPhysic, which changes the balls
 * in place. The tests on obstacles in the way and on endless rattling run whole steps instead,
 * because there the search for contacts matters too.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

/// <summary>Single contacts of balls, cushions and obstacles.</summary>
public class ContactTests
{
    static BallPhysic Cloth(physic_mode mode)
    {
        BallPhysic physic = new();
        physic.set_physic_mode(mode);
        return physic;
    }

    static (BallType Cue, BallType Object) TwoBalls(physic_mode mode, double speed)
    {
        // Relies on the order of the enum: the pool modes stand before mode_3cushion.
        BallType[] balls = mode < physic_mode.mode_3cushion ? NewBalls.Pool(2) : NewBalls.Carom(2);
        balls[0].v = new(0, speed, 0);
        // One diameter ahead along y, so the balls touch and the hit is full.
        balls[1].r = new(0, balls[0].d, 0);
        return (balls[0], balls[1]);
    }

    [Fact]
    public void A_cushion_slows_a_ball_down()
    {
        BallType pool = NewBalls.Pool(1)[0], carom = NewBalls.Carom(1)[0];
        pool.v = carom.v = new(1, 0, 0);
        Cloth(physic_mode.mode_8ball).ball_wall_interaction(pool, PoolWalls.All.border[0], 1);
        Cloth(physic_mode.mode_3cushion).ball_wall_interaction(carom, CaromWalls.All.border[0], 1);
        Assert.Equal(-0.73388874, pool.v.x, 1e-8);
        Assert.Equal(-0.76286249, carom.v.x, 1e-8);
        // A ball that meets the cushion squarely and without spin gains no speed along it.
        Assert.Equal((0, 0), (pool.v.y, carom.v.y));
    }

    [Fact]
    public void Side_spin_throws_a_ball_along_the_cushion()
    {
        BallPhysic physic = Cloth(physic_mode.mode_8ball);
        BorderType right = PoolWalls.All.border[0];
        double Thrown(double spin)
        {
            BallType ball = NewBalls.Pool(1)[0];
            (ball.v, ball.w) = (new(1, 0, 0), new(0, 0, spin));
            physic.ball_wall_interaction(ball, right, 1);
            // The cushion leaves 0.4 of the side spin, so 20 becomes 8.
            Assert.Equal(0.4 * spin, ball.w.z, 1e-6);
            return ball.v.y;
        }
        // Opposite spins must throw the ball opposite ways, hence a negative product.
        Assert.True(Thrown(20) * Thrown(-20) < 0);
    }

    [Theory]
    [InlineData(physic_mode.mode_8ball, 0)]
    [InlineData(physic_mode.mode_4ball, 0.03999999910593033)]
    public void A_full_hit_passes_the_speed_on(physic_mode mode, double kept)
    {
        // The object ball leaves with the full 2 in both modes. The pool cue ball stops, while the
        // carom one keeps about 0.04, or 2 percent.
        var (cue, hit) = TwoBalls(mode, 2);
        Cloth(mode).ball_ball_interaction(hit, cue, 1);
        Assert.Equal(kept, cue.v.y, 1e-15);
        Assert.Equal(2, hit.v.y, 1e-15);
    }

    [Fact]
    public void The_first_object_ball_goes_where_the_aim_line_showed()
    {
        BallPhysic physic = Cloth(physic_mode.mode_8ball);
        // Has to be set before the contact. The vector has length 5, so a speed of 2 along it
        // gives (1.2, 1.6).
        physic.set_whiteball_fcv(new(3, 4, 0));
        var (cue, hit) = TwoBalls(physic_mode.mode_8ball, 2);
        physic.ball_ball_interaction(hit, cue, 1);
        Assert.True(Vect.vec_nearly_equal(new(1.2, 1.6, 0), hit.v, 1e-12));

        // Only the speeds are reset; the balls still touch. The aim direction served the first
        // contact alone, so this time the object ball goes straight along y.
        hit.v = default;
        cue.v = new(0, 2, 0);
        physic.ball_ball_interaction(hit, cue, 2);
        Assert.Equal(0, hit.v.x, 1e-12);
    }

    /// <summary>
    /// Speed 6 takes one off the count, speed 4 takes none. With no count left, the speed comes off
    /// the gauge: 3 - 2 = 1, and 1 - 2 stops at 0.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 6, 1, 0, 2, 0)]
    [InlineData(2, 0, 4, 2, 0, 2, 0)]
    [InlineData(0, 3, 2, 0, 1, 0, 3)]
    [InlineData(0, 1, 2, 0, 0, 0, 1)]
    public void Hits_wear_an_obstacle_down(int count, double gauge, double speed, int countLeft, double gaugeLeft,
        int toldCount, float toldGauge)
    {
        BallPhysic physic = Cloth(physic_mode.mode_8ball);
        List<(int, float)> told = [];
        // Listeners hear the count and gauge as they were before the hit.
        physic.ObstacleCollisionEvent += (_, before, strength) => told.Add((before, strength));
        var (ball, _) = TwoBalls(physic_mode.mode_8ball, speed);
        ObstacleType obstacle = new() { m = ball.m, I = ball.I, d = ball.d, r = new(0, ball.d, 0) };
        (obstacle.break_count, obstacle.break_gauge) = (count, gauge);

        physic.ball_obstacle_interaction(obstacle, ball);
        // The ball comes back at half its speed, whether or not the obstacle wears down.
        Assert.Equal(-speed / 2, ball.v.y, 1e-12);
        Assert.Equal((countLeft, gaugeLeft), (obstacle.break_count, obstacle.break_gauge));
        Assert.Equal([(toldCount, toldGauge)], told);
    }

    [Fact]
    public void A_ball_bounces_off_an_obstacle_in_its_way()
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_8BALL, 1, false);
        BallType cue = table.GetCueBall();
        // The obstacle goes straight into the list, so its mass, size and in_game are set by hand.
        table.GetObstaclesType().obs.Add(new() { m = cue.m, I = cue.I, d = cue.d, r = cue.r + new Vect(0, 0.3, 0), in_game = true });
        table.QueueShot8Ball(false, 4);
        for (int i = 0; i < 60; i++) table.FixedUpdateCustom();
        // An obstacle counts in obscollicnt, but not as the first ball hit, which stays -1.
        Assert.Equal((1, -1), (cue.obscollicnt, table.Physic.first_collision_ball_id()));
        Assert.True(cue.v.y < 0);
    }

    /// <summary>The ball bounces off, and its spin drives it back into the obstacle again and again.</summary>
    [Theory]
    [InlineData(1.25)]
    [InlineData(2)]
    [InlineData(5)]
    public void A_carom_ball_that_rolls_straight_against_an_obstacle_doesnt_sink_into_it(double speed)
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_3CUSHION, 1, false);
        BallType cue = table.GetCueBall();
        ObstacleType obstacle = table.CreateObstacle();
        obstacle.r = cue.r + new Vect(0, 0.3, 0);
        table.QueueShot3Cushion(speed);
        // Starts above the 0.3 between the centres, so the first step already lowers it.
        double nearest = 1;
        for (int i = 0; i < 300; i++)
        {
            table.FixedUpdateCustom();
            nearest = Math.Min(nearest, Vect.Distance(cue.r, obstacle.r));
        }

        // The least distance is the sum of both radii within 1 mm, which proves that they met and
        // that neither sank into the other.
        Assert.Equal((cue.d + obstacle.d) / 2, nearest, 1e-3);
    }

    [Fact]
    public void A_ball_that_rattles_without_end_cannot_stop_the_game()
    {
        BallsType balls = new() { nr = 1, ball = NewBalls.Pool(1) };
        balls.ball[0].v = new(10, 0, 0);
        // Leaves a millionth of play on each side. At speed 10 a crossing takes about 2e-7 s, so
        // one step would hold a huge number of bounces.
        double gap = balls.ball[0].d / 2 + 1e-6;
        // The normal points back to the middle: a wall at positive x faces -x.
        BorderType Wall(double x) =>
            new() { pnr = 3, r1 = new(x, 0, 0), r2 = new(x, 1, 0), r3 = new(x, 0, 0), n = new(-Math.Sign(x), 0, 0), loss_wspeed = 1 };
        BordersType slit = new() { nr = 2, border = [Wall(gap), Wall(-gap)] };
        Cloth(physic_mode.mode_3cushion).proceed_dt(balls, slit, new(), TableWorld.StepTime, 0);
        // The step ends by reaching the limit on events, not by running out of bounces.
        Assert.Equal(BallPhysicDef.MAX_EVENT_NR, balls.ball[0].wallcnt);
    }

    [Fact]
    public void Loudness_follows_the_speed()
    {
        BallPhysic pool = Cloth(physic_mode.mode_8ball), carom = Cloth(physic_mode.mode_3cushion);
        // These are 1/35 for pool at 0.5 and 3/35 for carom at 1.
        Assert.Equal(0.0285714f, pool.GetBallSoundVolume(0.5), 1e-6f);
        Assert.Equal(0.0857143f, carom.GetBallSoundVolume(1), 1e-6f);
        Assert.Equal((1f, 1f), (carom.GetBallSoundVolume(8), BallPhysic.GetPocketSoundVolume(5)));
        // Even a very slow drop into a pocket is loud, unlike a slow contact of balls.
        Assert.Equal(0.805128f, BallPhysic.GetPocketSoundVolume(0.01), 1e-5f);
    }
}
