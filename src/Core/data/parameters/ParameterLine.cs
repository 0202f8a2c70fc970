namespace Felthaven.Core.Data.Parameters;

/// <summary>A key and its values, separated by tabs, blanks, "=" or ",".</summary>
public sealed record ParameterLine(string Key, string[] Values, string Text)
{
    static readonly char[] separators = ['\t', ' ', '=', ','];
    static readonly char[] blanks = ['\t', ' '];

    /// <summary>Null for a line without a key or without a value.</summary>
    public static ParameterLine? Read(string line)
    {
        var end = line.IndexOfAny(separators);
        if (end <= 0)
            return null;
        var rest = line[end..];
        var values = rest.Split(separators, StringSplitOptions.RemoveEmptyEntries);
        if (values.Length == 0)
            return null;
        // Only a blank or a tab ends a text, because links may contain "=" and ",".
        return new(line[..end], values, rest.TrimStart(separators).Split(blanks)[0]);
    }
}
