using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Keeping;

/// <summary>
/// What is kept, and by which texts it is found, as rows of the database. All SQL about them stands here. A transaction begins with the first
/// change and ends with the request.
/// </summary>
sealed class KeptFile(SafeDatabase database) : IDisposable
{
    readonly Dictionary<string, SqliteCommand> commands = [];
    bool isChanging;

    /// <summary>Of all that is kept.</summary>
    public long LargestNumber => Ask("SELECT max(number) FROM kept") as long? ?? 0;

    /// <inheritdoc cref="SafeDatabase.KeepCopy"/>
    public void KeepCopy() => database.KeepCopy();

    public byte[]? Read(string kind, long number) =>
        (byte[]?)Ask("SELECT content FROM kept WHERE kind = $kind AND number = $number", ("$kind", kind), ("$number", number));

    public void Write(string kind, long number, byte[] content) =>
        Change("INSERT OR REPLACE INTO kept VALUES ($kind, $number, $content, digest($kind, $number, $content))", ("$kind", kind), ("$number", number), ("$content", content));

    public void Remove(string kind, long number) =>
        Change("DELETE FROM kept WHERE kind = $kind AND number = $number", ("$kind", kind), ("$number", number));

    /// <summary>Removes the content and marks of this number in all kinds that begin so.</summary>
    public void RemoveAll(string kinds, long number)
    {
        Change("DELETE FROM kept WHERE number = $number AND substr(kind, 1, length($kinds)) = $kinds", ("$number", number), ("$kinds", kinds));
        Change("DELETE FROM marks WHERE number = $number AND substr(kind, 1, length($kinds)) = $kinds", ("$number", number), ("$kinds", kinds));
    }

    public long? Find(string kind, string mark) =>
        (long?)Ask("SELECT number FROM marks WHERE kind = $kind AND mark = $mark", ("$kind", kind), ("$mark", mark));

    /// <summary>From now on this text leads to this number.</summary>
    public void Mark(string kind, string mark, long number) =>
        Change("INSERT OR REPLACE INTO marks VALUES ($kind, $mark, $number, digest($kind, $number, $mark))", ("$kind", kind), ("$mark", mark), ("$number", number));

    public void Unmark(string kind, string mark) =>
        Change("DELETE FROM marks WHERE kind = $kind AND mark = $mark", ("$kind", kind), ("$mark", mark));

    public void Commit()
    {
        if (!isChanging) return;
        Run("COMMIT");
        isChanging = false;
    }

    public void Rollback()
    {
        if (!isChanging) return;
        isChanging = false;
        try
        {
            Run("ROLLBACK");
        }
        catch (SqliteException)
        {
            // On a full disk SQLite has rolled back by itself.
        }
    }

    public void Dispose()
    {
        foreach (SqliteCommand command in commands.Values) command.Dispose();
        database.Dispose();
    }

    void Change(string sql, params ReadOnlySpan<(string, object)> values)
    {
        if (!isChanging) Run("BEGIN IMMEDIATE");
        isChanging = true;
        Prepare(sql, values).ExecuteNonQuery();
    }

    object? Ask(string sql, params ReadOnlySpan<(string, object)> values) => Prepare(sql, values).ExecuteScalar();

    void Run(string sql) => Prepare(sql, []).ExecuteNonQuery();

    SqliteCommand Prepare(string sql, ReadOnlySpan<(string Name, object Value)> values)
    {
        if (!commands.TryGetValue(sql, out SqliteCommand? command))
        {
            command = new(sql, database.Connection);
            foreach ((string name, _) in values) command.Parameters.Add(new SqliteParameter { ParameterName = name });
            commands[sql] = command;
        }

        for (int place = 0; place < values.Length; place++) command.Parameters[place].Value = values[place].Value;
        return command;
    }
}
