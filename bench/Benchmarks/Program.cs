using BenchmarkDotNet.Running;
using Felthaven.Benchmarks.Physics;
using Felthaven.Benchmarks.Ui;

// dotnet run -c Release --project bench/Benchmarks -- --filter '*Message*'
// Without arguments, or with --quick alone, a few seconds tell how fast the balls are.
if (args is ["--ball-ways", .. string[] pictures])
{
    BallWays.Print(pictures);
    return;
}

if (args is [] or ["--quick"]) BreakSpeed.Print();
if (args is ["--quick"]) return;
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args is [] ? ["--filter", "*Break*"] : args);
