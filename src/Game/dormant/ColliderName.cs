// Dormant until balls are moved by colliders; so far the simulation alone knows what they meet.
namespace Felthaven.Game.Dormant;

/// <summary>Says what something on the table is to a ball that meets it: "Ball", "Wall", "Hole" or "Obstacle".</summary>
public sealed class ColliderName : Component
{
    public string colliderName = "";
}
