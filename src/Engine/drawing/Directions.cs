using System.Text.RegularExpressions;

namespace Felthaven.Engine.Drawing;

/// <summary>Finds out where a text goes from right to left, whichever fonts it is written in.</summary>
static partial class Directions
{
    /// <summary>The letters and signs of Hebrew, Arabic and their relatives, as ranges of a character class.</summary>
    const string Range = @"\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC";

    /// <summary>Arabic digits go to the right, as do the two marks that separate only them.</summary>
    const string Leftward = $@"[{Range}-[\d\u066B\u066C]]";

    const string NoOtherLetters = $@"[\P{{L}}{Range}]*";

    const string Number = @"\d+([.,:/+\-\u066B\u066C]\d+)*";

    /// <summary>
    /// Returns for each character 0 if the text goes on to the right there, 1 if it goes on to the left, and 2 in a number between such words, which
    /// goes to the right again. Empty if the whole text goes to the right.
    /// </summary>
    public static byte[] Of(string text)
    {
        byte[] levels = [];
        // In Arabic a number's sign stands on the other side.
        Regex numbers = text.AsSpan().ContainsAnyInRange('\u0600', '\u08FF') ? Numbers() : NumbersWithSigns();
        foreach (ValueMatch part in Parts().EnumerateMatches(text))
        {
            if (levels.Length == 0) levels = new byte[text.Length];
            levels.AsSpan(part.Index, part.Length).Fill(1);
            foreach (ValueMatch number in numbers.EnumerateMatches(text.AsSpan(part.Index, part.Length)))
                levels.AsSpan(part.Index + number.Index, number.Length).Fill(2);
        }

        return levels;
    }

    /// <summary>
    /// Hebrew or Arabic words with all that stands between them. A text without other letters goes from right to left as a whole.
    /// </summary>
    [GeneratedRegex($@"\A(?={NoOtherLetters}{Leftward}){NoOtherLetters}\z|{Leftward}({NoOtherLetters}{Leftward})?")]
    private static partial Regex Parts();

    [GeneratedRegex(Number)]
    private static partial Regex Numbers();

    /// <summary>Such as 50%, $5 or #1.</summary>
    [GeneratedRegex($@"[\p{{Sc}}#]?{Number}%?")]
    private static partial Regex NumbersWithSigns();
}
