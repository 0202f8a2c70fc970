using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Services.Host;
using Raylib_cs;

namespace Felthaven.Engine.Window;

/// <summary>
/// The window with the game's picture: the largest one of 16:9 that fits, black beside it. Showing a picture waits for the
/// display's turn, where the system lets it.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    const string NoScreen = "Felthaven can't open its window: this computer offers no screen with OpenGL 3.3.";

    /// <summary>
    /// Parts of the window library's messages: its numbers for no OpenGL, an older one, no fitting picture format and no screen, and its mark for all
    /// OpenGL errors on Windows.
    /// </summary>
    static readonly string[] noOpenGl = ["65542", "65543", "65545", "65550", "WGL:"];

    readonly List<int> typed = [];
    readonly List<(Vector2 Place, bool Down)> clicks = [];
    bool minimised;

    GameWindow()
    {
        Renderer = new Renderer();
        ButtonEvents.Listen();
        InputMethod.Listen();
        Fit();
    }

    public Renderer Renderer { get; }

    /// <summary>The game's picture in pixels, from the window's lower left corner.</summary>
    public Rect Picture => Renderer.Picture;

    /// <summary>Closing was asked for, by the window's button or the system.</summary>
    public bool CloseAsked { get; private set; }

    /// <summary>True when the window was minimised, false when it came back.</summary>
    public event Action<bool>? Paused;

    /// <summary>Pictures that the window's screen shows in a second; 60 where that is unknown.</summary>
    public static int DisplayRate => Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()) is var rate and > 0 ? rate : 60;

    /// <summary>The pointer in pixels of the game's picture, from its lower left corner; y up.</summary>
    public Vector2 Pointer { get; private set; }

    public bool PointerDown { get; private set; }

    /// <summary>
    /// Presses and releases between the last two calls of <see cref="ReadEvents"/>, in their order. Empty where the system doesn't report each of
    /// them.
    /// </summary>
    public IReadOnlyList<(Vector2 Place, bool Down)> Clicks => clicks;

    /// <summary>Notches that the wheel was turned between the last two calls of <see cref="ReadEvents"/>; up is positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>Letters typed between the last two calls of <see cref="ReadEvents"/>.</summary>
    public IReadOnlyList<int> Typed => typed;

    /// <summary>
    /// Opens the window. Where that is impossible, <paramref name="problem"/> says why in one sentence for the player. Without a screen or OpenGL the
    /// player is told at once, and the program ends here with exit code 1.
    /// </summary>
    public static GameWindow? Open(string title, int width, int height, out string? problem)
    {
        problem = null;
        WarmUp.Begin();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&HearTrouble);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        if (!Raylib.IsWindowReady())
        {
            problem = NoScreen;
            return null;
        }

        Raylib.SetTargetFPS(0);
        Raylib.SetExitKey(KeyboardKey.Null);
        return new GameWindow();
    }

    /// <summary>Takes in what happened to the window, the pointer and the keys since the last call.</summary>
    public void ReadEvents()
    {
        InputMethod.FilterKeys();
        Raylib.PollInputEvents();
        CloseAsked |= Raylib.WindowShouldClose();
        bool hidden = Raylib.IsWindowMinimized();
        if (!hidden) Fit();
        // Raylib scales the place by the size that the window was meant to have. On a small screen the window manager may have made it smaller.
        Raylib.SetMouseScale(1, 1);
        Pointer = InPicture(Raylib.GetMousePosition());
        ReadClicks();
        Wheel = Raylib.GetMouseWheelMove();
        typed.Clear();
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed()) typed.Add(letter);
        if (hidden == minimised) return;
        minimised = hidden;
        Renderer.DrawAnew();
        Paused?.Invoke(hidden);
    }

    /// <summary>Switches to the whole screen, or back.</summary>
    public static void FillScreen() => Raylib.ToggleBorderlessWindowed();

    /// <summary>Shows what was drawn. When nothing was, the picture stays as it is.</summary>
    public void Present()
    {
        if (!Renderer.HasNews) return;
        Renderer.HasNews = false;
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
    }

    /// <summary>The game's picture as it was painted last.</summary>
    public Texture Capture()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        Renderer.ShowAgain();
        byte* pixels = Rlgl.ReadScreenPixels(width, height);
        try
        {
            Texture window = new(width, height);
            window.TakeFromTopDown(MemoryMarshal.Cast<byte, Colour>(new ReadOnlySpan<byte>(pixels, width * height * 4)));
            return Cut(window, Picture);
        }
        finally { NativeMemory.Free(pixels); }
    }

    public void Dispose()
    {
        Renderer.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>The largest picture of 16:9 in the middle of a window.</summary>
    public static Rect LargestPicture(int width, int height)
    {
        float high = Math.Min(height, width * 9 / 16f);
        float wide = MathF.Round(high * 16 / 9);
        high = MathF.Round(high);
        return new Rect(MathF.Floor((width - wide) / 2), MathF.Floor((height - high) / 2), wide, high);
    }

    /// <summary>
    /// Raylib logs that it got no window, goes on all the same, and crashes. This message is the last chance to leave in order.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void HearTrouble(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (!message.StartsWith("GLFW: Failed to initialize", StringComparison.Ordinal) && !noOpenGl.Any(message.Contains)) return;
        LoneConsole.Tell(NoScreen);
        Environment.Exit(1);
    }

    void ReadClicks()
    {
        clicks.Clear();
        foreach ((Vector2 pixel, bool down) in ButtonEvents.All) clicks.Add((InPicture(pixel), down));
        ButtonEvents.Clear();
        // The library may not have handled the newest event yet.
        PointerDown = clicks.Count > 0 ? clicks[^1].Down : Raylib.IsMouseButtonDown(MouseButton.Left);
    }

    /// <summary>Turns a pixel of the window, counted from its upper left corner, into one of the game's picture.</summary>
    Vector2 InPicture(Vector2 pixel) => new(pixel.X - Picture.X, Raylib.GetRenderHeight() - pixel.Y - Picture.Y);

    static Texture Cut(Texture from, Rect part)
    {
        Rect whole = new Rect(0, 0, from.Width, from.Height).CutBy(part);
        int width = Math.Max(1, (int)whole.Width), height = Math.Max(1, (int)whole.Height);
        Texture cut = new(width, height);
        cut.WritePixels(from.ReadPixels((int)whole.X, (int)whole.Y, width, height));
        return cut;
    }

    void Fit() => Renderer.Picture = LargestPicture(Math.Max(16, Raylib.GetRenderWidth()), Math.Max(9, Raylib.GetRenderHeight()));
}
