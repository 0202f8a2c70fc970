using System.Globalization;
using BenchmarkDotNet.Running;
using Felthaven.Benchmarks.Matches;
using Felthaven.Benchmarks.Physics;
using Felthaven.Benchmarks.Stages;
using Felthaven.Benchmarks.Ui;

// Runs some of the benchmarks: dotnet run -c Release --project bench/Benchmarks -- --filter '*Message*'
// --quick only measures how fast balls are computed, in a few seconds. Without arguments the benchmark of the break follows.
if (args is ["--ball-ways", .. string[] pictures])
{
    BallWays.Print(pictures);
    return 0;
}

if (args is ["--stages", .. string[] files])
{
    StageDifficulty.Print(files);
    return 0;
}

if (args is ["--beginners", string accounts, .. string[] game])
{
    Beginners.Print(int.Parse(accounts, CultureInfo.InvariantCulture), game.FirstOrDefault());
    return 0;
}

if (args is ["--evening"]) return Evening.Run();
if (args is [] or ["--quick"]) BreakSpeed.Print();
if (args is ["--quick"]) return 0;
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args is [] ? ["--filter", "*Break*"] : args);
return 0;
