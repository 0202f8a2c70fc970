namespace Felthaven.Server.Gifts;

/// <summary>So many days on which a player has taken his reward, and when he can take others.</summary>
public sealed class StampCard
{
    /// <summary>Its first day.</summary>
    public DateTime Begins { get; set; }

    /// <summary>The day after its last one.</summary>
    public DateTime Ends { get; set; }

    public int Days { get; set; }

    /// <summary>The day of the last stamp.</summary>
    public DateTime Last { get; set; }

    /// <summary>How many days there are to take; 0 for one each day.</summary>
    public int Most { get; set; }

    /// <summary>What a bought pack brings a day.</summary>
    public int Amount { get; set; }

    /// <summary>A full card can be seen until the day is over.</summary>
    public bool IsOpen(DateTime today) => today >= Begins && today < Ends && (Most == 0 || Days < Most || Last == today);
}
