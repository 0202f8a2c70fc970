namespace Felthaven.Game.App.Start;

/// <summary>The one place that switches between the game's five scenes.</summary>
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

    /// <summary>Already the new one while the rest of the old scene's frame runs.</summary>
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
        // From now on the lobby shows the guide's rewards.
        if (scene == SceneType.GameScene) PrefsX.SetBool(UIDefine.GuideStraightRewardCheck, true);
        return SceneChangeResult.Success;
    }

    /// <summary>A routine: through black where there is a fader, else at once.</summary>
    public IEnumerator<Wait> ChangeSceneWithFadeOut(SceneType scene, float delay)
    {
        if (GlobalGUI.Verify && GlobalGUI.Instant.GuiBlind is { } blind) yield return Wait.Seconds(blind.FadeOut(delay));
        ChangeScene(scene);
    }

    public bool isEqualCurrent(SceneType scene) => CurrScene == scene;
}
