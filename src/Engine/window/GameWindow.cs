using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Widgets;
using SDL;
using GL = Silk.NET.OpenGL.GL;
using static SDL.SDL3;

namespace Felthaven.Engine.Window;

/// <summary>
/// The window with the game's picture: the largest one of 16:9 that fits. Showing a picture waits for the display's turn, where the system
/// lets it.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    const SDL_WindowFlags Kind = SDL_WindowFlags.SDL_WINDOW_OPENGL
        | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    /// <summary>
    /// Units that the largest window leaves free. It stands in the middle of the screen, and without that room its title bar would be cut
    /// off and its lower end hidden by the taskbar.
    /// </summary>
    const int FrameRoom = 48;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;

    /// <summary>Where the window lay before it filled the screen. Some systems leave it as large as the screen.</summary>
    SDL_Rect? small;

    GameWindow(SDL_Window* window, SDL_GLContextState* context)
    {
        this.window = window;
        this.context = context;
        Renderer = new Renderer(GL.GetApi(static name => SDL_GL_GetProcAddress(name)));
        Fit();
    }

    public Renderer Renderer { get; }

    /// <summary>For calls of SDL.</summary>
    internal SDL_Window* Handle => window;

    /// <summary>The game's picture in pixels, from the window's lower left corner.</summary>
    public Rect Picture => Renderer.Picture;

    /// <summary>Pictures that the window's screen shows in a second; 60 where that is unknown.</summary>
    public double DisplayRate
    {
        get
        {
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;
        }
    }

    /// <summary>In pixels.</summary>
    (int Width, int Height) Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    public bool Minimised => Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    public bool FillsScreen => Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    /// <summary>
    /// How far the window's screen lies from the main one, corner to corner. Setting it moves the window to that screen, in its usual size
    /// there, or to the nearest screen if there is none at that place.
    /// </summary>
    public Vector2 ScreenPlace
    {
        get => CornerOf(SDL_GetDisplayForWindow(window)) - CornerOf(SDL_GetPrimaryDisplay());
        set
        {
            Vector2 corner = CornerOf(SDL_GetPrimaryDisplay()) + value;
            SDL_Point point = new() { x = (int)corner.X, y = (int)corner.Y };
            SDL_DisplayID screen = SDL_GetDisplayForPoint(&point);
            (int width, int height) = UsualSize(screen);
            SDL_SetWindowSize(window, width, height);
            int middle = (int)SDL_WINDOWPOS_CENTERED_DISPLAY(screen);
            SDL_SetWindowPosition(window, middle, middle);
        }
    }

    /// <summary>Called when the window begins or ceases to fill its screen, and when it comes to another one.</summary>
    public Action? ScreenChanged { get; set; }

    /// <summary>
    /// Opens the window, hidden until <see cref="Show"/>. Where that is impossible, <paramref name="problem"/> says why in one sentence for
    /// the player.
    /// </summary>
    /// <param name="size">Null for a window that looks equally large on every screen.</param>
    public static GameWindow? Open(string title, (int Width, int Height)? size, out string? problem)
    {
        problem = null;
        WarmUp.Begin();
        SDL_SetAppMetadata(title, (Utf8String)null, title);
        // With the newer way of asking X11 for the mouse, SDL reports a tap of a touchpad twice.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        // A click that brings the window to the front counts, too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // Other windows keep their shadows and transparency while the game runs.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        // Text fields show what an input method hasn't finished, such as a Korean syllable.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        // Without this folder there is no Wayland, and its library would only complain on the console.
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
        if (SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            SDL_EnableScreenSaver();
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
            (int width, int height) = size ?? UsualSize(SDL_GetPrimaryDisplay());
            SDL_Window* window = SDL_CreateWindow(title, width, height, Kind);
            SDL_GLContextState* context = window == null ? null : SDL_GL_CreateContext(window);
            if (context != null)
            {
                SDL_GL_SetSwapInterval(1);
                return new GameWindow(window, context);
            }
        }

        SDL_Quit();
        problem = "Felthaven can't open its window: this computer offers no screen with OpenGL 3.3.";
        return null;
    }

    public void Show() => SDL_ShowWindow(window);

    /// <summary>Switches to the whole screen, or back.</summary>
    public void FillScreen()
    {
        if (!FillsScreen)
        {
            SDL_Rect area;
            SDL_GetWindowPosition(window, &area.x, &area.y);
            SDL_GetWindowSize(window, &area.w, &area.h);
            small = Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) ? null : area;
        }

        SDL_SetWindowFullscreen(window, !FillsScreen);
    }

    /// <summary>Gives the window a sprite as its icon. Title bars and task bars make it as small as they need.</summary>
    public void ShowIcon(SpriteBook sprites, string name)
    {
        const int Side = 128;
        byte[] png = sprites.Draw(name, Side, Side)!.ToPng();
        fixed (byte* start = png)
        {
            SDL_Surface* icon = SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)start, (nuint)png.Length), closeio: true);
            SDL_SetWindowIcon(window, icon);
            SDL_DestroySurface(icon);
        }
    }

    /// <summary>Shows what was drawn. When nothing was, the picture stays as it is.</summary>
    public void Present()
    {
        if (!Renderer.HasNews) return;
        Renderer.HasNews = false;
        SDL_GL_SwapWindow(window);
    }

    /// <summary>The game's picture as it was painted last.</summary>
    public Texture Capture() => Renderer.Read();

    public void Dispose()
    {
        Renderer.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    /// <summary>The largest picture of 16:9 in the middle of a window.</summary>
    public static Rect LargestPicture(int width, int height)
    {
        float high = Math.Min(height, width * 9 / 16f);
        float wide = MathF.Round(high * 16 / 9);
        high = MathF.Round(high);
        return new Rect(MathF.Floor((width - wide) / 2), MathF.Floor((height - high) / 2), wide, high);
    }

    /// <summary>Fits the game's picture to the window's present size.</summary>
    internal void Fit() => Renderer.Picture = LargestPicture(Math.Max(16, Size.Width), Math.Max(9, Size.Height));

    /// <summary>Called when the window no longer fills the screen.</summary>
    internal void Shrink()
    {
        if (small is not { } area) return;
        small = null;
        SDL_SetWindowSize(window, area.w, area.h);
        SDL_SetWindowPosition(window, area.x, area.y);
    }

    /// <summary>Turns a place as SDL names it into pixels of the game's picture, from its lower left corner.</summary>
    internal Vector2 ToPicture(Vector2 place)
    {
        place *= SDL_GetWindowPixelDensity(window);
        return new Vector2(place.X - Picture.X, Size.Height - place.Y - Picture.Y);
    }

    /// <summary>The reverse of <see cref="ToPicture"/>.</summary>
    internal Vector2 FromPicture(Vector2 pixel) =>
        new Vector2(pixel.X + Picture.X, Size.Height - pixel.Y - Picture.Y) / SDL_GetWindowPixelDensity(window);

    /// <summary>
    /// A pixel for each unit of the interface, times the scale that is set for the screen, but no more than the screen has room for.
    /// </summary>
    static (int Width, int Height) UsualSize(SDL_DisplayID screen)
    {
        SDL_Rect room;
        SDL_GetDisplayUsableBounds(screen, &room);
        float scale = SDL_GetDisplayContentScale(screen);
        Rect largest = LargestPicture(room.w, room.h - (int)(FrameRoom * scale));
        return ((int)Math.Min(largest.Width, Screen.UnitsWide * scale), (int)Math.Min(largest.Height, Screen.UnitsHigh * scale));
    }

    static Vector2 CornerOf(SDL_DisplayID screen)
    {
        SDL_Rect area;
        SDL_GetDisplayBounds(screen, &area);
        return new Vector2(area.x, area.y);
    }

    bool Is(SDL_WindowFlags state) => (SDL_GetWindowFlags(window) & state) != 0;
}
