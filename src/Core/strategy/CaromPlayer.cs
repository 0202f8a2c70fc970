using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>
/// Plans carom shots as a good amateur does: he tries many in his mind, thick and thin, with and without spin, also over a
/// cushion first, and takes the one that forgives most. What he plans he doesn't hit exactly.
/// </summary>
/// <param name="table">Where he plays in his mind. It may be the last player's, once he has made up his.</param>
/// <param name="chance">What comes to his mind, and how his hand trembles.</param>
/// <param name="handicap">With an unsteady hand fewer shots come to his mind. With mercy he misses now and then where he could have made a point.</param>
public sealed class CaromPlayer(CaromTrial table, Random chance, Handicap handicap)
{
    const double PowerError = 0.02;

    /// <summary>So many shots come to his mind, and so many of those that would score a good amateur thinks through.</summary>
    const int Ideas = 300, Favourites = 10;

    /// <summary>So often he tries to miss, each time by more: some balls lie so that nearly every shot scores.</summary>
    const int MostTries = 24;

    const double Wider = 0.3;

    /// <summary>How often he imagines each of them, a little different every time.</summary>
    const int Repeats = 8;

    /// <summary>As good as he ever finds it.</summary>
    const double Sure = 0.85;

    /// <summary>
    /// Degrees by which a good amateur misses a line, as a standard deviation. At 4-ball he plays softly from near by, and with a
    /// steadier hand.
    /// </summary>
    readonly double unsteadiness = handicap.Unsteadier * (table.Game == PhysicGameType.GAME_4BALL ? 0.6 : 1);

    /// <summary>A beginner takes the first one that comes to his mind.</summary>
    readonly int mostFavourites = Math.Max(1, (int)(Favourites / (handicap.Unsteadier * handicap.Unsteadier)));

    CaromJudge judge = ThreeCushionJudge.Standard;
    double speed, spin;

    /// <summary>He plays 3-cushion or 4-ball, on a new table.</summary>
    public CaromPlayer(PhysicGameType game, Random chance, Handicap handicap) : this(new CaromTrial(game), chance, handicap) { }

    /// <summary>Thinks for some tenths of a second; call it beside the game's main thread.</summary>
    /// <param name="balls">Copies: nobody may move them meanwhile.</param>
    /// <param name="rules">Of this game.</param>
    /// <param name="cueBall">His own.</param>
    /// <param name="fullSpeed">Of the cue ball at full power.</param>
    /// <param name="mostSpin">How far from the middle his cue can hit the ball, in metres.</param>
    public ShotPlan Plan(BallsType balls, CaromJudge rules, int cueBall, double fullSpeed, double mostSpin)
    {
        (judge, speed, spin) = (rules, fullSpeed, mostSpin);
        table.SetCueBallIndex(cueBall);
        table.LayOut(balls);
        int[] targets = [.. Enumerable.Range(0, balls.nr).Where(ball => ball != cueBall && (balls.nr < BallPoolDef.BALL_4_NUM || ball != 1 - cueBall))];
        ShotPlan best = Think(targets, 0), plan = best;
        double worth = 0;
        int favourites = 0;
        for (int idea = 0; idea < Ideas && favourites < mostFavourites && worth < Sure; idea++)
        {
            plan = Think(targets, idea);
            if (PointsOf(plan.Shot) <= 0) continue;
            favourites++;
            double found = Imagine(plan.Shot, worth);
            if (found > worth) (best, worth) = (plan, found);
        }

        PlannedShot shot = Miss(best.Shot);
        if (chance.NextDouble() < handicap.Mercy) for (int i = 1; i <= MostTries && PointsOf(shot) > 0; i++) shot = Miss(best.Shot, 1 + (i * Wider));
        return best with { Shot = shot };
    }

    /// <summary>Somewhere between both edges of a ball, or, now and then, over a cushion.</summary>
    ShotPlan Think(int[] targets, int idea)
    {
        const int Bank = 5;
        int ball = targets[idea % targets.Length];
        BallType target = table.GetBall(ball)!;
        Vect way = target.r - table.GetCueBallPos();
        double across = ((chance.NextDouble() * 2) - 1) * 0.97 * target.d;
        double angle = idea % Bank == Bank - 1
            ? chance.NextDouble() * 360
            : (Math.Atan2(way.x, way.y) + Math.Asin(Math.Clamp(across / Vect.vec_abs(way), -1, 1))) * 180 / Math.PI;
        PlannedShot shot = new(angle, 0.3 + (chance.NextDouble() * 0.7), Side(), Side());
        return new ShotPlan { Shot = shot, Ball = ball };

        // A good half of all strokes have none or little.
        double Side()
        {
            double share = (chance.NextDouble() * 2) - 1;
            return share * share * share * spin;
        }
    }

    int PointsOf(in PlannedShot shot) => judge.PointsOf(table.Play(shot, speed, judge));

    /// <summary>The points that it brings on average, with this hand.</summary>
    double Imagine(in PlannedShot shot, double toBeat)
    {
        double points = 0;
        for (int i = 0; i < Repeats; i++)
        {
            points += Math.Max(0, PointsOf(Miss(shot)));
            // Even if all the others scored.
            if ((points + Repeats - 1 - i) / Repeats <= toBeat) return 0;
        }

        return points / Repeats;
    }

    /// <summary>A hand isn't a machine.</summary>
    PlannedShot Miss(in PlannedShot meant, double wider = 1) => meant with
    {
        Angle = meant.Angle + (unsteadiness * wider * Normal()),
        Power = Math.Clamp(meant.Power * (1 + (PowerError * Normal())), 0.05, 1),
    };

    /// <summary>Around 0, rarely beyond 2.</summary>
    double Normal() => Math.Sqrt(-2 * Math.Log(1 - chance.NextDouble())) * ExactMath.SinCos(2 * Math.PI * chance.NextDouble()).Item2;
}
