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
}
