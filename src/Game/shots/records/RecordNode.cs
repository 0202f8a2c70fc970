using System.Globalization;
using System.Text;

namespace Felthaven.Game.Shots.Records;

/// <summary>
/// A shot record that was read. Records are looser than JSON: bare and quoted values are alike, commas may be left over,
/// and lists may name their items. What is missing reads as 0, false and an empty text.
/// </summary>
public sealed class RecordNode
{
    /// <summary>Records have four levels. Writing one with very many could exhaust the stack.</summary>
    const int MostLevels = 32;

    static readonly RecordNode missing = new() { value = "" };

    readonly List<(string Name, RecordNode Node)> members = [];
    string value = "";
    bool isList;

    public RecordNode this[string name] => members.Find(member => member.Name == name).Node ?? missing;

    public RecordNode this[int place] => place >= 0 && place < members.Count ? members[place].Node : missing;

    public IEnumerable<RecordNode> Items => members.Select(static member => member.Node);

    public string Text => value;
    public int Int => int.TryParse(value, CultureInfo.InvariantCulture, out int number) ? number : 0;
    public long Long => long.TryParse(value, CultureInfo.InvariantCulture, out long number) ? number : 0;
    public float Float => float.TryParse(value, CultureInfo.InvariantCulture, out float number) ? number : 0;

    /// <summary>0 for an empty text, but NaN for one that isn't a number: 0 would be a valid place for a ball.</summary>
    public double Double => value == "" ? 0 : double.TryParse(value, CultureInfo.InvariantCulture, out double number) ? number : double.NaN;

    public bool Bool => bool.TryParse(value, out bool truth) ? truth : value != "";

    public object As(Type type) =>
        type == typeof(int) ? Int
        : type == typeof(long) ? Long
        : type == typeof(float) ? Float
        : type == typeof(double) ? Double
        : type == typeof(bool) ? Bool
        : type == typeof(int[]) ? Items.Select(static item => item.Int).ToArray()
        : type == typeof(double[]) ? Items.Select(static item => item.Double).ToArray()
        : type == typeof(Vect) ? new Vect(this[0].Double, this[1].Double, this[2].Double)
        : Text;

    /// <summary>Replaces a member, or adds a new one at the end.</summary>
    public void Set(string name, string text)
    {
        RecordNode node = new() { value = text };
        int place = members.FindIndex(member => member.Name == name);
        if (place < 0) members.Add((name, node));
        else members[place] = (name, node);
    }

    /// <summary>Writes the record in one line, with every value in quotation marks.</summary>
    public override string ToString() =>
        isList ? $"[ {string.Join(", ", Items)} ]"
        : members.Count > 0 ? $"{{{string.Join(", ", members.Select(static member => $"{RecordText.Quoted(member.Name)}:{member.Node}"))}}}"
        : RecordText.Quoted(value);

    /// <summary>Null for a text that ends too early, closes more than it opens, or goes too deep.</summary>
    public static RecordNode? Read(string text)
    {
        RecordNode outermost = new() { isList = true };
        Stack<RecordNode> open = new([outermost]);
        StringBuilder token = new();
        string name = "";
        bool quoted = false;
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i];
            if (letter is '\n' or '\r') continue;
            if (letter == '"') quoted = !quoted;
            else if (quoted) token.Append(letter == '\\' ? Unescape(text, ref i) : letter);
            else if (letter is ' ' or '\t') continue;
            else if (letter is '{' or '[')
            {
                if (open.Count > MostLevels) return null;
                RecordNode inner = new() { isList = letter == '[' };
                open.Peek().Add(name, inner);
                open.Push(inner);
                name = "";
                token.Clear();
            }
            else if (letter == ':')
            {
                name = token.ToString();
                token.Clear();
            }
            else if (letter is ',' or '}' or ']')
            {
                if (token.Length > 0) open.Peek().Add(name, new RecordNode { value = token.ToString() });
                name = "";
                token.Clear();
                if (letter == ',') continue;
                if (open.Count == 1) return null;
                open.Pop();
            }
            else token.Append(letter);
        }

        return quoted || open.Count > 1 || outermost.members.Count == 0 ? null : outermost[0];
    }

    void Add(string name, RecordNode node) => members.Add((isList ? "" : name, node));

    static bool ReadHex(ReadOnlySpan<char> digits, out ushort code) =>
        ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out code);

    static char Unescape(string text, ref int place)
    {
        if (++place >= text.Length) return '\\';
        switch (text[place])
        {
            case 't': return '\t';
            case 'r': return '\r';
            case 'n': return '\n';
            case 'b': return '\b';
            case 'f': return '\f';
            case 'u' when place + 4 < text.Length && ReadHex(text.AsSpan(place + 1, 4), out ushort code):
                place += 4;
                return (char)code;
            default: return text[place];
        }
    }
}
