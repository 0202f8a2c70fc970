using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Felthaven.Engine.Window;

/// <summary>
/// Leaves to an input method under X11 the keys that it uses itself. While a Korean syllable is being written, for example, Backspace takes back its
/// last part. The window library reports such a key all the same, and the game would erase the syllable before.
/// </summary>
static unsafe partial class InputMethod
{
    const int KeyPress = 2;

    /// <summary>The game's window, known from the first click on.</summary>
    public static (nint Display, nint Window) Watched { get; set; }

    /// <summary>
    /// Puts a filter in front of the input method's own. Called before each look at new events, since the input method may have changed the order.
    /// </summary>
    public static void FilterKeys()
    {
        if (Watched.Window == 0) return;
        try
        {
            Remove(Watched.Display, Watched.Window, &Hear, 0);
            Add(Watched.Display, Watched.Window, KeyPress, KeyPress, &Hear, 0);
        }
        catch (EntryPointNotFoundException)
        {
            // Xlib doesn't document these two functions, so another version may lack them.
            Watched = default;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Hear(nint display, nint window, int* press, nint none)
    {
        // Only the filter in front is asked.
        Remove(display, window, &Hear, 0);
        int isUsed = AskFilter(press, 0);
        FilterKeys();
        // An event begins with its kind. The window library ignores kinds that it doesn't know.
        if (isUsed != 0) *press = 0;
        return isUsed;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XFilterEvent")]
    private static partial int AskFilter(int* press, nint window);

    [LibraryImport("libX11.so.6", EntryPoint = "_XRegisterFilterByType")]
    private static partial void Add(
        nint display, nint window, int firstKind, int lastKind, delegate* unmanaged[Cdecl]<nint, nint, int*, nint, int> filter, nint data);

    [LibraryImport("libX11.so.6", EntryPoint = "_XUnregisterFilter")]
    private static partial void Remove(nint display, nint window, delegate* unmanaged[Cdecl]<nint, nint, int*, nint, int> filter, nint data);
}
