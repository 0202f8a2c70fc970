namespace Felthaven.Server.Keeping;

/// <summary>
/// Players, clubs or shots by their scores, the highest first; of equal scores, the smaller number comes first. A list stays in memory, so that a rank
/// costs the same among a hundred players and among a hundred thousand.
/// </summary>
public sealed class ScoreList
{
    readonly List<Scored> rows;
    readonly Dictionary<long, long> scores;

    internal ScoreList(List<Scored> rows)
    {
        rows.Sort();
        (this.rows, scores) = (rows, rows.ToDictionary(static row => row.Number, static row => row.Score));
    }

    public int Count => rows.Count;

    /// <param name="place">From 0.</param>
    public Scored this[int place] => rows[place];

    /// <summary>Returns the rows from this place on, or fewer if the list ends before.</summary>
    public IEnumerable<Scored> Rows(int start, int count)
    {
        for (int place = Math.Max(start, 0); count > 0 && place < rows.Count; count--) yield return rows[place++];
    }

    /// <summary>0 for a number that isn't in the list.</summary>
    public long ScoreOf(long number) => scores.GetValueOrDefault(number);

    /// <summary>How many rows come before this one, which needn't be in the list itself.</summary>
    public int CountBefore(Scored row)
    {
        int place = rows.BinarySearch(row);
        return place < 0 ? ~place : place;
    }

    internal void Set(long number, long score)
    {
        if (scores.Remove(number, out long before)) rows.RemoveAt(rows.BinarySearch(new(number, before)));
        if (score <= 0) return;
        scores[number] = score;
        Scored row = new(number, score);
        rows.Insert(~rows.BinarySearch(row), row);
    }
}
