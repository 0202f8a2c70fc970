using System.Buffers.Binary;
using Microsoft.Win32.SafeHandles;

namespace Felthaven.Server.Keeping;

/// <summary>
/// A number in a database that grows when changes are moved into the file, so that an older copy has a smaller one. The file's time wouldn't do: backups
/// and network drives change that, too.
/// </summary>
static class Edition
{
    const int PlaceOfUserVersion = 60;

    /// <param name="path">Where the database lies.</param>
    /// <param name="open">The open file, if SQLite uses it: on Linux, opening and closing it once more would release SQLite's locks on it.</param>
    /// <returns>0 if the file is missing or can't be read.</returns>
    public static int Of(string path, SafeFileHandle? open = null)
    {
        try
        {
            using SafeFileHandle? opened = open == null ? File.OpenHandle(path, share: FileShare.ReadWrite) : null;
            Span<byte> number = stackalloc byte[sizeof(int)];
            RandomAccess.Read(open ?? opened!, number, PlaceOfUserVersion);
            return BinaryPrimitives.ReadInt32BigEndian(number);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return 0;
        }
    }
}
