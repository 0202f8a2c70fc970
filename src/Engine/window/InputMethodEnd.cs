using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felthaven.Engine.Window;

/// <summary>
/// Keeps the game alive when an input method ends under X11, as ibus does when it is set up anew. Xlib then frees two things that this
/// build of SDL goes on using. SDL has mended that since (its issues 16070 and 16251), so only the error handler has to stay once the
/// package has a newer build.
/// </summary>
static unsafe partial class InputMethodEnd
{
    /// <summary>The build of SDL whose own data are known to lie at the places below.</summary>
    const string Build = "SDL-3.5.0-f0e99e7";

    const int WindowData = 0x188, XWindow = 8, InputContext = 0x58, VideoData = 0x158, InputMethod = 0x18;

    static readonly Callback* callback = (Callback*)NativeMemory.Alloc((nuint)sizeof(Callback));

    /// <summary>Called once for each new window.</summary>
    public static void Expect(SDL_Window* window)
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        SetErrorHandler(&Ignore);
        if (SDL_GetRevision() != Build || nint.Size != 8) return;
        nint data = Read((nint)window + WindowData);
        if (!LooksRight(window, data) || Read(data + InputContext) is not (not 0 and var context)) return;
        *callback = new Callback { Data = data, Call = &Forget };
        SetValues(context, "destroyCallback", callback, 0);
    }

    /// <summary>
    /// The same source can be built with other options, which move the data. Both structures begin with something that SDL also tells
    /// openly.
    /// </summary>
    static bool LooksRight(SDL_Window* window, nint data)
    {
        SDL_PropertiesID open = SDL_GetWindowProperties(window);
        return data != 0 && Read(data) == (nint)window
            && Read(data + XWindow) == (nint)SDL_GetNumberProperty(open, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0)
            && Read(data + VideoData) is not 0 and var video
            && Read(video) == SDL_GetPointerProperty(open, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
    }

    /// <summary>Xlib's own handler would end the game when a key is sent to an input method that has just ended.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;

    /// <summary>Called by Xlib before it frees the input context and its input method. Without them, SDL reads the keys itself.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Forget(nint context, nint data, nint none)
    {
        *(nint*)(data + InputContext) = 0;
        *(nint*)(Read(data + VideoData) + InputMethod) = 0;
    }

    static nint Read(nint place) => *(nint*)place;

    struct Callback
    {
        public nint Data;
        public delegate* unmanaged[Cdecl]<nint, nint, nint, void> Call;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetICValues", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetValues(nint context, string name, Callback* value, nint end);
}
