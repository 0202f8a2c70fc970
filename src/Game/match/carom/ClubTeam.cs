namespace Felthaven.Game.Match.Carom;

/// <summary>A club in a race of clubs.</summary>
public sealed class ClubTeam(long serialID)
{
    public long serialID { get; } = serialID;

    public int score { get; set; }

    /// <summary>Numbers the clubs that have reached the target score, in the order in which they were added; 0 for all others.</summary>
    public int goalPass { get; init; }
}
