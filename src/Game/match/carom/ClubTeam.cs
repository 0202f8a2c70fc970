namespace Felthaven.Game.Match.Carom;

/// <summary>A club in a race of clubs.</summary>
/// <param name="serialID">The club's.</param>
public sealed class ClubTeam(long serialID)
{
    public long serialID { get; } = serialID;

    public int score { get; set; }

    /// <summary>1 for the first club that had all points; 0 as long as there are some to go.</summary>
    public int goalPass { get; init; }
}
