using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>
/// New players get a made-up name that nobody could remember. Until they choose their own, others see them as "Guest" with their number,
/// and can find them by it.
/// </summary>
public static class GuestName
{
    const string Stored = "Pool", Shown = "Guest";
    const int Letters = 12;

    /// <param name="letter">Returns a letter or digit at each call.</param>
    public static string MakeUp(Func<char> letter) => Stored + string.Concat(Enumerable.Range(0, Letters).Select(_ => letter()));

    /// <summary>The name that players see: a stored name that was made up is replaced by "Guest" and the player's number.</summary>
    public static string Of(string stored, long player) => IsMadeUp(stored) ? Of(player) : stored;

    public static string Of(long player) => Shown + player.ToString(CultureInfo.InvariantCulture);

    /// <summary>The player whom a guest's name means; null for any other name.</summary>
    public static long? Find(string shown) =>
        shown.StartsWith(Shown, StringComparison.OrdinalIgnoreCase)
        && long.TryParse(shown.AsSpan(Shown.Length), NumberStyles.None, CultureInfo.InvariantCulture, out long player)
            ? player
            : null;

    public static bool IsMadeUp(string stored) =>
        stored.Length == Stored.Length + Letters && stored.StartsWith(Stored, StringComparison.Ordinal)
        && stored.All(char.IsAsciiLetterOrDigit);
}
