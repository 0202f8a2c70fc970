using BenchmarkDotNet.Attributes;
using Felthaven.Core.Physics;

namespace Felthaven.Benchmarks.Physics;

/// <summary>The hardest 8-ball break that a player can strike, from the stroke until all balls stand.</summary>
[MemoryDiagnoser]
public class BreakBenchmark
{
    const double HardestSpeed = 13;

    readonly TableWorld table = new();
    readonly BallType[] racked;
    int played;

    public BreakBenchmark()
    {
        table.Enter(PhysicGameType.GAME_8BALL, 12345, false);
        racked = [.. table.GetBallsType().ball.Select(Copy)];
    }

    static BallType Copy(BallType ball)
    {
        BallType copy = new();
        copy.Copy(ball);
        return copy;
    }

    /// <summary>
    /// Returns the number of steps. Each break goes in a slightly different direction, so that a single lucky one doesn't decide the
    /// result.
    /// </summary>
    [Benchmark]
    public int HardestBreak()
    {
        BallType[] balls = table.GetBallsType().ball;
        for (int i = 0; i < balls.Length; i++) balls[i].Copy(racked[i]);
        table.RemoveAllOutletInfo();
        table.CueAngle((played++ % 61 - 30) / 10.0);
        table.SetCuePower(1);
        table.QueueShot8Ball(true, HardestSpeed);
        int steps = 0;
        do
        {
            table.FixedUpdateCustom();
            steps++;
        }
        while (!table.isShotFinish());
        return steps;
    }
}
