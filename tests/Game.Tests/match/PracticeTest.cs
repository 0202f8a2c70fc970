using Felthaven.Game.Table.Cue;
using Felthaven.Game.Tests.Table;

namespace Felthaven.Game.Tests.Match;

/// <summary>Pool practice for two players at one machine. The test lays out the balls and strikes.</summary>
public abstract class PracticeTest : TableTest
{
    protected static PoolMatch Frame => (PoolMatch)RunningMatch.Current!;

    protected static CueController Cue => CueController.Instant!;

    protected static int Seat => Frame.GetCurrTurnPlayer()!.arrayIndex;

    protected static void OpenPractice(int seed = 7)
    {
        Stage.Random = new(seed);
        Open(GameMode.Mode8Ball, MatchType.Exercise);
        Run(0.1);
    }

    /// <summary>Leaves only these balls on the table, at their places; the others lie in the return.</summary>
    protected static void Put(params (int Ball, double X, double Y)[] balls)
    {
        for (int i = 0; i < Table.GetBallCount(); i++)
        {
            BallType ball = Table.GetBall(i)!;
            bool stays = balls.Any(one => one.Ball == i);
            if (stays == Frame.TableBalls.Contains(i)) continue;
            if (stays) Table.InitBallCenter(ball);
            ball.in_game = stays;
            (stays ? Frame.TableBalls : Frame.HoleInBalls).Add(i);
            (stays ? Frame.HoleInBalls : Frame.TableBalls).Remove(i);
        }

        foreach ((int ball, double x, double y) in balls) Table.GetBall(ball)!.r = new(x, y, 0);
        Run(0.04);
    }

    /// <summary>Aims at this angle, strikes, and waits until the next turn has begun.</summary>
    protected static void Strike(double angle, double power = 0.5)
    {
        Cue.SetCueAngle(angle);
        Run(0.04);
        Cue.CueShot();
        Table.SetCuePower(power);
        Shoot(7, Frame.isBreakCueBall);
        Run(0.04);
    }

    protected static double AngleTo(int ball)
    {
        Vect from = Table.GetCueBallPos();
        return Vect.ComputeAngleBAC(from, from + Vect.one_y, Table.GetBall(ball)!.r);
    }
}
