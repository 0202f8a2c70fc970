using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>What names may be made of.</summary>
public static class NicknameLetters
{
    public static bool IsDigit(string? text) => !string.IsNullOrEmpty(text) && text.All(char.IsDigit);

    /// <summary>Of the plain characters only letters and digits will do; of other scripts all that can be seen, or two names would look the same.</summary>
    public static bool ContainsWrongChar(string text) => text.Any(static sign => sign < 127 ? !char.IsAsciiLetterOrDigit(sign) : IsUnseen(sign));

    static bool IsUnseen(char sign) => char.GetUnicodeCategory(sign) is
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;
}
