using Felthaven.Core.Physics;
using Felthaven.Core.Rules.Stages;

namespace Felthaven.Core.Strategy;

/// <summary>
/// Finds out how hard a wave of a mission stage is: tries random strokes that suit its conditions, and keeps the one that forgives the
/// largest errors.
/// </summary>
/// <param name="isFourBall">False for 3-cushion.</param>
/// <param name="speed">The cue ball's speed at full power.</param>
/// <param name="mostSpin">How far from the middle the cue can hit the ball.</param>
public sealed class StageSolver(bool isFourBall, double speed, double mostSpin, Random random)
{
    /// <summary>How often each solution is tried again with small errors, and how many solutions at most.</summary>
    const int Repeats = 20, Favourites = 25;

    /// <summary>
    /// Over a cushion, most random strokes miss all balls. Nobody plays those, so they don't count; this limits how many are tried for each
    /// stroke that does.
    /// </summary>
    const int MostNonsense = 40;

    /// <summary>The small errors: of the aim in degrees, and of the power as a share.</summary>
    const double Unsteadiness = 0.6, PowerError = 0.03;

    readonly StageTrial table = new(isFourBall);

    /// <param name="Share">How many of the strokes that a player might try solve the wave, from 0 to 1.</param>
    /// <param name="Sureness">How often the best stroke still solves it with small errors, from 0 to 1.</param>
    public readonly record struct Difficulty(double Share, double Sureness, PlannedShot Best);

    public Difficulty Solve(StageWave wave, int ideas)
    {
        table.LayOut(wave);
        List<PlannedShot> found = [];
        int sensible = 0;
        for (int i = 0; sensible < ideas && i < ideas * MostNonsense; i++)
        {
            PlannedShot shot = Think(wave);
            bool solves = Solves(wave, shot);
            if (solves) found.Add(shot);
            if (solves || table.HasBegunRight(wave)) sensible++;
        }

        (double sureness, PlannedShot best) = found.Take(Favourites)
            .Select(shot => (Imagine(wave, shot), shot)).DefaultIfEmpty().MaxBy(one => one.Item1);
        return new Difficulty((double)found.Count / Math.Max(1, sensible), sureness, best);
    }

    bool Solves(StageWave wave, in PlannedShot shot) => table.Solves(wave, shot, speed, mostSpin);

    /// <summary>A random stroke at any part of an object ball, or in any direction if the wave asks for a cushion first.</summary>
    PlannedShot Think(StageWave wave)
    {
        // The last try has moved the balls.
        table.BringBack();
        double angle = wave.bankcount > 0 ? random.NextDouble() * 360 : Towards(Target(wave.cueball));
        double power = isFourBall ? Between(0.15, 0.7) : Between(0.4, 1);
        // Positive spin hits the cue ball below its middle.
        double up = wave.pattern switch
        {
            "drawshot" => Between(0.85, 1),
            "followshot" => Between(-1, -0.85),
            _ => Little(),
        };
        return new PlannedShot(angle, power, Little() * mostSpin, up * mostSpin);
    }

    BallType Target(int cueBall)
    {
        int[] targets = isFourBall ? [2, 3] : [1 - cueBall, 2];
        return table.GetBall(targets[random.Next(targets.Length)])!;
    }

    double Towards(BallType target)
    {
        Vect way = target.r - table.GetCueBallPos();
        double across = Between(-0.97, 0.97) * target.d;
        return (Math.Atan2(way.x, way.y) + Math.Asin(Math.Clamp(across / Vect.vec_abs(way), -1, 1))) * 180 / Math.PI;
    }

    double Imagine(StageWave wave, PlannedShot shot)
    {
        int solved = 0;
        for (int i = 0; i < Repeats; i++)
        {
            PlannedShot missed = shot with
            {
                Angle = shot.Angle + Between(-Unsteadiness, Unsteadiness),
                Power = Math.Clamp(shot.Power * (1 + Between(-PowerError, PowerError)), 0.05, 1),
            };
            if (Solves(wave, missed)) solved++;
        }

        return (double)solved / Repeats;
    }

    double Between(double least, double most) => least + (random.NextDouble() * (most - least));

    /// <summary>A random share from -1 to 1, mostly near 0: few strokes have much spin.</summary>
    double Little()
    {
        double share = Between(-1, 1);
        return share * share * share;
    }
}
