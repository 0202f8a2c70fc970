using Felthaven.Core.Data;
using Felthaven.Server.World;

namespace Felthaven.Server.Clubs;

/// <summary>Rules for the names and texts of clubs.</summary>
static class ClubWords
{
    public const int LongestText = 200;

    const int ShortestName = 2, LongestName = 20;

    public static bool IsRightLength(string name) => name.Length is >= ShortestName and <= LongestName;

    /// <summary>Letters, digits and single blanks are allowed, but no blocked words.</summary>
    public static bool IsAllowed(RequestContext context, string name) =>
        !NicknameLetters.ContainsWrongChar(name.Replace(" ", "", StringComparison.Ordinal))
        && !name.Contains("  ", StringComparison.Ordinal) && !context.Data.BlockedWords.Holds(name);

    /// <param name="name">Capital and small letters count as the same.</param>
    /// <param name="own">The club that may have this name already and keep it.</param>
    public static bool IsTaken(RequestContext context, string name, Club? own = null) =>
        name.Equals(SeededClub.None.Name, StringComparison.OrdinalIgnoreCase)
        || (context.Clubs.SerialOf(name) is not 0 and var club && club != own?.Serial);
}
