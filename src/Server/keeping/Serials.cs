namespace Felthaven.Server.Keeping;

/// <summary>Hands out the numbers of accounts, cues, clubs and everything else that has one.</summary>
public sealed class Serials : Kept
{
    /// <summary>Smaller ones belong to the made-up players.</summary>
    public long Last { get; set; } = 10_000;

    public long Next() => ++Last;
}
