// Dormant until a player may turn something around to see its back.
namespace Felthaven.Game.Dormant;

/// <summary>Lets the player turn another object around by dragging across this one.</summary>
public sealed class RotationTouchHorizion : Component, ITouched
{
    /// <summary>Degrees for each unit dragged.</summary>
    const float Turn = -0.8f;

    public required SceneObject Turned { get; init; }

    /// <summary>Called with the units dragged to the right since the last call.</summary>
    public Action<float>? WhenTurned { get; init; }

    void ITouched.OnDrag(Vector2 delta)
    {
        Turned.Angles += new Vector3(0f, Turn * delta.X, 0f);
        WhenTurned?.Invoke(delta.X);
    }
}
