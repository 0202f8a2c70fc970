/*
 * Converts one stored value to a line of text and back. AppendTo writes the line with its newline,
 * while TryRead expects it without. Keys and texts pass through Escape, so no tab or line break
 * inside them can be taken for a separator; TryUnescape reverses this after the split. Numbers are
 * written and read with the invariant culture.
 */
using System.Globalization;
using System.Text;

namespace Felthaven.Engine.Services.Storage;

/// <summary>A number or a text, and its line in the file: kind, key and value between tabs.</summary>
readonly record struct StoredValue(char Kind, int Whole, float Fraction, string Text)
{
    public const char WholeKind = 'i';
    public const char FractionKind = 'f';
    public const char TextKind = 's';

    public static StoredValue Of(int value) => new(WholeKind, value, 0f, "");

    public static StoredValue Of(float value) => new(FractionKind, 0, value, "");

    /// <summary>
    /// Fields that the kind doesn't use get fixed values, so two values made from the same text are
    /// equal as records.
    /// </summary>
    public static StoredValue Of(string value) => new(TextKind, 0, 0f, value);

    public void AppendTo(StringBuilder lines, string key)
    {
        lines.Append(Kind).Append('\t');
        Escape(lines, key);
        lines.Append('\t');
        switch (Kind)
        {
            case WholeKind: lines.Append(CultureInfo.InvariantCulture, $"{Whole}"); break;
            // The "R" format writes enough digits for parsing to give back the same float.
            case FractionKind: lines.Append(CultureInfo.InvariantCulture, $"{Fraction:R}"); break;
            default: Escape(lines, Text); break;
        }

        lines.Append('\n');
    }

    public static bool TryRead(string line, out string key, out StoredValue value)
    {
        string[] parts = line.Split('\t');
        key = "";
        value = default;
        // Use the key only after a true result: it may already be set when the value turns out to
        // be unreadable.
        if (parts.Length != 3 || !TryUnescape(parts[1], out key)) return false;
        switch (parts[0])
        {
            // A number that doesn't parse fails this case and ends in the default one, so a
            // damaged line is refused, not read as 0.
            case "i" when int.TryParse(parts[2], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole):
                value = Of(whole);
                return true;
            case "f" when float.TryParse(parts[2], NumberStyles.Float, CultureInfo.InvariantCulture, out float fraction):
                value = Of(fraction);
                return true;
            case "s" when TryUnescape(parts[2], out string text):
                value = Of(text);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Writes a backslash and four hex digits for each character that can't stand as it is: a tab
    /// becomes \0009, a backslash \005c.
    /// </summary>
    static void Escape(StringBuilder into, string text)
    {
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            // A cut-off name may end with half of a surrogate pair, which UTF-8 can't hold.
            bool pair = char.IsHighSurrogate(c) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]);
            if (pair) into.Append(c).Append(text[++i]);
            else if (c is '\\' or '\t' or '\n' or '\r' || char.IsSurrogate(c)) into.Append(CultureInfo.InvariantCulture, $"\\{(int)c:x4}");
            else into.Append(c);
        }
    }

    static bool TryUnescape(string text, out string plain)
    {
        plain = text;
        if (!text.Contains('\\')) return true;
        StringBuilder result = new(text.Length);
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\')
            {
                result.Append(text[i]);
                continue;
            }

            // Four digits must follow: "\009" has length 4, and 0 + 4 >= 4 refuses it.
            if (i + 4 >= text.Length) return false;
            ReadOnlySpan<char> digits = text.AsSpan(i + 1, 4);
            if (!ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort code)) return false;
            result.Append((char)code);
            // Skips the digits; the loop's own step passes the backslash.
            i += 4;
        }

        plain = result.ToString();
        return true;
    }
}
