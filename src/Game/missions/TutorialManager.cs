namespace Felthaven.Game.Missions;

/// <summary>Leads a new player through his first steps.</summary>
public static class TutorialManager
{
    /// <summary>A step is being shown.</summary>
    public static bool IsTutorialMode { get; set; }
}
