// Dormant until a menu finds its buttons by their names.
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Dormant;

/// <summary>A button of sprites that is found by its object's name and switched on and off from there.</summary>
public sealed class ImageButton : Button;
