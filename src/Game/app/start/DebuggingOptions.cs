namespace Felthaven.Game.App.Start;

/// <summary>Switches of the build.</summary>
public static class DebuggingOptions
{
    /// <summary>Leaves the tutorial out after the login.</summary>
    public static bool TurnTutorialOff => false;

    public static bool LoggingEnabled => true;

    /// <summary>Has no effect: the lobby always shows the missions.</summary>
    public static bool SingleMissionOff => true;
}
