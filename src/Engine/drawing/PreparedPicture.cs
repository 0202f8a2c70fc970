namespace Felthaven.Engine.Drawing;

/// <summary>A picture on an atlas page, made for a size in pixels. The margin around it holds what reaches over its edge.</summary>
/// <param name="Scale">Pixels of a unit, for pictures with corners that keep their size; otherwise 0.</param>
internal readonly record struct PreparedPicture(AtlasPiece Piece, int Width, int Height, int Margin, float Scale);

/// <summary>
/// The sizes in which one picture stands on the atlas. While it grows or shrinks, each frame asks for another size;
/// painting them all would make the motion stutter. So new ones are made in one frame of a few, and in between
/// the nearest one is scaled. At rest the picture is sharp again before anybody has looked.
/// </summary>
internal sealed class PreparedSizes
{
    const int FramesBetween = 8;

    readonly List<PreparedPicture> sizes = [];
    int lastMade = -FramesBetween;

    /// <summary>False: the picture has to be made in this size and added.</summary>
    public bool TryFind(int width, int height, float scale, int frame, out PreparedPicture found)
    {
        found = default;
        float best = float.MaxValue;
        for (int i = sizes.Count - 1; i >= 0; i--)
        {
            PreparedPicture size = sizes[i];
            if (!size.Piece.IsGood)
            {
                sizes.RemoveAt(i);
                continue;
            }

            if (size.Width == width && size.Height == height && size.Scale == scale)
            {
                found = size;
                return true;
            }

            // Scaling down looks better than scaling up.
            float distance = MathF.Abs(size.Width - width) + MathF.Abs(size.Height - height);
            if (size.Width < width) distance *= 3;
            if (distance < best) (best, found) = (distance, size);
        }

        return best < float.MaxValue && frame != lastMade && frame - lastMade < FramesBetween;
    }

    public PreparedPicture Add(in PreparedPicture picture, int frame)
    {
        lastMade = frame;
        sizes.Add(picture);
        return picture;
    }
}
