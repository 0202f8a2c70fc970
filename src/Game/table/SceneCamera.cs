namespace Felthaven.Game.Table;

/// <summary>Lets <see cref="BPUIHelper"/> convert points with a camera of the scene.</summary>
sealed class SceneCamera(Camera camera) : ITableCamera
{
    public Vector3 WorldToScreenPoint(Vector3 world) => camera.ToScreen(world);

    public Vector3 ScreenToWorldPoint(Vector3 screen) => camera.ToScene(screen);
}
