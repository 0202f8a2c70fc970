/*
 * Turns the name the system gives the player's language into two lower-case two-letter codes. The
 * parameterless Read picks one source by platform: a Windows call, the first entry of the macOS
 * list of preferred languages, or environment variables elsewhere. Each source returns a raw name,
 * or empty text if it gets none, and the other Read cuts that name up. Nothing is cached, so each
 * call asks the system again.
 */
using System.Runtime.InteropServices;

namespace Felthaven.Engine.Services.Host;

/// <summary>
/// Asks the system for the player's language: the program itself runs without cultures, so that numbers look the same everywhere.
/// </summary>
static partial class SystemLanguage
{
    const int LongestName = 85;
    const uint Utf8 = 0x08000100;
    const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    public static (string Language, string Country) Read()
    {
        try
        {
            return Read(OperatingSystem.IsWindows() ? FromWindows() : OperatingSystem.IsMacOS() ? FromMac() : FromEnvironment());
        }
        catch (Exception problem) when (problem is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without the native library or function, empty text takes the usual path and gives
            // "en" and "xx".
            return Read("");
        }
    }

    /// <param name="name">Like "pt_BR.UTF-8" or "zh-Hans-CN".</param>
    internal static (string Language, string Country) Read(string name)
    {
        // Encoding and modifier go first: "pt_BR.UTF-8" becomes "pt_br", then "pt" and "br".
        string[] parts = name.ToLowerInvariant().Split('.', '@')[0].Split('_', '-');
        // The last two-letter part is the region, so "zh-Hans-CN" skips the script "hans" and
        // gives "cn". "C" is too short for a language and gives "en".
        return (parts[0].Length < 2 ? "en" : parts[0][..2], parts.Skip(1).LastOrDefault(static part => part.Length == 2) ?? "xx");
    }

    // Unix programs look at these variables in this order. The value is like "pt_BR.UTF-8", or "C" for no language.
    static string FromEnvironment() =>
        new[] { "LC_ALL", "LC_MESSAGES", "LANG" }
            .Select(Environment.GetEnvironmentVariable)
            .FirstOrDefault(static value => !string.IsNullOrEmpty(value)) ?? "";

    static unsafe string FromWindows()
    {
        char* name = stackalloc char[LongestName];
        return GetUserDefaultLocaleName(name, LongestName) > 0 ? new string(name) : "";
    }

    static unsafe string FromMac()
    {
        nint languages = CFLocaleCopyPreferredLanguages();
        if (languages == 0) return "";
        byte* name = stackalloc byte[LongestName];
        bool read = CFArrayGetCount(languages) > 0
            && CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), name, LongestName, Utf8) != 0;
        // The array owns the string in it, so the name must be copied into the buffer before this
        // release.
        CFRelease(languages);
        return read ? Marshal.PtrToStringUTF8((nint)name) ?? "" : "";
    }

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int length);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleCopyPreferredLanguages();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetCount(nint array);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetValueAtIndex(nint array, nint place);

    [LibraryImport(CoreFoundation)]
    private static unsafe partial byte CFStringGetCString(nint text, byte* into, nint size, uint encoding);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint thing);
}
