using System.Runtime.InteropServices;
using Raylib_cs;

namespace Felthaven.Engine.Window;

/// <summary>
/// Finds the letter on a key. The window library names a key after the letter that an English keyboard has in its place: the A of a French one would
/// be Q.
/// </summary>
public static partial class KeyLabels
{
    /// <summary>What is written on the keys of an English keyboard, each at the number that keyboards send for the key.</summary>
    const string English = "__1234567890-=__QWERTYUIOP[]__ASDFGHJKL;'`_\\ZXCVBNM,./";

    public static KeyboardKey Of(KeyboardKey key) => English.Contains((char)key, StringComparison.Ordinal) ? Of(key, ReadLabels()) : key;

    /// <summary>
    /// A letter that no key bears, as on a Greek keyboard, keeps its English place. Null for a sign in the English place of a letter that another key
    /// bears.
    /// </summary>
    /// <param name="labels">What is written on the keys, in the order of their numbers.</param>
    public static KeyboardKey Of(KeyboardKey key, string labels)
    {
        char label = labels[English.IndexOf((char)key, StringComparison.Ordinal)];
        if (char.IsAsciiLetter(label)) return (KeyboardKey)label;
        return labels.Contains((char)key, StringComparison.Ordinal) ? KeyboardKey.Null : key;
    }

    static string ReadLabels()
    {
        if (OperatingSystem.IsWindows()) return Write(static number => WindowsLabel(number, 1));
        nint display = ButtonEvents.Display;
        if (display == 0) return English;
        const int AnyKeyboard = 0x100;
        // The answer begins with the number of the layout in use.
        Span<byte> state = stackalloc byte[32];
        GetState(display, AnyKeyboard, ref state[0]);
        int layout = state[0];
        return Write(number => XLabel(display, number, layout));
    }

    static string Write(Func<int, int> label) =>
        string.Concat(Enumerable.Range(0, English.Length).Select(number => char.ToUpperInvariant((char)label(number))));

    static int XLabel(nint display, int number, int layout)
    {
        const int FirstKey = 8;
        // A key that is the same in all layouts only has the first one. And where a layout has no Latin letters, those of the player's other ones count.
        foreach (int one in (ReadOnlySpan<int>)[layout, 0, 1, 2, 3])
        {
            if (XLabel(display, (byte)(number + FirstKey), one, 0) is > 0 and <= byte.MaxValue and var label) return (int)label;
        }

        return 0;
    }

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial int WindowsLabel(int number, int kind);

    [LibraryImport("libX11.so.6", EntryPoint = "XkbGetState")]
    private static partial int GetState(nint display, int keyboard, ref byte state);

    [LibraryImport("libX11.so.6", EntryPoint = "XkbKeycodeToKeysym")]
    private static partial nint XLabel(nint display, byte key, int layout, int level);
}
