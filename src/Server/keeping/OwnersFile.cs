namespace Felthaven.Server.Keeping;

/// <summary>Files that nobody but their owner can read. What the database makes beside them takes that over.</summary>
static class OwnersFile
{
    /// <summary>Leaves one that exists as it is.</summary>
    public static void Create(string path)
    {
        FileStreamOptions options = new() { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.ReadWrite };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.Open(path, options).Dispose();
    }
}
