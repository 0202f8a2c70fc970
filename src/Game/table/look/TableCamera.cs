namespace Felthaven.Game.Table.Look;

/// <summary>
/// Looks straight down on the table. On the screen, the scene's z runs to the right and its x downwards; the table's
/// middle comes to lie 44 units below the screen's, so that the players have room above it.
/// </summary>
public static class TableCamera
{
    /// <summary>Half of the scene's height that it sees.</summary>
    public const float HalfHeight = 13.1f;

    /// <summary>Units of the interface in a scene unit, and in a metre of the simulation.</summary>
    public const float UnitsPerScene = 360f / HalfHeight;
    public const double UnitsPerMetre = 360 / (double)HalfHeight * ScenePerMetre;
    public const double ScenePerMetre = 20.000000521475467;

    /// <summary>Where the middle of the table lies: in the scene, and below the screen's middle.</summary>
    public static readonly Vector3 TableMiddle = new(2f, 0f, 0f);
    public const float BelowMiddle = 44f;

    /// <summary>Whatever lies flat on the table and is read by the player is turned like this.</summary>
    public static readonly Quaternion Down = new(0.5f, -0.5f, 0.5f, 0.5f);

    static readonly Vector3 position = new(TableMiddle.X - BelowMiddle / UnitsPerScene, 20f, 0f);

    /// <summary>Without layers it draws what no other camera asks for.</summary>
    public static Camera Create(string name = "Table camera", int order = 0, params string[] layers)
    {
        Camera camera = new() { Name = name, HalfHeight = HalfHeight, Order = order, Layers = layers };
        camera.Object.Position = position;
        camera.Object.Rotation = Down;
        return camera;
    }
}
