using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Felthaven.Server.Storage;

/// <summary>
/// Entities, and the texts by which they are found, as rows of the database. A transaction begins with the first change and ends with the
/// request.
/// </summary>
/// <param name="database">Where the rows lie.</param>
/// <param name="journal">Receives all changes.</param>
sealed class EntityFile(SafeDatabase database, Journal journal)
{
    const string LastKind = "~";

    bool isInTransaction;

    /// <summary>Of all entities; 0 if there is nothing.</summary>
    public long LargestNumber => database.Sql.Number("SELECT max(number) FROM kept") ?? 0;

    /// <summary>Names of all lists that have scores.</summary>
    public List<string> ScoreLists => database.Sql.List("SELECT DISTINCT kind FROM scores", static row => Text(row));

    public byte[]? Read(string kind, long number)
    {
        (byte[]? content, long sum) = database.Sql.Ask(
            "SELECT content, sum FROM kept WHERE kind = ? AND number = ?",
            static row => ((byte[]?)raw.sqlite3_column_blob(row, 0).ToArray(), Number(row, 1)),
            kind, number);
        if (content != null && Digest.Of(kind, number, content) != sum) throw Damage.Of($"{kind} {number}");
        return content;
    }

    public void Write(string kind, long number, byte[] content) => Change(new(Table.Entities, kind, number), content);

    public void Remove(string kind, long number) => Change(new(Table.Entities, kind, number), null);

    /// <summary>Removes the content and marks of this number in all kinds that begin with this text.</summary>
    public void RemoveAll(string kinds, long number)
    {
        string last = kinds + LastKind;
        const string Used = "SELECT kind FROM kept WHERE number = ? AND kind BETWEEN ? AND ?";
        foreach (string kind in database.Sql.List(Used, static row => Text(row), number, kinds, last)) Remove(kind, number);
        const string Marks = "SELECT kind, mark FROM marks WHERE number = ? AND +kind BETWEEN ? AND ?";
        foreach (var (kind, mark) in database.Sql.List(Marks, static row => (Text(row), Text(row, 1)), number, kinds, last))
            Unmark(kind, mark);
    }

    public long? Find(string kind, string mark)
    {
        (long Number, long Sum)? found = database.Sql.Ask(
            "SELECT number, sum FROM marks WHERE kind = ? AND mark = ?",
            static row => ((long, long)?)(Number(row, 0), Number(row, 1)),
            kind, mark);
        if (found is var (number, sum) && Digest.Of(kind, number, mark) != sum) throw Damage.Of($"{kind} {mark}");
        return found?.Number;
    }

    /// <summary>Lets <see cref="Find"/> return this number for the text, and no other.</summary>
    public void Mark(string kind, string mark, long number) => Change(new(Table.Marks, kind, mark), number);

    public void Unmark(string kind, string mark) => Change(new(Table.Marks, kind, mark), null);

    /// <summary>Removes the marks of this number that begin with this text.</summary>
    public void UnmarkAll(string kind, string start, long number)
    {
        const string Marks = "SELECT mark FROM marks WHERE number = ? AND +kind = ? AND mark BETWEEN ? AND ?";
        foreach (string mark in database.Sql.List(Marks, static row => Text(row), number, kind, start, start + "~")) Unmark(kind, mark);
    }

    public List<(string Mark, long Number)> ReadMarks(string kind) =>
        database.Sql.List("SELECT mark, number FROM marks WHERE kind = ?", static row => (Text(row), Number(row, 1)), kind);

    public List<ScoreEntry> ReadScores(string list) => database.Sql.List(
        "SELECT number, score FROM scores WHERE kind = ?", static row => new ScoreEntry(Number(row, 0), Number(row, 1)), list);

    public void WriteScore(string list, long number, long score) => Change(new(Table.Scores, list, number), score);

    public void RemoveScore(string list, long number) => Change(new(Table.Scores, list, number), null);

    /// <summary>Removes some rows of the lists between these two names.</summary>
    /// <returns>Whether there are more.</returns>
    public bool RemoveScores(string first, string last)
    {
        const long AtOnce = 2000;
        List<(string List, long Number)> some = database.Sql.List(
            "SELECT kind, number FROM scores WHERE kind BETWEEN ? AND ? LIMIT ?",
            static row => (Text(row), Number(row, 1)), first, last, AtOnce);
        foreach ((string list, long number) in some) RemoveScore(list, number);
        return some.Count == AtOnce;
    }

    public void Commit()
    {
        if (!isInTransaction) return;
        // The request may have read rows of an older file. It is repeated with the right ones.
        if (database is { IsOverwritten: true, HasCopy: true }) throw Damage.Of("The file");
        database.Sql.Run("COMMIT");
        isInTransaction = false;
        journal.Commit();
    }

    public void Rollback()
    {
        if (!isInTransaction) return;
        isInTransaction = false;
        journal.Rollback();
        try
        {
            database.Sql.Run("ROLLBACK");
        }
        catch (SqliteException)
        {
            // On a full disk SQLite has rolled back by itself.
        }
    }

    static string Text(sqlite3_stmt row, int column = 0) => raw.sqlite3_column_text(row, column).utf8_to_string();

    static long Number(sqlite3_stmt row, int column) => raw.sqlite3_column_int64(row, column);

    void Change(Journal.Row row, object? value)
    {
        if (!isInTransaction) database.Sql.Run("BEGIN IMMEDIATE");
        isInTransaction = true;
        row.Table.Write(database.Sql, row.Kind, row.Name, value);
        journal.Add(row, value);
    }
}
