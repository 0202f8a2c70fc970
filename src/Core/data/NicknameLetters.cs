using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>Rules for the characters in names.</summary>
public static class NicknameLetters
{
    /// <summary>Count as letters or symbols but leave nothing to see: fillers of several scripts, and braille without a dot.</summary>
    const string Blanks = "\u034F\u115F\u1160\u17B4\u17B5\u2800\u3164\uFFA0";

    public static bool IsDigit(string? text) => !string.IsNullOrEmpty(text) && text.All(char.IsDigit);

    /// <summary>
    /// ASCII characters other than letters and digits are wrong, and so are invisible characters, with which two names could look the same.
    /// </summary>
    public static bool ContainsWrongChar(string text) => text.Any(static sign => sign < 127 ? !char.IsAsciiLetterOrDigit(sign) : IsUnseen(sign));

    static bool IsUnseen(char sign) => Blanks.Contains(sign) || char.GetUnicodeCategory(sign) is
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;
}
