using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>
/// Plans carom shots as a good amateur does: tries many on a table of its own, thick and thin, with and without spin, also over a cushion
/// first, and takes the one that forgives the largest errors. The stroke then misses the plan by a little, as a person's would.
/// </summary>
/// <param name="table">Where the shots are tried. Another player's table may be used again once that player has finished planning.</param>
/// <param name="random">Decides which shots are tried, and how far a stroke misses.</param>
/// <param name="handicap">An unsteady player compares fewer shots. One with mercy sometimes misses on purpose.</param>
public sealed class CaromPlayer(CaromTrial table, Random random, Handicap handicap)
{
    const double PowerError = 0.02;

    /// <summary>How many shots are tried at most, and how many scoring ones among them a good amateur compares.</summary>
    const int Ideas = 300, Favourites = 10;

    /// <summary>
    /// How often the player tries to miss on purpose, each time by more: some balls lie so that nearly every shot scores.
    /// </summary>
    const int MostTries = 24;

    const double Wider = 0.3;

    /// <summary>How often each scoring shot is tried again, with other errors every time.</summary>
    const int Repeats = 8;

    /// <summary>A shot that brings so many points on average is good enough: the search ends.</summary>
    const double Sure = 0.85;

    /// <summary>
    /// Error of the aim in degrees, as a standard deviation: 1 for a good amateur. 4-ball is played softly from near by, so it is smaller
    /// there.
    /// </summary>
    readonly double unsteadiness = handicap.Unsteadier * (table.Game == PhysicGameType.GAME_4BALL ? 0.6 : 1);

    /// <summary>How many scoring shots the player compares; a beginner takes the first one.</summary>
    readonly int mostFavourites = Math.Max(1, (int)(Favourites / (handicap.Unsteadier * handicap.Unsteadier)));

    CaromJudge judge = ThreeCushionJudge.Standard;
    double speed, spin;

    /// <summary>Plays 3-cushion or 4-ball, and tries the shots on a new table.</summary>
    public CaromPlayer(PhysicGameType game, Random random, Handicap handicap) : this(new CaromTrial(game), random, handicap) { }

    /// <summary>Takes some tenths of a second: don't call it on the game's main thread.</summary>
    /// <param name="balls">Copies of the balls, which nobody moves in the meantime.</param>
    /// <param name="rules">The judge of this game.</param>
    /// <param name="cueBall">The player's own ball.</param>
    /// <param name="fullSpeed">The cue ball's speed at full power.</param>
    /// <param name="mostSpin">How far from the middle the player's cue can hit the ball, in metres.</param>
    public ShotPlan Plan(BallsType balls, CaromJudge rules, int cueBall, double fullSpeed, double mostSpin)
    {
        (judge, speed, spin) = (rules, fullSpeed, mostSpin);
        table.SetCueBallIndex(cueBall);
        table.LayOut(balls);
        int[] targets =
            [.. Enumerable.Range(0, balls.nr).Where(ball => ball != cueBall && (balls.nr < BallPoolDef.BALL_4_NUM || ball != 1 - cueBall))];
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
        if (random.NextDouble() < handicap.Mercy)
            for (int i = 1; i <= MostTries && PointsOf(shot) > 0; i++) shot = Miss(best.Shot, 1 + (i * Wider));
        return best with { Shot = shot };
    }

    /// <summary>A random shot at any part of a ball. Every fifth goes in any direction, to find ways over a cushion.</summary>
    ShotPlan Think(int[] targets, int idea)
    {
        const int Bank = 5;
        int ball = targets[idea % targets.Length];
        BallType target = table.GetBall(ball)!;
        Vect way = target.r - table.GetCueBallPos();
        double across = ((random.NextDouble() * 2) - 1) * 0.97 * target.d;
        double angle = idea % Bank == Bank - 1
            ? random.NextDouble() * 360
            : (Math.Atan2(way.x, way.y) + Math.Asin(Math.Clamp(across / Vect.vec_abs(way), -1, 1))) * 180 / Math.PI;
        PlannedShot shot = new(angle, 0.3 + (random.NextDouble() * 0.7), Side(), Side());
        return new ShotPlan { Shot = shot, Ball = ball };

        // Mostly near 0: few strokes have much spin.
        double Side()
        {
            double share = (random.NextDouble() * 2) - 1;
            return share * share * share * spin;
        }
    }

    int PointsOf(in PlannedShot shot) => judge.PointsOf(table.Play(shot, speed, judge));

    /// <summary>The points that a shot brings on average when the player's errors are added; 0 if that can't exceed toBeat.</summary>
    double Imagine(in PlannedShot shot, double toBeat)
    {
        double points = 0;
        for (int i = 0; i < Repeats; i++)
        {
            points += Math.Max(0, PointsOf(Miss(shot)));
            // Too few, even if each of the remaining tries brought a point.
            if ((points + Repeats - 1 - i) / Repeats <= toBeat) return 0;
        }

        return points / Repeats;
    }

    /// <summary>Adds the random errors of a person's hand to a shot.</summary>
    PlannedShot Miss(in PlannedShot meant, double wider = 1) => meant with
    {
        Angle = meant.Angle + (unsteadiness * wider * Normal()),
        Power = Math.Clamp(meant.Power * (1 + (PowerError * Normal())), 0.05, 1),
    };

    /// <summary>A normally distributed number: around 0, rarely beyond 2.</summary>
    double Normal() => Math.Sqrt(-2 * Math.Log(1 - random.NextDouble())) * ExactMath.SinCos(2 * Math.PI * random.NextDouble()).Item2;
}
