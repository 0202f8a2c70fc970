/*
 * Goes through the tables, reports repeated indexes and then checks the cells of each row by what
 * their column declares: a number of an enum, a file, a text or a row of another table. Values
 * collects the numbers of a target column when they are first needed and keeps them in known for
 * the whole run. TakeFree proposes an index for a repeated one.
 */
using System.Globalization;
using Felthaven.Content.Rows;
using Felthaven.Core.Data;

namespace Felthaven.Content.Checks;

/// <summary>
/// Checks that each index is used once, no amount is below 0, and every text, row, number and file that a row names exists.
/// </summary>
static class ReferenceCheck
{
    public static void Run(Sources sources)
    {
        var known = new Dictionary<(string Table, string Column), HashSet<long>>();
        foreach (var rows in sources.Tables.Values)
        {
            var taken = rows.Select(static row => (long)row.Index).ToHashSet();
            // The first row with an index keeps it; the later ones are reported. With the indexes
            // 5, 5, 5 and 6 the second row is told that 7 is free and the third that 8 is.
            foreach (var twin in rows.GroupBy(row => row.Index).Where(group => group.Count() > 1).SelectMany(group => group.Skip(1)))
                sources.Problems.Add(
                    twin.Place, $"{twin.Table.Name} has a row {twin.Index} already; {TakeFree(twin.Index, taken)} is free.");
            foreach (var row in rows)
                CheckRow(row);
        }

        void CheckRow(Row row)
        {
            for (var place = 0; place < row.Columns.Length; place++)
            {
                var column = row.Table.Columns[place];
                foreach (var cell in row.Columns[place])
                {
                    // In a column that names rows, a number below 0 stands for none.
                    if (cell.Number < 0 && column.RowTable == null)
                        sources.Problems.Add(row.Place, $"{column.Name}: {cell.Number} is below 0.");
                    if (column.Names != null && !IsNumberOf(column.Names, column, cell))
                        sources.Problems.Add(
                            row.Place, $"{column.Name}: {column.Names.Name} has no number {cell.Text ?? $"{cell.Number}"}.");
                    if (column.File?.Replace("{0}", cell.Text) is { } file && !File.Exists(Path.Combine(sources.Folder, file)))
                        sources.Problems.Add(row.Place, $"{column.Name}: there is no file {file}.");
                    if (column.NamesText && TextKey(column, cell) is { } key && !sources.Texts.Has(key))
                        sources.Problems.Add(row.Place, $"{column.Name}: there is no text {key}.");
                    if (column.RowTable != null && cell.Number > 0 && !Values(column.RowTable, column.RowKey).Contains(cell.Number))
                        sources.Problems.Add(row.Place, $"{column.Name}: {column.RowTable} has no {column.RowKey} {cell.Number}.");
                }
            }
        }

        // Takes the first cell of each row. Later cells that name the same column get the same
        // set, so callers must not change it.
        HashSet<long> Values(string table, string column)
        {
            if (!known.TryGetValue((table, column), out var values))
                known[(table, column)] = values = [.. sources.Tables[table].Select(row => row[column][0].Number)];
            return values;
        }
    }

    /// <summary>
    /// Add returns false for an index in use, so the loop stops at the first free one from index
    /// upwards. It also reserves that one, which keeps the next call from proposing it again.
    /// </summary>
    static long TakeFree(long index, HashSet<long> taken)
    {
        while (!taken.Add(index))
            index++;
        return index;
    }

    /// <summary>In a column of numbers 0 is always allowed, since an empty cell is stored as 0.</summary>
    static bool IsNumberOf(Type names, Column column, Cell cell) => column.Form == StoredAs.Text
        ? int.TryParse(cell.Text, out var number) && Enum.IsDefined(names, number)
        : cell.Number == 0 || Enum.IsDefined(names, (int)cell.Number);

    /// <summary>
    /// Null means that there is no key to look up, as with 0 in a column of numbers.
    /// </summary>
    static string? TextKey(Column column, Cell cell) => column.Form == StoredAs.Text
        ? cell.Text
        : cell.Number == 0 ? null : cell.Number.ToString(CultureInfo.InvariantCulture);
}
