using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>A picture as it was painted in one size. Its piece is larger by the margin, which holds what reaches over the edge.</summary>
/// <param name="Scale">Pixels of a unit, for pictures with corners that keep their size; otherwise 0.</param>
internal readonly record struct PaintedSize(AtlasPiece Piece, int Width, int Height, int Margin, float Scale);

/// <summary>
/// A sprite or plane with all the sizes in which it stands on the atlas. While it grows or shrinks, each frame asks for
/// another size; painting them all would make the motion stutter. So a new one is painted only once in a few frames, and in
/// between the nearest is stretched. At rest the picture is sharp again before anybody has looked.
/// </summary>
internal abstract class PaintedPicture
{
    const int FramesBetween = 8;

    readonly List<PaintedSize> sizes = [];
    int lastPainted = -FramesBetween;

    /// <summary>The wanted size, or meanwhile the nearest. Width and height are in pixels, without the margin.</summary>
    protected PaintedSize At(int width, int height, float scale, Atlas atlas)
    {
        if (FindNearest(width, height, scale) is not { } nearest) return PaintIn(width, height, scale, atlas);
        bool isWanted = nearest.Width == width && nearest.Height == height && nearest.Scale == scale;
        return isWanted || IsTooEarly(atlas.Frame) ? nearest : PaintIn(width, height, scale, atlas);
    }

    /// <summary>Forgets the sizes that the atlas has given up; false where none is left.</summary>
    public bool StillStands()
    {
        sizes.RemoveAll(static size => size.Piece.Page == null);
        return sizes.Count > 0;
    }

    /// <summary>Pixels on each side.</summary>
    protected abstract int MarginOf(int width, float scale);

    /// <summary>From the canvas' origin to the right and down.</summary>
    protected abstract void Paint(SKCanvas canvas, int width, int height, float scale);

    PaintedSize PaintIn(int width, int height, float scale, Atlas atlas)
    {
        int margin = MarginOf(width, scale);
        AtlasPiece piece = atlas.Add(width + (2 * margin), height + (2 * margin), canvas =>
        {
            canvas.Translate(margin, margin);
            Paint(canvas, width, height, scale);
        });
        PaintedSize painted = new(piece, width, height, margin, scale);
        sizes.Add(painted);
        lastPainted = atlas.Frame;
        return painted;
    }

    /// <summary>When a menu opens, all its sizes are painted in one frame; after that none for a few frames.</summary>
    bool IsTooEarly(int frame) => frame != lastPainted && frame - lastPainted < FramesBetween;

    PaintedSize? FindNearest(int width, int height, float scale)
    {
        PaintedSize? nearest = null;
        float least = float.MaxValue;
        for (int i = sizes.Count - 1; i >= 0; i--)
        {
            PaintedSize size = sizes[i];
            if (size.Piece.Page == null)
            {
                sizes.RemoveAt(i);
                continue;
            }

            if (size.Width == width && size.Height == height && size.Scale == scale) return size;
            // Shrinking a picture looks better than stretching it.
            float distance = MathF.Abs(size.Width - width) + MathF.Abs(size.Height - height);
            if (size.Width < width) distance *= 3;
            if (distance < least) (least, nearest) = (distance, size);
        }

        return nearest;
    }
}
