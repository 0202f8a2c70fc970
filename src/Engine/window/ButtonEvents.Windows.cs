/*
 * Puts HearWindows in place of the window's procedure, so that left button messages enter the
 * shared event list as they arrive. The former procedure is kept and gets every message
 * afterwards, since the window library depends on them.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Felthaven.Engine.Window;

static unsafe partial class ButtonEvents
{
    const int WindowProcedure = -4;
    const uint LeftDown = 0x0201;
    const uint LeftUp = 0x0202;

    static nint procedure;

    static void ListenToWindows()
    {
        delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> hear = &HearWindows;
        procedure = SetWindowLong((nint)Raylib.GetWindowHandle(), WindowProcedure, (nint)hear);
    }

    /// <summary>Stands before the window library's own procedure, which goes on doing its work.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint HearWindows(nint window, uint message, nint keys, nint place)
    {
        // The low 16 bits hold x, the next 16 y, both signed: 0x0005FFFF gives (-1, 5). Without
        // the casts to short, places left of or above the window would become large positive
        // numbers.
        if (message is LeftDown or LeftUp) events.Add((new Vector2((short)place, (short)(place >> 16)), message == LeftDown));
        return CallWindowProcedure(procedure, window, message, keys, place);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLong(nint window, int what, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProcedure(nint procedure, nint window, uint message, nint keys, nint place);
}
