/*
 * Keeps a table's rows in their order and indexes them once, on construction; the base without a
 * type parameter lets DocumentTable hold sheets of different rows in one dictionary.
 */
using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data;

abstract class Sheet;

/// <summary>The rows of a loaded table.</summary>
sealed class Sheet<T>(List<T> rows) : Sheet where T : BS_BASE_DATA
{
    readonly Dictionary<int, T> byIndex = FirstOfEach(rows);

    public List<T> Rows => rows;

    public T? Find(int index) => byIndex.GetValueOrDefault(index);

    /// <summary>
    /// TryAdd keeps the earlier row if an index repeats.
    /// </summary>
    static Dictionary<int, T> FirstOfEach(List<T> rows)
    {
        var found = new Dictionary<int, T>(rows.Count);
        foreach (var row in rows)
            found.TryAdd(row.index, row);
        return found;
    }
}
