using System.Numerics;

namespace Felthaven.Engine.Spheres;

/// <summary>One sphere as the eye sees it, in pixels of the game's picture; y up.</summary>
/// <param name="Turn">Turns the eye's directions into the sphere's own.</param>
/// <param name="Ground">What the sphere mirrors from below.</param>
/// <param name="Light">1 in the lamp's light, less in a hole.</param>
readonly record struct Sphere(Vector2 Middle, float Radius, Quaternion Turn, SphereSkin Skin, Vector3 Ground, float Light, float Opacity);

/// <summary>The shadow of a sphere, seen from above.</summary>
/// <param name="Middle">The point of the ground right below the sphere.</param>
/// <param name="Height">How far it hovers, in radii.</param>
readonly record struct Shadow(Vector2 Middle, float Radius, float Height, float Darkness);
