namespace Felthaven.Game.State;

/// <summary>The race between two clubs. No answer tells of it.</summary>
public sealed class ClubMatchInfo
{
    public int clubState { get; set; }
    public long remainTime { get; set; }
    public int gameRule1 { get; set; }
    public int gameRule2 { get; set; }

    /// <summary>Points that a club races for.</summary>
    public int targetScore { get; set; } = 10;
}
