using System.Diagnostics;

namespace Felthaven.Engine.Frame;

/// <summary>The source of all time: the machine's clock in the game, a clock that the test sets in a test.</summary>
public interface ITimeSource
{
    /// <summary>Never goes back.</summary>
    TimeSpan Running { get; }

    DateTimeOffset Wall { get; }
}

public sealed class MachineTime : ITimeSource
{
    readonly long start = Stopwatch.GetTimestamp();

    public TimeSpan Running => Stopwatch.GetElapsedTime(start);

    public DateTimeOffset Wall => DateTimeOffset.Now;
}

/// <summary>
/// Clocks take their value at the start of a frame and keep it until the next. Only <see cref="Fixed"/> and <see cref="Ahead"/> change in
/// between.
/// </summary>
public static class Clock
{
    // Whole ticks: frames of exactly 0.02 s have to give exactly one fixed step each, which sums of floats don't.
    static long gameTicks;
    static long fixedTicks;
    static long owedTicks;
    static long unscaledTicks;

    public static ITimeSource Source { get; set; } = new MachineTime();

    /// <summary>1 is normal, 0 stops all but real time; frames go on.</summary>
    public static float Scale { get; set; } = 1f;

    /// <summary>Length of a fixed step in seconds.</summary>
    public static float FixedStep { get; set; } = 0.02f;

    /// <summary>This frame's length in seconds of game time.</summary>
    public static float Delta { get; private set; }

    /// <summary>This frame's length, whatever the time scale.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>
    /// How long this frame took by the machine's clock. <see cref="Delta"/> and <see cref="RealDelta"/> count a hitch as less.
    /// </summary>
    public static float MachineDelta { get; private set; }

    /// <summary>Seconds of game time since the start.</summary>
    public static float Game => Seconds(gameTicks);

    /// <summary>The sum of all fixed steps since the start.</summary>
    public static float Fixed => Seconds(fixedTicks);

    /// <summary>Seconds from the last frame to the picture that is being drawn; 0 where each frame has a picture of its own.</summary>
    public static float Ahead { get; internal set; }

    /// <summary>Milliseconds that only ever grow, also while the window is minimised.</summary>
    public static long Real { get; private set; }

    /// <summary>Local date and time.</summary>
    public static DateTimeOffset Wall { get; private set; } = DateTimeOffset.Now;

    /// <summary>Frames since the start.</summary>
    public static long FrameNumber { get; private set; }

    internal static void Reset()
    {
        gameTicks = fixedTicks = owedTicks = unscaledTicks = FrameNumber = 0;
        Delta = RealDelta = MachineDelta = Ahead = 0f;
        Scale = 1f;
        FixedStep = 0.02f;
        Source = new MachineTime();
        ReadSource();
    }

    internal static void BeginFrame(TimeSpan length, TimeSpan measured)
    {
        FrameNumber++;
        ReadSource();
        unscaledTicks = length.Ticks;
        long scaled = Scale == 1f ? length.Ticks : (long)Math.Round(length.Ticks * (double)Scale);
        gameTicks += scaled;
        owedTicks += scaled;
        Delta = Seconds(scaled);
        RealDelta = Seconds(unscaledTicks);
        MachineDelta = Seconds(measured.Ticks);
    }

    /// <summary>True as long as another fixed step is due in this frame.</summary>
    internal static bool TakeFixedStep()
    {
        if (Scale == 0f || FixedStep <= 0f) return false;
        long step = (long)Math.Round(FixedStep * (double)TimeSpan.TicksPerSecond);
        if (owedTicks < step) return false;
        owedTicks -= step;
        fixedTicks += step;
        return true;
    }

    static void ReadSource()
    {
        Real = (long)Source.Running.TotalMilliseconds;
        Wall = Source.Wall;
    }

    static float Seconds(long ticks) => (float)(ticks / (double)TimeSpan.TicksPerSecond);
}
