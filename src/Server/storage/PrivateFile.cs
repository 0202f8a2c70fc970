namespace Felthaven.Server.Storage;

/// <summary>Files that nobody but their owner can read. Files that SQLite makes beside them get the same permissions.</summary>
static class PrivateFile
{
    /// <summary>Leaves a file that exists as it is.</summary>
    public static void Create(string path)
    {
        FileStreamOptions options = new() { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.ReadWrite };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.Open(path, options).Dispose();
    }

    /// <summary>Makes a file private that may have been copied here from a backup.</summary>
    public static void Protect(string path)
    {
        if (OperatingSystem.IsWindows()) return;
        try
        {
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // The file belongs to another user, or its disk knows no permissions.
        }
    }
}
