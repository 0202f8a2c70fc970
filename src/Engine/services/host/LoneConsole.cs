using System.Runtime.InteropServices;

namespace Felthaven.Engine.Services.Host;

/// <summary>Windows opens a black window beside the game for whoever starts it by a double click. Nobody else writes there.</summary>
public static partial class LoneConsole
{
    static bool isClosed;

    public static unsafe void Close()
    {
        if (!OperatingSystem.IsWindows()) return;
        uint* programs = stackalloc uint[2];
        isClosed = GetConsoleProcessList(programs, 2) == 1 && FreeConsole() != 0;
    }

    /// <summary>What a player must know who gets no game, in a box where there is no console any more.</summary>
    public static void Tell(string sentence)
    {
        if (isClosed) _ = MessageBox(0, sentence, "Felthaven", 0);
        else Console.Error.WriteLine(sentence);
    }

    [LibraryImport("kernel32")]
    private static unsafe partial uint GetConsoleProcessList(uint* programs, uint longest);

    [LibraryImport("kernel32")]
    private static partial int FreeConsole();

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
