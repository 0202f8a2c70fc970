namespace Felthaven.Content.Rows;

/// <summary>A line of a source file, split into cells at its tabs.</summary>
public sealed record SourceLine(Place Place, string[] Cells)
{
    /// <summary>Leaves out comments and empty lines.</summary>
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
