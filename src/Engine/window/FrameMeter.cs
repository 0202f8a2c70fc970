using System.Diagnostics;
using System.Globalization;

namespace Felthaven.Engine.Window;

/// <summary>Measures frames of the running game: as many as the machine can draw, one right after the other.</summary>
public sealed class FrameMeter
{
    /// <summary>Time until everything is loaded, prepared and compiled.</summary>
    static readonly TimeSpan warmUp = TimeSpan.FromSeconds(3);

    readonly TimeSpan length;
    readonly Func<bool> isReady;
    long start;
    TimeSpan firstPicture;
    long frameStart;
    long gameTime;
    long bytesBefore;
    long measuredFrom;
    int frames;

    /// <param name="seconds">How long it measures.</param>
    /// <param name="isReady">False until what is to be measured has begun.</param>
    public FrameMeter(double seconds, Func<bool> isReady) => (length, this.isReady) = (TimeSpan.FromSeconds(seconds), isReady);

    public bool Done => measuredFrom != 0 && Stopwatch.GetElapsedTime(measuredFrom) >= length;

    internal void BeginFrame()
    {
        if (start == 0 && isReady()) start = Stopwatch.GetTimestamp();
        if (measuredFrom == 0 && start != 0 && Stopwatch.GetElapsedTime(start) >= warmUp)
        {
            measuredFrom = Stopwatch.GetTimestamp();
            bytesBefore = GC.GetAllocatedBytesForCurrentThread();
            frames = 0;
            gameTime = 0;
        }

        frameStart = Stopwatch.GetTimestamp();
    }

    internal void BeginDrawing() => gameTime += Stopwatch.GetTimestamp() - frameStart;

    internal void EndFrame()
    {
        frames++;
        if (firstPicture == default) firstPicture = DateTime.Now - Process.GetCurrentProcess().StartTime;
    }

    public override string ToString()
    {
        double seconds = Stopwatch.GetElapsedTime(measuredFrom).TotalSeconds;
        long bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        return string.Create(CultureInfo.InvariantCulture, $"""
            first picture after   {firstPicture.TotalSeconds:0.00} s
            frames per second     {frames / seconds:0}
            game code per frame   {gameTime * 1000.0 / Stopwatch.Frequency / frames:0.000} ms
            allocated per frame   {bytes / frames} bytes
            """);
    }
}
