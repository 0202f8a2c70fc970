/*
 * Runs ShotPreview against a table with a single obstacle and checks the way it foresees for the
 * cue ball. The constructor sets the scene afresh for each test: the cue ball stands at x = 0.2
 * with the obstacle 0.5 straight ahead, and the other balls stand aside at x = -0.3. Foresee asks
 * for a preview and returns its points, which the tests compare with those for a changed stroke or
 * table.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

/// <summary>A preview has to show where the cue ball will go, without changing the table.</summary>
public class ShotPreviewTests
{
    readonly TableWorld table = new();
    readonly ShotPreview preview = new(PhysicGameType.GAME_4BALL);
    readonly ObstacleType obstacle;

    public ShotPreviewTests()
    {
        table.Enter(PhysicGameType.GAME_4BALL, 1, false);
        BallType ball = table.GetCueBall();
        obstacle = new() { m = ball.m, I = ball.I, d = ball.d, r = new(0.2, 0.5, 0), in_game = true, break_count = 3, break_gauge = 10 };
        table.GetObstaclesType().obs.Add(obstacle);
        for (int i = 0; i < 4; i++) table.GetBall(i)!.r = new(-0.3, -0.6 + 0.3 * i, 0);
        // Has to follow the loop, which lines up all four balls, the cue ball among them.
        ball.r = new(0.2, 0, 0);
    }

    Vect[] Foresee(double x = 0, double y = 5, double spin = 0)
    {
        ShotPreview.Question question = new(0, new Stroke(new(x, y, 0), new(0, 0, spin), default), 0.5, 20, 4, false);
        preview.Foresee(table.GetBallsType(), table.GetBordesType(), table.GetObstaclesType(), question, 0.04f);
        // Way may hold more points than this preview filled, so Count limits what is read. The
        // array keeps the points for later comparison when the preview is asked again.
        return [.. preview.Way.Take(preview.Count).Select(static point => point.r)];
    }

    [Fact]
    public void A_preview_changes_nothing_on_the_table()
    {
        Vect[] before = [.. table.GetBallsType().ball.Select(static ball => ball.r)];
        Assert.Equal((25, 4), (Foresee().Length, preview.ExtraCount));
        Assert.Equal(before, table.GetBallsType().ball.Select(static ball => ball.r));
        // The stroke goes straight at the obstacle, so a preview that worked on the table's own
        // obstacle would have changed these counters.
        Assert.Equal((3, 10, 0), (obstacle.break_count, obstacle.break_gauge, obstacle.ballcollicnt));
        Assert.Equal((-1, 0), (table.Physic.first_collision_ball_id(), table.Physic.get_3Cushion_events().Count));
    }

    [Fact]
    public void Any_change_of_the_stroke_or_the_table_changes_the_preview()
    {
        List<Vect[]> ways = [Foresee(), Foresee(x: 1), Foresee(spin: 50)];
        table.GetCueBall().r.x -= 0.01;
        ways.Add(Foresee());
        obstacle.r.x += 0.01;
        ways.Add(Foresee());
        table.GetObstaclesType().obs.Clear();
        ways.Add(Foresee());
        // The changes add up, which gives six previews: three strokes, then a moved ball, a moved
        // obstacle and no obstacle. Each must differ from the others, so an answer kept from an
        // earlier question can't slip through.
        Assert.Equal(ways.Count, ways.DistinctBy(static way => string.Join(' ', way)).Count());
        Assert.Equal(ways[^1], Foresee());
    }

    [Fact]
    public void After_its_first_contact_the_cue_ball_ignores_other_balls()
    {
        // The cue ball bounces off ball 2. Ball 3 then lies in its way, but the preview goes on as if it weren't there.
        table.GetBall(2)!.r = new(0.2 + 0.03, 0.3, 0);
        Vect[] free = Foresee();
        table.GetBall(3)!.r = free[10];
        Assert.Equal(free, Foresee());
    }

    [Fact]
    public void Turning_the_cue_leaves_no_garbage()
    {
        // Runs once before measuring, so that first-time costs don't count. The measured stroke is
        // a different one and therefore has to be worked out anew. The helper can't be used for
        // it, since it allocates its result.
        Foresee(x: 1);
        ShotPreview.Question question = new(0, new Stroke(new(0, 4, 0), default, default), 0.5, 20, 4, false);
        long before = GC.GetAllocatedBytesForCurrentThread();
        preview.Foresee(table.GetBallsType(), table.GetBordesType(), table.GetObstaclesType(), question, 0.04f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
