namespace Felthaven.Content;

/// <summary>What is wrong with the sources, in the form in which build and editor show errors.</summary>
public sealed class Problems
{
    readonly List<string> found = [];

    public IReadOnlyList<string> Found => found;

    public void Add(Place place, string text) => found.Add($"{place.File}({place.Line}): error CONTENT: {text}");
}

/// <summary>A line of a source file, counted from 1.</summary>
public readonly record struct Place(string File, int Line);
