namespace Felthaven.Content.Rows;

/// <summary>The cells of a line between tabs.</summary>
public sealed record SourceLine(Place Place, string[] Cells)
{
    /// <summary>All lines but comments and empty ones.</summary>
    public static IEnumerable<SourceLine> Read(string file)
    {
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            if (!string.IsNullOrWhiteSpace(line) && !line.StartsWith('#'))
                yield return new(new(file, number), line.Split('\t'));
        }
    }
}
