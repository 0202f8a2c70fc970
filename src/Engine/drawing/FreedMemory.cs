using System.Runtime.InteropServices;
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// What the libraries for vectors and letters have freed lies in thousands of holes between what is still in use. The system's
/// library keeps it for later; after many menus that is as much as the game itself.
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
