namespace Felthaven.Game.Missions;

/// <summary>Leads a new player through his first steps.</summary>
public static class TutorialManager
{
    static TutorialManager() => Stage.Ended += static () =>
    {
        IsTutorialMode = IsTutorialClear = IsTutorialSlotClear = false;
        GetCurrentStep = 0;
    };

    /// <summary>A step is being shown.</summary>
    public static bool IsTutorialMode { get; set; }

    /// <summary>The one being shown.</summary>
    public static int GetCurrentStep { get; set; }

    /// <summary>The player has been through it, as the account knows.</summary>
    public static bool IsTutorialClear { get; set; }

    /// <summary>The same for the slot machine's.</summary>
    public static bool IsTutorialSlotClear { get; set; }
}
