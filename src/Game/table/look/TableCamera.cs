namespace Felthaven.Game.Table.Look;

/// <summary>
/// Looks straight down on the table. On the screen, the scene's z runs to the right and its x downwards; the table's
/// middle comes to lie 44 units below the screen's, so that the players have room above it.
/// </summary>
public static class TableCamera
{
    /// <summary>Half the height of what the camera sees, in scene units.</summary>
    public const float HalfHeight = 13.1f;

    /// <summary>How many units of the interface a scene unit is long.</summary>
    public const float UnitsPerScene = 360f / HalfHeight;
    public const double UnitsPerMetre = 360 / (double)HalfHeight * ScenePerMetre;
    public const double ScenePerMetre = 20.000000521475467;

    /// <summary>The middle of the table in the scene. It is seen <see cref="BelowMiddle"/> units below the middle of the screen.</summary>
    public static readonly Vector3 TableMiddle = new(2f, 0f, 0f);
    public const float BelowMiddle = 44f;

    /// <summary>The rotation of the camera, and of all pictures that lie flat on the table and face it.</summary>
    public static readonly Quaternion Down = new(0.5f, -0.5f, 0.5f, 0.5f);

    static readonly Vector3 position = new(TableMiddle.X - BelowMiddle / UnitsPerScene, 20f, 0f);

    /// <summary>Without layers the camera draws all those that no other camera names.</summary>
    public static Camera Create(string name = "Table camera", int order = 0, params string[] layers)
    {
        Camera camera = new() { Name = name, HalfHeight = HalfHeight, Order = order, Layers = layers };
        camera.Object.Position = position;
        camera.Object.Rotation = Down;
        return camera;
    }
}
