using System.Diagnostics;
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

    readonly GameWindow window;
    readonly Painter painter;

    public WindowLoop(GameWindow window)
    {
        this.window = window;
        painter = new Painter(new Canvas(window.Renderer, Look.Sprites) { ShowsMissingSprites = Stage.Machine.Developing });
        window.Paused += Stage.Pause;
        Stage.Draw += Draw;
        FitScreen();
    }

    /// <summary>Called when a frame's picture is complete, before it is shown: for pictures of the screen.</summary>
    public event Action? Painted;

    /// <summary>Until the player closes the window or the game asks to quit.</summary>
    public void Run()
    {
        long last = Stopwatch.GetTimestamp();
        long due = last;
        while (!Stage.QuitAsked)
        {
            ReadInput();
            if (window.CloseAsked) break;
            long now = Stopwatch.GetTimestamp();
            Stage.RunMeasuredFrame(Stopwatch.GetElapsedTime(last, now));
            last = now;

            due = Math.Max(due + Stopwatch.Frequency / Math.Max(1, Stage.TargetFrameRate), Stopwatch.GetTimestamp() - Stopwatch.Frequency / 10);
            TimeSpan rest = Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), due);
            if (rest > TimeSpan.Zero) Thread.Sleep(rest);
        }

        Stage.Draw -= Draw;
    }

    void ReadInput()
    {
        window.ReadEvents();
        FitScreen();
        if (window.Pointer != Pointer.Position || window.PointerDown != Pointer.Down || window.Wheel != 0f)
        {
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
        painter.Paint();
        Painted?.Invoke();
        window.Present();
    }
}
