using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felthaven.Engine.Window;

/// <summary>
/// Keeps the game alive when an input method ends under X11, as ibus does when it is set up anew. Xlib then frees two things that this
/// build of SDL goes on using. SDL has mended that since (its issues 16070 and 16251), so this class can go once the package has a newer
/// build.
/// </summary>
static unsafe partial class InputMethodEnd
{
    /// <summary>The build of SDL whose own data are known to lie at the places below.</summary>
    const string Build = "SDL-3.5.0-f0e99e7";

    const int WindowData = 0x188, InputContext = 0x58, VideoData = 0x158, InputMethod = 0x18;

    static readonly Callback* callback = (Callback*)NativeMemory.Alloc((nuint)sizeof(Callback));

    /// <summary>Called once for each new window.</summary>
    public static void Expect(SDL_Window* window)
    {
        if (SDL_GetRevision() != Build || nint.Size != 8 || SDL_GetCurrentVideoDriver() != "x11") return;
        nint data = Read((nint)window + WindowData), context = Read(data + InputContext);
        if (context == 0) return;
        *callback = new Callback { Data = data, Call = &Forget };
        SetValues(context, "destroyCallback", callback, 0);
    }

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

    [LibraryImport("libX11.so.6", EntryPoint = "XSetICValues", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetValues(nint context, string name, Callback* value, nint end);
}
