namespace Felthaven.Game.App.Start;

/// <summary>Switches of the build.</summary>
public static class DebuggingOptions
{
    /// <summary>Whether new players skip the tutorial after the login.</summary>
    public static bool TurnTutorialOff => false;

    public static bool LoggingEnabled => true;

    /// <summary>Has no effect: the lobby always shows the missions.</summary>
    public static bool SingleMissionOff => true;
}
