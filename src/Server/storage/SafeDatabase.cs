using System.Data;
using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;
using SQLitePCL;

namespace Felthaven.Server.Storage;

/// <summary>The open database. A damaged file is replaced by the last <see cref="IntactCopy"/>.</summary>
sealed partial class SafeDatabase : IDisposable
{
    /// <summary>Bytes of the largest file that is checked before the server starts, which takes half a second.</summary>
    const long LargestCheckedAtStart = 64 << 20;

    /// <summary>Pages of 4 KB in the write-ahead log, after which it begins anew.</summary>
    const int LongestLog = 50_000;

    /// <summary>Milliseconds in which another server may still close the file.</summary>
    const int BusyTimeout = 1000;

    const int Busy = 5;

    readonly string path;
    readonly Action<string> log;
    readonly IntactCopy copy;

    /// <summary>
    /// For reading the file past SQLite's memory. Closed only after the connection, since on Linux that releases SQLite's locks on the
    /// file.
    /// </summary>
    SafeFileHandle? file;

    /// <summary>The write-ahead log that SQLite has open.</summary>
    SafeFileHandle? logFile;

    Task<string?>? backgroundWork;
    bool isChecked;

    /// <summary>Whether the last copy lies in the file's place, but lacks what has happened since.</summary>
    bool isReplaced;

    /// <summary>Whether the copy that has taken the file's place is from this run.</summary>
    bool isRecent;

    /// <summary>Whether the file in the path has to give way to the copy, even if it is whole.</summary>
    bool isForeign;

    /// <summary>The <see cref="Edition"/> of the file, and the one that it gets when changes are next moved into it.</summary>
    int edition, nextEdition;

    /// <summary>Bytes that the file has at least. It only grows.</summary>
    long length;

    /// <summary>The file's time when this server had last written into it.</summary>
    DateTime written;

    string lastProblem = "";

    /// <param name="path">Made when there is none.</param>
    /// <param name="log">Receives reports of damage.</param>
    /// <exception cref="IOException">Another server has it open, or it can't be written.</exception>
    public SafeDatabase(string path, Action<string> log)
    {
        (this.path, this.log, copy) = (path, log, new(path));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Reopen(isThorough: false);
        if (isChecked) TakeCopy(isWhole: true);
    }

    public SqliteConnection Connection { get; private set; } = null!;

    public Statements Sql { get; private set; } = null!;

    /// <summary>Whether there is a copy from this run.</summary>
    public bool HasCopy => copy.IsRecent;

    /// <summary>Whether another program has written another file over this one.</summary>
    public bool IsOverwritten => Edition.Of(file!) is var found && found != edition && found != nextEdition;

    /// <summary>
    /// Whether another program has deleted, cut or overwritten the file or its write-ahead log, or put another file in its place.
    /// </summary>
    public bool IsLost => isForeign || (IsOpen && (IsOverwritten || HasMoved || RandomAccess.GetLength(file!) < length || IsWithoutLog));

    /// <summary>Whether another program may have damaged the file. Perhaps it has only changed the time.</summary>
    public bool IsTouched => File.GetLastWriteTimeUtc(file!) != written;

    /// <summary>False after an attempt to open the file has failed.</summary>
    public bool IsOpen => Connection is { State: ConnectionState.Open };

    /// <summary>Whether another thread uses the file.</summary>
    public bool IsShared => backgroundWork != null;

    /// <summary>Whether another thread copies the file.</summary>
    public bool IsCopying { get; private set; }

    /// <summary>Whether the thread that used the file has finished.</summary>
    public bool IsBackgroundWorkDone => backgroundWork is { IsCompleted: true };

    /// <summary>
    /// Whether the path no longer leads to the file that SQLite has open. Windows doesn't let anybody move an open database.
    /// </summary>
    bool HasMoved
    {
        get
        {
            const int AskWhetherMoved = 20;
            int hasMoved = 0;
            return AskFile(Connection.Handle!.DangerousGetHandle(), 0, AskWhetherMoved, ref hasMoved) == raw.SQLITE_OK && hasMoved != 0;
        }
    }

    /// <summary>Where the next server would look for the write-ahead log: beside the file to which the path leads.</summary>
    string LogPath => $"{File.ResolveLinkTarget(path, returnFinalTarget: true)?.FullName ?? path}-wal";

