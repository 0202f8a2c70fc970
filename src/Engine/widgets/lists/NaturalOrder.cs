namespace Felthaven.Engine.Widgets.Lists;

/// <summary>Compares names as people do: "2" before "10".</summary>
static class NaturalOrder
{
    public static int Compare(string a, string b)
    {
        int i = 0, j = 0;
        while (i < a.Length && j < b.Length)
        {
            int result = char.IsAsciiDigit(a[i]) && char.IsAsciiDigit(b[j])
                ? CompareNumbers(Number(a, ref i), Number(b, ref j))
                : a[i++].CompareTo(b[j++]);
            if (result != 0) return result;
        }

        return (a.Length - i).CompareTo(b.Length - j);
    }

    static ReadOnlySpan<char> Number(string text, ref int at)
    {
        int start = at;
        while (at < text.Length && char.IsAsciiDigit(text[at])) at++;
        return text.AsSpan(start, at - start).TrimStart('0');
    }

    /// <summary>Compares digits, because a number in a name may be too long for any number type.</summary>
    static int CompareNumbers(ReadOnlySpan<char> a, ReadOnlySpan<char> b) =>
        a.Length != b.Length ? a.Length.CompareTo(b.Length) : a.CompareTo(b, StringComparison.Ordinal);
}
