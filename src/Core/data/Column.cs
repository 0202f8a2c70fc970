using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data;

/// <summary>A field of a table as the file holds it, with what it may refer to.</summary>
public sealed record Column(string Name, StoredAs Form)
{
    /// <summary>Elements of a list; 0 for a single value.</summary>
    public int Length { get; init; }

    /// <summary>Number of lists in a two-dimensional array; 1 for anything else.</summary>
    public int Rows { get; init; } = 1;

    /// <summary>Whether this column and its neighbours are stored in turns: the first element of each, then the second of each.</summary>
    public bool IsInterleaved { get; init; }

    /// <summary>The enumeration whose names can stand for the numbers in the source tables.</summary>
    public Type? Names { get; init; }

    public bool NamesText { get; init; }

    /// <summary>The table that has a row with this value in its column <see cref="RowKey"/>.</summary>
    public string? RowTable { get; init; }

    public string RowKey { get; init; } = "";

    /// <summary>Patterns for the names of the field's sprites; {0} stands for the field's value.</summary>
    public IReadOnlyList<string> Pictures { get; init; } = [];

    /// <summary>
    /// The column that decides to which kind of thing this one refers, and so to which table; null if no other column decides it.
    /// </summary>
    public string? KindIn { get; init; }

    public ThingKinds Kinds { get; init; }

    /// <summary>Pattern for the path of the source file that the field names; {0} stands for the field's value.</summary>
    public string? File { get; init; }

    public int Count => Math.Max(1, Length) * Rows;
}
