using Felthaven.Engine.Input;

namespace Felthaven.Engine.Frame;

public static partial class Stage
{
    /// <summary>A measured frame counts as no more than this, else a hitch would be paid for with many steps at once.</summary>
    static readonly TimeSpan longestFrame = TimeSpan.FromSeconds(0.3);

    public static bool Paused { get; private set; }

    /// <summary>Frames per second that the loop aims at; never more, also on a faster display.</summary>
    public static int TargetFrameRate { get; set; } = 50;

    public static bool QuitAsked { get; private set; }

    /// <summary>What came from outside since the last frame is handed over here.</summary>
    public static event Action? ReadInput;

    /// <summary>Draws the picture; nobody listens without a window.</summary>
    public static event Action? Draw;

    /// <summary>After drawing and after a change of scene: files are written here.</summary>
    public static event Action? FrameEnded;

    /// <summary>One turn of the loop, of a length that a test gives. It counts in full.</summary>
    public static void RunFrame(double seconds) => RunFrame(TimeSpan.FromTicks((long)Math.Round(seconds * TimeSpan.TicksPerSecond)));

    /// <summary>One turn of the loop, of a measured length.</summary>
    public static void RunMeasuredFrame(TimeSpan length) => RunFrame(length > longestFrame ? longestFrame : length);

    public static void Pause(bool paused)
    {
        if (Paused == paused) return;
        Paused = paused;
        Steps.TellPaused(paused);
        // No frame ends until the window comes back, and perhaps it never does.
        if (paused) WriteValues();
    }

    public static void Quit() => QuitAsked = true;

    static void RunFrame(TimeSpan length)
    {
        if (Paused) return;
        Clock.BeginFrame(length);
        Tell(ReadInput);
        Keys.BeginFrame();
        Pointer.BeginFrame();
        Steps.RunStarts();
        while (Clock.TakeFixedStep())
        {
            Steps.RunFixed();
            Routines.Run(Moment.FixedStep);
        }

        Steps.RunFrame();
        Routines.Run(Moment.Frame);
        Later.Run();
        Steps.RunMotion();
        Steps.RunLate();
        Steps.RunStarts();
        Steps.RunLayout();
        Tell(Draw);
        Routines.Run(Moment.EndOfFrame);
        Scenes.ChangeIfWanted();
        Tell(FrameEnded);
    }

    static void Tell(Action? handlers)
    {
        try { handlers?.Invoke(); }
        catch (Exception problem) { Trouble.Report(problem, "Frame"); }
    }
}
