namespace Felthaven.Game.Table;

/// <summary>Says what something on the table is to a ball that meets it: "Ball", "Wall", "Hole" or "Obstacle".</summary>
public sealed class ColliderName : Component
{
    public string colliderName = "";
}
