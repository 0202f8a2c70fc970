// Dormant until a player may turn something around to see its back.
namespace Felthaven.Game.Dormant;

/// <summary>The player turns something around by dragging across its object.</summary>
public sealed class RotationTouchHorizion : Component, ITouched
{
    /// <summary>Degrees for each unit of the way.</summary>
    const float Turn = -0.8f;

    public required SceneObject Turned { get; init; }

    /// <summary>Hears how far it went.</summary>
    public Action<float>? WhenTurned { get; init; }

    void ITouched.OnDrag(Vector2 delta)
    {
        Turned.Angles += new Vector3(0f, Turn * delta.X, 0f);
        WhenTurned?.Invoke(delta.X);
    }
}
