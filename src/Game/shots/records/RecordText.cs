using System.Globalization;
using System.Text;

namespace Felthaven.Game.Shots.Records;

/// <summary>Writes one object of a shot record, a line for each member. The form is that of the records that players have stored.</summary>
/// <param name="indent">Stands before each member.</param>
public sealed class RecordText(string indent = "\t")
{
    readonly StringBuilder text = new();

    /// <summary>Writes any object that has a list of fields.</summary>
    public static RecordText Of(Action<RecordField> passFields)
    {
        RecordText text = new();
        passFields(RecordFields.Write(text));
        return text;
    }

    public void Add(string key, long value) => AddBare(key, value.ToString(CultureInfo.InvariantCulture));

    public void Add(string key, bool value) => AddBare(key, value ? "True" : "False");

    public void Add(string key, float value) => AddBare(key, value.ToString("G7", CultureInfo.InvariantCulture));

    public void Add(string key, double value) => AddBare(key, Written(value));

    public void Add(string key, string value) => AddBare(key, Quoted(value));

    public void AddNothing(string key) => AddBare(key, "null");

    /// <summary>A short list, on the member's own line.</summary>
    public void AddRow(string key, IEnumerable<int> items) =>
        AddBare(key, $"[{string.Join(", ", items.Select(static item => item.ToString(CultureInfo.InvariantCulture)))}]");

    void AddRow(string key, IEnumerable<double> items) => AddBare(key, $"[{string.Join(", ", items.Select(Written))}]");

    /// <summary>Adds any value that a record can hold.</summary>
    public void Add(string key, object value)
    {
        switch (value)
        {
            case int or long: Add(key, Convert.ToInt64(value, CultureInfo.InvariantCulture)); break;
            case bool truth: Add(key, truth); break;
            case float number: Add(key, number); break;
            case double number: Add(key, number); break;
            case Vect vector: AddRow(key, [vector.x, vector.y, vector.z]); break;
            case double[] numbers: AddRow(key, numbers); break;
            case int[] balls: AddList(key, "ball_id", balls); break;
            default: Add(key, (string)value); break;
        }
    }

    /// <summary>Readers go by the order of the items; the repeated name is only for people. An empty list is left out.</summary>
    public void AddList(string key, string itemName, IReadOnlyCollection<int> items)
    {
        if (items.Count == 0) return;
        text.Append($"\n\t\"{key}\" : [ ");
        foreach (int item in items) text.Append(CultureInfo.InvariantCulture, $"\n\t\t\"{itemName}\" : {item},");
        text.Append("\n\t],");
    }

    /// <summary>All members, with a comma after the last one as well, because others follow.</summary>
    public string ToMembers() => text.ToString();

    /// <summary>All members without braces, below an empty line.</summary>
    public string ToSection() => $"\n{text.ToString().TrimEnd(',')}\n";

    /// <summary>All members in braces.</summary>
    public string ToObject() => $"\n{{{text.ToString().TrimEnd(',')}\n}}";

    /// <summary>Puts a text in quotation marks. Players type names, so what could end the text early is escaped.</summary>
    public static string Quoted(string value)
    {
        StringBuilder quoted = new("\"");
        foreach (char letter in value)
        {
            quoted.Append(letter switch
            {
                '\\' => @"\\",
                '"' => "\\\"",
                '\n' => @"\n",
                '\r' => @"\r",
                '\t' => @"\t",
                '\b' => @"\b",
                '\f' => @"\f",
                _ => letter.ToString(),
            });
        }

        return quoted.Append('"').ToString();
    }

    internal static string Written(double value) => value.ToString("G15", CultureInfo.InvariantCulture);

    void AddBare(string key, string value) => text.Append($"\n{indent}\"{key}\" : {value},");
}
