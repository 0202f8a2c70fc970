using System.Globalization;
using System.Text;

namespace Felthaven.Core.Data;

/// <summary>Rules for the characters in names.</summary>
public static class NicknameLetters
{
    public static bool IsDigit(string? text) => !string.IsNullOrEmpty(text) && text.All(char.IsDigit);

    /// <summary>
    /// ASCII characters other than letters and digits are wrong, and so are invisible characters, with which two names could look the same.
    /// </summary>
    public static bool ContainsWrongChar(string text) =>
        text.EnumerateRunes().Any(static sign => sign.Value < 127 ? !Rune.IsLetterOrDigit(sign) : IsUnseen(sign));

    /// <summary>
    /// Some invisible characters count as letters, marks or symbols: fillers of several scripts, braille without a dot, and signs that only
    /// choose another form of the letter before them.
    /// </summary>
    static bool IsUnseen(Rune sign) =>
        sign.Value is 0x34F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F) or 0x2800 or 0x3164
            or (>= 0xFE00 and <= 0xFE0F) or 0xFFA0 or (>= 0xE0100 and <= 0xE01EF)
        || Rune.GetUnicodeCategory(sign) is UnicodeCategory.Control or UnicodeCategory.Format
            or UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;
}
