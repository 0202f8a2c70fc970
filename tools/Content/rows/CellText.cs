/*
 * Converts between the text of a designer's cell and the stored values of its column. Parse splits
 * the text into lists at ';' and elements at '|', and ParseElement turns each element into a text,
 * a named value, a formula's result or a plain number. Format goes the other way and writes a name
 * where the column has one for the number. Input that can't be read ends in an exception, which
 * TableSource reports with the line.
 */
using System.Globalization;
using Felthaven.Core.Data;

namespace Felthaven.Content.Rows;

/// <summary>Turns what a designer writes in a cell into stored values, and back.</summary>
public static class CellText
{
    /// <param name="n">A line can make several rows; this counts them from 1.</param>
    /// <exception cref="FormatException">Says what is wrong.</exception>
    public static Cell[] Parse(Column column, string text, int n)
    {
        var cells = new Cell[column.Count];
        if (text == "")
            return cells;
        // Such a column holds a single element, so '|' and ';' stay part of its text.
        if (column.Length == 0)
        {
            cells[0] = ParseElement(column, text, n);
            return cells;
        }
        var lists = column.Rows > 1 ? text.Split(';') : [text];
        if (lists.Length > column.Rows)
            throw new FormatException($"{column.Name} has {lists.Length} lists, but room for {column.Rows}.");
        for (var row = 0; row < lists.Length; row++)
        {
            var elements = lists[row].Split('|');
            if (elements.Length > column.Length)
                throw new FormatException($"{column.Name} has {elements.Length} elements, but room for {column.Length}.");
            // With a Length of 3 and two Rows, "1|2;5" fills cells 0, 1 and 3. Cells that get no
            // element keep the number 0 and no text.
            for (var place = 0; place < elements.Length; place++)
                cells[(row * column.Length) + place] = ParseElement(column, elements[place], n);
        }
        return cells;
    }

    public static string Format(Column column, Cell[] cells)
    {
        // Chunk refuses a size of 0, which is the Length of a column with a single element.
        var lists = cells.Chunk(Math.Max(1, column.Length))
            .Select(list => string.Join('|', list.Select(cell => FormatElement(column, cell))));
        return string.Join(';', lists);
    }

    static Cell ParseElement(Column column, string text, int n)
    {
        if (column.Form == StoredAs.Text)
            return Cell.Of(text == "" ? null : text);
        text = text.Trim();
        if (text == "")
            return default;
        // TryParse accepts digits as well as names. IsDefined turns down numbers that have no
        // name, and these are then read below as plain numbers.
        if (column.Names != null && Enum.TryParse(column.Names, text, out var named) && Enum.IsDefined(column.Names, named))
            return Cell.Of(Convert.ToInt32(named, CultureInfo.InvariantCulture));
        long number;
        if (text.StartsWith('='))
            number = Formula.Evaluate(text[1..], n);
        else if (!long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number))
            throw new FormatException(
                $"{column.Name}: \"{text}\" is no {(column.Names == null ? "whole number" : "name of " + column.Names.Name)}.");
        if (column.Form == StoredAs.Int32 && number is < int.MinValue or > int.MaxValue)
            throw new FormatException($"{column.Name}: {number} is too large.");
        return Cell.Of(number);
    }

    static string? FormatElement(Column column, Cell cell)
    {
        if (column.Form == StoredAs.Text)
            return cell.Text;
        var name = column.Names == null ? null : Enum.GetName(column.Names, (int)cell.Number);
        return name ?? cell.Number.ToString(CultureInfo.InvariantCulture);
    }
}
