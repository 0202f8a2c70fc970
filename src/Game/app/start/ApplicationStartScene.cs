namespace Felthaven.Game.App.Start;

/// <summary>The first scene. It sets the game up, and stays until the machine has granted the permissions.</summary>
public sealed class ApplicationStartScene : Component
{
    [Scene(nameof(KWSceneManager.SceneType.ApplicationStartScene))]
    public static SceneObject Build() => new("Scene")
    {
        Children =
        [
            Harbour.Build(new Harbour(isAwake: false), new MakersSign()),
            GlobalUIRoot.Build(),
            new ApplicationStartScene { Name = nameof(ApplicationStartScene) },
        ],
    };

    protected override void OnCreated()
    {
        if (AppInstance.Instant.Initialize()) ZVRAndroidManager.Instance.CheckPermission();
    }

    protected override void OnStart() => AppInstance.Instant.SetLanguage();
}
