/*
 * Pins shot results to fixed numbers, so that any change in the physics shows. Strike sets up a
 * table and queues one stroke; Steps and ToRest then advance it, by a count or until the shot is
 * over. The last test plays a stored list of shots through ShotList and compares each result line
 * with a file. A change in the order of calculation can be enough to fail here.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

/// <summary>Whole shots with known results, which other clients and stored replays share.</summary>
public class GoldenShotTests
{
    /// <summary>
    /// The largest difference allowed, since the expected values are rounded to twelve decimals.
    /// </summary>
    const double Exact = 1e-9;

    /// <summary>
    /// Strikes with a cue that gives 10 m/s at full strength, and returns the table before any ball has moved. At pool only the cue ball is
    /// in play, unless <paramref name="prepare"/> adds others.
    /// </summary>
    static TableWorld Strike(PhysicGameType game, Action<TableWorld> prepare, double strength)
    {
        TableWorld table = new();
        table.Enter(game, 1, false);
        if (!table.IsCarom)
        {
            // Done before prepare runs, so that prepare can bring single balls back into play.
            foreach (BallType ball in table.GetBallsType().ball) ball.in_game = ball.nr == 0;
        }
        table.SetCuePower(strength);
        // Aim, spin and places must be set before the stroke is queued below.
        prepare(table);
        if (table.IsCarom) table.QueueShot3Cushion(10);
        else table.QueueShot8Ball(false, 10);
        return table;
    }

    static void Steps(TableWorld table, int count)
    {
        for (int i = 0; i < count; i++) table.FixedUpdateCustom();
    }

    /// <summary>
    /// Returns the number of steps taken, which is 0 if the shot is already over.
    /// </summary>
    static int ToRest(TableWorld table)
    {
        int steps = 0;
        while (!table.isShotFinish())
        {
            table.FixedUpdateCustom();
            steps++;
        }
        return steps;
    }

    static void Near(Vect expected, Vect actual) =>
        Assert.True(Vect.vec_nearly_equal(expected, actual, Exact), $"expected {expected}, got {actual}");

    [Fact]
    public void A_lone_ball_runs_up_and_down_the_table()
    {
        TableWorld table = Strike(PhysicGameType.GAME_8BALL, _ => { }, 0.5);
        BallType ball = table.GetCueBall();
        Steps(table, 1);
        Assert.Equal(-0.402779517577, ball.r.y, Exact);
        // Half strength starts the ball at 5 m/s, and the first step takes off about 0.08.
        Assert.Equal(4.922264531067, ball.v.y, Exact);
        Assert.Equal(-3.540354551380, ball.w.x, Exact);
        // The 1 is the step already taken above.
        Assert.Equal(406, 1 + ToRest(table));
        Assert.Equal(-0.491852004606, ball.r.y, Exact);
        Assert.Equal((2, 5), (ball.wallcnt, ball.final_wall_id));
    }

    [Fact]
    public void A_masse_stroke_makes_the_cue_ball_spin()
    {
        TableWorld table = Strike(PhysicGameType.GAME_8BALL, table =>
        {
            // With the cue tilted and the stroke off centre, the ball gets spin about all three
            // axes.
            table.CueMasseAngle(-45);
            table.SetSpinStrength(0.02, 0.02);
        }, 0.3);
        Steps(table, 20);
        BallType ball = table.GetCueBall();
        Assert.Equal(-0.179466353628, ball.r.y, Exact);
        Assert.Equal(1.311995355852, ball.v.y, Exact);
        Near(new(7.729872491598, 25.768416457301, 51.959361004126), ball.w);
    }

    [Fact]
    public void A_potted_ball_drops_and_leaves_play()
    {
        TableWorld table = Strike(PhysicGameType.GAME_8BALL, table =>
        {
            table.SetCueBallPos(0.1, 0.5);
            table.GetBall(1)!.in_game = true;
            table.GetBall(1)!.r = new(0.3, 0.74, 0);
            // The line from the cue ball to ball 1 runs at about 39.8 degrees, so this is an
            // almost full hit.
            table.CueAngle(40);
        }, 0.3);
        BallType potted = table.GetBall(1)!;
        // Each holds the first step at which its state was seen; 0 means not yet.
        int dropped = 0, swallowed = 0, gone = 0, steps = 0;
        while (!table.isShotFinish())
        {
            table.FixedUpdateCustom();
            steps++;
            if (dropped == 0 && potted.in_hole == 3) dropped = steps;
            if (swallowed == 0 && potted.in_hole_store == 3) swallowed = steps;
            if (gone == 0 && !potted.in_game) gone = steps;
        }
        // The ball enters the pocket at step 24, is stored at 35 and leaves play at 74, but the
        // shot goes on to 139.
        Assert.Equal((24, 35, 74, 139), (dropped, swallowed, gone, steps));
        Near(new(0.371633875842, 0.795797080753, 0), table.GetCueBallPos());
    }

    [Fact]
    public void A_carom_shot_records_its_contacts()
    {
        TableWorld table = Strike(PhysicGameType.GAME_3CUSHION, table => table.CueAngle(29), 0.6);
        // Has to run first, as the events are read only once the shot is complete.
        Assert.Equal(414, ToRest(table));
        var story = table.Physic.get_3Cushion_events()
            .Select(item => (item.eventType, item.colliBallId, item.colliWallId, item.proceed_tick_num));
        // Each entry is type, ball, cushion, tick. Type 100 opens the shot, 1 is a cushion and 2 a
        // ball. Here cushions 1 and 3, ball 2 and cushion 2 come before ball 1 at tick 140, so
        // three cushions precede the second ball.
        Assert.Equal([(100, -1, -1, 0), (1, 0, 1, 17), (1, 0, 3, 36), (2, 2, 0, 55), (1, 0, 2, 86), (2, 1, 0, 140), (1, 0, 4, 209)], story);
        Near(new(-0.111764169868, -0.562178543561, 0), table.GetBall(0)!.r);
        Near(new(0.265456536023, -0.589033078157, 0), table.GetBall(1)!.r);
        Near(new(0.281431300589, 0.173828418891, 0), table.GetBall(2)!.r);
    }

    /// <summary>
    /// The expected results come from an independent build. The shots cover potting, kisses, breaks, massé, cut and opening rolls of all
    /// four games.
    /// </summary>
    [Fact]
    public void Forty_shots_end_where_another_build_ended_them()
    {
        string[] expected = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "physics", "shots", "results.txt"));
        string[] actual = PlayAll();
        // Checked first, because the loop indexes both arrays by the expected length.
        Assert.Equal(expected.Length, actual.Length);
        for (int i = 0; i < expected.Length; i++)
        {
            double[] wanted = Numbers(expected[i]), got = Numbers(actual[i]);
            // Zip stops at the shorter line, so missing numbers would otherwise pass unseen.
            Assert.Equal(wanted.Length, got.Length);
            double worst = wanted.Zip(got, (a, b) => Math.Abs(a - b)).Max();
            // Shots are counted from 1, as the lines of the file are.
            Assert.True(worst <= Exact, $"shot {i + 1} is off by {worst}");
        }
    }

    static string[] PlayAll()
    {
        using StreamReader shots = new(Path.Combine(AppContext.BaseDirectory, "physics", "shots", "shots.txt"));
        using StringWriter results = new();
        ShotList.Play(shots, results);
        // Dropping empty entries removes the one after the last line break.
        return results.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>
    /// Numbers stand exactly one space apart, since an empty word would throw. The invariant
    /// culture keeps the point as decimal sign on every machine.
    /// </summary>
    static double[] Numbers(string line) =>
        [.. line.Split(' ').Select(word => double.Parse(word, System.Globalization.CultureInfo.InvariantCulture))];
}
