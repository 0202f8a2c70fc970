using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Felthaven.Engine.Window;

/// <summary>
/// Leaves to an input method under X11 the keys that it uses itself. While a Korean syllable is being written, for example, Backspace takes back its
/// last part. The window library reports such a key all the same, and the game would erase the syllable before.
/// </summary>
static unsafe partial class InputMethod
{
    const int Press = 2;
    const int Release = 3;

    static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> readPress;

    /// <summary>The game's window, known from the first key on.</summary>
    static (nint Display, nint Window) watched;

    /// <summary>When the newest key was pressed, in the X server's milliseconds.</summary>
    static nint newest;

    /// <summary>Begins to look for the window that was opened last.</summary>
    public static void Listen()
    {
        // The former window's connection has been closed, and Xlib would crash on it.
        watched = default;
        nint display = ButtonEvents.Display;
        if (display == 0) return;
        SetErrorHandler(&Ignore);
        try
        {
            // Xlib doesn't document these two functions, so another version may lack them.
            Add(display, 0, Press, Press, &Filter, 0);
            Remove(display, 0, &Filter, 0);
            readPress = ButtonEvents.SetReader(display, Press, &Read);
        }
        catch (EntryPointNotFoundException)
        {
            // The game then hears all keys, also those that the input method uses.
        }
    }

    /// <summary>
    /// Puts a filter in front of the input method's own. Called before each look at new events, since the input method may have changed the order.
    /// </summary>
    public static void FilterKeys()
    {
        if (watched.Window == 0) return;
        Remove(watched.Display, watched.Window, &Filter, 0);
        Add(watched.Display, watched.Window, Press, Press, &Filter, 0);
    }

    /// <summary>Called by Xlib in place of its own reader of these events. From byte 12 on, the X server names the window.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Read(nint display, nint read, byte* sent)
    {
        watched = (display, *(int*)(sent + 12));
        return readPress(display, read, sent);
    }

    /// <summary>Called by Xlib after an error. Its own handler would end the game when a key is sent to an input method that has just ended.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Filter(nint display, nint window, KeyEvent* press, nint none)
    {
        newest = Math.Max(newest, press->Time);
        // Only the filter in front is asked.
        Remove(display, window, &Filter, 0);
        int isUsed = AskFilter(press, 0);
        FilterKeys();
        // The window library ignores kinds that it doesn't know.
        if (isUsed != 0) press->Kind = 0;
        else if (press->Time == 0 && press->Key != 0) Complete(display, press);
        return isUsed;
    }

    /// <summary>
    /// Makes up for what ibus leaves out. Instead of returning a key that it doesn't use, it may send a copy without a time, even after the key's release.
    /// The window library would drop the copy as a double, or take the key for held from then on.
    /// </summary>
    static void Complete(nint display, KeyEvent* press)
    {
        press->Time = ++newest;
        byte* held = stackalloc byte[32];
        ReadHeldKeys(display, held);
        if ((held[press->Key / 8] >> (press->Key % 8) & 1) != 0) return;
        press->Kind = Release;
        PutBack(display, press);
        press->Kind = Press;
    }

    /// <summary>The parts of Xlib's XKeyEvent that are needed here.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct KeyEvent
    {
        [FieldOffset(0)] public int Kind;
        [FieldOffset(56)] public nint Time;
        [FieldOffset(84)] public int Key;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XFilterEvent")]
    private static partial int AskFilter(KeyEvent* press, nint window);

    [LibraryImport("libX11.so.6", EntryPoint = "XQueryKeymap")]
    private static partial int ReadHeldKeys(nint display, byte* held);

    [LibraryImport("libX11.so.6", EntryPoint = "XPutBackEvent")]
    private static partial int PutBack(nint display, KeyEvent* next);

    [LibraryImport("libX11.so.6", EntryPoint = "_XRegisterFilterByType")]
    private static partial void Add(
        nint display, nint window, int firstKind, int lastKind, delegate* unmanaged[Cdecl]<nint, nint, KeyEvent*, nint, int> filter, nint data);

    [LibraryImport("libX11.so.6", EntryPoint = "_XUnregisterFilter")]
    private static partial void Remove(nint display, nint window, delegate* unmanaged[Cdecl]<nint, nint, KeyEvent*, nint, int> filter, nint data);
}
