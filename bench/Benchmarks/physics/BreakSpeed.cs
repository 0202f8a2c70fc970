using System.Diagnostics;

namespace Felthaven.Benchmarks.Physics;

/// <summary>
/// Measures breaks and steps a second, within a few seconds. Counts processor time, since other programs may slow this one down.
/// </summary>
static class BreakSpeed
{
    public static void Print()
    {
        BreakBenchmark bench = new();
        Measure(bench, seconds: 1);
        var (breaks, steps, bytes) = Measure(bench, seconds: 3);
        Console.WriteLine(FormattableString.Invariant(
            $"Hardest 8-ball break: {breaks:0} breaks/s, {steps:0} steps/s, {bytes:0.#} bytes allocated a break"));
    }

    static (double Breaks, double Steps, double Bytes) Measure(BreakBenchmark bench, double seconds)
    {
        long breaks = 0, steps = 0, bytes = GC.GetAllocatedBytesForCurrentThread();
        TimeSpan start = Environment.CpuUsage.TotalTime;
        Stopwatch watch = Stopwatch.StartNew();
        do
        {
            steps += bench.HardestBreak();
            breaks++;
        }
        while (watch.Elapsed.TotalSeconds < seconds);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        double time = (Environment.CpuUsage.TotalTime - start).TotalSeconds;
        return (breaks / time, steps / time, bytes / (double)breaks);
    }
}
