using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>
/// The game signs new players up under a name that nobody could read out, let alone remember. Until one has chosen his own, everybody knows
/// him as a guest with a number, and finds him by it.
/// </summary>
public static class GuestName
{
    const string Stored = "Pool", Shown = "Guest";
    const int Letters = 12;

    /// <param name="letter">Answers with a letter or digit each time.</param>
    public static string MakeUp(Func<char> letter) => Stored + string.Concat(Enumerable.Range(0, Letters).Select(_ => letter()));

    /// <summary>What others read.</summary>
    public static string Of(string stored, long player) => IsMadeUp(stored) ? Of(player) : stored;

    public static string Of(long player) => Shown + player.ToString(CultureInfo.InvariantCulture);

    /// <summary>The player whom a guest's name means; null for any other name.</summary>
    public static long? Find(string shown) =>
        shown.StartsWith(Shown, StringComparison.OrdinalIgnoreCase) && long.TryParse(shown.AsSpan(Shown.Length), NumberStyles.None, CultureInfo.InvariantCulture, out long player) ? player : null;

    public static bool IsMadeUp(string stored) =>
        stored.Length == Stored.Length + Letters && stored.StartsWith(Stored, StringComparison.Ordinal) && stored.All(char.IsAsciiLetterOrDigit);
}
