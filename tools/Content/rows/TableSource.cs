/*
 * Turns a tab-separated source file into rows. Read takes the first line that is neither blank nor
 * a comment as the header, which FindColumns maps to the table's columns. Each later line goes to
 * ReadRows, which makes a row for every index in the line's range and leaves the other cells to
 * CellText. Mistakes in the content are added to the problems and reading goes on, so the returned
 * list can lack rows when there are problems.
 */
using System.Globalization;
using Felthaven.Core.Data;

namespace Felthaven.Content.Rows;

/// <summary>Reads a table as the designer wrote it.</summary>
public sealed class TableSource(TableForm table, Problems problems)
{
    public List<Row> Read(string file)
    {
        var rows = new List<Row>();
        int[]? places = null;
        foreach (var line in SourceLine.Read(file))
        {
            if (places == null)
                places = FindColumns(line);
            else if (line.Cells.Length > places.Length)
                problems.Add(line.Place, $"{line.Cells.Length} cells, but {places.Length} columns.");
            else
                rows.AddRange(ReadRows(line, places));
        }
        if (places == null)
            problems.Add(new(file, 1), "The first line must name the columns.");
        return rows;
    }

    /// <summary>Returns the table's column for each cell of a line, and -1 for unknown ones.</summary>
    int[] FindColumns(SourceLine header)
    {
        var names = table.Columns.Select(column => column.Name).ToList();
        var places = header.Cells.Select(name => names.IndexOf(name)).ToArray();
        foreach (var unknown in header.Cells.Where(name => !names.Contains(name)))
            problems.Add(header.Place, $"{table.Name} has no column \"{unknown}\".");
        foreach (var twice in header.Cells.GroupBy(name => name).Where(group => group.Count() > 1))
            problems.Add(header.Place, $"Column \"{twice.Key}\" stands there twice.");
        if (places.Length == 0 || places[0] != 0)
            problems.Add(header.Place, "The first column must be \"index\".");
        return places;
    }

    IEnumerable<Row> ReadRows(SourceLine line, int[] places)
    {
        if (!TryReadRange(line.Cells[0], out var first, out var last))
        {
            problems.Add(line.Place, $"\"{line.Cells[0]}\" is no index.");
            yield break;
        }
        // For a line with the index "5..8", the cell "=100+25*n" gives the four rows 125, 150, 175
        // and 200, since n starts at 1 in each line.
        for (var index = first; index <= last; index++)
        {
            var columns = table.Columns.Select(column => new Cell[column.Count]).ToArray();
            columns[0][0] = Cell.Of(index);
            for (var cell = 1; cell < line.Cells.Length; cell++)
            {
                // The header's unknown names are reported already, so their cells are passed over
                // silently.
                if (places[cell] < 0)
                    continue;
                try
                {
                    columns[places[cell]] = CellText.Parse(table.Columns[places[cell]], line.Cells[cell], index - first + 1);
                }
                catch (Exception problem) when (problem is FormatException or OverflowException)
                {
                    problems.Add(line.Place, problem.Message);
                    // Gives up this row and the rest of the range, so that a bad cell is reported
                    // once and not for each index. Rows made before it stay.
                    yield break;
                }
            }
            yield return new(table, line.Place, columns);
        }
    }

    /// <summary>
    /// "5..8" gives 5 and 8. "7" has only one part, which is both the first and the last, so it
    /// gives 7 and 7. Only digits pass, without signs or spaces, and a range has at most 100,000
    /// indexes.
    /// </summary>
    static bool TryReadRange(string text, out int first, out int last)
    {
        var ends = text.Split("..");
        // Has to be set here, because the && below may stop before the second TryParse sets it.
        last = 0;
        return int.TryParse(ends[0], NumberStyles.None, CultureInfo.InvariantCulture, out first)
            && int.TryParse(ends[^1], NumberStyles.None, CultureInfo.InvariantCulture, out last)
            && ends.Length <= 2 && first <= last && last - first < 100_000;
    }
}
