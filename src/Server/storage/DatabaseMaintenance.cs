using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Storage;

/// <summary>Copies the database, and repairs it when it is damaged. Nobody has to wait for a copy: another thread makes it.</summary>
/// <param name="journal">All that changes in the database.</param>
/// <param name="log">Receives reports of damage.</param>
sealed class DatabaseMaintenance(SafeDatabase database, Journal journal, Action<string> log) : IDisposable
{
    /// <summary>Changes that the journal holds at most. Above that, it takes more memory than a new copy is worth.</summary>
    const int MostChanges = 200_000;

    /// <summary>Changes that may lie in the write-ahead log before another thread moves them into the file.</summary>
    const int MostBeforeCheckpoint = 4000;

    /// <summary>
    /// Seconds after which even a few are moved. Some people copy the file without its log, or tidy away the log that a killed server has
    /// left: what was in the log alone is lost to them.
    /// </summary>
    const int LongestBeforeCheckpoint = 60;

    /// <summary>Seconds until the next try when there was no room for a copy.</summary>
    const int PauseAfterFailure = 600;

    /// <summary>SQLite's number for a file that can't be read. Somebody may have cut it.</summary>
    const int Unreadable = 10;

    const int DiskFull = 13;

    bool isCopyDue, isDiskFull;
    int pause, secondsSinceFirstChange;
    string lastProblem = "";

    /// <summary>
    /// Called when the last copy has taken the database's place. Gets whether all that has happened since then is lost: a large database
    /// was damaged before the start, or there has been no room for a copy since then.
    /// </summary>
    public Action<bool> Replaced { get; set; } = static _ => { };

    /// <summary>Has the database checked and copied soon.</summary>
    public void RequestCopy() => isCopyDue = true;

    /// <summary>Called each second.</summary>
    public void Tick()
    {
        if (database.IsBackgroundWorkDone && FinishBackgroundWork() == CopyResult.Damaged) TryRepair();
        if (pause > 0) pause--;
        if (journal.ChangesSinceCheckpoint > 0) secondsSinceFirstChange++;
        if (database.IsLost || !database.IsOpen)
        {
            // Another thread must not open a file that isn't this server's: SQLite would move the write-ahead log into it.
            TryRepair();
            return;
        }

        try
        {
            if (!database.IsShared) StartBackgroundWork();
        }
        catch (SqliteException problem) when (TryRepair(problem))
        {
            // Repaired, and tried again in a second.
        }
    }

    /// <summary>Repairs the database if this problem shows that it is damaged.</summary>
    /// <returns>Whether the request is worth another try.</returns>
    public bool TryRepair(Exception problem)
    {
        if (problem is not SqliteException known || !database.IsOpen) return false;
        // The write-ahead log may have filled the disk. Once all changes are in the file, it begins anew.
        if (known.SqliteErrorCode == DiskFull) isDiskFull = true;
        return (Damage.IsShownBy(known) || known.SqliteErrorCode == Unreadable) && TryRepair();
    }

    /// <summary>Makes a last copy and closes the database.</summary>
    public void Dispose()
    {
        if (database.IsShared && FinishBackgroundWork() == CopyResult.Damaged) TryRepair();
        bool isDamaged = database is { IsOpen: true, IsLost: false } && database.TakeCopy() == CopyResult.Damaged;
        if (isDamaged || database.IsLost || !database.IsOpen) TryRepair();
        database.Dispose();
    }

    void StartBackgroundWork()
    {
        // A copy reads the whole file and not the server's memory, so it also finds out whether another program has damaged the file.
        if (pause == 0 && (isCopyDue || !database.HasCopy || database.IsTouched || journal.Count > MostChanges))
        {
            database.BeginCopy();
            journal.BeginCopy();
            isCopyDue = false;
        }
        else if (isDiskFull || journal.ChangesSinceCheckpoint > MostBeforeCheckpoint || secondsSinceFirstChange > LongestBeforeCheckpoint)
        {
            database.BeginCheckpoint();
            (journal.ChangesSinceCheckpoint, secondsSinceFirstChange) = (0, 0);
            isDiskFull = false;
        }
    }

    CopyResult FinishBackgroundWork()
    {
        bool wasCopying = database.IsCopying;
        CopyResult result = database.FinishBackgroundWork();
        if (wasCopying) journal.EndCopy(result == CopyResult.Done);
        if (wasCopying && result == CopyResult.Failed) (isCopyDue, pause) = (true, PauseAfterFailure);
        return result;
    }

    bool TryRepair()
    {
        if (database.IsShared) FinishBackgroundWork();
        // The open connection still reads the right file, or has it in memory, so it stays until a copy has saved the content.
        if (database is { IsOpen: true, IsLost: true, HasCopy: false } && database.TakeCopy() == CopyResult.Failed) return false;
        try
        {
            database.Reopen(isThorough: true, journal.Replay, OnCopyRestored);
            if (database.TakeCopy() == CopyResult.Done) journal.Clear();
            lastProblem = "";
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or SqliteException)
        {
            // Tried again each second, so the same problem is logged only once.
            if (lastProblem != problem.Message)
                log($"The accounts are out of reach: {problem.Message} Mend that before you end the server: only its memory may hold what has happened lately.");
            lastProblem = problem.Message;
            // If the copy has taken the file's place, but the disk had no room for the changes since then, nobody may go on with what is in
            // it.
            database.Close();
            return false;
        }
    }

    /// <summary>Called when the last copy has taken the database's place.</summary>
    void OnCopyRestored(bool isRecent)
    {
        if (isRecent)
        {
            log("All that has happened since then is in them again: the server goes on, and nobody has lost anything.");
        }
        else
        {
            journal.Clear();
            log("Nothing newer can be restored: all players have to sign in again.");
        }

        Replaced(!isRecent);
    }
}
