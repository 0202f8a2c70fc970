namespace Felthaven.Core.Net.Protocol;

/// <summary>Used by generated code to cut the lists of a message that form a table to the same length.</summary>
static class Columns
{
    public static int Shortest(params ReadOnlySpan<int> lengths)
    {
        int shortest = lengths[0];
        foreach (int length in lengths)
            shortest = Math.Min(shortest, length);
        return shortest;
    }

    public static void Cut<T>(List<T> column, int rows) => column.RemoveRange(rows, column.Count - rows);
}
