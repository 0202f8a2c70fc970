using System.Diagnostics;
using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;
using Raylib_cs;

namespace Felthaven.Engine.Window;

/// <summary>Runs the stage in a window: brings it touches and keys, and shows its picture whenever the display has its turn.</summary>
public sealed class WindowLoop
{
    /// <summary>A quick tap is over before the next picture, so the pointer is looked at more often.</summary>
    static readonly TimeSpan inputPause = TimeSpan.FromMilliseconds(4);

    /// <summary>
    /// The loop runs this much faster than the display, so that it waits for the display and keeps its pace, where the system lets it.
    /// </summary>
    const double Haste = 1.005;

    readonly GameWindow window;
    readonly Painter painter;
    readonly Display display = new();
    readonly long start = Stopwatch.GetTimestamp();

    /// <summary>What each held key was when it went down. The player may change the keyboard's layout before it is up again.</summary>
    readonly Dictionary<KeyboardKey, Key> held = [];

    (Vector2 Position, bool Down) reported;
    bool wantsOtherScreen;
    TimeSpan turn;
    TimeSpan? rateRead;

    public WindowLoop(GameWindow window)
    {
        this.window = window;
        painter = new Painter(new Canvas(window.Renderer, Stage.Sprites) { ShowsMissingSprites = Stage.Machine.Developing });
        window.Paused += Stage.Pause;
        Stage.Draw += Draw;
        Screen.Fill = GameWindow.FillScreen;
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
        WaitUntil(turn);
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
        ReadInput();
        if (window.CloseAsked || Meter is { Done: true }) Stage.Quit();
        if (DisplayRate > 0) display.Rate = DisplayRate;
        else if (!(Now - rateRead < TimeSpan.FromSeconds(1)))
        {
            // The player may have moved the window to another screen.
            display.Rate = GameWindow.DisplayRate;
            rateRead = Now;
        }

        return !Stage.QuitAsked;
    }

    void WaitUntil(TimeSpan due)
    {
        while (due - Now is var rest && rest > TimeSpan.Zero)
        {
            Thread.Sleep(rest < inputPause ? rest : inputPause);
            if (rest > inputPause) ReadInput();
        }
    }

    void ReadInput()
    {
        window.ReadEvents();
        FitScreen();
        for (int i = 0; i < window.Clicks.Count; i++) Pointer.Report(window.Clicks[i].Place, window.Clicks[i].Down);
        if ((window.Pointer, window.PointerDown) != reported || window.Wheel != 0f)
        {
            reported = (window.Pointer, window.PointerDown);
            Pointer.Report(window.Pointer, window.PointerDown, window.Wheel);
        }

        // A key tapped quickly is up again by now. It is reported as pressed here, and as released further below.
        for (int pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
        {
            KeyboardKey place = (KeyboardKey)pressed;
            KeyboardKey key = place == KeyboardKey.KpEnter ? KeyboardKey.Enter : KeyLabels.Of(place);
            Release(place);
            if (AsksForWholeScreen(key)) wantsOtherScreen = !wantsOtherScreen;
            else if (Enum.IsDefined((Key)key)) Keys.Report(held[place] = (Key)key, true);
        }

        // Not during a drag: the picture would move under the pointer, and what is dragged would jump.
        if (wantsOtherScreen && !window.PointerDown)
        {
            wantsOtherScreen = false;
            GameWindow.FillScreen();
        }

        foreach (KeyboardKey place in held.Keys)
        {
            if (!Raylib.IsKeyDown(place)) Release(place);
        }

        foreach (int letter in window.Typed) Keys.Type(char.ConvertFromUtf32(letter));
    }

    void Release(KeyboardKey place)
    {
        if (held.Remove(place, out Key key)) Keys.Report(key, false);
    }

    /// <summary>Whether it is one of the keys that many games use for the whole screen.</summary>
    static bool AsksForWholeScreen(KeyboardKey pressed) =>
        pressed == KeyboardKey.F11 || (pressed == KeyboardKey.Enter && (Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt)));

    void FitScreen() => Screen.Resize((int)window.Picture.Width, (int)window.Picture.Height);

    void Draw()
    {
        Meter?.BeginDrawing();
        painter.Paint();
        window.Present();
        Meter?.EndFrame();
    }
}
