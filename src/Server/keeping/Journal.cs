namespace Felthaven.Server.Keeping;

/// <summary>
/// What has been written since the last copy of the file, of each row its last state. Should the file be damaged while the server runs, the copy
/// and this are all that there was.
/// </summary>
sealed class Journal
{
    readonly Dictionary<(string Table, string Kind, object Name), Change> changes = [];
    readonly List<((string, string, object) Row, Change Change)> begun = [];

    public int Count => changes.Count;

    public IEnumerable<Change> All => changes.Values;

    /// <summary>Within a transaction, which may still come to nothing.</summary>
    public void Note((string Table, string Kind, object Name) row, Change change) => begun.Add((row, change));

    public void Commit()
    {
        foreach (var (row, change) in begun) changes[row] = change;
        begun.Clear();
    }

    public void Rollback() => begun.Clear();

    /// <summary>There is a new copy.</summary>
    public void Clear() => changes.Clear();

    public readonly record struct Change(string Sql, (string, object)[] Values);
}
