using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data;

/// <summary>Name and columns of a table: all that is needed to write, list and check it.</summary>
public abstract class TableForm(string name, Column[] columns)
{
    public string Name => name;

    public IReadOnlyList<Column> Columns => columns;

    /// <summary>Column and element of each value of a row, in the order of the file.</summary>
    public IReadOnlyList<(int Column, int Element)> Order { get; } = [.. FindOrder(columns)];

    internal abstract Sheet Read(TextAsset file);

    static IEnumerable<(int Column, int Element)> FindOrder(Column[] columns)
    {
        for (var first = 0; first < columns.Length;)
        {
            var last = first + 1;
            while (columns[first].IsInterleaved && last < columns.Length && columns[last].IsInterleaved)
                last++;
            for (var element = 0; element < columns[first].Count; element++)
                for (var column = first; column < last; column++)
                    yield return (column, element);
            first = last;
        }
    }
}

public sealed class TableForm<T>(string name, Column[] columns) : TableForm(name, columns) where T : BS_BASE_DATA, IRecord<T>
{
    internal override Sheet Read(TextAsset file) => new Sheet<T>(ReadRows(file.Bytes));

    /// <summary>All complete rows. A faulty row is left out, and so is a last row that the end of the file cuts off.</summary>
    public List<T> ReadRows(byte[] file)
    {
        var rows = new List<T>();
        var reader = new TableReader(file);
        while (reader.IsReadable)
        {
            try
            {
                var row = T.Read(reader);
                if (reader.IsCutShort)
                {
                    Log.Error($"Table {Name} is damaged: it ends within its row {rows.Count + 1}.");
                    break;
                }
                row.Prepare();
                rows.Add(row);
            }
            catch (Exception problem) when (problem is FormatException or OverflowException or ArgumentException)
            {
                Log.Error($"Table {Name}, row {rows.Count + 1}: Read Error cause : {problem.Message}");
            }
        }
        return rows;
    }
}
