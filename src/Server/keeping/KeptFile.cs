using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Keeping;

/// <summary>
/// Kept objects, and the texts by which they are found, as rows of the database. All SQL about them stands here. A transaction begins with the first
/// change and ends with the request.
/// </summary>
/// <param name="database">Where the rows lie.</param>
/// <param name="log">Receives reports of damage.</param>
sealed class KeptFile(SafeDatabase database, Action<string> log) : IDisposable
{
    /// <summary>Changes that the journal holds at most. Above that, a new copy of the database costs less.</summary>
    const int MostChanges = 200_000;

    const int BadDisk = 10, Corrupt = 11, NotADatabase = 26;

    readonly Dictionary<string, SqliteCommand> commands = [];
    readonly Journal journal = new();
    bool isChanging;
    string trouble = "";

    /// <summary>Of all that is kept; 0 if there is nothing.</summary>
    public long LargestNumber => Ask("SELECT max(number) FROM kept") as long? ?? 0;

    /// <summary>Copies the database if it is intact; otherwise mends it.</summary>
    public void KeepCopy()
    {
        if (!database.IsIntact()) Mend();
        else if (database.TakeCopy()) journal.Clear();
    }

    /// <summary>Called each second: mends a database that was cut or deleted, since it would go on answering for a while and then fail.</summary>
    public void LookAfter()
    {
        if (database.HasShrunk() || !database.IsOpen) Mend();
    }

    /// <summary>Mends the database if this problem shows that it is damaged.</summary>
    /// <returns>Whether the request is worth another try.</returns>
    public bool Mend(Exception problem) =>
        database.IsOpen && problem is SqliteException { SqliteErrorCode: BadDisk or Corrupt or NotADatabase } && Mend();

    public byte[]? Read(string kind, long number) =>
        (byte[]?)Ask("SELECT content FROM kept WHERE kind = $kind AND number = $number", ("$kind", kind), ("$number", number));

    public void Write(string kind, long number, byte[] content) =>
        Change(("kept", kind, number), "INSERT OR REPLACE INTO kept VALUES ($kind, $number, $content, digest($kind, $number, $content))", ("$kind", kind), ("$number", number), ("$content", content));

    public void Remove(string kind, long number) =>
        Change(("kept", kind, number), "DELETE FROM kept WHERE kind = $kind AND number = $number", ("$kind", kind), ("$number", number));

    /// <summary>Removes the content and marks of this number in all kinds that begin with this text.</summary>
    public void RemoveAll(string kinds, long number)
    {
        foreach (var (kind, _) in List("SELECT kind, '' FROM kept WHERE number = $number AND substr(kind, 1, length($kinds)) = $kinds", ("$number", number), ("$kinds", kinds))) Remove(kind, number);
        foreach (var (kind, mark) in List("SELECT kind, mark FROM marks WHERE number = $number AND substr(kind, 1, length($kinds)) = $kinds", ("$number", number), ("$kinds", kinds))) Unmark(kind, mark);
    }

    public long? Find(string kind, string mark) =>
        (long?)Ask("SELECT number FROM marks WHERE kind = $kind AND mark = $mark", ("$kind", kind), ("$mark", mark));

    /// <summary>Lets <see cref="Find"/> return this number for the text, and no other.</summary>
    public void Mark(string kind, string mark, long number) =>
        Change(("marks", kind, mark), "INSERT OR REPLACE INTO marks VALUES ($kind, $mark, $number, digest($kind, $number, $mark))", ("$kind", kind), ("$mark", mark), ("$number", number));

    public void Unmark(string kind, string mark) =>
        Change(("marks", kind, mark), "DELETE FROM marks WHERE kind = $kind AND mark = $mark", ("$kind", kind), ("$mark", mark));

    /// <summary>Removes the marks of this number that begin with this text.</summary>
    public void UnmarkAll(string kind, string start, long number)
    {
        foreach (var (_, mark) in List("SELECT kind, mark FROM marks WHERE kind = $kind AND mark BETWEEN $start AND $start || '~' AND number = $number", ("$kind", kind), ("$start", start), ("$number", number)))
            Unmark(kind, mark);
    }

