/*
 * Keeps shot clips as rows of one SQLite table, shotclips. A single list of columns yields the SQL
 * for creating, reading and inserting, while Read fetches the values by position, so the two have
 * to change together. ReadAll creates the table if it is missing, and Add doesn't, so a new file
 * needs ReadAll first. Both get their commands from Prepare, which opens the shared connection
 * when needed.
 */
using Microsoft.Data.Sqlite;

namespace Felthaven.Game.Shots.Clips;

/// <summary>The database file of the clips. All its SQL stands here.</summary>
sealed class ClipFile(string path) : IDisposable
{
    /// <summary>
    /// The order counts: seq is column 0 of the SELECT, so the first entry is column 1 and
    /// cueballX, the eighth, is column 8 in Read. A new entry doesn't reach files that already have
    /// the table, since CREATE TABLE IF NOT EXISTS leaves that as it is.
    /// </summary>
    static readonly (string Name, string Type, Func<ShotClip, object> Value)[] columns =
    [
        ("matchtype", "INTEGER", static clip => (int)clip.matchtype),
        ("gametype", "INTEGER", static clip => (int)clip.gametype),
        ("version", "TEXT", static clip => clip.version),
        ("category", "INTEGER", static clip => clip.category),
        ("result", "INTEGER", static clip => clip.result),
        ("pattern", "TEXT", static clip => clip.pattern),
        ("shotdata", "TEXT", static clip => clip.shotdata),
        ("cueballX", "REAL", static clip => clip.cueBall.x),
        ("cueballY", "REAL", static clip => clip.cueBall.y),
        ("target1X", "REAL", static clip => clip.target1.x),
        ("target1Y", "REAL", static clip => clip.target1.y),
        ("target2X", "REAL", static clip => clip.target2.x),
        ("target2Y", "REAL", static clip => clip.target2.y),
        ("thumbimage", "TEXT", static clip => clip.thumbimage),
        ("regdate", "INTEGER", static clip => clip.regdate),
    ];

    /// <summary>
    /// Without seq, so that an insert leaves the numbering to SQLite.
    /// </summary>
    static readonly string names = string.Join(", ", columns.Select(static column => column.Name));

    /// <summary>
    /// Null before the first use and after Dispose.
    /// </summary>
    SqliteConnection? connection;

    /// <exception cref="SqliteException">The file can't be used.</exception>
    public List<ShotClip> ReadAll()
    {
        string declared = string.Join(',', columns.Select(static column => $"`{column.Name}`\t{column.Type}"));
        using SqliteCommand create = Prepare(
            $"CREATE TABLE IF NOT EXISTS shotclips(`seq`\tINTEGER PRIMARY KEY AUTOINCREMENT,{declared})");
        create.ExecuteNonQuery();
        using SqliteCommand read = Prepare($"SELECT seq, {names} FROM shotclips");
        using SqliteDataReader row = read.ExecuteReader();
        List<ShotClip> clips = [];
        while (row.Read()) clips.Add(Read(row));
        return clips;
    }

    /// <summary>Returns the number of the new row.</summary>
    /// <exception cref="SqliteException">The file can't be written.</exception>
    public long Add(ShotClip clip)
    {
        // Gives placeholders such as $matchtype, to which the loop below binds the values, so
        // quotes in a text don't become part of the SQL.
        string values = string.Join(", ", columns.Select(static column => $"${column.Name}"));
        using SqliteCommand insert = Prepare($"INSERT INTO shotclips({names}) VALUES({values}); SELECT last_insert_rowid()");
        foreach ((string name, _, Func<ShotClip, object> value) in columns) insert.Parameters.AddWithValue($"${name}", value(clip));
        // The INSERT returns no rows, so the scalar comes from the SELECT after it. SQLite hands
        // integers over as long, and unboxing to int would throw.
        return (long)insert.ExecuteScalar()!;
    }

    /// <summary>Closes the file; the next use opens it again.</summary>
    public void Dispose()
    {
        connection?.Dispose();
        // Makes Prepare open a new connection next time, and a second Dispose do nothing.
        connection = null;
    }

    static ShotClip Read(SqliteDataReader row)
    {
        return new ShotClip
        {
            seq = row.GetInt64(0),
            matchtype = (MatchType)row.GetInt32(1),
            gametype = (GameMode)row.GetInt32(2),
            version = row.GetInt32(3),
            category = row.GetInt32(4),
            result = row.GetInt32(5),
            pattern = row.GetString(6),
            shotdata = row.GetString(7),
            cueBall = Place(8),
            target1 = Place(10),
            target2 = Place(12),
            thumbimage = row.GetString(14),
            regdate = row.GetInt32(15),
        };

        // Reads two neighbouring columns, so Place(8) takes 8 and 9. The table holds no height; z
        // becomes 0.
        Vect Place(int column) => new(row.GetFloat(column), row.GetFloat(column + 1), 0);
    }

    SqliteCommand Prepare(string sql)
    {
        if (connection == null)
        {
            // With pooling, the library could keep the file open after Dispose.
            SqliteConnection opened = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
            opened.Open();
            // Set only once Open has succeeded, so that after a failure the next call tries again.
            connection = opened;
        }

        return new SqliteCommand(sql, connection);
    }
}
