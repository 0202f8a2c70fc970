using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>
/// Plans shots as a good amateur does: looks for balls that a straight way leads to and into a pocket, tries the best of them on
/// a table of its own with more or less power and spin, and prefers those that leave another pot. Where nothing can be potted, it
/// looks for any fair shot, over a cushion if need be, that leaves the opponent little. The stroke then misses the plan by a little.
/// <para>All shots are tried with the game's own simulation, so the player knows what balls do; a plan takes some hundred shots.</para>
/// </summary>
public sealed partial class PoolPlayer
{
    /// <summary>Degrees by which a good amateur misses a line, as a standard deviation.</summary>
    const double GoodHand = 0.6;

    const double PowerError = 0.04;

    /// <summary>If no pot is worth more, the player looks for a safe shot.</summary>
    const double WorthTrying = 0.25;

    /// <summary>How much of a pot's worth depends on the next one.</summary>
    const double Foresight = 0.5;

    const double SoftSpin = 0.5;

    readonly ShotTrial table;
    readonly Random random;
    readonly double unsteadiness;
    readonly Handicap handicap;
    readonly Vect[] pockets;
    PoolJudge judge = EightBallJudge.Standard;
    PoolTurn turn;
    double speed;
    double spin;

    /// <param name="table">Where the shots are tried. Players can share one if they plan one after the other.</param>
    /// <param name="random">Decides how far a stroke misses.</param>
    /// <param name="handicap">How well the player does. An unsteady player avoids risky shots.</param>
    public PoolPlayer(ShotTrial table, Random random, Handicap handicap)
    {
        this.table = table;
        pockets = [.. Enumerable.Range(0, 6).Select(table.TransHolePosFromAI)];
        (this.random, this.handicap, unsteadiness) = (random, handicap, GoodHand * handicap.Unsteadier);
    }

    /// <summary>Plays this game, and tries the shots on a new table.</summary>
    public PoolPlayer(PhysicGameType game, Random random, Handicap handicap) : this(new ShotTrial(game), random, handicap) { }

    /// <summary>Takes some ten milliseconds: don't call it on the game's main thread.</summary>
    /// <param name="balls">Copies of the balls, which nobody moves in the meantime.</param>
    /// <param name="rules">The judge of this game.</param>
    /// <param name="now">The player's turn.</param>
    /// <param name="fullSpeed">The cue ball's speed at full power.</param>
    /// <param name="mostSpin">How far from the middle the player's cue can hit the ball, in metres.</param>
    public PoolPlan Plan(BallsType balls, PoolJudge rules, PoolTurn now, double fullSpeed, double mostSpin)
    {
        (judge, turn, speed, spin) = (rules, now, fullSpeed, mostSpin * SoftSpin);
        table.LayOut(balls);
        PoolPlan plan = turn.IsBreak ? PlanBreak() : turn.BallInHand ? PlanInHand() : PlanFromHere();
        if (handicap.Mercy > 0) return plan with { Shot = MissKindly(plan) };
        return turn.IsBreak ? plan : plan with { Shot = Miss(plan.Shot) };
    }

    PoolPlan PlanFromHere()
    {
        table.BringBack();
        PoolPlan? pot = BestPot(null);
        return pot is { Worth: > WorthTrying } ? pot : BestSafety() is { } safe && !(pot?.Worth > safe.Worth) ? safe : pot ?? Hope();
    }

    /// <summary>Aims straight at the first ball of the rack, or a little beside: some racks open better that way.</summary>
    PoolPlan PlanBreak()
    {
        PoolPlan best = Hope();
        double straight = best.Shot.Angle;
        for (double beside = -1.2; beside <= 1.2; beside += 0.4)
        {
            PlannedShot shot = new(straight + beside, 0.9 + (random.NextDouble() * 0.1));
            double worth = (Value(shot, 1) + Value(shot with { Angle = shot.Angle - 0.05 }, 1)
                + Value(shot with { Angle = shot.Angle + 0.05 }, 1)) / 3;
            if (worth > best.Worth) best = new PoolPlan { Shot = shot, Ball = best.Ball, Worth = worth };
        }

        return best;
    }

    /// <summary>Aims straight at the nearest ball that may be hit: the last resort when nothing better is found.</summary>
    PoolPlan Hope()
    {
        table.BringBack();
        Vect from = CueBall;
        int nearest = 0;
        double way = double.MaxValue;
        for (int ball = 1; ball < table.GetBallCount(); ball++)
        {
            if (!turn.Table.Contains(ball) || !judge.MayHitFirst(turn, ball)) continue;
            double distance = Vect.Distance(from, table.GetBall(ball)!.r);
            if (distance < way) (nearest, way) = (ball, distance);
        }

        Vect target = nearest == 0 ? default : table.GetBall(nearest)!.r;
        return new PoolPlan
        {
            Shot = new PlannedShot(AngleTo(target - from), 0.6),
            Ball = nearest,
            Pocket = NearestPocket(target),
            Worth = -1,
        };
    }

    Vect CueBall => table.GetBall(PoolBalls.CueBall)!.r;

    /// <summary>
    /// What a shot brings: -1 for a foul, 1 for a pot that leaves another sure one, 3 for a won frame, -3 for a lost one.
    /// </summary>
    /// <param name="shot">Without the errors of the player's hand.</param>
    /// <param name="certainty">How likely the player hits the ball well enough, from 0 to 1.</param>
    double Value(in PlannedShot shot, double certainty)
    {
        const double Frame = 3;
        PoolReport report = table.Play(shot, speed, turn.IsBreak);
        PoolVerdict verdict = judge.Judge(turn, report);
        // Nobody can plan to win by a break.
        if (verdict.Winner is { } winner) return winner != turn.Seat ? -Frame : turn.IsBreak ? 0 : Frame * certainty;
        if (verdict.Foul != PoolFoul.None) return -1;
        double next = EasiestPot(verdict.Next);
        return verdict.Scored.IsEmpty ? -Foresight * next : certainty * (1 - Foresight + (Foresight * next));
    }

    /// <summary>Adds the random errors of a person's hand to a shot.</summary>
    PlannedShot Miss(in PlannedShot meant, double wider = 1) => meant with
    {
        Angle = meant.Angle + (unsteadiness * wider * Normal()),
        Power = Math.Clamp(meant.Power * (1 + (PowerError * Normal())), 0.05, 1),
    };

    /// <summary>A normally distributed number: around 0, rarely beyond 2.</summary>
    double Normal() => Math.Sqrt(-2 * Math.Log(1 - random.NextDouble())) * ExactMath.SinCos(2 * Math.PI * random.NextDouble()).Item2;

    static double AngleTo(Vect way) => Math.Atan2(way.x, way.y) * 180 / Math.PI;

    /// <summary>The pocket's number in the rules and on the screen.</summary>
    static int OnScreen(int pocket) => Pockets.OnScreen(pocket + 1);

    int NearestPocket(Vect from) => OnScreen(Array.IndexOf(pockets, pockets.MinBy(pocket => Vect.Distance(pocket, from))));
}
