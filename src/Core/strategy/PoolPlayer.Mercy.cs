using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>Against beginners he misses now and then what he could have had, and leaves them something.</summary>
public sealed partial class PoolPlayer
{
    /// <summary>A ball that hangs over a pocket hardly stays there by itself.</summary>
    const int MostTries = 24;

    const double Wider = 0.3;

    /// <summary>A break has a whole rack to hit, and he has done it a thousand times.</summary>
    const double SteadyBreak = 0.1;

    /// <summary>Of so many misses he may choose.</summary>
    const int MostGifts = 8;

    const double Feeble = 0.05;
    const int LastBalls = 0;

    /// <summary>What a frame is worth to a beginner, in balls.</summary>
    const double FrameInBalls = 4;

    /// <summary>Here he imagines what a beginner would do; the one on which he plans stays as it is.</summary>
    ShotTrial? beginnersTable;

    /// <summary>
    /// Any of the ways in which his hand may tremble, but not one that would give the frame away by a foul: a beginner wants to win by his own
    /// shots. What he leaves him may be easy.
    /// </summary>
    PlannedShot MissKindly(PoolPlan plan)
    {
        if (judge.MustCall(turn)) turn = turn with { CalledPocket = plan.Pocket };
        if (plan.CueBall is { } place) table.PlaceCueBall(place);
        bool sparesBall = !turn.IsBreak && chance.NextDouble() < handicap.Spares(Lead), sparesFrame = chance.NextDouble() < handicap.SparesLast;
        double steadiness = turn.IsBreak ? SteadyBreak : 1, mostKind = double.MinValue;
        // Some balls lie so that whatever he does pots them; then his stroke doesn't get there.
        PlannedShot kindest = plan.Shot with { Power = Feeble };
        int gifts = 1 + (int)(handicap.Mercy * MostGifts);
        for (int i = 0; i < MostTries && gifts > 0; i++)
        {
            PlannedShot shot = sparesBall && i % 2 == 1 ? AtAnyBall() : Miss(plan.Shot, steadiness * (1 + (i * Wider)));
            PoolVerdict verdict = judge.Judge(turn, table.Play(shot, speed, turn.IsBreak));
            if (verdict.Winner is { } winner ? winner != turn.Seat || sparesFrame : sparesBall && !verdict.Scored.IsEmpty) continue;
            if (!sparesBall || verdict.Winner != null) return shot;
            // A foul is the last thing that he would do on purpose.
            double kindness = verdict.Foul == PoolFoul.None ? PromiseOf(verdict.Next) : -FrameInBalls;
            if (verdict.Foul == PoolFoul.None) gifts--;
            if (kindness > mostKind) (kindest, mostKind) = (shot, kindness);
        }

        return kindest;
    }

    /// <summary>Thick or thin at one of those that he may hit, if he sees it.</summary>
    PlannedShot AtAnyBall()
    {
        const double Softest = 0.2, Harder = 0.5, Thinnest = 0.8;
        table.BringBack();
        List<Vect> targets = BallsFor(turn);
        Vect way = targets[chance.Next(targets.Count)] - CueBall;
        double across = ((chance.NextDouble() * 2) - 1) * Thinnest * table.GetBall(PoolBalls.CueBall)!.d;
        double aside = Math.Asin(Math.Clamp(across / Vect.vec_abs(way), -1, 1)) * 180 / Math.PI;
        return new(AngleTo(way) + aside, Softest + (Harder * chance.NextDouble()));
    }

    /// <summary>
    /// What a beginner makes of the table as it lies now, on average, in balls. He goes for the easiest pot, or straight at the next ball,
    /// misses a little and strikes as hard as he likes; where that may cost him the frame, he had better be left something else.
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
            PlannedShot shot = new(angle + (Trembling * Normal()), Softest + (Harder * chance.NextDouble()));
            PoolVerdict verdict = judge.Judge(his, beginnersTable.Play(shot, speed, isBreak: false));
            if (verdict.Winner is { } winner) sum += winner == his.Seat ? FrameInBalls : -FrameInBalls;
            else if (!verdict.Scored.IsEmpty) sum++;
        }

        return sum / Strokes;
    }

    /// <summary>Where those lie that this player may hit.</summary>
    List<Vect> BallsFor(PoolTurn shooter) =>
    [
        .. Enumerable.Range(1, table.GetBallCount() - 1)
            .Where(ball => shooter.Table.Contains(ball) && !table.isBallInHole(ball) && judge.MayHitFirst(shooter, ball))
            .Select(ball => table.GetBall(ball)!.r),
    ];

    /// <summary>So many balls less than the other one he still has to pot. Where both play the same ones, only the last few matter.</summary>
    int Lead => judge.SharesBalls ? LastBalls - turn.Table.Count : turn.OpponentsCards.Count - turn.Cards.Count + (turn.Group == PlayBallType.None ? 0 : turn.Passed().OwnBalls.Count - turn.OwnBalls.Count);
}
