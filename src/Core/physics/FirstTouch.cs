namespace Felthaven.Core.Physics;

public enum TouchKind
{
    Nothing,
    Ball,
    Cushion,
    Pocket,
    Obstacle,
}

/// <summary>What a ball that rolls straight ahead meets first.</summary>
/// <param name="What">Nothing if the ball never meets anything.</param>
/// <param name="Place">The rolling ball's centre at that moment.</param>
/// <param name="Number">Index of the ball, pocket or obstacle that it meets; for a cushion, the element's number.</param>
public readonly record struct FirstTouch(TouchKind What, Vect Place, int Number);
