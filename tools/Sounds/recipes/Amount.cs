/*
 * Reads the numbers of recipes, where a word can be a plain number, a note name or a range of
 * either, and turns notes into frequencies. TryRead splits a range and hands each end to
 * TryReadOne, which tries a number first and then a note.
 */
using System.Globalization;

namespace Felthaven.Sounds.Recipes;

/// <summary>A number in a recipe, or a range from which each use takes a value by chance.</summary>
public readonly record struct Amount(double Low, double High)
{
    const string noteNames = "C D EF G A B";

    /// <summary>
    /// A fixed number takes nothing from random, so it doesn't shift later draws.
    /// </summary>
    public double Pick(SeededRandom random) => Low == High ? Low : random.Between(Low, High);

    /// <summary>Reads "440", "-3..3", or the frequency of a note such as "A4" or "Bb3".</summary>
    public static bool TryRead(string word, out Amount amount)
    {
        int dots = word.IndexOf("..", StringComparison.Ordinal);
        string low = dots < 0 ? word : word[..dots], high = dots < 0 ? word : word[(dots + 2)..];
        amount = default;
        if (!TryReadOne(low, out double from) || !TryReadOne(high, out double to)) return false;
        amount = new(from, to);
        return true;
    }

    public static double Frequency(double key) => 440 * Math.Pow(2, (key - 69) / 12);

    static bool TryReadOne(string word, out double value) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out value) || TryReadNote(word, out value);

    /// <summary>
    /// The place of a letter in noteNames is its semitone above C. "Bb3" gives 12 * 4 + 11 - 1 =
    /// key 58, about 233 Hz.
    /// </summary>
    static bool TryReadNote(string word, out double frequency)
    {
        frequency = 0;
        int tone = word.Length is 2 or 3 ? noteNames.IndexOf(word[0]) : -1;
        if (tone < 0 || word[0] == ' ' || !char.IsAsciiDigit(word[^1])) return false;
        int shift = word.Length == 2 ? 0 : word[1] switch { '#' => 1, 'b' => -1, _ => 99 };
        if (shift == 99) return false;
        frequency = Frequency(12 * (word[^1] - '0' + 1) + tone + shift);
        return true;
    }
}
