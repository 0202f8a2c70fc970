/*
 * Collects the names of the drawn sprites, then looks up the names that the picture columns of the
 * rows ask for. Upper and lower case must match.
 */
using Felthaven.Content.Rows;
using Felthaven.Core.Data;

namespace Felthaven.Content.Checks;

/// <summary>Checks that each sprite named in a row has been drawn.</summary>
static class PictureCheck
{
    public static void Run(Sources sources)
    {
        // A sprite is either an SVG file of its own or a line in a TSV file, with its name in the
        // first column.
        var drawn = sources.FilesOf("sprites", "*.svg").Select(file => Path.GetFileNameWithoutExtension(file))
            .Concat(sources.FilesOf("sprites", "*.tsv").SelectMany(File.ReadLines).Select(line => line.Split('\t')[0]))
            .ToHashSet(StringComparer.Ordinal);
        foreach (var row in sources.Tables.Values.SelectMany(rows => rows))
        {
            foreach (var (column, name) in row.Table.Columns.SelectMany(column => NamesOf(row, column)))
            {
                if (!drawn.Contains(name))
                    sources.Problems.Add(row.Place, $"{column.Name}: there is no sprite \"{name}\".");
            }
        }
    }

    /// <summary>
    /// A cell "7" and the pattern "cue_{0}" ask for "cue_7"; an empty cell asks for nothing. Only
    /// the column's first cell counts.
    /// </summary>
    static IEnumerable<(Column Column, string Name)> NamesOf(Row row, Column column) =>
        from pattern in column.Pictures
        let own = row[column.Name][0].Text
        where !string.IsNullOrEmpty(own)
        select (column, pattern.Replace("{0}", own));
}
