namespace Felthaven.Server.Gifts;

/// <summary>On how many days a player has taken a daily reward, and when more can be taken.</summary>
public sealed class StampCard
{
    /// <summary>The card's first day.</summary>
    public DateTime Begins { get; set; }

    /// <summary>The day after the card's last one.</summary>
    public DateTime Ends { get; set; }

    public int Days { get; set; }

    /// <summary>The day of the last stamp.</summary>
    public DateTime Last { get; set; }

    /// <summary>How many rewards the card has; 0 for one on each day until it ends.</summary>
    public int Most { get; set; }

    /// <summary>What a bought pack brings a day.</summary>
    public int Amount { get; set; }

    /// <summary>Whether the card is shown on this day. A full one still is on the day of its last stamp.</summary>
    public bool IsOpen(DateTime today) => today >= Begins && today < Ends && (Most == 0 || Days < Most || Last == today);
}
