using System.Runtime.InteropServices;

namespace Felthaven.Server.Web;

/// <summary>Tells a folder from its copies. It is the same one by whichever path it is reached, such as a symbolic link.</summary>
static partial class FolderNumber
{
    /// <returns>The folder's disk and its number there; elsewhere than on Linux, the path.</returns>
    public static string Of(string folder)
    {
        // Places in the structure that Linux fills, the same on all processors.
        const int Number = 32, Disk = 136, Size = 256;
        const int CurrentFolder = -100;
        const uint AskNumber = 0x100;
        Span<byte> found = stackalloc byte[Size];
        return OperatingSystem.IsLinux() && Look(CurrentFolder, folder, 0, AskNumber, found) == 0
            ? Convert.ToHexString(found.Slice(Disk, sizeof(ulong))) + Convert.ToHexString(found.Slice(Number, sizeof(ulong)))
            : Path.GetFullPath(folder);
    }

    [LibraryImport("libc", EntryPoint = "statx", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Look(int from, string path, int options, uint question, Span<byte> answer);
}
