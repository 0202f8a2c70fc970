using System.Diagnostics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Window;

/// <summary>Runs the stage in a window: brings it touches and keys, and shows its picture whenever the display has its turn.</summary>
public sealed class WindowLoop
{
    /// <summary>
    /// The loop runs this much faster than the display, so that it waits for the display and keeps its pace, where the system lets it.
    /// </summary>
    const double Haste = 1.005;

    readonly GameWindow window;
    readonly WindowEvents events;
    readonly TextEntry entry;
    readonly Painter painter;
    readonly Display display = new();
    readonly long start = Stopwatch.GetTimestamp();

    TimeSpan turn;
    TimeSpan? rateRead;

    public WindowLoop(GameWindow window)
    {
        this.window = window;
        entry = new TextEntry(window);
        events = new WindowEvents(window, entry);
        LateKeys.Watch();
        painter = new Painter(new Canvas(window.Renderer, Stage.Sprites) { ShowsMissingSprites = Stage.Machine.Developing });
        Stage.Draw += Draw;
        Screen.Fill = window.FillScreen;
        FitScreen();
    }

    /// <summary>When set, frames follow each other without a pause and are measured; then the game ends.</summary>
    public FrameMeter? Meter { get; init; }

    /// <summary>Pictures a second; 0 for those of the screen on which the window stands.</summary>
    public int DisplayRate { get; init; }

    TimeSpan Now => Stopwatch.GetElapsedTime(start);

    /// <summary>Runs the game until the player closes the window or the game asks to quit.</summary>
    public void Run()
    {
        while (!Stage.QuitAsked) ShowPicture();
        Stage.Draw -= Draw;
    }

    /// <summary>Shows pictures until one more frame is over.</summary>
    public void RunFrame()
    {
        long before = Clock.FrameNumber;
        do ShowPicture();
        while (Clock.FrameNumber == before && !Stage.QuitAsked && !Stage.Paused);
    }

    /// <summary>Shows one picture and waits until the display's next turn.</summary>
    public void ShowPicture()
    {
        if (!BeginPicture()) return;
        TimeSpan now = Now;
        if (Meter != null)
        {
            Meter.BeginFrame();
            Stage.RunMeasuredFrame(now - turn);
            turn = now;
            return;
        }

        display.ShowNext(now);
        TimeSpan next = turn + display.Period / Haste, longAgo = Now - display.Period;
        turn = next > longAgo ? next : longAgo;
        if (turn - Now is var rest && rest > TimeSpan.Zero) Thread.Sleep(rest);
    }

    /// <summary>Shows the picture of the display's next turn without waiting for that turn, and returns it.</summary>
    public Texture TakeNextPicture()
    {
        if (BeginPicture()) display.ShowNext();
        return TakePicture();
    }

    /// <summary>The game's picture as the player sees it now.</summary>
    public Texture TakePicture() => window.Capture();

    /// <summary>False when the game is over.</summary>
    bool BeginPicture()
    {
        entry.Follow();
        events.Read();
        FitScreen();
        if (events.CloseAsked || Meter is { Done: true }) Stage.Quit();
        if (DisplayRate > 0) display.Rate = DisplayRate;
        else if (!(Now - rateRead < TimeSpan.FromSeconds(1)))
        {
            // The player may have moved the window to another screen.
            display.Rate = window.DisplayRate;
            rateRead = Now;
        }

        return !Stage.QuitAsked;
    }

    void FitScreen() => Screen.Resize((int)window.Picture.Width, (int)window.Picture.Height);

    void Draw()
    {
        Meter?.BeginDrawing();
        painter.Paint();
        window.Present();
        Meter?.EndFrame();
    }
}
