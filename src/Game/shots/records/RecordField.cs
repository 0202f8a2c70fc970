namespace Felthaven.Game.Shots.Records;

/// <summary>
/// Is called for each field of something that shot records hold, with the value that it has, and answers the one that it shall
/// have: so one list of fields serves to write, to read and to copy them.
/// </summary>
public delegate object RecordField(string key, object value);

/// <summary>To write fields down, and to read them.</summary>
static class RecordFields
{
    public static RecordField Write(RecordText text) => (key, value) =>
    {
        text.Add(key, value);
        return value;
    };

    public static RecordField Read(RecordNode record) => (key, value) => record[key].As(value.GetType());

    public static T Pass<T>(this RecordField field, string key, T value)
        where T : notnull => (T)field(key, value);
}
