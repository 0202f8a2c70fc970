using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>Against beginners: misses some shots on purpose, and leaves the opponent something to pot.</summary>
public sealed partial class PoolPlayer
{
    /// <summary>How often the player tries to miss on purpose: a ball that hangs over a pocket drops at nearly any touch.</summary>
    const int MostTries = 24;

    const double Wider = 0.3;

    /// <summary>The error of a break, as a share of the usual one: everybody can hit a whole rack.</summary>
    const double SteadyBreak = 0.1;

    /// <summary>
    /// How many misses a player with a mercy of 1 compares besides the first, to find the one that helps the beginner most.
    /// </summary>
    const int MostGifts = 8;

    const double Feeble = 0.05;
    const int LastBalls = 0;

    /// <summary>What a frame is worth to a beginner, in balls.</summary>
    const double FrameInBalls = 4;

    /// <summary>Where a beginner's next shots are tried, so that the table for planning stays as it is.</summary>
    ShotTrial? beginnersTable;

    /// <summary>
    /// Adds errors to the planned shot. As often as the handicap says, chooses them so that the shot spares the beginner. Always avoids
    /// losing the frame by a foul: beginners want to win by shots of their own, which may be easy ones.
    /// </summary>
    PlannedShot MissKindly(PoolPlan plan)
    {
        if (judge.MustCall(turn)) turn = turn with { CalledPocket = plan.Pocket };
        if (plan.CueBall is { } place) table.PlaceCueBall(place);
        bool sparesBall = !turn.IsBreak && random.NextDouble() < handicap.Spares(Lead),
            sparesFrame = random.NextDouble() < handicap.SparesLast;
        double steadiness = turn.IsBreak ? SteadyBreak : 1, mostKind = double.MinValue;
        // The last resort, for balls that drop whatever the error: a stroke too weak to reach them.
        PlannedShot kindest = plan.Shot with { Power = Feeble };
        int gifts = 1 + (int)(handicap.Mercy * MostGifts);
        for (int i = 0; i < MostTries && gifts > 0; i++)
        {
            PlannedShot shot = sparesBall && i % 2 == 1 ? AtAnyBall() : Miss(plan.Shot, steadiness * (1 + (i * Wider)));
            PoolVerdict verdict = judge.Judge(turn, table.Play(shot, speed, turn.IsBreak));
            if (verdict.Winner is { } winner ? winner != turn.Seat || sparesFrame : sparesBall && !verdict.Scored.IsEmpty) continue;
            if (!sparesBall || verdict.Winner != null) return shot;
            // A foul ranks below every fair miss: nobody would commit one on purpose.
            double kindness = verdict.Foul == PoolFoul.None ? PromiseOf(verdict.Next) : -FrameInBalls;
            if (verdict.Foul == PoolFoul.None) gifts--;
            if (kindness > mostKind) (kindest, mostKind) = (shot, kindness);
        }

        return kindest;
    }

    /// <summary>A random shot towards any part of a ball that may be hit first.</summary>
    PlannedShot AtAnyBall()
    {
        const double Softest = 0.2, Harder = 0.5, Thinnest = 0.8;
        table.BringBack();
        List<Vect> targets = BallsFor(turn);
        Vect way = targets[random.Next(targets.Count)] - CueBall;
        double across = ((random.NextDouble() * 2) - 1) * Thinnest * table.GetBall(PoolBalls.CueBall)!.d;
        double aside = Math.Asin(Math.Clamp(across / Vect.vec_abs(way), -1, 1)) * 180 / Math.PI;
        return new(AngleTo(way) + aside, Softest + (Harder * random.NextDouble()));
    }

    /// <summary>
    /// How many balls a beginner would pot from the table as it lies now, on average. Tries the easiest pot, or else the nearest ball, with
    /// small errors and random power. A won or lost frame counts as several balls more or less.
    /// </summary>
    double PromiseOf(PoolTurn his)
    {
        const int Strokes = 12;
        const double Trembling = 1.2, Softest = 0.25, Harder = 0.45;
        Vect from = CueBall;
        ways.Clear();
        FindWays(his, from);
        Way? easiest = ways.Count == 0 ? null : ways.MaxBy(static way => way.Chance);
        List<Vect> balls = BallsFor(his);
        if (balls.Count == 0) return 0;
        double angle = easiest?.Angle ?? AngleTo(balls.MinBy(ball => Vect.Distance(ball, from)) - from);
        if (judge.MustCall(his)) his = his with { CalledPocket = easiest?.Pocket ?? 0 };
        beginnersTable ??= new(table.GetBallsType().gametype);
        beginnersTable.LayOut(table.GetBallsType());
        double sum = 0;
        for (int i = 0; i < Strokes; i++)
        {
            PlannedShot shot = new(angle + (Trembling * Normal()), Softest + (Harder * random.NextDouble()));
            PoolVerdict verdict = judge.Judge(his, beginnersTable.Play(shot, speed, isBreak: false));
            if (verdict.Winner is { } winner) sum += winner == his.Seat ? FrameInBalls : -FrameInBalls;
            else if (!verdict.Scored.IsEmpty) sum++;
        }

        return sum / Strokes;
    }

    /// <summary>The places of the balls that this shooter may hit first.</summary>
    List<Vect> BallsFor(PoolTurn shooter) =>
    [
        .. Enumerable.Range(1, table.GetBallCount() - 1)
            .Where(ball => shooter.Table.Contains(ball) && !table.isBallInHole(ball) && judge.MayHitFirst(shooter, ball))
            .Select(ball => table.GetBall(ball)!.r),
    ];

    /// <summary>
    /// How many balls fewer than the opponent the player still has to pot. If both play the same balls, it is minus the number of balls
    /// left, so that only the last few are given away.
    /// </summary>
    int Lead => judge.SharesBalls ? LastBalls - turn.Table.Count : turn.OpponentsCards.Count - turn.Cards.Count
        + (turn.Group == PlayBallType.None ? 0 : turn.Passed().OwnBalls.Count - turn.OwnBalls.Count);
}
