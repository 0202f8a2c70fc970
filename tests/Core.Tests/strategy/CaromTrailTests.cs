/*
 * Compares what CaromTrail foresees for a shot with what the table then does. Each of 300 random
 * layouts is foreseen first and played afterwards, because playing moves the balls, and the two
 * reports must be equal.
 */
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;

namespace Felthaven.Core.Tests.Strategy;

/// <summary>What a beginner is promised at carom.</summary>
public class CaromTrailTests
{
    const double Speed = 5;

    /// <summary>
    /// The fixed seed makes a failure repeatable; xunit creates a new object, and so a new
    /// sequence, for each game.
    /// </summary>
    readonly Random chance = new(1);

    /// <summary>Also where balls kiss, or the cue ball goes on to the opponent's.</summary>
    [Theory]
    [InlineData(PhysicGameType.GAME_3CUSHION)]
    [InlineData(PhysicGameType.GAME_4BALL)]
    public void A_shot_does_what_the_trail_has_shown(PhysicGameType game)
    {
        CaromTrail trail = new(game);
        TableWorld table = new();
        for (int i = 0; i < 300; i++)
        {
            table.Enter(game, 1, false);
            for (int ball = 0; ball < table.GetBallCount(); ball++) table.GetBall(ball)!.r = new(Between(-0.4, 0.4), Between(-0.8, 0.8), 0);
            table.SetCueBallIndex(i % 2);
            Vect way = table.GetBall(2)!.r - table.GetCueBallPos();
            // With x given before y, the angle counts from the y axis: a ball straight ahead along
            // y is at 0 degrees, one along x at 90. The random 5 degrees vary how fully it is hit.
            table.CueAngle((Math.Atan2(way.x, way.y) * Vect.Degrees) + Between(-5, 5));
            table.CueMasseAngle(BallPoolDef.INIT_MASSE_VALUE + (i % 5 == 0 ? 30 : 0));
            table.SetSpinStrength(Between(-0.01, 0.01), Between(-0.01, 0.01));
            double power = Between(0.2, 1);
            trail.Foresee(table, power, Speed);
            Assert.Equal(trail.Shot, Play(table, power));
        }
    }

    static CaromReport Play(TableWorld table, double power)
    {
        table.SetCuePower(power);
        table.QueueShot(false, Speed);
        table.PlayOut([]);
        return CaromReport.Read(table.Physic.get_3Cushion_events(), table.GetCueBallIndex());
    }

    double Between(double least, double most) => least + (chance.NextDouble() * (most - least));
}
