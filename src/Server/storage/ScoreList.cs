using System.Runtime.InteropServices;

namespace Felthaven.Server.Storage;

/// <summary>
/// Players, clubs, shots or cups by their scores, the highest first; of equal scores, the smaller number comes first. A list stays in
/// memory, so that a rank costs the same among a hundred players and among a hundred thousand.
/// </summary>
public sealed class ScoreList
{
    readonly List<ScoreEntry> rows;
    readonly Dictionary<long, long> scores;

    internal ScoreList(List<ScoreEntry> rows)
    {
        rows.Sort();
        (this.rows, scores) = (rows, rows.ToDictionary(static row => row.Number, static row => row.Score));
    }

    public int Count => rows.Count;

    /// <param name="place">From 0.</param>
    public ScoreEntry this[int place] => rows[place];

    /// <summary>Returns the rows from this place on, or fewer if the list ends before.</summary>
    public IEnumerable<ScoreEntry> Rows(int start, int count)
    {
        for (int place = Math.Max(start, 0); count > 0 && place < rows.Count; count--) yield return rows[place++];
    }

    /// <summary>0 for a number that isn't in the list.</summary>
    public long ScoreOf(long number) => scores.GetValueOrDefault(number);

    /// <summary>How many rows come before this one, which needn't be in the list itself.</summary>
    public int CountBefore(ScoreEntry row)
    {
        int place = rows.BinarySearch(row);
        return place < 0 ? ~place : place;
    }

    internal void Set(long number, long score)
    {
        ScoreEntry row = new(number, score);
        if (!scores.TryGetValue(number, out long before))
        {
            if (score > 0) rows.Insert(~rows.BinarySearch(row), row);
        }
        else if (score <= 0)
        {
            rows.RemoveAt(rows.BinarySearch(new(number, before)));
        }
        else if (score != before)
        {
            Move(rows.BinarySearch(new(number, before)), row);
        }

        if (score > 0) scores[number] = score;
        else scores.Remove(number);
    }

    /// <summary>
    /// Moves only the rows between the two places. Removing the row and inserting it again would move all that follow, perhaps 100,000.
    /// </summary>
    void Move(int from, ScoreEntry row)
    {
        int to = ~rows.BinarySearch(row);
        Span<ScoreEntry> all = CollectionsMarshal.AsSpan(rows);
        if (to <= from)
        {
            all[to..from].CopyTo(all[(to + 1)..]);
            all[to] = row;
        }
        else
        {
            all[(from + 1)..to].CopyTo(all[from..]);
            all[to - 1] = row;
        }
    }
}
