namespace Felthaven.Game.App.Start;

/// <summary>Switches of the build.</summary>
public static class DebuggingOptions
{
    /// <summary>Leaves the tutorial out after the login.</summary>
    public static bool TurnTutorialOff => false;

    public static bool LoggingEnabled => true;

    /// <summary>Six game modes in the lobby's menu, without the extra entry for single missions.</summary>
    public static bool SingleMissionOff => true;
}
