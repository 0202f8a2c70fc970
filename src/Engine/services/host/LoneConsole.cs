using System.Runtime.InteropServices;

namespace Felthaven.Engine.Services.Host;

/// <summary>Windows opens a black window beside the game for whoever starts it by a double click. Nobody else writes there.</summary>
public static partial class LoneConsole
{
    public static unsafe void Close()
    {
        if (!OperatingSystem.IsWindows()) return;
        uint* programs = stackalloc uint[2];
        if (GetConsoleProcessList(programs, 2) == 1) _ = FreeConsole();
    }

    [LibraryImport("kernel32")]
    private static unsafe partial uint GetConsoleProcessList(uint* programs, uint longest);

    [LibraryImport("kernel32")]
    private static partial int FreeConsole();
}
