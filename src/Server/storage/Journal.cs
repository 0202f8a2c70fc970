namespace Felthaven.Server.Storage;

/// <summary>
/// The last change of each row since the last copy of the database. If the database is damaged while the server runs, these changes are
/// made again to the copy.
/// </summary>
sealed class Journal
{
    readonly Dictionary<Row, object?> uncommitted = [];
    Changes changes = new(), copied = new();

    public int Count => changes.Count + copied.Count;

    public int ChangesSinceCheckpoint { get; set; }

    /// <summary>Adds a change of the current transaction, which may still be rolled back.</summary>
    /// <param name="value">Null if the row was removed.</param>
    public void Add(Row row, object? value) => uncommitted[row] = value;

    public void Commit()
    {
        foreach ((Row row, object? value) in uncommitted) changes.Set(row, value);
        ChangesSinceCheckpoint += uncommitted.Count;
        uncommitted.Clear();
    }

    public void Rollback() => uncommitted.Clear();

    /// <summary>Called when a copy begins. It will contain all changes up to now, and perhaps some of the next ones.</summary>
    public void BeginCopy() => (changes, copied) = (copied, changes);

    /// <summary>Called when the copy has ended.</summary>
    /// <param name="isDone">False if the former copy stays.</param>
    public void EndCopy(bool isDone)
    {
        if (!isDone)
        {
            foreach ((Row row, object? value) in changes.All) copied.Set(row, value);
            (changes, copied) = (copied, changes);
        }

        copied.Clear();
    }

    public void Clear()
    {
        changes.Clear();
        copied.Clear();
    }

    /// <summary>Makes all changes again.</summary>
    public void Replay(Statements sql)
    {
        sql.Run("BEGIN IMMEDIATE");
        foreach ((Row row, object? value) in copied.All.Concat(changes.All)) row.Table.Write(sql, row.Kind, row.Name, value);
        sql.Run("COMMIT");
    }

    /// <param name="Name">A number or a mark.</param>
    public readonly record struct Row(Table Table, string Kind, object Name);
}
