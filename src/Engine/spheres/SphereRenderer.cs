using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Spheres;

/// <summary>A painted, lacquered sphere under the game's lamp. It turns with its object; the light stays where it is.</summary>
public sealed class SphereRenderer(SphereSkin skin) : Visual
{
    public SphereSkin Skin { get; set; } = skin;

    /// <summary>In the object's own units: its scale counts.</summary>
    public float Radius { get; set; } = 0.5f;

    /// <summary>What it lies on; the lacquer mirrors some of it.</summary>
    public Colour Ground { get; set; } = 0x161A23;

    /// <summary>1 in full light, 0 in the dark.</summary>
    public float Light { get; set; } = 1f;

    public float Alpha { get; set; } = 1f;

    /// <summary>Scene units below the ground at which no light arrives any more; 0 where the scene has no ground.</summary>
    public float DarkDepth { get; set; }

    protected internal override void Paint(Canvas canvas)
    {
        if (Alpha <= 0f || Camera.Of(Object.Layer) is not { } camera) return;
        Vector3 position = Object.ScenePosition;
        Vector3 middle = camera.ToScreen(position);
        float radius = Radius * MathF.Abs(Object.SceneScale.X) * camera.PixelViewport.Height / (2f * camera.HalfHeight);
        Quaternion turn = Quaternion.Conjugate(Object.SceneRotation) * camera.Object.SceneRotation;
        Vector3 ground = new(Ground.R / 255f, Ground.G / 255f, Ground.B / 255f);
        SphereRun.Add(canvas, new Sphere(new Vector2(middle.X, middle.Y), radius, turn, Skin, ground, Light * Daylight(position.Y), Alpha));
    }

    float Daylight(float height)
    {
        if (DarkDepth <= 0f || height >= 0f) return 1f;
        float left = Math.Clamp(1f + height / DarkDepth, 0f, 1f);
        return left * left;
    }
}
