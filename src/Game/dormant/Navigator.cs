// Dormant until a button leads straight to another scene.
namespace Felthaven.Game.Dormant;

/// <summary>For buttons that lead straight to another scene.</summary>
public static class Navigator
{
    /// <summary>Scenes count from 0, in the order in which a player meets them.</summary>
    public static void NavigateTo(int level) => KWSceneManager.Instant.ChangeScene((KWSceneManager.SceneType)level);
}
