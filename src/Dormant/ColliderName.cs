// Dormant until colliders move the balls; so far only the simulation finds out what a ball hits.
namespace Felthaven.Game.Dormant;

/// <summary>Names what a ball hits when it touches this object: "Ball", "Wall", "Hole" or "Obstacle".</summary>
public sealed class ColliderName : Component
{
    public string colliderName = "";
}
