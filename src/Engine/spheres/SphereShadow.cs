using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Spheres;

/// <summary>The shadow of a sphere on the ground: darkest where they touch, drawn out away from the lamp.</summary>
public sealed class SphereShadow : Visual
{
    /// <summary>Of the sphere, in the object's own units.</summary>
    public float Radius { get; set; } = 0.5f;

    public float Alpha { get; set; } = 1f;

    /// <summary>How far the sphere hovers above the ground, in its radii.</summary>
    public float Height { get; set; }

    protected internal override void Paint(Canvas canvas)
    {
        if (Alpha <= 0f || Camera.Of(Object.Layer) is not { } camera) return;
        Vector3 middle = camera.ToScreen(Object.ScenePosition);
        float radius = Radius * MathF.Abs(Object.SceneScale.X) * camera.PixelViewport.Height / (2f * camera.HalfHeight);
        SphereRun.Add(canvas, new Shadow(new Vector2(middle.X, middle.Y), radius, Height, Alpha));
    }
}
