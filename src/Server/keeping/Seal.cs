namespace Felthaven.Server.Keeping;

/// <summary>What shows that another program has written into a file, or put another one in its place.</summary>
readonly record struct Seal(long Length, DateTime Written)
{
    /// <summary>No file has this one.</summary>
    public static Seal Broken => new(-1, default);

    /// <summary>Returns null if there is no such file.</summary>
    public static Seal? Of(string path)
    {
        FileInfo file = new(path);
        // Windows may set the time of an open file long after a change.
        return file.Exists ? new(file.Length, OperatingSystem.IsWindows() ? default : file.LastWriteTimeUtc) : null;
    }
}
