namespace Felthaven.Game.App.Device;

/// <summary>Statistics of how the game is used. A desktop gathers none, and its host ignores them.</summary>
public sealed class FirebaseManager : ScriptSingleton<FirebaseManager>
{
    public void Initialize() { }

    /// <summary>A player has done what an advertisement was for.</summary>
    public static void AdWordsConversionReporter(int reportIndex) => Stage.Host.Call("AdWordsConversionReporter", reportIndex, "0", false);

    public static void SendLogEvent(int reportIndex, string value) => Stage.Host.Call("SendLogEvent", reportIndex, value);
}
