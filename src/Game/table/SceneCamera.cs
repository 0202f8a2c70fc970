namespace Felthaven.Game.Table;

/// <summary>Lends a camera of the scene to whoever reckons between the table and the screen.</summary>
sealed class SceneCamera(Camera camera) : ITableCamera
{
    public Vector3 WorldToScreenPoint(Vector3 world) => camera.ToScreen(world);

    public Vector3 ScreenToWorldPoint(Vector3 screen) => camera.ToScene(screen);
}
