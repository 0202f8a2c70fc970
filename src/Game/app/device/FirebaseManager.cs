namespace Felthaven.Game.App.Device;

/// <summary>What players reach, as statistics and advertisers count it.</summary>
public enum Milestone
{
    Registered,
    TutorialDone,
    ThirdLevel,

    /// <summary>Still comes after two weeks.</summary>
    Stayed,
    Purchase,
    Login,
}

/// <summary>Statistics of how the game is used. A desktop gathers none, and its host ignores them.</summary>
public sealed class FirebaseManager : ScriptSingleton<FirebaseManager>
{
    static readonly string[] events = ["join_group", "tutorial_complete", "level_up", "extra_user_7days", "ecommerce_purchase", "login"];

    public void Initialize() { }

    /// <param name="reached">By the player, just now.</param>
    /// <param name="worth">In money, for the advertiser.</param>
    /// <param name="countsAgain">Each time anew, and not only the first.</param>
    public static void Report(Milestone reached, string worth = "0", bool countsAgain = false)
    {
        string name = events[(int)reached];
        // Whoever has paid for an advertisement hears what has come of it, unless the parameters forbid that.
        if (PAM.Instant.isEnableAdWare)
            Stage.Host.Call("AdWordsConversionReporter", PlayerSetting.Shared.Service("conversions"), PlayerSetting.Shared.Service($"conversion {name}"), worth, countsAgain);
        Stage.Host.Call("Firebase_SendLogEvent", name, "0");
    }
}
