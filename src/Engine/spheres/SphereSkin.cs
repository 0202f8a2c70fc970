namespace Felthaven.Engine.Spheres;

/// <summary>
/// What is painted on a sphere. The art is an SVG that shows the sphere from the front, without its round outline: the
/// view box just holds the sphere, and the colours go on to the corners. The back shows the same again, so that it reads
/// from both sides. Unturned, the front looks at the eye of the interface's camera.
/// </summary>
public sealed class SphereSkin(string art)
{
    public string Art { get; } = art;

    /// <summary>The number of its cell on the page; below zero while it has none.</summary>
    internal int Cell { get; set; } = -1;
}
