using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>Rules for the characters in names.</summary>
public static class NicknameLetters
{
    public static bool IsDigit(string? text) => !string.IsNullOrEmpty(text) && text.All(char.IsDigit);

    /// <summary>
    /// ASCII characters other than letters and digits are wrong, and so are invisible characters, with which two names could look the same.
    /// </summary>
    public static bool ContainsWrongChar(string text) => text.Any(static sign => sign < 127 ? !char.IsAsciiLetterOrDigit(sign) : IsUnseen(sign));

    static bool IsUnseen(char sign) => char.GetUnicodeCategory(sign) is
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;
}
