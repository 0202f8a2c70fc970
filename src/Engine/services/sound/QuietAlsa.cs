using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Felthaven.Engine.Services.Sound;

/// <summary>Without a sound card, Linux's sound library fills the console with complaints that help no player.</summary>
static unsafe partial class QuietAlsa
{
    public static void Hush()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { _ = SetErrorHandler(&Ignore); }
        catch (Exception problem) when (problem is DllNotFoundException or EntryPointNotFoundException)
        {
            // The library isn't installed, so it won't complain either.
        }
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
