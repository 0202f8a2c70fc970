namespace Felthaven.Server.Clubs;

/// <summary>Somebody in a club. What he has earned belongs to his time there.</summary>
public sealed class ClubMember
{
    public long Player { get; set; }

    public int Points { get; set; }

    public int WeekPoints { get; set; }
}
