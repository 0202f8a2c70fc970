using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felthaven.Engine.Window;

/// <summary>
/// Under X11, an input method may bring a key that it doesn't use only after the key is up again; ibus does. SDL would take the key for
/// held from then on. A text may come late, too: after the window has lost the keyboard.
/// </summary>
static unsafe partial class LateKeys
{
    const int Press = 2;
    const int Release = 3;

    static readonly HashSet<int> held = [];
    static bool came;

    /// <summary>
    /// Whether a text has come that SDL can't show to Xlib any more. Xlib takes the next key for it, and the input method wouldn't get that
    /// key: the next Korean word would begin with a Latin letter.
    /// </summary>
    static bool isTextMissed;

    public static void Watch() => SDL_SetX11EventHook(&See, 0);

    /// <summary>Lets go of all keys if one came late. SDL reports it with the next events.</summary>
    public static void LetGo()
    {
        if (came) SDL_ResetKeyboard();
        came = false;
    }

    /// <summary>Called by SDL with each event of X11, before it takes the event in.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool See(nint none, nint next)
    {
        KeyEvent* key = (KeyEvent*)next;
        if (key->Kind == Release) held.Remove(key->Key);
        if (key->Kind != Press) return true;
        // What an input method brings has no time, and its texts have no key either.
        if (key->Time != 0) held.Add(key->Key);
        else came |= !held.Contains(key->Key);
        SDL_Window* writing = SDL_GetKeyboardFocus();
        if (key->Key == 0) isTextMissed |= writing == null;
        if (key->Key == 0 || !isTextMissed || writing == null || !SDL_TextInputActive(writing)) return true;
        isTextMissed = false;
        // Xlib gets the key twice: now for the text, then from SDL for the input method. A version that doesn't need this uses it at once.
        return Filter(next, 0) == 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XFilterEvent")]
    private static partial int Filter(nint next, nint window);

    /// <summary>The parts of Xlib's XKeyEvent that are needed here.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct KeyEvent
    {
        [FieldOffset(0)] public int Kind;
        [FieldOffset(56)] public nint Time;
        [FieldOffset(84)] public int Key;
    }
}
