using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felthaven.Engine.Window;

/// <summary>
/// Under X11, an input method may bring a key that it doesn't use only after the key is up again; ibus does. SDL would take the key for
/// held from then on.
/// </summary>
static unsafe class LateKeys
{
    const int Press = 2;
    const int Release = 3;

    static readonly HashSet<int> held = [];
    static bool came;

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
        // What an input method brings has no time.
        else if (key->Kind == Press && key->Time != 0) held.Add(key->Key);
        else if (key->Kind == Press) came |= !held.Contains(key->Key);
        return true;
    }

    /// <summary>The parts of Xlib's XKeyEvent that are needed here.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct KeyEvent
    {
        [FieldOffset(0)] public int Kind;
        [FieldOffset(56)] public nint Time;
        [FieldOffset(84)] public int Key;
    }
}
