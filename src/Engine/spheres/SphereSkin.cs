namespace Felthaven.Engine.Spheres;

/// <summary>
/// What is painted on a sphere. The art is an SVG that shows the sphere from the front, without its round outline: the
/// view box just holds the sphere, and the colours go on to the corners. The back shows the same again, so that it reads
/// from both sides. Unturned, the front looks at the eye of the interface's camera.
/// </summary>
public sealed class SphereSkin(string art)
{
    public string Art { get; } = art;

    /// <summary>Its place on the page; below zero as long as it was never drawn.</summary>
    internal int Cell { get; set; } = -1;
}
