using static Felthaven.Game.App.Start.KWSceneManager;

namespace Felthaven.Game.Lobby;

/// <summary>The name of the game stands on the screen until the server has agreed to talk with this version.</summary>
public sealed class SplashUI : Component
{
    [Scene(nameof(SceneType.SplashScene))]
    public static SceneObject Build() => new("Splash") { Children = [OpeningPicture.Build(), new SplashUI()] };

    protected override void OnStart() => Run(OpenTitle());

    static IEnumerator<Wait> OpenTitle()
    {
        NetData state = NetData.Instant;
        yield return Wait.Until(() => state.versionState == 1);
        Task<uint?> checksum = PatchService.AskChecksum();
        yield return Wait.For(checksum);
        state.localCrcPatchValue = checksum.Result ?? 0;
        KWSceneManager.Instant.ChangeScene(SceneType.TitleScene);
    }
}
