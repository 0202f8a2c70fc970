namespace Felthaven.Server.Rankings;

/// <summary>Players by what they have won, the best first. Those who have won nothing are left out.</summary>
sealed class Ranking
{
    readonly Ranked[] rows;
    readonly Dictionary<long, Ranked> places;

    public Ranking(IEnumerable<(long Player, long Score)> players)
    {
        rows = [.. players.Where(static row => row.Score > 0).OrderByDescending(static row => row.Score).ThenBy(static row => row.Player)
            .Select(static (row, place) => new Ranked(row.Player, row.Score, place + 1))];
        places = rows.ToDictionary(static row => row.Player);
    }

    public int Count => rows.Length;

    public Ranked? Find(long player) => places.TryGetValue(player, out Ranked row) ? row : null;

    /// <summary>0 for a player who isn't ranked.</summary>
    public int RankOf(long player) => places.GetValueOrDefault(player).Rank;

    public Ranked[] Rows(int start, int count) => [.. rows.Skip(start).Take(count)];
}

readonly record struct Ranked(long Player, long Score, int Rank);
