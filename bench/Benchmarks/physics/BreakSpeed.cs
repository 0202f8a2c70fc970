using System.Diagnostics;

namespace Felthaven.Benchmarks.Physics;

/// <summary>
/// Breaks and steps a second in a few seconds' time. Counts processor time: on a busy machine the clock on the wall says
/// little about one core.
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
