namespace Felthaven.Server.Keeping;

/// <summary>Hands out the numbers of accounts, cues, clubs and everything else that has one.</summary>
[KeptAs("Serials")]
public sealed class Serials : Kept
{
    /// <summary>Smaller ones belong to the made-up players.</summary>
    const long First = 10_000;

    /// <summary>Cues, mails and much else stand within what is kept, and may have larger numbers than that.</summary>
    const long Beyond = 1_000_000;

    public long Last { get; set; } = First;

    public long Next()
    {
        // Should the last number be lost, no player may get another one's.
        if (Last == First && Work.Server.Memory.LargestNumber is > First and var known) Last = known + Beyond;
        return ++Last;
    }
}
