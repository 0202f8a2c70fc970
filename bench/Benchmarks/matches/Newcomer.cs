using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;

namespace Felthaven.Benchmarks.Matches;

/// <summary>
/// Plays pool as people do on their first evening: takes the ball that looks easiest, with any power, and thinks neither of the cue ball
/// nor of the next shot.
/// </summary>
/// <param name="unsteadiness">By how many degrees shots miss the intended line, as a standard deviation.</param>
sealed class Newcomer(PhysicGameType game, double unsteadiness, Random random)
{
    readonly TableWorld table = Enter(game);

    static TableWorld Enter(PhysicGameType game)
    {
        TableWorld table = new();
        table.Enter(game, 0, randomRoll: false);
        return table;
    }

    public PoolPlan Plan(BallsType balls, PoolJudge judge, PoolTurn turn, double speed, double spin)
    {
        BallType cueBall = balls.ball[PoolBalls.CueBall];
        Vect from = cueBall.r;
        double wide = cueBall.d, best = double.MinValue;
        PoolPlan plan = new() { Shot = new(0, 0.7) };
        for (int ball = 1; ball < balls.nr; ball++)
        {
            // Even a newcomer knows that potting the 8 too early loses the frame.
            bool isTooEarly = ball == PoolBalls.Black && !turn.IsForBlack && !turn.IsBreak;
            if (isTooEarly || !turn.Table.Contains(ball) || !judge.MayHitFirst(turn, ball)) continue;
            Vect target = balls.ball[ball].r;
            // If no ball can be potted, the shot goes straight at one that may be hit, if possible one with nothing in the way.
            Consider((IsFree(balls, from, target, ball, wide) ? -10 : -20) - Vect.Distance(from, target), target, null);
            if (turn.IsBreak) continue;
            for (int pocket = 0; pocket < 6; pocket++)
            {
                Vect goal = table.TransHolePosFromAI(pocket), course = Vect.vec_unit(goal - target), contact = target - (course * wide);
                Vect start = turn.BallInHand ? target - (course * (6 * wide)) : from;
                if (turn.BallInHand && !table.isPtInFreeBallArea(start, wide)) continue;
                double cut = Vect.Dot(Vect.vec_unit(contact - start), course);
                if (cut < 0.25 || !IsFree(balls, start, contact, ball, wide) || !IsFree(balls, target, goal, ball, wide)) continue;
                double worth = cut - Vect.Distance(start, contact) - Vect.Distance(target, goal);
                Consider(worth, contact, turn.BallInHand ? start : null, ball, pocket);
            }
        }

        double power = turn.IsBreak ? 1 : 0.25 + (0.45 * random.NextDouble());
        return plan with { Shot = new(plan.Shot.Angle + (turn.IsBreak ? 0 : unsteadiness * Normal()), power) };

        void Consider(double ease, Vect to, Vect? place, int ball = 0, int pocket = 0)
        {
            if (ease <= best) return;
            best = ease;
            Vect way = to - (place ?? from);
            plan = new()
            {
                Shot = new(Math.Atan2(way.x, way.y) * 180 / Math.PI, 0.7),
                Ball = ball,
                Pocket = Pockets.OnScreen(pocket + 1),
                CueBall = place,
            };
        }
    }

    static bool IsFree(BallsType balls, Vect from, Vect to, int but, double wide)
    {
        Vect course = Vect.vec_unit(to - from);
        double length = Vect.Distance(from, to);
        for (int i = 1; i < balls.nr; i++)
        {
            if (i == but || balls.ball[i].in_hole != 0 || !balls.ball[i].in_game) continue;
            Vect offset = balls.ball[i].r - from;
            double ahead = Vect.Dot(offset, course);
            if (ahead > 0 && ahead < length && Vect.vec_abssq(offset) - (ahead * ahead) < wide * wide) return false;
        }

        return true;
    }

    double Normal() => Math.Sqrt(-2 * Math.Log(1 - random.NextDouble())) * Math.Cos(2 * Math.PI * random.NextDouble());
}
