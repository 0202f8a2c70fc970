namespace Felthaven.Server.Storage;

/// <summary>What has become of a new copy of the database, or of a checkpoint.</summary>
enum CopyResult
{
    Done,

    /// <summary>It can't be written now.</summary>
    Failed,

    /// <summary>The database itself is damaged, and the former copy stays.</summary>
    Damaged,
}
