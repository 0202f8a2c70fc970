namespace Felthaven.Server.Clubs;

/// <summary>A member of a club, and the points that they have earned since they joined.</summary>
public sealed class ClubMember
{
    public long Player { get; set; }

    public int Points { get; set; }

    public int WeekPoints { get; set; }
}
