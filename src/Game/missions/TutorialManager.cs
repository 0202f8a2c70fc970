namespace Felthaven.Game.Missions;

/// <summary>Leads a new player through his first steps.</summary>
public static class TutorialManager
{
    static TutorialManager() => Stage.Ended += static () =>
    {
        IsTutorialMode = false;
        GetCurrentStep = 0;
    };

    /// <summary>A step is being shown.</summary>
    public static bool IsTutorialMode { get; set; }

    /// <summary>The one being shown.</summary>
    public static int GetCurrentStep { get; set; }
}
