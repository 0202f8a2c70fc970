using Felthaven.Core.Data;

namespace Felthaven.Content.Rows;

/// <summary>A row of a table, with the elements of each column.</summary>
public sealed record Row(TableForm Table, Place Place, Cell[][] Columns)
{
    public int Index => (int)Columns[0][0].Number;

    public Cell[] this[string column]
    {
        get
        {
            for (var place = 0; place < Columns.Length; place++)
                if (Table.Columns[place].Name == column)
                    return Columns[place];
            throw new ArgumentException($"{Table.Name} has no column {column}.");
        }
    }
}
