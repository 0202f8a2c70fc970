/*
 * Stores rows as bare values one after another, without a header, a row count or column names.
 * Write and Read both follow the table's Order, so a file can be read only with the order and the
 * column forms that it was written with. A number takes four or eight bytes, and a text follows
 * its length in bytes.
 */
using System.Text;
using Felthaven.Core.Data;

namespace Felthaven.Content.Rows;

/// <summary>The binary form of a table.</summary>
public static class TableFile
{
    public static byte[] Write(IEnumerable<Row> rows)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes); // little-endian everywhere
        foreach (var row in rows)
        {
            foreach (var (column, element) in row.Table.Order)
                Write(writer, row.Table.Columns[column].Form, row.Columns[column][element]);
        }
        return bytes.ToArray();
    }

    /// <summary>
    /// As an iterator, it reads the file only once the rows are asked for, and again for each new
    /// pass over them.
    /// </summary>
    public static IEnumerable<Row> Read(TableForm table, string file)
    {
        var reader = new TableReader(File.ReadAllBytes(file));
        while (reader.IsReadable)
        {
            var columns = table.Columns.Select(column => new Cell[column.Count]).ToArray();
            foreach (var (column, element) in table.Order)
                columns[column][element] = Read(reader, table.Columns[column].Form);
            // A row that breaks off in the middle is dropped. The others get a default Place,
            // since no source line belongs to them.
            if (!reader.IsCutShort)
                yield return new(table, default, columns);
        }
    }

    static void Write(BinaryWriter writer, StoredAs form, Cell cell)
    {
        if (form == StoredAs.Int32)
        {
            writer.Write((int)cell.Number);
        }
        else if (form == StoredAs.Int64)
        {
            writer.Write(cell.Number);
        }
        else if (cell.Text == null)
        {
            // A missing text is just the length 0, while an empty one has the length 1 and its
            // zero byte.
            writer.Write(0);
        }
        else
        {
            // The length includes the zero at the end: without a zero the game reads no text at all.
            var text = Encoding.UTF8.GetBytes(cell.Text + '\0');
            writer.Write(text.Length);
            writer.Write(text);
        }
    }

    static Cell Read(TableReader reader, StoredAs form) => form switch
    {
        StoredAs.Int32 => Cell.Of(reader.ReadInt32()),
        StoredAs.Int64 => Cell.Of(reader.ReadInt64()),
        _ => Cell.Of(reader.ReadString()),
    };
}
