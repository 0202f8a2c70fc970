using System.Diagnostics;
using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;
using Raylib_cs;

namespace Felthaven.Engine.Window;

/// <summary>Runs the stage in a window: brings it touches and keys, shows its picture, and sleeps until the next frame is due.</summary>
public sealed class WindowLoop
{
    static readonly (KeyboardKey There, Key Here)[] keys = [.. Enum.GetValues<Key>().Select(key => ((KeyboardKey)(int)key, key))];

    /// <summary>A quick tap is over within a frame, so the pointer is looked at more often than frames are drawn.</summary>
    static readonly TimeSpan inputPause = TimeSpan.FromMilliseconds(4);

    readonly GameWindow window;
    readonly Painter painter;
    (Vector2 Position, bool Down) reported;
    long last = Stopwatch.GetTimestamp();
    long due;

    public WindowLoop(GameWindow window)
    {
        this.window = window;
        painter = new Painter(new Canvas(window.Renderer, Stage.Sprites) { ShowsMissingSprites = Stage.Machine.Developing });
        window.Paused += Stage.Pause;
        Stage.Draw += Draw;
        FitScreen();
    }

    /// <summary>When set, frames follow each other without a pause and are measured; then the game ends.</summary>
    public FrameMeter? Meter { get; init; }

    /// <summary>Until the player closes the window or the game asks to quit.</summary>
    public void Run()
    {
        while (!Stage.QuitAsked) RunFrame();
        Stage.Draw -= Draw;
    }

    /// <summary>One frame, and the pause until the next is due.</summary>
    public void RunFrame()
    {
        ReadInput();
        if (window.CloseAsked || Meter is { Done: true }) Stage.Quit();
        if (Stage.QuitAsked) return;
        long now = Stopwatch.GetTimestamp();
        Meter?.BeginFrame();
        Stage.RunMeasuredFrame(Stopwatch.GetElapsedTime(last, now));
        last = now;
        if (Meter != null) return;
        due = Math.Max(due + Stopwatch.Frequency / Math.Max(1, Stage.TargetFrameRate), Stopwatch.GetTimestamp() - Stopwatch.Frequency / 10);
        WaitUntil(due);
    }

    /// <summary>The game's picture as the player sees it now.</summary>
    public Texture TakePicture() => window.Capture();

    void WaitUntil(long due)
    {
        while (true)
        {
            TimeSpan rest = Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), due);
            if (rest <= TimeSpan.Zero) return;
            Thread.Sleep(rest < inputPause ? rest : inputPause);
            if (rest > inputPause) ReadInput();
        }
    }

    void ReadInput()
    {
        window.ReadEvents();
        FitScreen();
        if ((window.Pointer, window.PointerDown) != reported || window.Wheel != 0f)
        {
            reported = (window.Pointer, window.PointerDown);
            Pointer.Report(window.Pointer, window.PointerDown, window.Wheel);
        }

        foreach ((KeyboardKey there, Key here) in keys)
        {
            if (Raylib.IsKeyDown(there) != Keys.IsDown(here)) Keys.Report(here, !Keys.IsDown(here));
        }

        foreach (int letter in window.Typed) Keys.Type(char.ConvertFromUtf32(letter));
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
