using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>Finds fair shots where nothing can be potted, and a place for the cue ball in hand.</summary>
public sealed partial class PoolPlayer
{
    static readonly double[] gentle = [0.25, 0.4, 0.6];

    /// <summary>Degrees between the directions that are tried to find a way over the cushions.</summary>
    const double AroundStep = 4;

    PoolPlan? BestSafety()
    {
        PoolPlan? best = null;
        foreach (int ball in Enumerable.Range(1, table.GetBallCount() - 1))
        {
            if (!turn.Table.Contains(ball) || !judge.MayHitFirst(turn, ball)) continue;
            table.BringBack();
            Vect way = table.GetBall(ball)!.r - CueBall;
            double thin = Math.Asin(Math.Min(1, table.GetBall(ball)!.d * 0.8 / Vect.vec_abs(way))) * 180 / Math.PI;
            for (int side = -1; side <= 1; side++)
            {
                double angle = AngleTo(way) + (side * thin);
                table.BringBack();
                if (table.Look(angle) is not { What: TouchKind.Ball } touch || touch.Number != ball) continue;
                foreach (double power in gentle) Try(angle, power, ball, ref best);
            }
        }

        if (best is { Worth: > -0.9 }) return best;
        // No fair shot goes straight at a ball: try all directions that lead to a cushion first.
        for (double angle = random.NextDouble() * AroundStep; angle < 360; angle += AroundStep)
        {
            table.BringBack();
            if (table.Look(angle).What == TouchKind.Cushion) Try(angle, 0.55, 0, ref best);
        }

        return best;
    }

    void Try(double angle, double power, int ball, ref PoolPlan? best)
    {
        PlannedShot shot = new(angle, power);
        double least = best?.Worth ?? -1;
        double worth = Value(shot, 1);
        if (worth <= least) return;
        double left = Value(shot with { Angle = angle - unsteadiness }, 1), right = Value(shot with { Angle = angle + unsteadiness }, 1);
        worth = (worth * 0.5) + ((left + right) * 0.25);
        if (worth > least)
            best = new PoolPlan
            {
                Shot = shot,
                Ball = ball,
                Pocket = NearestPocket(ball == 0 ? default : table.GetBall(ball)!.r),
                Worth = worth,
            };
    }

    /// <summary>
    /// Puts the cue ball behind a ball and in line with a pocket, or nearly so: near enough for a sure pot, but not too close.
    /// </summary>
    PoolPlan PlanInHand()
    {
        List<Vect> places = [];
        Vect here = CueBall;
        double wide = table.GetBall(PoolBalls.CueBall)!.d;
        for (int ball = 1; ball < table.GetBallCount(); ball++)
        {
            if (!turn.Table.Contains(ball) || !judge.MayHitFirst(turn, ball)) continue;
            Vect target = table.GetBall(ball)!.r;
            foreach (Vect pocket in pockets)
            {
                Vect back = Vect.vec_unit(target - pocket);
                foreach (double distance in (ReadOnlySpan<double>)[4, 7])
                {
                    foreach (double aside in (ReadOnlySpan<double>)[0, 0.35, -0.35])
                    {
                        Vect place = target + (Vect.vec_unit(back + (new Vect(-back.y, back.x, 0) * aside)) * (distance * wide));
                        if (table.isPtInFreeBallArea(place, wide) && HasRoom(place, wide)) places.Add(place);
                    }
                }
            }
        }

        if (BestPot(places) is { } pot) return pot;
        table.PlaceCueBall(here);
        return PlanBesideTarget(wide) ?? PlanFromHere();
    }

    /// <summary>If nothing can be potted: puts the cue ball where a straight way leads to a ball that may be hit.</summary>
    PoolPlan? PlanBesideTarget(double wide)
    {
        const int Directions = 12;
        for (int ball = 1; ball < table.GetBallCount(); ball++)
        {
            if (!turn.Table.Contains(ball) || !judge.MayHitFirst(turn, ball)) continue;
            Vect target = table.GetBall(ball)!.r;
            for (int i = 0; i < Directions; i++)
            {
                (double sine, double cosine) = ExactMath.SinCos(2 * Math.PI * i / Directions);
                Vect place = target + (new Vect(sine, cosine, 0) * (5 * wide));
                if (!table.isPtInFreeBallArea(place, wide) || !HasRoom(place, wide) || !IsFree(place, target, ball, wide)) continue;
                table.PlaceCueBall(place);
                if (BestSafety() is { } safe) return safe with { CueBall = place };
            }
        }

        return null;
    }

    bool HasRoom(Vect place, double wide)
    {
        for (int i = 1; i < table.GetBallCount(); i++)
        {
            if (!table.isBallInHole(i) && Vect.Distance(place, table.GetBall(i)!.r) < wide * 1.1) return false;
        }

        return true;
    }
}