    /// <summary>Whether the write-ahead log no longer lies there. Another one, as from a backup, has another time.</summary>
    bool IsWithoutLog => File.GetLastWriteTimeUtc(LogPath) != File.GetLastWriteTimeUtc(logFile!);

    public static SqliteConnection Connect(string path)
    {
        SqliteConnection connection = new(
            new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, Mode = SqliteOpenMode.ReadWrite }.ToString());
        connection.Open();
        raw.sqlite3_busy_timeout(connection.Handle, BusyTimeout);
        return connection;
    }

    /// <summary>
    /// Opens the file anew. If it is damaged or missing, or another program has replaced it, the last copy takes its place.
    /// </summary>
    /// <param name="isThorough">Checks files of any size, however long it takes.</param>
    /// <param name="replay">Makes all changes since the last copy again. Called when a copy from this run has taken the file's
    /// place.</param>
    /// <param name="replaced">Called at the end if the copy has taken the file's place; gets whether it is from this run.</param>
    /// <exception cref="IOException">The file can't be used. The next call goes on from there.</exception>
    public void Reopen(bool isThorough, Action<Statements>? replay = null, Action<bool>? replaced = null)
    {
        isForeign = IsLost;
        Close();
        // An older file may be whole, and would still take back what has happened since. If the copy has taken its place before, and there
        // is a copy again, somebody has moved the whole folder back: the file in it lacks only what is repeated.
        if (isForeign && !isReplaced && copy.Exists) Restore("another program has replaced it");
        // The second try opens the copy. If that is damaged, too, the third one opens a new database.
        while (Open(isThorough || isReplaced, replay) is { } damage) Restore(damage);
        if (isReplaced) replaced?.Invoke(isRecent);
        (isReplaced, isForeign, edition, length, written) =
            (false, false, Edition.Of(file!), RandomAccess.GetLength(file!), File.GetLastWriteTimeUtc(file!));
    }

    /// <summary>Checks the database and copies it as it is now, to replace a damaged one later.</summary>
    /// <param name="isWhole">Leaves out the check, since there has just been one.</param>
    public CopyResult TakeCopy(bool isWhole = false) => Finish(() => copy.Take(Connection, isWhole));

    /// <summary>Checks and copies the database on another thread, while requests go on writing.</summary>
    public void BeginCopy()
    {
        RunInBackground(second => copy.Take(second));
        IsCopying = true;
    }

    /// <summary>
    /// Moves changes from the write-ahead log into the file on another thread. SQLite would do so within a request, which would have to
    /// wait for the disk.
    /// </summary>
    public void BeginCheckpoint() => RunInBackground(static second =>
    {
        using Statements sql = new(second);
        sql.Set("wal_checkpoint(PASSIVE)");
        long pages = sql.Ask("PRAGMA wal_checkpoint(PASSIVE)", static row => raw.sqlite3_column_int64(row, 1));
        // While thousands play, there are always new changes, and the log would grow for ever. To begin it anew, requests have to wait for
        // a moment: only for the few changes since the line above.
        if (pages > LongestLog) sql.Set("wal_checkpoint(RESTART)");
        return null;
    });

    /// <summary>Waits for the thread that uses the file.</summary>
    public CopyResult FinishBackgroundWork()
    {
        (Task<string?> done, backgroundWork) = (backgroundWork!, null);
        CopyResult result = Finish(() =>
        {
            try
            {
                return done.GetAwaiter().GetResult();
            }
            finally
            {
                if (IsOpen) Share(false);
            }
        });
        IsCopying = false;
        return result;
    }

    /// <summary>Lets requests fail until <see cref="Reopen"/> succeeds.</summary>
    public void Close()
    {
        Sql?.Dispose();
        logFile?.Dispose();
        Connection?.Dispose();
        file?.Dispose();
    }

    public void Dispose() => Close();

    /// <returns>What is damaged; null when all is well.</returns>
    string? Open(bool isThorough, Action<Statements>? replay)
    {
        if (copy.IsDatabaseMissing) return "it is empty";
        PrivateFile.Create(path);
        file = OpenShared(path);
        try
        {
            Connection = Connect(path);
            Sql = new(Connection);
            // With a write-ahead log, what is committed survives the end of the process, and requests needn't wait for the disk.
            Sql.Set("journal_mode = WAL");
            Sql.Set("synchronous = NORMAL");
            Sql.Set("cache_size = -65536");
            // Only BeginCheckpoint moves changes into the file: in a request, everybody would wait for the disk.
            Sql.Set("wal_autocheckpoint = 0");
            foreach (string create in Table.All.SelectMany(static table => table.Create)) Sql.Run(create);
            Share(false);
            // Without a change, SQLite wouldn't take the lock that keeps other servers out.
            BeginEdition();
            logFile = OpenShared(LogPath);
            // Without a number, as earlier releases have left it, the file couldn't be told from its backups.
            if (Edition.Of(file) == 0) Sql.Set("wal_checkpoint(PASSIVE)");
            // Before the check, which takes seconds for a large file: a server that is killed meanwhile would lose the changes.
            if (isReplaced && isRecent) replay?.Invoke(Sql);
            bool isSmall = new FileInfo(path).Length <= LargestCheckedAtStart;
            if (isThorough || isSmall || Table.All.Any(table => Sql.Number(table.HasDigests) == null))
            {
                if (Damage.Find(Connection) is { } damage) return damage;
                isChecked = true;
            }

            foreach (Table table in Table.All.Where(table => Sql.Number(table.IsInOrder) == null))
            {
                Sql.RunAll(table.PutInOrder);
                // Otherwise the file would stay twice as large, and so would each copy.
                Sql.Run("VACUUM");
                Sql.Set("wal_checkpoint(TRUNCATE)");
            }

            return null;
        }
        catch (SqliteException problem) when (Damage.IsShownBy(problem))
        {
            return problem.Message;
        }
        catch (SqliteException problem)
        {
            Close();
            throw new IOException(
                problem.SqliteErrorCode == Busy ? ServerProgram.InUse(path) : $"{path} can't be used: {problem.Message}", problem);
        }
    }

    void Restore(string damage)
    {
        Close();
        bool hasCopy = HasCopy;
        log($"{path} is {(File.Exists(path) ? $"damaged ({damage})" : "missing")}. {copy.Restore()}");
        (isReplaced, isRecent) = (true, hasCopy);
    }

    /// <summary>
    /// Opens a file that SQLite writes. If it were only opened for reading, .NET would lock it on network drives, and SQLite couldn't
    /// write.
    /// </summary>
    static SafeFileHandle OpenShared(string path) => File.OpenHandle(path, access: FileAccess.ReadWrite, share: FileShare.ReadWrite);

    [LibraryImport("e_sqlite3", EntryPoint = "sqlite3_file_control")]
    private static partial int AskFile(nint connection, nint database, int question, ref int answer);

    /// <summary>Has the file get another number when changes are next moved into it.</summary>
    void BeginEdition()
    {
        if (Edition.Of(file!) == nextEdition) (edition, length) = (nextEdition, RandomAccess.GetLength(file!));
        int drawn = Edition.Draw();
        Sql.Set($"user_version = {drawn}");
        nextEdition = drawn;
        written = File.GetLastWriteTimeUtc(file!);
    }

    /// <param name="take">Returns what is damaged; null when all is well.</param>
    CopyResult Finish(Func<string?> take)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (take() != null) return CopyResult.Damaged;
            // Otherwise the copy would have the same number as the file after the next changes, and could take its place unnoticed.
            BeginEdition();
            lastProblem = "";
            return CopyResult.Done;
        }
        catch (SqliteException problem) when (Damage.IsShownBy(problem))
        {
            return CopyResult.Damaged;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or SqliteException)
        {
            if (lastProblem != problem.Message) log($"{path} has no new copy: {problem.Message}");
            lastProblem = problem.Message;
            return CopyResult.Failed;
        }
    }

    void RunInBackground(Func<SqliteConnection, string?> action)
    {
        Share(true);
        backgroundWork = Task.Run(() =>
        {
            using SqliteConnection second = Connect(path);
            return action(second);
        });
    }

    /// <summary>
    /// Lets a second connection use the file, or only this one: then each change takes a third less time, and other servers are refused.
    /// </summary>
    void Share(bool isShared)
    {
        Sql.Set($"locking_mode = {(isShared ? "NORMAL" : "EXCLUSIVE")}");
        // A request that meets the other connection at work waits for it, however slow the disk is.
        raw.sqlite3_busy_timeout(Connection.Handle, isShared ? 30_000 : BusyTimeout);
        // The mode changes with the next reading.
        Sql.Number("SELECT 1 FROM kept LIMIT 1");
    }
}
