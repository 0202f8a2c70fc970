namespace Felthaven.Game.App.Device;

/// <summary>Steps of a player that are reported to statistics and advertisers.</summary>
public enum Milestone
{
    Registered,
    TutorialDone,
    ThirdLevel,

    /// <summary>The player still comes after two weeks.</summary>
    Stayed,
    Purchase,
    Login,
}

/// <summary>Reports how the game is used. A desktop ignores these reports.</summary>
public sealed class FirebaseManager : ScriptSingleton<FirebaseManager>
{
    static readonly string[] events = ["join_group", "tutorial_complete", "level_up", "extra_user_7days", "ecommerce_purchase", "login"];

    public void Initialize() { }

    /// <param name="reached">What the player has just done.</param>
    /// <param name="worth">An amount of money, for the advertiser.</param>
    /// <param name="countsAgain">Whether each time counts, not only the first.</param>
    public static void Report(Milestone reached, string worth = "0", bool countsAgain = false)
    {
        string name = events[(int)reached];
        // Advertisers learn what their advertisements have led to, unless the parameters forbid it.
        if (PAM.Instant.isEnableAdWare)
            Stage.Host.Call(
                "AdWordsConversionReporter", PlayerSetting.Shared.Service("conversions"),
                PlayerSetting.Shared.Service($"conversion {name}"), worth, countsAgain);
        Stage.Host.Call("Firebase_SendLogEvent", name, "0");
    }
}
