using System.Numerics;
using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Scenery;

/// <summary>
/// A large drawing that is painted once for each size of the window, pixel for pixel. A new size is painted beside the
/// game; meanwhile the former picture is stretched.
/// </summary>
public sealed class Painting
{
    /// <summary>The first picture is painted while the game waits, and never wider than this.</summary>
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

    /// <summary>As near to the size in pixels as there is. Only the very first picture is waited for, and it may be a coarse one.</summary>
    internal Texture At(int width, int height)
    {
        // Not before somebody sees it: without a window the drawing needn't even be read.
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

    /// <summary>Gives back the pixels; they are painted again when it is next seen.</summary>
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
