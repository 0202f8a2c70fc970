namespace Felthaven.Server.Clubs.Battle;

/// <summary>
/// How the clubs stand in a room of the battle. What members win is stored in a list for each room and season; what made-up clubs win
/// besides is computed, and grows with the hour.
/// </summary>
sealed class RoomRanking
{
    readonly ScoreList earned;

    /// <summary>Clubs with computed points, the best first, with all their points.</summary>
    readonly ScoreEntry[] seeded;

    /// <param name="context">The current request.</param>
    /// <param name="room">Number of the <see cref="BattleRoom"/>.</param>
    /// <param name="round">Number of the season.</param>
    /// <param name="share">How much of the season is over, from 0 to 1.</param>
    public RoomRanking(RequestContext context, int room, int round, double share)
    {
        earned = context.Scores(ListOf(room, round));
        ClubRegister clubs = context.Clubs;
        seeded = [.. SeededPoints.ClubsIn(room).Where(clubs.Exists)
            .Select(club => new ScoreEntry(club, earned.ScoreOf(club) + SeededPoints.Of(club, room, round, share)))
            .Where(static row => row.Score > 0).Order()];
        Count = earned.Count + seeded.Count(row => earned.ScoreOf(row.Number) == 0);
    }

    /// <summary>How many clubs have points.</summary>
    public int Count { get; }

    public static string ListOf(int room, int round) => $"Clubs in room {room}, season {round}";

    /// <summary>Rank 0 for a club without points.</summary>
    public Standing Of(int club)
    {
        ScoreEntry row = Array.Find(seeded, one => one.Number == club) is { Score: > 0 } all ? all : new(club, earned.ScoreOf(club));
        if (row.Score == 0) return default;
        // In the list, clubs with computed points stand too low.
        int before = earned.CountBefore(row)
            - seeded.Count(one => earned.ScoreOf(one.Number) is > 0 and var score && new ScoreEntry(one.Number, score).CompareTo(row) < 0);
        return StandingOf(row, before + seeded.Count(one => one.CompareTo(row) < 0));
    }

    /// <summary>The first clubs, the best first.</summary>
    public IEnumerable<Standing> Best(int count) =>
        Enumerable.Range(0, Math.Min(earned.Count, count + seeded.Length)).Select(place => earned[place])
            .Where(row => !Array.Exists(seeded, one => one.Number == row.Number)).Concat(seeded).Order().Take(count).Select(StandingOf);

    Standing StandingOf(ScoreEntry row, int place) => new((int)row.Number, (int)row.Score, place + 1, Count);
}
