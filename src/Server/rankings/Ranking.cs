namespace Felthaven.Server.Rankings;

/// <summary>
/// Real and made-up players together, by what they have won, the best first. Those who have won nothing are left out. Ranks are found by
/// binary search in both lists, and only the asked rows are merged.
/// </summary>
sealed class Ranking(ScoreList players, ScoreList madeUp)
{
    public int Count => players.Count + madeUp.Count;

    public Ranked? Find(long player)
    {
        long score = players.ScoreOf(player) + madeUp.ScoreOf(player);
        return score > 0 ? RankedAs(new(player, score)) : null;
    }

    /// <summary>0 for a player who isn't ranked.</summary>
    public int RankOf(long player) => Find(player)?.Rank ?? 0;

    /// <param name="start">The place of the first row, from 0.</param>
    /// <param name="count">How many rows to take, if there are as many.</param>
    public IEnumerable<Ranked> Rows(int start, int count)
    {
        int place = CountAmongFirst(start), other = start - place;
        for (; count > 0 && (place < players.Count || other < madeUp.Count); count--)
        {
            bool isReal = other >= madeUp.Count || (place < players.Count && players[place].CompareTo(madeUp[other]) < 0);
            ScoreEntry row = isReal ? players[place++] : madeUp[other++];
            yield return new(row.Number, row.Score, place + other);
        }
    }

    Ranked RankedAs(ScoreEntry row) => new(row.Number, row.Score, 1 + players.CountBefore(row) + madeUp.CountBefore(row));

    /// <summary>How many of the first rows are real players.</summary>
    int CountAmongFirst(int rows)
    {
        int least = 0, most = players.Count;
        while (least < most)
        {
            int middle = (least + most) / 2;
            if (RankedAs(players[middle]).Rank > rows) most = middle;
            else least = middle + 1;
        }

        return least;
    }
}

readonly record struct Ranked(long Player, long Score, int Rank);
