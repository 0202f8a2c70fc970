// Dormant until the physics needs rotations in three dimensions.
namespace Felthaven.Game.Dormant;

/// <summary>Scene vectors with one component replaced.</summary>
public static class Vector
{
    public static Vector3 X(Vector3 target, float x) => target with { X = x };
    public static Vector3 Y(Vector3 target, float y) => target with { Y = y };
    public static Vector3 Z(Vector3 target, float z) => target with { Z = z };
}
