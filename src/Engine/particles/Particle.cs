using System.Numerics;
using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Particles;

/// <summary>One small picture on its way. All lengths are in the space that its emitter emits into.</summary>
public struct Particle
{
    public Vector2 Position;
    public Vector2 Velocity;
    public float Size;

    /// <summary>In degrees, counterclockwise.</summary>
    public float Angle;
    public float Spin;
    public float Age;
    public float Life;
    public Colour Colour;

    /// <summary>From 0, just born, to 1, the end.</summary>
    public readonly float Share => Life <= 0f ? 1f : MathF.Min(1f, Age / Life);
}

/// <summary>A range from which each particle gets a value of its own; a single number gives all the same.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float value) => new(value, value);

    public static Between operator *(Between between, float factor) => new(between.Least * factor, between.Most * factor);
}
