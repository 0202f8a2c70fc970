using Felthaven.Server.World;

namespace Felthaven.Server.Clubs.Battle;

/// <summary>
/// Points that the made-up clubs win. Each club plays in certain rooms, with another strength every season, and its points grow as the
/// season goes on. All of this is computed, and nothing stored.
/// </summary>
static class SeededPoints
{
    const int Most = 90, Least = 1, PerWin = 10;

    /// <summary>
    /// How many made-up clubs play in each room of a game, from the cheapest on. The eleventh and all dearer ones have none.
    /// </summary>
    static readonly int[] crowds = [30, 24, 27, 16, 21, 12, 4, 9, 14, 6, 0, 0];

    public static IEnumerable<int> ClubsIn(int room) =>
        SeededClub.All.Select(static club => club.Serial)
            .OrderBy(club => Hash(club, room, 0)).Take(crowds[Math.Min((room % 100) - 1, crowds.Length - 1)]);

    /// <param name="club">A club from <see cref="ClubsIn"/>.</param>
    /// <param name="round">Number of the season.</param>
    /// <param name="share">How much of the season is over, from 0 to 1.</param>
    public static int Of(int club, int room, int round, double share)
    {
        double strength = Hash(club, room, round) / (double)uint.MaxValue;
        // Squared, so that only few clubs are very good.
        int wins = Least + (int)(Most * strength * strength);
        return (int)(wins * share) * PerWin;
    }

    static uint Hash(int club, int room, int round)
    {
        uint hash = 2166136261;
        foreach (int part in (ReadOnlySpan<int>)[club, room, round])
        {
            hash = unchecked((hash ^ (uint)part) * 16777619);
            hash ^= hash >> 15;
            hash = unchecked(hash * 0x85EBCA6B);
            hash ^= hash >> 13;
        }

        return hash;
    }
}
