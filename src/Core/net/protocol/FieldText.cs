using System.Globalization;
using System.Text;

namespace Felthaven.Core.Net.Protocol;

/// <summary>Builds the readable form of a message: rs_create_nickname result=1 nickName="Ann".</summary>
sealed class FieldText(string message)
{
    // Enough for one page of a list. A shared shot has thousands of bytes, which nobody would read.
    const int MostItems = 50;

    readonly StringBuilder text = new(message);

    public void Add<T>(string name, T value) => Begin(name).Append(Show(value));

    public void Add<T>(string name, List<T> items)
    {
        Begin(name).Append('[').AppendJoin(", ", items.Take(MostItems).Select(Show)).Append(']');
        if (items.Count > MostItems)
            text.Append(CultureInfo.InvariantCulture, $" and {items.Count - MostItems} more");
    }

    public void Hide(string name) => Begin(name).Append("(hidden)");

    public override string ToString() => text.ToString();

    StringBuilder Begin(string name) => text.Append(' ').Append(name).Append('=');

    // Players choose their names: a line break in one must not start a new line of a log.
    static string? Show<T>(T value) => value is string words
        ? $"\"{string.Concat(words.Select(letter => char.IsControl(letter) ? '·' : letter))}\""
        : Convert.ToString(value, CultureInfo.InvariantCulture);
}