    public List<(string Mark, long Number)> ReadMarks(string kind)
    {
        List<(string, long)> rows = [];
        using SqliteDataReader reader = Prepare("SELECT mark, number FROM marks WHERE kind = $kind", [("$kind", kind)]).ExecuteReader();
        while (reader.Read()) rows.Add((reader.GetString(0), reader.GetInt64(1)));
        return rows;
    }

    public List<Scored> ReadScores(string list)
    {
        List<Scored> rows = [];
        using SqliteDataReader reader = Prepare("SELECT number, score FROM scores WHERE kind = $list", [("$list", list)]).ExecuteReader();
        while (reader.Read()) rows.Add(new(reader.GetInt64(0), reader.GetInt64(1)));
        return rows;
    }

    public void WriteScore(string list, long number, long score) =>
        Change(("scores", list, number), "INSERT OR REPLACE INTO scores VALUES ($list, $number, $score, digest($list, $number, $score))", ("$list", list), ("$number", number), ("$score", score));

    public void RemoveScore(string list, long number) =>
        Change(("scores", list, number), "DELETE FROM scores WHERE kind = $list AND number = $number", ("$list", list), ("$number", number));

    /// <summary>Removes some rows of the list.</summary>
    /// <returns>Whether there are more.</returns>
    public bool RemoveScores(string list)
    {
        const int AtOnce = 5000, All = -1;
        const string Sql = "DELETE FROM scores WHERE kind = $list AND number IN (SELECT number FROM scores WHERE kind = $list LIMIT $most)";
        Change(("scores", list, ""), Sql, ("$list", list), ("$most", AtOnce));
        // Only the last change of a row is made again after damage, so it has to remove what earlier ones did.
        journal.Note(("scores", list, ""), new(Sql, [("$list", list), ("$most", All)]));
        return Ask("SELECT 1 FROM scores WHERE kind = $list LIMIT 1", ("$list", list)) != null;
    }

    public void Commit()
    {
        if (!isChanging) return;
        Run("COMMIT");
        isChanging = false;
        journal.Commit();
        if (journal.Count > MostChanges) KeepCopy();
    }

    public void Rollback()
    {
        if (!isChanging) return;
        isChanging = false;
        journal.Rollback();
        try
        {
            Run("ROLLBACK");
        }
        catch (SqliteException)
        {
            // On a full disk SQLite has rolled back by itself.
        }
    }

    /// <summary>Makes a last copy before it closes the database.</summary>
    public void Dispose()
    {
        if (database.IsOpen) KeepCopy();
        ForgetCommands();
        database.Dispose();
    }

    bool Mend()
    {
        ForgetCommands();
        try
        {
            if (database.Reopen())
            {
                Run("BEGIN IMMEDIATE");
                foreach (Journal.Change change in journal.All) Prepare(change.Sql, change.Values).ExecuteNonQuery();
                Run("COMMIT");
                log("All that has happened since then is in them again: the server goes on, and nobody has lost anything.");
            }

            if (database.TakeCopy()) journal.Clear();
            trouble = "";
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or SqliteException)
        {
            // Tried again each second, so the same problem is logged only once.
            if (trouble != problem.Message) log($"The accounts are out of reach: {problem.Message}");
            trouble = problem.Message;
            return false;
        }
    }

    void ForgetCommands()
    {
        foreach (SqliteCommand command in commands.Values) command.Dispose();
        commands.Clear();
    }

    void Change((string, string, object) row, string sql, params ReadOnlySpan<(string, object)> values)
    {
        if (!isChanging) Run("BEGIN IMMEDIATE");
        isChanging = true;
        Prepare(sql, values).ExecuteNonQuery();
        journal.Note(row, new(sql, values.ToArray()));
    }

    List<(string Kind, string Mark)> List(string sql, params ReadOnlySpan<(string, object)> values)
    {
        List<(string, string)> rows = [];
        using SqliteDataReader reader = Prepare(sql, values).ExecuteReader();
        while (reader.Read()) rows.Add((reader.GetString(0), reader.GetString(1)));
        return rows;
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
