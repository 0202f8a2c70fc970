namespace Felthaven.Game.App.Start;

/// <summary>Switches between the game's five scenes.</summary>
public sealed class KWSceneManager : ScriptSingleton<KWSceneManager>
{
    public enum SceneType
    {
        ApplicationStartScene,
        SplashScene,
        TitleScene,
        LobbyScene2,
        GameScene,
    }

    public enum SceneChangeResult
    {
        Success,
        FindNotScene,
        EqualScene,
    }

    readonly Dictionary<SceneType, string> scenes = [];

    public SceneType PrevScene { get; private set; }

    /// <summary>Changes with the request, while the old scene still runs to the end of its frame.</summary>
    public SceneType CurrScene { get; private set; }

    public bool Initialize()
    {
        RegisterScene();
        return true;
    }

    public void RegisterScene()
    {
        foreach (SceneType scene in Enum.GetValues<SceneType>())
        {
            scenes[scene] = scene.ToString();
        }
    }

    /// <summary>The scene itself changes at the end of the frame.</summary>
    public SceneChangeResult ChangeScene(SceneType scene)
    {
        if (isEqualCurrent(scene)) return SceneChangeResult.EqualScene;
        if (!scenes.TryGetValue(scene, out string? name)) return SceneChangeResult.FindNotScene;
        if (PopupManager.Verify) PopupManager.Instant.DestroyAllChildren();
        if (ResourceManager.Instant.isResourceUnloadUnusedAssets(scene)) AssetFiles.Instant.ClearAssetAll();
        Stage.Scenes.Change(name);
        PrevScene = CurrScene;
        CurrScene = scene;
        ResourceManager.Instant.ChangeScene(scene);
        // The lobby hides the guide's mark once a reward was collected, and may show it again after a match.
        if (scene == SceneType.GameScene) PrefsX.SetBool(UIDefine.GuideStraightRewardCheck, true);
        return SceneChangeResult.Success;
    }

    /// <summary>Routine that changes the scene after fading to black, if there is a fader.</summary>
    public IEnumerator<Wait> ChangeSceneWithFadeOut(SceneType scene, float delay)
    {
        if (GlobalGUI.Verify && GlobalGUI.Instant.GuiBlind is { } blind) yield return Wait.Seconds(blind.FadeOut(delay));
        ChangeScene(scene);
    }

    public bool isEqualCurrent(SceneType scene) => CurrScene == scene;
}
