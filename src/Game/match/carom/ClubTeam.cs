namespace Felthaven.Game.Match.Carom;

/// <summary>A club in a race of clubs.</summary>
public sealed class ClubTeam(long serialID)
{
    public long serialID { get; } = serialID;

    public int score { get; set; }

    /// <summary>Numbers the clubs that had already reached the target score when they were added; 0 for all others.</summary>
    public int goalPass { get; init; }
}
