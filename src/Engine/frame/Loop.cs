using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Frame;

public static partial class Stage
{
    /// <summary>A measured frame counts as no more than this, else many fixed steps would follow a hitch at once.</summary>
    static readonly TimeSpan longestFrame = TimeSpan.FromSeconds(0.3);

    public static bool Paused { get; private set; }

    /// <summary>The most frames that the loop runs in a second. A faster display shows more pictures, not more frames.</summary>
    public static int TargetFrameRate { get; set; } = 50;

    public static bool QuitAsked { get; private set; }

    /// <summary>Raised first in each frame: queues that other threads fill are emptied here.</summary>
    public static event Action? ReadInput;

    /// <summary>Raised for each picture; the window, or a test, paints it then.</summary>
    public static event Action? Draw;

    /// <summary>Raised after drawing and after a change of scene: files are written here.</summary>
    public static event Action? FrameEnded;

    /// <summary>Runs a frame of a length that a test gives. It counts in full, and the picture shows where things are at its end.</summary>
    public static void RunFrame(double seconds) =>
        RunFrame(TimeSpan.FromTicks((long)Math.Round(seconds * TimeSpan.TicksPerSecond)));

    /// <summary>Runs a frame of a measured length.</summary>
    public static void RunMeasuredFrame(TimeSpan length) => RunMeasuredFrame(length, PictureTime.AtFrame);

    internal static void RunMeasuredFrame(TimeSpan length, PictureTime picture) =>
        RunFrame(length > longestFrame ? longestFrame : length, length, picture);

    /// <summary>
    /// Shows one more picture before the next frame is due, unless nothing has moved. Touches are handled first: a press needn't wait for
    /// the frame.
    /// </summary>
    internal static void RunBetweenFrames(PictureTime picture)
    {
        if (Paused) return;
        bool touched = Pointer.IsReported;
        if (touched)
        {
            Pointer.BeginFrame();
            Steps.RunStarts();
            Steps.RunLayout();
        }

        Interpolation.HandMoved = touched;
        Show(picture, onlyNews: true);
    }

    public static void Pause(bool paused)
    {
        if (Paused == paused) return;
        Paused = paused;
        Steps.NotifyPaused(paused);
        // Changed values are written at the end of a frame, but no frame runs until the window comes back.
        if (paused) WriteValues();
    }

    public static void Quit() => QuitAsked = true;

    static void RunFrame(TimeSpan length) => RunFrame(length, length, PictureTime.AtFrame);

    static void RunFrame(TimeSpan length, TimeSpan measured, PictureTime picture)
    {
        if (Paused) return;
        Clock.BeginFrame(length, measured);
        Interpolation.BeginFrame();
        Raise(ReadInput);
        Keys.BeginFrame();
        Pointer.BeginFrame();
        Steps.RunStarts();
        while (Clock.TakeFixedStep()) Steps.RunFixed();
        Steps.RunFrame();
        Routines.Run(Moment.Frame);
        Later.Run();
        Steps.RunMotion();
        Steps.RunLate();
        Steps.RunStarts();
        Steps.RunLayout();
        Show(picture, onlyNews: false);
        Routines.Run(Moment.EndOfFrame);
        Scenes.ChangeIfWanted();
        Raise(FrameEnded);
    }

    static void Show(PictureTime picture, bool onlyNews)
    {
        Clock.Ahead = picture.Ahead;
        Interpolation.ByHand = true;
        Steps.RunPicture();
        Interpolation.ByHand = false;
        if (onlyNews && !Interpolation.HandMoved && !Interpolation.Any) return;
        if (picture.Share < 1f) Interpolation.Interpolate(picture.Share);
        Raise(Draw);
        Interpolation.EndInterpolation();
    }

    static void Raise(Action? handlers)
    {
        try { handlers?.Invoke(); }
        catch (Exception problem) { ErrorLog.Report(problem, "Frame"); }
    }
}
