using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Felthaven.Server.Storage;

/// <summary>
/// Runs SQL over one connection and keeps each statement prepared. Speaks to SQLite directly, since ADO.NET's commands take longer than
/// most of the statements.
/// </summary>
sealed class Statements(SqliteConnection connection) : IDisposable
{
    const int NotOpened = 14;

    readonly Dictionary<string, sqlite3_stmt> prepared = [];

    public delegate T Reader<T>(sqlite3_stmt row);

    /// <param name="values">Texts, numbers, bytes or null, in the order of the question marks.</param>
    /// <exception cref="SqliteException">The file is damaged, full or out of reach.</exception>
    public void Run(string sql, params ReadOnlySpan<object?> values) => Ask(sql, static _ => true, values);

    /// <summary>Runs all in one transaction. If one fails, callers close the connection, which takes the others back.</summary>
    /// <inheritdoc cref="Run"/>
    public void RunAll(IEnumerable<string> steps)
    {
        Run("BEGIN IMMEDIATE");
        foreach (string step in steps) Run(step);
        Run("COMMIT");
    }

    /// <summary>Runs a PRAGMA. Some take effect when they are prepared, so these statements aren't kept.</summary>
    /// <inheritdoc cref="Run"/>
    public void Set(string pragma) => Check(raw.sqlite3_exec(connection.Handle, $"PRAGMA {pragma}"));

    /// <summary>Returns the first row; the type's default value if there is none.</summary>
    public T? Ask<T>(string sql, Reader<T> read, params ReadOnlySpan<object?> values)
    {
        sqlite3_stmt statement = Bind(sql, values);
        try
        {
            return Step(statement) ? read(statement) : default;
        }
        finally
        {
            _ = raw.sqlite3_reset(statement);
        }
    }

    /// <summary>Returns the number in the first row; null if there is none.</summary>
    public long? Number(string sql, params ReadOnlySpan<object?> values) =>
        Ask(sql, static row => raw.sqlite3_column_type(row, 0) == raw.SQLITE_NULL ? (long?)null : raw.sqlite3_column_int64(row, 0), values);

    public string? Text(string sql, params ReadOnlySpan<object?> values) =>
        Ask(sql, static row => raw.sqlite3_column_text(row, 0).utf8_to_string(), values);

    /// <summary>Returns the first result that isn't null.</summary>
    public T? Find<T>(string sql, Reader<T?> read) where T : class
    {
        sqlite3_stmt statement = Bind(sql, []);
        try
        {
            while (Step(statement))
                if (read(statement) is { } found) return found;
            return null;
        }
        finally
        {
            _ = raw.sqlite3_reset(statement);
        }
    }

    public List<T> List<T>(string sql, Reader<T> read, params ReadOnlySpan<object?> values)
    {
        List<T> rows = [];
        sqlite3_stmt statement = Bind(sql, values);
        try
        {
            while (Step(statement)) rows.Add(read(statement));
            return rows;
        }
        finally
        {
            _ = raw.sqlite3_reset(statement);
        }
    }

    public void Dispose()
    {
        foreach (sqlite3_stmt statement in prepared.Values) statement.Dispose();
        prepared.Clear();
    }

    sqlite3_stmt Bind(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out sqlite3_stmt? statement))
        {
            sqlite3 database = connection.Handle ?? throw new SqliteException("The accounts are out of reach.", NotOpened);
            Check(raw.sqlite3_prepare_v2(database, sql, out statement));
            prepared[sql] = statement;
        }

        for (int place = 0; place < values.Length; place++)
        {
            Check(values[place] switch
            {
                long number => raw.sqlite3_bind_int64(statement, place + 1, number),
                string text => raw.sqlite3_bind_text(statement, place + 1, text),
                byte[] bytes => raw.sqlite3_bind_blob(statement, place + 1, bytes),
                _ => raw.sqlite3_bind_null(statement, place + 1),
            });
        }

        return statement;
    }

    bool Step(sqlite3_stmt statement)
    {
        int result = raw.sqlite3_step(statement);
        if (result is not (raw.SQLITE_ROW or raw.SQLITE_DONE)) Check(result);
        return result == raw.SQLITE_ROW;
    }

    void Check(int result) => SqliteException.ThrowExceptionForRC(result, connection.Handle);
}
