using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Storage;

/// <summary>
/// A copy of the database beside it, <c>accounts.intact.db</c>, from when it was last checked and found whole. It replaces a database that
/// is missing or damaged. The damaged one is kept, since an expert may still recover something from it.
/// </summary>
sealed class IntactCopy(string path)
{
    static readonly string[] parts = ["", "-wal", "-shm", "-journal"];

    readonly string copy = Path.ChangeExtension(path, ".intact.db");

    /// <summary>The <see cref="Edition"/> of the copy that this server has made last.</summary>
    int edition;

    public bool Exists => File.Exists(copy);

    /// <summary>Whether the copy is from this run.</summary>
    public bool IsRecent => edition > 0 && Edition.Of(copy) == edition;

    /// <summary>Whether somebody has deleted or emptied the database: there were accounts, since there is a copy of them.</summary>
    public bool IsDatabaseMissing => Exists && new FileInfo(path) is ({ Exists: false } or { Length: 0 });

    /// <summary>Replaces the copy by the database as it is now, if that is whole.</summary>
    /// <returns>What is damaged; null when all is well.</returns>
    /// <exception cref="IOException">There is no room for it, or no right to write.</exception>
    /// <param name="isWhole">Whether the database has just been checked.</param>
    public string? Take(SqliteConnection database, bool isWhole = false)
    {
        string name = copy + ".new";
        File.Delete(name);
        PrivateFile.Create(name);
        try
        {
            using (SqliteConnection fresh = SafeDatabase.Connect(name))
            {
                database.BackupDatabase(fresh);
                if (!isWhole && Damage.Find(fresh) is { } damage) return damage;
                using Statements sql = new(fresh);
                sql.Set("journal_mode = DELETE");
            }

            File.Move(name, copy, overwrite: true);
            edition = Edition.Of(copy);
            return null;
        }
        catch (SqliteException problem) when (!Damage.IsShownBy(problem))
        {
            throw new IOException(problem.Message, problem);
        }
        finally
        {
            File.Delete(name);
        }
    }

    /// <summary>Puts the copy in the database's place. Without a copy, all accounts begin anew.</summary>
    /// <returns>For the log: where the damaged file lies now, and what has taken its place.</returns>
    public string Restore()
    {
        int number = 1;
        while (parts.Any(part => File.Exists(NameOf(number) + part))) number++;
        string aside = NameOf(number), kept = File.Exists(path) ? $"It is kept as {Path.GetFileName(aside)}. " : "";
        // SQLite's journals stay when somebody deletes the database, and would be taken for the copy's.
        foreach (string part in parts)
            if (File.Exists(path + part)) File.Move(path + part, aside + part);
        bool hasCopy = Exists;
        if (hasCopy) File.Move(copy, path);
        return kept + (hasCopy
            ? $"The accounts are as they were at {File.GetLastWriteTime(path):yyyy-MM-dd HH:mm}."
            : "There was no copy of it: all accounts begin anew.");
    }

    string NameOf(int number) => Path.ChangeExtension(path, $".damaged-{number}.db");
}
