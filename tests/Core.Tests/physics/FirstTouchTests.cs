/*
 * Compares the aim line's forecast with a played shot, in 120 directions for each layout. Each
 * direction gets a fresh table from Scattered, which places the balls alike for the same seed.
 * FindFirstTouch is asked before the stroke, then Play steps the table until the cue ball meets
 * something.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

/// <summary>The cue ball has to meet what the aim line shows.</summary>
public class FirstTouchTests
{
    [Theory]
    [InlineData(PhysicGameType.GAME_8BALL, 1)]
    [InlineData(PhysicGameType.GAME_8BALL, 2)]
    [InlineData(PhysicGameType.GAME_3CUSHION, 3)]
    public void The_cue_ball_meets_what_the_aim_line_shows(PhysicGameType game, int seed)
    {
        for (int degrees = 0; degrees < 360; degrees += 3)
        {
            TableWorld table = Scattered(game, seed);
            double radians = degrees * Math.PI / 180;
            // Sine goes to x and cosine to y, to match CueAngle: 0 degrees points along y, 90
            // along x.
            FirstTouch touch = table.FindFirstTouch(0, new(Math.Sin(radians), Math.Cos(radians), 0));
            table.CueAngle(degrees);
            table.SetCuePower(1);
            if (table.IsCarom) table.QueueShot3Cushion(7);
            else table.QueueShot8Ball(false, 7);
            // The angle is in both tuples only so that a failure shows it. The number counts for
            // balls alone.
            Assert.Equal(
                (degrees, touch.What, touch.What == TouchKind.Ball ? touch.Number : 0), (degrees, Play(table, out int ball), ball));
        }
    }

    /// <summary>Balls all over the table, none near another or a cushion.</summary>
    static TableWorld Scattered(PhysicGameType game, int seed)
    {
        TableWorld table = new();
        table.Enter(game, seed, randomRoll: false);
        Random random = new(seed);
        List<Vect> taken = [];
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            Vect place;
            // Centres stay within 0.35 in x and 0.775 in y, and a place is drawn again until it is
            // 0.09 from all earlier ones.
            do place = new((random.NextDouble() - 0.5) * 0.7, (random.NextDouble() - 0.5) * 1.55, 0);
            while (taken.Exists(other => Vect.Distance(place, other) < 0.09));
            taken.Add(place);
            table.GetBall(i)!.r = place;
        }
        return table;
    }

    static TouchKind Play(TableWorld table, out int ball)
    {
        ball = 0;
        for (int step = 0; step < 400; step++)
        {
            table.FixedUpdateCustom();
            // The pocket and the cushion are asked first, so they win if a ball is met in the same
            // step.
            if (table.GetBall(0)!.in_hole != 0) return TouchKind.Pocket;
            if (table.Physic.is_queball_first_wall_collision()) return TouchKind.Cushion;
            // No ball met yet is -1, which becomes 0 here.
            ball = Math.Max(0, table.Physic.first_collision_ball_id());
            if (ball > 0) return TouchKind.Ball;
        }
        return TouchKind.Nothing;
    }
}
