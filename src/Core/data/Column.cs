using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data;

/// <summary>A field of a table as the file holds it, with what it may refer to.</summary>
public sealed record Column(string Name, StoredAs Form)
{
    /// <summary>Elements of a list; 0 for a single value.</summary>
    public int Length { get; init; }

    /// <summary>A block has this many lists.</summary>
    public int Rows { get; init; } = 1;

    /// <summary>Takes turns with its neighbours: the first element of each, then the second of each.</summary>
    public bool IsInterleaved { get; init; }

    /// <summary>The enumeration whose names can stand for the numbers.</summary>
    public Type? Names { get; init; }

    public bool NamesText { get; init; }

    /// <summary>The table that has a row with this value in its column <see cref="RowKey"/>.</summary>
    public string? NamesRowOf { get; init; }

    public string RowKey { get; init; } = "";

    /// <summary>Patterns of the sprites that the field names.</summary>
    public IReadOnlyList<string> Pictures { get; init; } = [];

    /// <summary>The column that tells what kind of thing this one names; null where it names none.</summary>
    public string? KindIn { get; init; }

    public ThingKinds Kinds { get; init; }

    /// <summary>Pattern of the source file that the field names.</summary>
    public string? File { get; init; }

    public int Count => Math.Max(1, Length) * Rows;
}
