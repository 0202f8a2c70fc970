using System.Runtime.InteropServices;
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// The libraries for vectors and letters allocate and free thousands of small pieces. The system's C library keeps what they
/// freed, in holes between pieces in use; after many menus that is as much as the game itself needs. This asks for its return.
/// </summary>
static partial class FreedMemory
{
    /// <summary>Takes some milliseconds, on another thread.</summary>
    public static void GiveBack()
    {
        if (OperatingSystem.IsLinux()) Task.Run(Trim);
    }

    static void Trim()
    {
        SKGraphics.PurgeAllCaches();
        try { Trim(0); }
        catch (EntryPointNotFoundException) { /* Some systems have a smaller library, which keeps nothing. */ }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keep);
}
