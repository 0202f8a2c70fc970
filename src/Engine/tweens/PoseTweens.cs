/*
 * Moves an object's position, scale or angles by giving the tween base class a Value to read and
 * write.
 */
using System.Numerics;

namespace Felthaven.Engine.Tweens;

public abstract class VectorTween : Tween<Vector3>
{
    protected sealed override Vector3 Between(Vector3 from, Vector3 to, float factor) => from * (1f - factor) + to * factor;
}

public sealed class PositionTween : VectorTween
{
    public override Vector3 Value
    {
        get => Object.Position;
        set => Object.Position = value;
    }
}

public sealed class ScaleTween : VectorTween
{
    /// <summary>
    /// Otherwise both ends would be zero, and an unset tween would shrink its object to nothing.
    /// </summary>
    public ScaleTween() => From = To = Vector3.One;

    public override Vector3 Value
    {
        get => Object.Scale;
        set => Object.Scale = value;
    }
}

/// <summary>In degrees, so that from 0 to 360 is a full turn.</summary>
public sealed class RotationTween : VectorTween
{
    /// <summary>
    /// Angles mix as plain numbers: halfway from 350 to 10 is 180, not 0.
    /// </summary>
    public override Vector3 Value
    {
        get => Object.Angles;
        set => Object.Angles = value;
    }
}
