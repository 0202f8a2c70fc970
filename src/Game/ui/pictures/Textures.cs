namespace Felthaven.Game.Ui.Pictures;

/// <summary>Holds a place for a picture that may still be on its way, so that a view can be built before it comes.</summary>
public sealed class Textures
{
    public Texture? Texture { get; set; }
}
