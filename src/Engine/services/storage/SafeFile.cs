using System.Text;

namespace Felthaven.Engine.Services.Storage;

/// <summary>
/// Writes a new file and only then replaces the old one with it: a program that is killed in between leaves the old state.
/// </summary>
public static class SafeFile
{
    const int MostTries = 20;

    static readonly TimeSpan betweenTries = TimeSpan.FromMilliseconds(50);

    public static void Write(string path, string text, bool ownerOnly = false) =>
        Write(path, Encoding.UTF8.GetBytes(text), ownerOnly);

    /// <param name="path">The file to replace.</param>
    /// <param name="content">What it holds afterwards.</param>
    /// <param name="ownerOnly">Nobody else on this machine may read it.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool ownerOnly = false)
    {
        path = Path.GetFullPath(path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string fresh = path + ".new";
        // Others might be able to read a file that an interrupted write has left.
        File.Delete(fresh);
        FileStreamOptions options = new() { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        // On Windows the user's folder is closed to others by itself.
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (FileStream stream = new(fresh, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }

        TakeName(fresh, path);
    }

    /// <summary>Tries for a while: Windows replaces no file that is open, and virus scanners open each new one for a moment.</summary>
    static void TakeName(string fresh, string path)
    {
        for (int tries = OperatingSystem.IsWindows() ? MostTries : 1; ; tries--)
        {
            try
            {
                File.Move(fresh, path, overwrite: true);
                return;
            }
            catch (Exception held) when (tries > 1 && held is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(betweenTries);
            }
        }
    }
}
