using System.Numerics;
using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Scenery;

/// <summary>
/// A large drawing that is painted once for each size of the window, pixel for pixel. A new size is painted in the background; meanwhile
/// the former picture is stretched.
/// </summary>
public sealed class Painting
{
    /// <summary>In pixels. From twice this width on, the first picture is a coarser one, because the game waits for it.</summary>
    const int CoarseWidth = 1280;

    readonly string svg;
    readonly string openings;
    VectorArt? art;
    Texture? texture;
    Task<Texture>? work;

    /// <summary>The art is SVG whose view box has this size. Openings are cut out of it: a path in the art's units.</summary>
    public Painting(string svg, float width, float height, string openings = "")
    {
        (this.svg, this.openings) = (svg, openings);
        Size = new Vector2(width, height);
    }

    public Vector2 Size { get; }

    /// <summary>
    /// The painting in this size in pixels, or the former picture until that is ready. Only for the first picture, which may be a coarse
    /// one, does the game wait.
    /// </summary>
    internal Texture At(int width, int height)
    {
        // The art is only read when it is first shown: without a window it never is.
        art ??= new VectorArt(svg, openings);
        if (work is { IsCompleted: true })
        {
            texture?.Dispose();
            texture = work.Result;
            work = null;
        }

        if (texture == null)
        {
            int coarse = Math.Max(1, width / CoarseWidth);
            texture = Paint(width / coarse, height / coarse, exact: coarse == 1);
        }

        if (work == null && (texture.Width, texture.Height) != (width, height)) BeginWork(width, height);
        return texture;
    }

    /// <summary>Frees the pixels; they are painted again when the painting is next shown.</summary>
    internal void Forget()
    {
        texture?.Dispose();
        texture = null;
    }

    void BeginWork(int width, int height) => work = Task.Run(() => Paint(width, height, exact: true));

    Texture Paint(int width, int height, bool exact)
    {
        var pixels = new Colour[width * height];
        art!.Paint(width, height, pixels);
        Texture painted = new(width, height) { Name = "painting", Exact = exact };
        painted.TakeFromTopDown(pixels);
        return painted;
    }
}
