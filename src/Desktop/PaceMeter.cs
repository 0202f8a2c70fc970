using System.Diagnostics;
using System.Globalization;
using Felthaven.Engine.Frame;

namespace Felthaven.Desktop;

/// <summary>
/// Watches some seconds of the game, says how long its frames take and ends. A frame counts from its beginning until its
/// picture is shown; what would fit into a second follows from that.
/// </summary>
sealed class PaceMeter
{
    readonly double from;
    readonly double until;
    readonly List<double> frames = new(10_000);
    long frameBegan;
    long bytes;

    public PaceMeter(double from, double seconds)
    {
        (this.from, until) = (from, from + seconds);
        Stage.ReadInput += Begin;
        Stage.FrameEnded += End;
    }

    void Begin()
    {
        if (Clock.Game < from) return;
        if (frames.Count == 0) bytes = GC.GetAllocatedBytesForCurrentThread();
        frameBegan = Stopwatch.GetTimestamp();
    }

    void End()
    {
        if (frameBegan == 0 || Stage.QuitAsked) return;
        frames.Add(Stopwatch.GetElapsedTime(frameBegan).TotalMilliseconds);
        if (Clock.Game < until) return;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        double average = frames.Average();
        frames.Sort();
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"{average:0.0} ms a frame, {1000 / average:0} would fit into a second; 19 of 20 below {frames[frames.Count * 19 / 20]:0.0}, the slowest {frames[^1]:0.0}; {bytes / frames.Count} bytes a frame"));
        Stage.Quit();
    }
}
