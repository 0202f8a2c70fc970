namespace Felthaven.Engine.Widgets;

/// <summary>A button of sprites that is found by its object's name and switched on and off from there.</summary>
public sealed class ImageButton : Button;
