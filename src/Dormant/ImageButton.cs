// Dormant until a menu has to find its buttons by their names.
namespace Felthaven.Game.Dormant;

/// <summary>A button made of sprites. Code finds it by its object's name to switch it on and off.</summary>
public sealed class ImageButton : Button;
