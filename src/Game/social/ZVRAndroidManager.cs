namespace Felthaven.Game.Social;

/// <summary>The one way to and from the machine's own side. Its answers come by name, each with one text.</summary>
public sealed class ZVRAndroidManager : MonoSingleton<ZVRAndroidManager>
{
    const string PermissionsGiven = "All_Permission_Have";

    public static ZVRAndroidManager Instance => Instant;

    /// <summary>The answer comes on a later frame and opens the splash scene.</summary>
    public void CheckPermission() => Stage.Host.Call("CheckPermission");

    protected override bool OnMessage(string message, object? argument)
    {
        switch (message)
        {
            case nameof(ZVRAndroid_NextProcessByPermission):
                ZVRAndroid_NextProcessByPermission(argument as string ?? "");
                return true;
            default:
                return false;
        }
    }

    static void ZVRAndroid_NextProcessByPermission(string message)
    {
        if (message != PermissionsGiven) return;
        NetworkSession.Instant.InApp_enterBackgroundParam = 1;
        Stage.Host.Call("StartService");
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.SplashScene);
    }
}
