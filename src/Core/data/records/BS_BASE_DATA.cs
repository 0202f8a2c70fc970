namespace Felthaven.Core.Data.Records;

/// <summary>A record with a number, by which other records and messages refer to it.</summary>
public abstract partial class BS_BASE_DATA : BS_DATA
{
    public int index { get; init; }
}
