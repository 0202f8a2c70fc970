using Felthaven.Server.World;

namespace Felthaven.Server.Clubs.Battle;

/// <summary>
/// What the made-up clubs win. Each has its rooms, and another strength every season; their points grow as the season goes on. Nothing of it
/// is kept.
/// </summary>
static class SeededPoints
{
    const int Most = 90, Least = 1, PerWin = 10;

    /// <summary>How many clubs play in a game's rooms, from the cheapest on. In the dearest nobody has ever won.</summary>
    static readonly int[] crowds = [30, 24, 27, 16, 21, 12, 4, 9, 14, 6, 0, 0];

    public static IEnumerable<int> ClubsIn(int room) =>
        SeededClub.All.Select(static club => club.Serial).OrderBy(club => Hash(club, room, 0)).Take(crowds[Math.Min((room % 100) - 1, crowds.Length - 1)]);

    /// <param name="club">One of those that play there.</param>
    /// <param name="room">The room.</param>
    /// <param name="round">The season.</param>
    /// <param name="share">How much of it is over.</param>
    public static int Of(int club, int room, int round, double share)
    {
        double strength = Hash(club, room, round) / (double)uint.MaxValue;
        // Few are very good.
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
