namespace Felthaven.Core.Data;

/// <summary>What names may be made of.</summary>
public static class NicknameLetters
{
    public static bool IsDigit(string? text) => !string.IsNullOrEmpty(text) && text.All(char.IsDigit);

    /// <summary>Of the plain characters only letters and digits will do; all of other scripts will.</summary>
    public static bool ContainsWrongChar(string text) => text.Any(sign => sign < 127 && !char.IsAsciiLetterOrDigit(sign));
}
