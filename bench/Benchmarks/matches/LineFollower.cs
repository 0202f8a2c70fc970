using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;

namespace Felthaven.Benchmarks.Matches;

/// <summary>
/// Plays carom as people do on their first evening: he knows neither systems nor spin. He turns the cue across one ball after the other until
/// the trail on the cloth ends in a ring, and strikes.
/// </summary>
/// <param name="unsteadiness">Degrees by which the cue still moves as he lets it go, as a standard deviation. 0 for who lets go only when he sees the ring.</param>
sealed class LineFollower(PhysicGameType game, CaromJudge judge, double unsteadiness, Random chance)
{
    /// <summary>As hard as the trail is drawn for, and how well he draws the cue back for it.</summary>
    const double Power = 0.7, PowerError = 0.05;

    /// <summary>Degrees between two looks at the trail.</summary>
    const double Step = 0.25;

    readonly CaromTrail trail = new(game);
    readonly List<double> rings = [];

    public PlannedShot Plan(TableWorld table, int cueBall, double speed)
    {
        BallsType balls = table.GetBallsType();
        int[] targets = [.. Enumerable.Range(0, balls.nr).Where(ball => ball != cueBall && (balls.nr < BallPoolDef.BALL_4_NUM || ball != 1 - cueBall))];
        chance.Shuffle(targets);
        double angle = 0;
        foreach (int target in targets)
        {
            Vect way = balls.ball[target].r - balls.ball[cueBall].r;
            double middle = Math.Atan2(way.x, way.y) * 180 / Math.PI;
            double half = Math.Asin(Math.Min(1, balls.ball[target].d / Vect.vec_abs(way))) * 180 / Math.PI;
            angle = middle;
            rings.Clear();
            for (double turned = -half; turned < half; turned += Step)
            {
                if (EndsInRing(table, cueBall, middle + turned, speed)) rings.Add(middle + turned);
            }

            if (rings.Count == 0) continue;
            angle = rings[chance.Next(rings.Count)];
            break;
        }

        return new(angle + (unsteadiness * Normal()), Math.Clamp(Power + ((unsteadiness > 0 ? PowerError : 0) * Normal()), 0.2, 1));
    }

    bool EndsInRing(TableWorld table, int cueBall, double angle, double speed)
    {
        table.SetCueBallIndex(cueBall);
        table.CueAngle(angle);
        table.SetSpinStrength(0, 0);
        trail.Foresee(table, Power, speed);
        return judge.PointsOf(judge.ResultOf(trail.Shot, 1 - cueBall, isOver: true)) > 0;
    }

    double Normal() => Math.Sqrt(-2 * Math.Log(1 - chance.NextDouble())) * Math.Cos(2 * Math.PI * chance.NextDouble());
}
