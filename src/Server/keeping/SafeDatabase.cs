using System.Data;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Keeping;

/// <summary>
/// The open database. A damaged file is replaced by the last <see cref="IntactCopy"/>. Each row has a digest, so that damage is noticed at the start
/// and not taken for the players' real balances.
/// </summary>
sealed class SafeDatabase : IDisposable
{
    const int OddSchema = 1, Busy = 5, Corrupt = 11, NotADatabase = 26;

    static readonly (string Name, string Columns, string Content)[] tables =
    [
        ("kept", "kind TEXT, number INTEGER, content BLOB, sum INTEGER, PRIMARY KEY (kind, number)", "content"),
        ("marks", "kind TEXT, mark TEXT, number INTEGER, sum INTEGER, PRIMARY KEY (kind, mark)", "mark"),
        ("scores", "kind TEXT, number INTEGER, score INTEGER, sum INTEGER, PRIMARY KEY (kind, number)", "score"),
    ];

    readonly string path;
    readonly Action<string> log;
    readonly IntactCopy copy;
    long length;
    string trouble = "";

    /// <param name="path">Made when there is none.</param>
    /// <param name="log">Receives reports of damage.</param>
    /// <exception cref="IOException">Another server has it open, or it can't be written.</exception>
    public SafeDatabase(string path, Action<string> log)
    {
        (this.path, this.log, copy) = (path, log, new(path));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Reopen();
        TakeCopy();
    }

    public SqliteConnection Connection { get; private set; } = null!;

    /// <summary>False after an attempt to open the file has failed.</summary>
    public bool IsOpen => Connection.State == ConnectionState.Open;

    /// <summary>Whether somebody has cut or deleted the file since the last look; by itself it only grows.</summary>
    public bool HasShrunk()
    {
        // A deleted file can still be read over this connection, but over no other. It only counts as deleted once a copy has saved its content.
        if (new FileInfo(path) is not { Exists: true, Length: var now }) return IsOpen && TakeCopy();
        long before = length;
        length = now;
        return length < before;
    }

    /// <summary>Opens the file anew. If it is damaged or missing, the last copy takes its place.</summary>
    /// <returns>Whether the file had to be replaced.</returns>
    /// <exception cref="IOException">The file can't be used.</exception>
    public bool Reopen()
    {
        Connection?.Dispose();
        bool wasLost = false;
        // The second try opens the copy. If that is damaged, too, the third one opens a new database.
        while (Open() is { } damage)
        {
            Connection?.Dispose();
            log($"{path} is {(File.Exists(path) ? $"damaged ({damage})" : "missing")}. {copy.Restore()}");
            wasLost = true;
        }

        length = new FileInfo(path).Length;
        return wasLost;
    }

    /// <summary>Copies the database as it is now, to replace a damaged one later.</summary>
    /// <returns>False if the copy can't be written.</returns>
    public bool TakeCopy()
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            copy.Take(Connection);
            trouble = "";
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            if (trouble != problem.Message) log($"{path} has no new copy: {problem.Message}");
            trouble = problem.Message;
            return false;
        }
    }

    /// <summary>Checks all pages and rows.</summary>
    public bool IsIntact()
    {
        try
        {
            return FindBrokenPage() == null && FindWrongRow() == null;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    public void Dispose() => Connection.Dispose();

    /// <returns>What is damaged; null when all is well.</returns>
    string? Open()
    {
        if (copy.IsMissed) return "it is empty";
        OwnersFile.Create(path);
        Connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }.ToString());
        try
        {
            Connection.Open();
            Connection.CreateFunction<object?, object?, object?, long>("digest", Digest, isDeterministic: true);
            // With a write-ahead log, what is committed survives the end of the process, and requests needn't wait for the disk.
            Ask("PRAGMA locking_mode = EXCLUSIVE");
            Ask("PRAGMA journal_mode = WAL");
            Ask("PRAGMA synchronous = NORMAL");
            foreach (var table in tables) Ask($"CREATE TABLE IF NOT EXISTS {table.Name} ({table.Columns}) WITHOUT ROWID");
            if (FindBrokenPage() is { } broken) return broken;
            foreach (var table in tables) AddDigests(table.Name, table.Content);
            return FindWrongRow();
        }
        catch (SqliteException problem) when (problem.SqliteErrorCode is OddSchema or Corrupt or NotADatabase)
        {
            return problem.Message;
        }
        catch (SqliteException problem)
        {
            Connection.Dispose();
            throw new IOException(
                problem.SqliteErrorCode == Busy ? $"{path} belongs to a server that runs, perhaps that of an open game." : $"{path} can't be used: {problem.Message}", problem);
        }
    }

    string? FindBrokenPage() => Ask("PRAGMA integrity_check(1)") is string and not "ok" and var broken ? broken : null;

    string? FindWrongRow()
    {
        foreach (var table in tables)
            if (Ask($"SELECT kind || ' ' || number FROM {table.Name} WHERE sum IS NOT digest(kind, number, {table.Content}) LIMIT 1") is { } wrong) return $"{wrong} is not what was written";
        return null;
    }

    /// <summary>Adds digests to a file from an earlier release, which had none.</summary>
    void AddDigests(string table, string content)
    {
        if (Ask($"SELECT 1 FROM pragma_table_info('{table}') WHERE name = 'sum'") != null) return;
        Ask("BEGIN IMMEDIATE");
        Ask($"ALTER TABLE {table} ADD COLUMN sum INTEGER");
        Ask($"UPDATE {table} SET sum = digest(kind, number, {content})");
        Ask("COMMIT");
    }

    object? Ask(string sql)
    {
        using SqliteCommand command = new(sql, Connection);
        return command.ExecuteScalar();
    }

    static long Digest(object? kind, object? number, object? content) => BitConverter.ToInt64(SHA256.HashData(
    [
        .. Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{kind} {number} ")),
        .. content as byte[] ?? Encoding.UTF8.GetBytes(Convert.ToString(content, CultureInfo.InvariantCulture) ?? ""),
    ]));
}
