namespace Felthaven.Game.Shots.Records;

/// <summary>
/// Called with each field of an object in a shot record, and its current value. Returns the value that the field shall have, so that one
/// list of fields serves for writing, reading and copying.
/// </summary>
public delegate object RecordField(string key, object value);

/// <summary>The functions that write fields, and that read them.</summary>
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
