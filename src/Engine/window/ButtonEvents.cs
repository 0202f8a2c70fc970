using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Felthaven.Engine.Window;

/// <summary>
/// Each press and release of the left mouse button under X11 and Windows, in its order and with its place. The window library only tells
/// how the button stands when it is asked, so a tap that is over by then would be lost. Elsewhere the list stays empty.
/// </summary>
static unsafe partial class ButtonEvents
{
    const int Press = 4;
    const int Release = 5;
    const byte LeftButton = 1;

    static readonly List<(Vector2 Pixel, bool Down)> events = [];
    static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> readPress;
    static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> readRelease;

    /// <summary>What came since <see cref="Clear"/>, in pixels from the window's upper left corner.</summary>
    public static List<(Vector2 Pixel, bool Down)> All => events;

    /// <summary>The connection to the X server; 0 without one.</summary>
    public static nint Display { get; private set; }

    /// <summary>Begins to collect the events of the window that was opened last.</summary>
    public static void Listen()
    {
        if (OperatingSystem.IsWindows()) ListenToWindows();
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            Display = CurrentDisplay();
            if (Display == 0) return;
            readPress = SetReader(Display, Press, &Hear);
            readRelease = SetReader(Display, Release, &Hear);
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without X11 there is nothing to listen to.
        }
    }

    public static void Clear() => events.Clear();

    /// <summary>Called by Xlib in place of its own reader of these events, which then gets them from here.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Hear(nint display, nint read, byte* sent)
    {
        // As it comes from the X server: kind (the highest bit marks what programs sent), button, and from byte 24 on the place.
        bool isPress = (sent[0] & 0x7F) == Press;
        if (sent[1] == LeftButton) events.Add((new Vector2(*(short*)(sent + 24), *(short*)(sent + 26)), isPress));
        return isPress ? readPress(display, read, sent) : readRelease(display, read, sent);
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    /// <summary>Has Xlib call a function in place of its own reader of one kind of events. Returns that reader.</summary>
    [LibraryImport("libX11.so.6", EntryPoint = "XESetWireToEvent")]
    public static partial delegate* unmanaged[Cdecl]<nint, nint, byte*, int> SetReader(
        nint display, int kind, delegate* unmanaged[Cdecl]<nint, nint, byte*, int> reader);
}
