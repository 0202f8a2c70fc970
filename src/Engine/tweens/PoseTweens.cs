using System.Numerics;

namespace Felthaven.Engine.Tweens;

public sealed class PositionTween : Tween<Vector3>
{
    public override Vector3 Value
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    protected override Vector3 Between(Vector3 from, Vector3 to, float factor) => from * (1f - factor) + to * factor;
}

public sealed class ScaleTween : Tween<Vector3>
{
    public ScaleTween() => From = To = Vector3.One;

    public override Vector3 Value
    {
        get => Object.Scale;
        set => Object.Scale = value;
    }

    protected override Vector3 Between(Vector3 from, Vector3 to, float factor) => from * (1f - factor) + to * factor;
}

/// <summary>In degrees, so that a full turn is one.</summary>
public sealed class RotationTween : Tween<Vector3>
{
    public override Vector3 Value
    {
        get => Object.Angles;
        set => Object.Angles = value;
    }

    protected override Vector3 Between(Vector3 from, Vector3 to, float factor) => from * (1f - factor) + to * factor;
}
