namespace Felthaven.Game.State;

/// <summary>A race between two clubs. The server sends none of this, so the values below always hold.</summary>
public sealed class ClubMatchInfo
{
    public int clubState { get; set; }
    public long remainTime { get; set; }
    public int gameRule1 { get; set; }
    public int gameRule2 { get; set; }

    /// <summary>Points at which a club reaches the goal.</summary>
    public int targetScore { get; set; } = 10;
}
