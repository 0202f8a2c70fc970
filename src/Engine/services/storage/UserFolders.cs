namespace Felthaven.Engine.Services.Storage;

/// <summary>Where the game keeps its files.</summary>
public sealed class UserFolders : IDisposable
{
    /// <summary>
    /// More windows than a machine can run: one beyond this would share the first window's folder, and sign in as its player.
    /// </summary>
    const int MostWindows = 100;

    readonly FileStream? claim;
    bool isForThisRun;

    UserFolders(string data, FileStream? claim)
    {
        this.claim = claim;
        Data = data;
        Temporary = Path.Combine(data, "Temporary");
    }

    /// <summary>For files that are kept; each open window of a user has its own.</summary>
    public string Data { get; }

    /// <summary>Emptied at each start.</summary>
    public string Temporary { get; }

    /// <summary>What the build ships beside the program; read only.</summary>
    public static string Shipped => Path.Combine(AppContext.BaseDirectory, "resources");

    /// <summary>Opens the given folder, or by default the user's own.</summary>
    public static UserFolders Open(string? data = null)
    {
        data ??= Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Felthaven");
        UserFolders folders = Claim(Path.GetFullPath(data));
        folders.EmptyTemporary();
        return folders;
    }

    /// <summary>Folders for a run that leaves nothing behind.</summary>
    public static UserFolders ForThisRun() =>
        new(Path.Combine(Path.GetTempPath(), $"felthaven-{Environment.ProcessId}"), null) { isForThisRun = true };

    public void Dispose()
    {
        claim?.Dispose();
        if (isForThisRun && Directory.Exists(Data)) Directory.Delete(Data, recursive: true);
    }

    // Two windows of one user are two players. In one folder each would overwrite what the other remembers.
    static UserFolders Claim(string data)
    {
        for (int window = 1; window <= MostWindows; window++)
        {
            string folder = window == 1 ? data : $"{data} {window}";
            try
            {
                Directory.CreateDirectory(folder);
                string mark = Path.Combine(folder, "in use");
                return new UserFolders(folder, new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException) when (Directory.Exists(folder))
            {
                // Another window uses this folder.
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                break;
            }
        }

        // The folder can't be used, or too many windows are open. The game runs all the same, and each failed write is reported where it
        // happens.
        return new UserFolders(data, null);
    }

    void EmptyTemporary()
    {
        try
        {
            if (Directory.Exists(Temporary)) Directory.Delete(Temporary, recursive: true);
            Directory.CreateDirectory(Temporary);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // Old leftovers do no harm.
        }
    }
}
