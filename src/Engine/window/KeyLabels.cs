using System.Runtime.InteropServices;
using Raylib_cs;

namespace Felthaven.Engine.Window;

/// <summary>
/// Finds the letter on a key. The window library names a key after the letter that an English keyboard has in its place: the A of a French one would
/// be Q.
/// </summary>
static partial class KeyLabels
{
    /// <summary>What is written on the keys of an English keyboard, each at the number that keyboards send for the key.</summary>
    const string English = "__1234567890-=__QWERTYUIOP[]__ASDFGHJKL;'`_\\ZXCVBNM,./";

    /// <summary>Keys without a Latin letter, as on a Greek keyboard, keep their English names.</summary>
    public static KeyboardKey Of(KeyboardKey key)
    {
        int number = English.IndexOf((char)key, StringComparison.Ordinal);
        if (number < 0) return key;
        int label = OperatingSystem.IsWindows() ? WindowsLabel(number, 1) : OperatingSystem.IsLinux() ? XLabel(number) : 0;
        char letter = char.ToUpperInvariant((char)label);
        return char.IsAsciiLetter(letter) ? (KeyboardKey)letter : key;
    }

    static int XLabel(int number)
    {
        const int AnyKeyboard = 0x100, FirstKey = 8;
        nint display = CurrentDisplay();
        if (display == 0) return 0;
        // The answer begins with the number of the layout in use.
        Span<byte> state = stackalloc byte[32];
        GetState(display, AnyKeyboard, ref state[0]);
        return (int)XLabel(display, (byte)(number + FirstKey), state[0], 0);
    }

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial int WindowsLabel(int number, int kind);

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    [LibraryImport("libX11.so.6", EntryPoint = "XkbGetState")]
    private static partial int GetState(nint display, int keyboard, ref byte state);

    [LibraryImport("libX11.so.6", EntryPoint = "XkbKeycodeToKeysym")]
    private static partial nint XLabel(nint display, byte key, int layout, int level);
}
