namespace Felthaven.Game.Table;

/// <summary>A camera of the match scene. Screen points are in pixels; their z is the depth in front of the camera.</summary>
public interface ITableCamera
{
    Vector3 WorldToScreenPoint(Vector3 world);

    Vector3 ScreenToWorldPoint(Vector3 screen);
}

/// <summary>
/// Converts points between the scene, the screen, the interface and the table overlay. The match scene sets the cameras and the table; a
/// conversion that lacks one returns zero.
/// </summary>
public static class BPUIHelper
{
    public static ITableCamera? MainCamera { get; set; }
    public static ITableCamera? UICamera { get; set; }
    public static ITableCamera? TableCamera { get; set; }
    public static TableWorld? Table { get; set; }

    public static ITableCamera? GetUICamera() => UICamera;

    public static Vector2 WorldToUIPosition(Vector3 world)
    {
        if (MainCamera == null || UICamera == null) return default;
        Vector3 pixel = MainCamera.WorldToScreenPoint(world);
        return Flat(UICamera.ScreenToWorldPoint(pixel with { Z = 0 }));
    }

    public static Vector3 UIToWorldPosition(Vector3 point) =>
        MainCamera == null || UICamera == null ? default : MainCamera.ScreenToWorldPoint(UICamera.WorldToScreenPoint(point));

    public static Vector2 ScreenToUIPosition(Vector2 pixel) =>
        MainCamera == null || UICamera == null ? default : Flat(UICamera.ScreenToWorldPoint(new(pixel, 0)));

    /// <summary>Returns the point on the cloth, at height 0.</summary>
    public static Vector3 ScreenToWorldPosition(Vector3 screen) =>
        MainCamera == null || UICamera == null ? default : MainCamera.ScreenToWorldPoint(screen) with { Y = 0 };

    public static Vector2 WorldToTablePosition(Vector3 world) =>
        MainCamera == null || TableCamera == null ? default : Flat(TableCamera.ScreenToWorldPoint(MainCamera.WorldToScreenPoint(world)));

    public static Vector3 UIToWorldVector(Vector2 direction) => new(-direction.Y, 0, direction.X);

    public static Vector2 FooToScreenPosition(Vect p) =>
        Table == null || MainCamera == null || UICamera == null
            ? default : Flat(MainCamera.WorldToScreenPoint(BPCoordinateConverter.FooToViewPosition(p)));

    public static Vector3 FooToUIPosition(Vect p) => new(WorldToUIPosition(BPCoordinateConverter.FooToViewPosition(p)), 0);

    public static Vector2 BallToScreenPosition(int ballIndex) =>
        Table?.GetBall(ballIndex) is { } ball ? FooToScreenPosition(ball.r) : default;

    public static Vector2 BallToUIPosition(int ballIndex) =>
        Table?.GetBall(ballIndex) is { } ball ? WorldToUIPosition(BPCoordinateConverter.FooToViewPosition(ball)) : default;

    public static Vector2 ObstacleToScreenPosition(int obstacleIndex)
    {
        List<ObstacleType>? obstacles = Table?.GetObstaclesType().obs;
        return obstacles != null && obstacleIndex >= 0 && obstacleIndex < obstacles.Count
            ? FooToScreenPosition(obstacles[obstacleIndex].r) : default;
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
