using System.Runtime.InteropServices;

namespace Felthaven.Engine.Services.Host;

/// <summary>The console that Windows opens beside the game after a double click. It is closed if no other program uses it.</summary>
public static partial class LoneConsole
{
    static bool isClosed;

    public static unsafe void Close()
    {
        if (!OperatingSystem.IsWindows()) return;
        uint* programs = stackalloc uint[2];
        isClosed = GetConsoleProcessList(programs, 2) == 1 && FreeConsole() != 0;
    }

    /// <summary>Tells the player why there is no game: in a message box if the console was closed.</summary>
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
