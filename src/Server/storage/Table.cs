using SQLitePCL;

namespace Felthaven.Server.Storage;

/// <summary>
/// A table of the database. Each row has a kind, a name within the kind, a value, and a digest of all three, so that damage isn't taken for
/// the players' real balances.
/// </summary>
sealed class Table
{
    /// <summary>
    /// Ordered by number, so that all that belongs to a player stands side by side. A request that changes much of it then writes one or
    /// two pages of the file, and not one for each object.
    /// </summary>
    public static readonly Table Entities = new("kept", "number INTEGER", "content BLOB", "number, kind");

    public static readonly Table Marks = new("marks", "mark TEXT", "number INTEGER", "kind, mark"),
        Scores = new("scores", "number INTEGER", "score INTEGER", "kind, number");

    readonly string all, put, remove;

    Table(string table, string name, string value, string key)
    {
        string nameOnly = name.Split(' ')[0], valueOnly = value.Split(' ')[0];
        string digest = $"digest(kind, number, {(nameOnly == "number" ? valueOnly : nameOnly)})";
        string create = $"CREATE TABLE IF NOT EXISTS {table} (kind TEXT, {name}, {value}, sum INTEGER, PRIMARY KEY ({key})) WITHOUT ROWID";
        // Without the index, deleting an account would read the marks of all others.
        Create = table == "marks" ? [create, "CREATE INDEX IF NOT EXISTS marks_by_number ON marks (number)"] : [create];
        HasDigests = $"SELECT 1 FROM pragma_table_info('{table}') WHERE name = 'sum'";
        AddDigests = [$"ALTER TABLE {table} ADD COLUMN sum INTEGER", $"UPDATE {table} SET sum = {digest}"];
        IsInOrder = $"SELECT 1 FROM sqlite_master WHERE name = '{table}' AND sql LIKE '%({key})%'";
        PutInOrder =
        [
            $"ALTER TABLE {table} RENAME TO former", create,
            $"INSERT INTO {table} SELECT kind, {nameOnly}, {valueOnly}, sum FROM former ORDER BY {key}",
            "DROP TABLE former",
        ];
        all = $"SELECT kind, {nameOnly}, {valueOnly}, sum FROM {table}";
        put = $"INSERT OR REPLACE INTO {table} VALUES (?, ?, ?, ?)";
        remove = $"DELETE FROM {table} WHERE kind = ? AND {nameOnly} = ?";
    }

    public static IReadOnlyList<Table> All { get; } = [Entities, Marks, Scores];

    public IReadOnlyList<string> Create { get; }

    public string HasDigests { get; }

    /// <summary>For a file from an earlier release, which had none.</summary>
    public IReadOnlyList<string> AddDigests { get; }

    public string IsInOrder { get; }

    /// <summary>For a file from an earlier release, whose rows were in another order.</summary>
    public IReadOnlyList<string> PutInOrder { get; }

    /// <summary>Reads the whole table.</summary>
    /// <returns>A row whose digest is wrong; null when all are right.</returns>
    public string? FindWrong(Statements sql) => sql.Find(all, static row =>
    {
        (string kind, object name, object value) = (raw.sqlite3_column_text(row, 0).utf8_to_string(), Read(row, 1), Read(row, 2));
        return DigestOf(kind, name, value) == raw.sqlite3_column_int64(row, 3) ? null : $"{kind} {name}";
    });

    /// <param name="name">A number or a mark.</param>
    /// <param name="value">Null removes the row.</param>
    public void Write(Statements sql, string kind, object name, object? value)
    {
        if (value == null) sql.Run(remove, kind, name);
        else sql.Run(put, kind, name, value, DigestOf(kind, name, value));
    }

    /// <summary>One of name and value is a number: in marks the value, elsewhere the name. If neither is, the row is damaged.</summary>
    static long DigestOf(string kind, object name, object value) =>
        name is long number ? Digest.Of(kind, number, value) : value is long marked ? Digest.Of(kind, marked, name) : 0;

    static object Read(sqlite3_stmt row, int column) => raw.sqlite3_column_type(row, column) switch
    {
        raw.SQLITE_INTEGER => raw.sqlite3_column_int64(row, column),
        raw.SQLITE_BLOB => raw.sqlite3_column_blob(row, column).ToArray(),
        raw.SQLITE_TEXT => raw.sqlite3_column_text(row, column).utf8_to_string(),
        _ => "",
    };
}
