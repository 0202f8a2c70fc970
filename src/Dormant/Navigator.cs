// Dormant until a button leads straight to another scene.
namespace Felthaven.Game.Dormant;

/// <summary>For buttons that lead straight to another scene.</summary>
public static class Navigator
{
    /// <param name="level">The number of a <see cref="KWSceneManager.SceneType"/>.</param>
    public static void NavigateTo(int level) => KWSceneManager.Instant.ChangeScene((KWSceneManager.SceneType)level);
}
