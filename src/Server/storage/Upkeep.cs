using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Storage;

/// <summary>Copies the database, and mends it when it is damaged. Nobody has to wait for a copy: another thread makes it.</summary>
/// <param name="journal">All that changes in the database.</param>
/// <param name="log">Receives reports of damage.</param>
sealed class Upkeep(SafeDatabase database, Journal journal, Action<string> log) : IDisposable
{
    /// <summary>Changes that the journal holds at most. Above that, it takes more memory than a new copy is worth.</summary>
    const int MostChanges = 200_000;

    /// <summary>Changes that may lie in the write-ahead log before another thread moves them into the file.</summary>
    const int MostUnsettled = 4000;

    /// <summary>
    /// Seconds after which even a few are moved. Some people copy the file without its log, or tidy away the log that a killed server has
    /// left: what was in the log alone is lost to them.
    /// </summary>
    const int LongestUnsettled = 60;

    /// <summary>Seconds until the next try when there was no room for a copy.</summary>
    const int PauseAfterFailure = 600;

    /// <summary>SQLite's number for a file that can't be read. Somebody may have cut it.</summary>
    const int Unreadable = 10;

    const int DiskFull = 13;

    bool isDue, isCramped;
    int pause, unsettled;
    string lastProblem = "";

    /// <summary>
    /// Called when the last copy has taken the database's place. Gets whether all that has happened since then is lost: a large database
    /// was damaged before the start, or there has been no room for a copy since then.
    /// </summary>
    public Action<bool> Replaced { get; set; } = static _ => { };

    /// <summary>Has the database checked and copied soon.</summary>
    public void KeepCopy() => isDue = true;

    /// <summary>Called each second.</summary>
    public void LookAfter()
    {
        if (database.IsDoneBeside && EndBeside() == CopyEnd.Damaged) Mend();
        if (pause > 0) pause--;
        if (journal.Unsettled > 0) unsettled++;
        if (database.IsLost || !database.IsOpen)
        {
            // Another thread must not open a file that isn't this server's: SQLite would move the write-ahead log into it.
            Mend();
            return;
        }

        try
        {
            if (!database.IsShared) BeginBeside();
        }
        catch (SqliteException problem) when (Mend(problem))
        {
            // Mended, and tried again in a second.
        }
    }

    /// <summary>Mends the database if this problem shows that it is damaged.</summary>
    /// <returns>Whether the request is worth another try.</returns>
    public bool Mend(Exception problem)
    {
        if (problem is not SqliteException known || !database.IsOpen) return false;
        // The write-ahead log may have filled the disk. Once all changes are in the file, it begins anew.
        if (known.SqliteErrorCode == DiskFull) isCramped = true;
        return (Damage.IsShownBy(known) || known.SqliteErrorCode == Unreadable) && Mend();
    }

    /// <summary>Makes a last copy and closes the database.</summary>
    public void Dispose()
    {
        if (database.IsShared && EndBeside() == CopyEnd.Damaged) Mend();
        bool isDamaged = database is { IsOpen: true, IsLost: false } && database.TakeCopy() == CopyEnd.Damaged;
        if (isDamaged || database.IsLost || !database.IsOpen) Mend();
        database.Dispose();
    }

    void BeginBeside()
    {
        // A copy reads the whole file and not the server's memory, so it also finds out whether another program has damaged the file.
        if (pause == 0 && (isDue || !database.HasCopy || database.IsTouched || journal.Count > MostChanges))
        {
            database.BeginCopy();
            journal.BeginCopy();
            isDue = false;
        }
        else if (isCramped || journal.Unsettled > MostUnsettled || unsettled > LongestUnsettled)
        {
            database.BeginSettling();
            (journal.Unsettled, unsettled) = (0, 0);
            isCramped = false;
        }
    }

    CopyEnd EndBeside()
    {
        bool wasCopying = database.IsCopying;
        CopyEnd end = database.EndBeside();
        if (wasCopying) journal.EndCopy(end == CopyEnd.Done);
        if (wasCopying && end == CopyEnd.Failed) (isDue, pause) = (true, PauseAfterFailure);
        return end;
    }

    bool Mend()
    {
        if (database.IsShared) EndBeside();
        // The open connection still reads the right file, or has it in memory, so it stays until a copy has saved the content.
        if (database is { IsOpen: true, IsLost: true, HasCopy: false } && database.TakeCopy() == CopyEnd.Failed) return false;
        try
        {
            database.Reopen(isThorough: true, journal.Repeat, GoOn);
            if (database.TakeCopy() == CopyEnd.Done) journal.Clear();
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
    void GoOn(bool isRecent)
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
