using Felthaven.Content.Rows;
using Felthaven.Core.Data;

namespace Felthaven.Content.Checks;

/// <summary>Sprites and pictures that rows of the tables name. Somebody has to draw each of them.</summary>
public static class PictureNames
{
    /// <summary>Each name once, with a row that needs it. Names with a folder are pictures, the others sprites.</summary>
    /// <param name="resources">The folder that holds the built tables.</param>
    public static SortedDictionary<string, string> Find(string resources)
    {
        var found = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var table in Tables.All)
        {
            foreach (var row in TableFile.Read(table, Path.Combine(resources, "Table", table.Name + ".bytes")))
            {
                foreach (var name in table.Columns.SelectMany(column => NamesOf(row, column)))
                    found.TryAdd(name, $"{table.Name} {row.Index}");
            }
        }
        return found;
    }

    static IEnumerable<string> NamesOf(Row row, Column column) =>
        from pattern in column.Pictures
        let own = row[column.Name][0].Text
        where !string.IsNullOrEmpty(own)
        select row.Table.Columns
            .Where(other => pattern.Contains($"{{{other.Name}}}", StringComparison.Ordinal))
            .Aggregate(pattern.Replace("{0}", own), (name, other) => name.Replace($"{{{other.Name}}}", row[other.Name][0].Text))
            .TrimStart('/');
}
