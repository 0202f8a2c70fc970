namespace Felthaven.Game.App.Device;

/// <summary>
/// The phone's games service: achievements for levels, and a leaderboard. A desktop has none, so nobody is signed in there.
/// </summary>
public sealed class GooglePlay : MonoSingleton<GooglePlay>
{
    /// <summary>Each of these levels is an achievement.</summary>
    static readonly int[] levels = [5, 10, 20, 30, 50];

    public static bool IsLogin => Stage.Host.AskFlag("GPGIsSigned");

    public void Initialize() { }

    public static void Login() => Stage.Host.Call("GPGSignIn");

    public static void Logout() => Stage.Host.Call("GPGSignOut");

    /// <summary>Sends the achievements for all levels so far, even those that the service knows already.</summary>
    public static void SendCurrentLevel()
    {
        if (!IsLogin) return;
        int level = NetData.Instant.AccountProfile.account.lv;
        foreach (int reached in levels)
        {
            if (level >= reached) Stage.Host.Call("GPGUnlockAchievement", PlayerSetting.Shared.Service($"achievement level {reached}"));
        }

        Stage.Host.Call("GPGSubmitLeaderBoardScore", PlayerSetting.Shared.Service("leaderboard level"), level);
    }

    public static void OpenAchievements()
    {
        if (IsLogin) Stage.Host.Call("GPGOpenAchievements");
    }

    public static void OpenLeaderBoards()
    {
        if (IsLogin) Stage.Host.Call("GPGOpenLeaderBoards");
    }
}
