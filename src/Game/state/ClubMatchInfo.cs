namespace Felthaven.Game.State;

/// <summary>A race between two clubs. The server sends nothing about it, so the value below always holds.</summary>
public class ClubMatchInfo
{
    /// <summary>Points at which a club reaches the goal.</summary>
    public int targetScore { get; set; } = 10;
}
