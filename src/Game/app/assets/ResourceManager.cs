namespace Felthaven.Game.App.Assets;

/// <summary>Says when unused resources may go.</summary>
public sealed class ResourceManager : MonoSingleton<ResourceManager>
{
    public bool Initialize() => true;

    /// <summary>After a match, when the lobby comes back, most of what was loaded is of no more use.</summary>
    public bool isResourceUnloadUnusedAssets(KWSceneManager.SceneType scene) => scene == KWSceneManager.SceneType.LobbyScene2;
}
