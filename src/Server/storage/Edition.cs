using System.Buffers.Binary;
using System.Security.Cryptography;
using Microsoft.Win32.SafeHandles;

namespace Felthaven.Server.Storage;

/// <summary>
/// A number in a database that is drawn anew before changes are moved into the file, so that older copies and other servers' files have
/// another one. The file's time wouldn't do: backups and network drives change that, too.
/// </summary>
static class Edition
{
    const int PlaceOfUserVersion = 60;

    public static int Draw() => RandomNumberGenerator.GetInt32(1, int.MaxValue);

    /// <summary>Not for an open database: on Linux, closing the file once more would release SQLite's locks on it.</summary>
    /// <returns>0 if the file is missing or can't be read.</returns>
    public static int Of(string path)
    {
        try
        {
            using SafeFileHandle file = File.OpenHandle(path, share: FileShare.ReadWrite);
            return Of(file);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return 0;
        }
    }

    /// <returns>0 if the file is empty or can't be read.</returns>
    public static int Of(SafeFileHandle file)
    {
        try
        {
            Span<byte> number = stackalloc byte[sizeof(int)];
            RandomAccess.Read(file, number, PlaceOfUserVersion);
            return BinaryPrimitives.ReadInt32BigEndian(number);
        }
        catch (IOException)
        {
            return 0;
        }
    }
}
