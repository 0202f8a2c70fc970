namespace Felthaven.Server.Storage;

/// <summary>Hands out the numbers of accounts, cues, clubs and everything else that has one.</summary>
[StorageName("Serials")]
public sealed class Serials : Entity
{
    /// <summary>Smaller ones belong to the made-up players.</summary>
    const long First = 10_000;

    /// <summary>Added to the largest number in the file, since cues, mails and much else inside entities may have larger ones.</summary>
    const long Beyond = 1_000_000;

    public long Last { get; set; } = First;

    public long Next()
    {
        // If the last number was lost, the next ones begin far above all known ones, so that nobody gets another player's.
        if (Last == First && Context.Server.Entities.LargestNumber is > First and var known) Last = known + Beyond;
        return ++Last;
    }
}
