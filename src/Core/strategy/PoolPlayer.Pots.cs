using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>Finds the balls that can be potted, and the best of these shots.</summary>
public sealed partial class PoolPlayer
{
    /// <summary>How far a ball may miss the middle of a pocket and still drop, in metres.</summary>
    const double CornerRoom = 0.032, SideRoom = 0.026;

    /// <summary>Cosine of the thinnest cut that is worth a try, 78 degrees.</summary>
    const double ThinnestCut = 0.2;

    /// <summary>A side pocket takes a ball only if it comes at 30 degrees or more from the cushion; this is the sine.</summary>
    const double FlattestSide = 0.5;

    /// <summary>How many of the likeliest pots are tried on the table for planning.</summary>
    const int MostWays = 5;

    static readonly double[] powers = [0.3, 0.45, 0.65, 0.9];

    readonly List<Way> ways = [];

    /// <summary>A possible pot: where the cue ball starts, the ball, the pocket, the cue's angle, and how likely it succeeds.</summary>
    readonly record struct Way(Vect From, int Ball, int Pocket, double Angle, double Chance);

    /// <summary>The best pot with the cue ball where it lies, or in one of the given places; null if there is none.</summary>
    PoolPlan? BestPot(IReadOnlyList<Vect>? places)
    {
        ways.Clear();
        if (places == null) FindWays(turn, CueBall);
        else foreach (Vect place in places) FindWays(turn, place);
        ways.Sort(static (one, other) => other.Chance.CompareTo(one.Chance));
        PoolPlan? best = null;
        foreach (Way way in ways.Take(MostWays).ToArray())
        {
            if (places != null) table.PlaceCueBall(way.From);
            foreach (double power in powers)
            {
                for (int follow = -1; follow <= 1; follow++)
                {
                    PoolPlan plan = new()
                    {
                        Shot = new(way.Angle, power, 0, follow * spin),
                        Ball = way.Ball,
                        Pocket = way.Pocket,
                        CueBall = places == null ? null : way.From,
                    };
                    double worth = ValueOfPot(plan, way.Chance, best?.Worth ?? -1);
                    if (worth > (best?.Worth ?? -1)) best = plan with { Worth = worth };
                }
            }
        }

        return best;
    }

    /// <summary>
    /// What a pot promises. It is also tried a little to the left and to the right: a shot that works only without any error is worth less.
    /// </summary>
    double ValueOfPot(PoolPlan plan, double certainty, double toBeat)
    {
        PoolTurn before = turn;
        if (judge.MustCall(turn)) turn = turn with { CalledPocket = plan.Pocket };
        double worth = Value(plan.Shot, certainty);
        if (worth > toBeat)
        {
            double left = Value(plan.Shot with { Angle = plan.Shot.Angle - unsteadiness }, certainty);
            double right = Value(plan.Shot with { Angle = plan.Shot.Angle + unsteadiness }, certainty);
            worth = (worth * 0.5) + ((left + right) * 0.25);
        }

        turn = before;
        return worth;
    }

    /// <summary>How likely the shooter pots the easiest ball of the table as it lies now; 0 to 1.</summary>
    double EasiestPot(in PoolTurn next)
    {
        if (table.isBallInHole(PoolBalls.CueBall)) return 1;
        ways.Clear();
        // A player with the ball in hand nearly always finds a pot.
        if (next.BallInHand) return 0.9;
        FindWays(next, CueBall);
        double best = 0;
        foreach (Way way in ways) best = Math.Max(best, way.Chance);
        return best;
    }

    void FindWays(in PoolTurn shooter, Vect from)
    {
        for (int ball = 1; ball < table.GetBallCount(); ball++)
        {
            if (!shooter.Table.Contains(ball) || table.isBallInHole(ball) || !judge.MayHitFirst(shooter, ball)) continue;
            for (int pocket = 0; pocket < pockets.Length; pocket++)
            {
                int onScreen = OnScreen(pocket);
                if (!judge.Scores(shooter with { CalledPocket = onScreen }, new PottedBall(ball, onScreen))) continue;
                FindWay(from, ball, pocket, onScreen);
            }
        }
    }

    void FindWay(Vect from, int ball, int pocket, int onScreen)
    {
        Vect target = table.GetBall(ball)!.r, goal = pockets[pocket];
        double wide = table.GetBall(ball)!.d;
        Vect course = Vect.vec_unit(goal - target);
        bool isSide = pocket < 2;
        if (isSide && Math.Abs(course.x) < FlattestSide) return;
        Vect contact = target - (course * wide);
        Vect aim = Vect.vec_unit(contact - from);
        double cut = Vect.Dot(aim, course), way = Vect.Distance(from, contact), rest = Vect.Distance(target, goal);
        if (cut < ThinnestCut || !IsFree(from, contact, ball, wide) || !IsFree(target, goal, ball, wide)) return;
        // A small miss of the cue grows on the way to the ball, and again on the ball's way to the pocket.
        double room = (isSide ? SideRoom * Math.Abs(course.x) : CornerRoom) * wide * cut / Math.Max(way * rest, 0.01);
        double chances = Math.Clamp(room * 180 / Math.PI / (2 * unsteadiness), 0, 1);
        ways.Add(new(from, ball, onScreen, AngleTo(contact - from), chances));
    }

    /// <summary>Whether no other object ball lies in the way.</summary>
    bool IsFree(Vect from, Vect to, int but, double wide)
    {
        Vect course = Vect.vec_unit(to - from);
        double length = Vect.Distance(from, to);
        for (int i = 1; i < table.GetBallCount(); i++)
        {
            if (i == but || table.isBallInHole(i)) continue;
            Vect offset = table.GetBall(i)!.r - from;
            double ahead = Vect.Dot(offset, course);
            if (ahead <= 0 || ahead >= length + (wide * 0.5)) continue;
            if (Vect.vec_abssq(offset) - (ahead * ahead) < wide * wide) return false;
        }

        return true;
    }
}
