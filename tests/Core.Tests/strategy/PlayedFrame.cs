/*
 * Plays a frame of pool without a screen and keeps its statistics for the tests. Play racks the
 * balls and starts PlayOut, which asks the player whose turn it is for a plan, lets Strike carry
 * it out, has the judge decide and then tidies the table for the next turn. It stops at a winner
 * or after 250 shots, in which case Winner stays null.
 */
using System.Diagnostics;
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;

namespace Felthaven.Core.Tests.Strategy;

/// <summary>A whole frame between two computer players, played by the rules but without a screen.</summary>
sealed class PlayedFrame
{
    const int MostShots = 250;

    readonly TableWorld table = new();

    public int Shots { get; private set; }

    public int Fouls { get; private set; }

    public int Tries { get; private set; }

    public int Pots { get; private set; }

    public int? Winner { get; private set; }

    public double SlowestPlan { get; private set; }

    /// <summary>The turn of the last shot.</summary>
    public PoolTurn Last { get; private set; }

    public PoolFoul LastFoul { get; private set; }

    /// <summary>Plans a shot for a cue that gives this speed and spin.</summary>
    public delegate PoolPlan Player(BallsType balls, PoolJudge judge, PoolTurn turn, double speed, double spin);

    /// <param name="players">The first one breaks.</param>
    public static PlayedFrame Play(PhysicGameType game, PoolJudge judge, int seed, params Player[] players)
    {
        PlayedFrame frame = new();
        frame.table.Enter(game, seed, randomRoll: false);
        frame.table.RackByHand(seed);
        frame.PlayOut(judge, players);
        return frame;
    }

    void PlayOut(PoolJudge judge, Player[] players)
    {
        PoolTurn turn = judge.Begin(0);
        while (Winner == null && Shots < MostShots)
        {
            long start = Stopwatch.GetTimestamp();
            double speed = turn.IsBreak ? 10.2 : 8.5;
            // Last is set while the arguments are evaluated, so it holds the turn as the player
            // saw it, without the pocket called below.
            PoolPlan plan = players[turn.Seat](table.GetBallsType(), judge, Last = turn, speed, 0.03);
            SlowestPlan = Math.Max(SlowestPlan, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // The pocket is known only after planning, but the judge needs it in the turn. The
            // with expression makes a copy, so Last doesn't change.
            if (judge.MustCall(turn)) turn = turn with { CalledPocket = plan.Pocket };
            // A plan has a place for the cue ball only if the player may move it, and the ball
            // must lie there before the strike.
            if (plan.CueBall is { } place) table.SetCueBallPos(place.x, place.y);
            PoolVerdict verdict = judge.Judge(turn, Strike(plan.Shot, speed, turn.IsBreak));
            Shots++;
            if (verdict.Foul != PoolFoul.None) Fouls++;
            // A try is a shot outside the break that the player itself rated above 0.25; safer or
            // hopeless shots don't lower the share of pots.
            if (plan.Worth > 0.25 && !turn.IsBreak)
            {
                Tries++;
                if (!verdict.Scored.IsEmpty) Pots++;
            }

            (Winner, LastFoul) = (verdict.Winner, verdict.Foul);
            turn = verdict.Next;
            // The balls are put back only after Strike has reported what fell, or the judge would
            // miss it.
            if (table.isBallInHole(PoolBalls.CueBall)) table.InitCueBallCenter();
            BringBackLostBalls();
            // The ball's number shifts the place a little, ball 9 to y = 0.309, so that two
            // returned balls never get the very same spot.
            if (verdict.Returned is { } back) table.PutBack(back, new Vect(0, 0.3 + (back * 0.001), 0));
        }
    }

    /// <summary>Once in some thousand shots a ball ends up behind a cushion. A match moves it to a free place, too.</summary>
    void BringBackLostBalls()
    {
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            BallType ball = table.GetBall(i)!;
            if (table.isBallInHole(i) || (Math.Abs(ball.r.x) < 0.44 && Math.Abs(ball.r.y) < 0.88)) continue;
            // The search starts near a corner and goes along y by one ball width at a time.
            // LiesThere reads the current value of place, so each step is tested anew.
            Vect place = new(-0.4, -0.8, 0);
            while (Enumerable.Range(0, table.GetBallCount()).Any(LiesThere)) place.y += ball.d;
            ball.r = place;

            bool LiesThere(int other) => !table.isBallInHole(other) && Vect.Distance(table.GetBall(other)!.r, place) < ball.d;
        }
    }

    PoolReport Strike(PlannedShot shot, double speed, bool isBreak)
    {
        // Noted before the shot, so that the report lists just the balls this shot has pocketed
        // and not those of earlier turns.
        bool[] wasThere = [.. Enumerable.Range(0, table.GetBallCount()).Select(ball => !table.isBallInHole(ball))];
        table.CueAngle(shot.Angle);
        table.SetCuePower(shot.Power);
        table.SetSpinStrength(shot.SpinX, shot.SpinY);
        table.QueueShot(isBreak, speed);
        // The limit of 10,000 steps ends a shot that never comes to rest, which would otherwise
        // hang the test.
        int steps = 0;
        do table.FixedUpdateCustom();
        while (!table.isShotFinish() && ++steps < 10_000);
        return PoolReport.Of(table, [.. Enumerable.Range(0, wasThere.Length).Where(ball => wasThere[ball] && table.isBallInHole(ball))]);
    }
}
