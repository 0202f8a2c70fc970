using System.Text.RegularExpressions;

namespace Felthaven.Engine.Drawing;

/// <summary>Finds out where a text goes from right to left, whichever fonts it is written in.</summary>
static partial class Directions
{
    /// <summary>The letters and signs of Hebrew, Arabic and their relatives, as ranges of a character class.</summary>
    const string Range = @"\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC";

    /// <summary>Arabic digits go to the right, as do the two marks that separate only them.</summary>
    const string Leftward = $@"[{Range}-[\d\u066B\u066C]]";

    const string OtherLetter = $@"[\p{{L}}-[{Range}]]";

    const string NoOtherLetters = $@"[\P{{L}}{Range}]*";

    /// <summary>Latin words, for example, with all that stands between them and the number behind them.</summary>
    const string OtherWords = $@"{OtherLetter}([^{Range}]*({OtherLetter}|\d[\p{{Sc}}%]?))?";

    /// <summary>
    /// Returns for each character 0 if the text goes on to the right there, 1 if it goes on to the left, and 2 where a number or a Latin
    /// word among such words goes to the right again. Empty if the whole text goes to the right.
    /// </summary>
    public static byte[] Of(string text)
    {
        if (!LeftwardWord().IsMatch(text)) return [];
        byte[] levels = new byte[text.Length];
        Regex rightward = text.AsSpan().ContainsAnyInRange('\u0600', '\u08FF') ? RightwardInArabic() : RightwardInHebrew();
        if (IsLeftward(text)) Turn(0, text.Length);
        else foreach (ValueMatch part in Parts().EnumerateMatches(text)) Turn(part.Index, part.Length);
        foreach (ValueMatch pair in Brackets().EnumerateMatches(text)) TurnPair(levels.AsSpan(pair.Index, pair.Length));
        return levels;

        void Turn(int from, int length)
        {
            levels.AsSpan(from, length).Fill(1);
            foreach (ValueMatch part in rightward.EnumerateMatches(text.AsSpan(from, length)))
                levels.AsSpan(from + part.Index, part.Length).Fill(2);
        }
    }

    /// <summary>
    /// Whether a text goes from right to left as a whole. An English sentence that only begins with a Hebrew name doesn't, so words are
    /// counted, too.
    /// </summary>
    static bool IsLeftward(string text) => LeftwardBeginning().IsMatch(text) && LeftwardWord().Count(text) > OtherWord().Count(text);

    /// <summary>Lets both brackets go the way of what stands between them. Otherwise they might open to the same side.</summary>
    static void TurnPair(Span<byte> levels)
    {
        byte lowest = 2;
        foreach (byte level in levels[1..^1]) lowest = Math.Min(lowest, level);
        levels[0] = levels[^1] = lowest;
    }

    [GeneratedRegex($"{Leftward}+")]
    private static partial Regex LeftwardWord();

    /// <summary>A single letter, as in x5, is no word.</summary>
    [GeneratedRegex($"{OtherLetter}{{2,}}")]
    private static partial Regex OtherWord();

    [GeneratedRegex($@"\A{NoOtherLetters}{Leftward}")]
    private static partial Regex LeftwardBeginning();

    /// <summary>Hebrew or Arabic words among others, with all that stands between them.</summary>
    [GeneratedRegex($"{Leftward}({NoOtherLetters}{Leftward})?")]
    private static partial Regex Parts();

    [GeneratedRegex(@"\([^()]+\)|\[[^\[\]]+\]")]
    private static partial Regex Brackets();

    /// <summary>In Arabic a number's sign stands on the other side, and a score such as 7-4 begins on the right.</summary>
    [GeneratedRegex($@"{OtherWords}|\d+([.,:/\u066B\u066C]\d+)*")]
    private static partial Regex RightwardInArabic();

    /// <summary>Numbers keep their signs, as in 50%, $5, 5€ or #1.</summary>
    [GeneratedRegex($@"{OtherWords}|[\p{{Sc}}#]?\d+([.,:/+\-]\d+)*[\p{{Sc}}%]?")]
    private static partial Regex RightwardInHebrew();
}
