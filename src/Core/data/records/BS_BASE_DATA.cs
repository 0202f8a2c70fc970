namespace Felthaven.Core.Data.Records;

/// <summary>A record with the number by which everything else names it.</summary>
public abstract partial class BS_BASE_DATA : BS_DATA
{
    public int index { get; init; }
}
