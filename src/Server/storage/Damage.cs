/*
 * Looks for damage in two steps: SQLite checks the file's structure, then each table looks for
 * rows that differ from what was written. Find stops at the first problem and returns its
 * description.
 */
using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Storage;

/// <summary>Checks all pages and rows of a database.</summary>
static class Damage
{
    const int OddSchema = 1, Corrupt = 11, NotADatabase = 26;

    /// <returns>What is damaged; null when all is well.</returns>
    public static string? Find(SqliteConnection database)
    {
        using Statements sql = new(database);
        try
        {
            if (sql.Text("PRAGMA integrity_check(1)") is not "ok" and var broken) return broken;
            foreach (Table table in Table.All)
            {
                // Digests have to exist before FindWrong runs.
                if (sql.Number(table.HasDigests) == null) AddDigests(database, sql, table);
                if (table.FindWrong(sql) is { } wrong) return $"{wrong} is not what was written";
            }

            return null;
        }
        catch (SqliteException problem) when (IsShownBy(problem))
        {
            // Other errors, such as a full disk, go on to the caller.
            return problem.Message;
        }
    }

    public static bool IsShownBy(SqliteException problem) => problem.SqliteErrorCode is OddSchema or Corrupt or NotADatabase;

    /// <summary>
    /// Bears SQLite's own code for corruption, so IsShownBy accepts it like damage that SQLite has
    /// found.
    /// </summary>
    public static SqliteException Of(string row) => new($"{row} is not what was written", Corrupt);

    static void AddDigests(SqliteConnection database, Statements sql, Table table)
    {
        // SQLite knows such a function only on the connection that registered it, so this comes
        // before the statements.
        Digest.AddTo(database);
        sql.RunAll(table.AddDigests);
    }
}
