namespace Felthaven.Server.Keeping;

/// <summary>
/// The last change of each row since the last copy of the database. If the database is damaged while the server runs, these changes are made again to
/// the copy.
/// </summary>
sealed class Journal
{
    readonly Dictionary<(string Table, string Kind, object Name), Change> changes = [];
    readonly List<((string, string, object) Row, Change Change)> begun = [];

    public int Count => changes.Count;

    public IEnumerable<Change> All => changes.Values;

    /// <summary>Notes a change of the current transaction, which may still be rolled back.</summary>
    public void Note((string Table, string Kind, object Name) row, Change change) => begun.Add((row, change));

    public void Commit()
    {
        foreach (var (row, change) in begun) changes[row] = change;
        begun.Clear();
    }

    public void Rollback() => begun.Clear();

    /// <summary>Called when there is a new copy.</summary>
    public void Clear() => changes.Clear();

    public readonly record struct Change(string Sql, (string, object)[] Values);
}
