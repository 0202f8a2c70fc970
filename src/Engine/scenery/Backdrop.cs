using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Scenery;

/// <summary>
/// Shows a painting, or only pieces of it, flat in the object's own plane. Several backdrops can share a painting: one
/// below the balls' shadows, say, and one with the raised parts above them.
/// </summary>
public sealed class Backdrop(Painting painting) : Visual
{
    Vector2[] pieceCorners = [];
    Vector2[] sources = [];
    ushort[] indices = [];
    Rect fitted;

    public Painting Painting { get; } = painting;

    /// <summary>Convex outlines of the parts to show, counted from the painting's middle, y up. Without any, all of it is shown.</summary>
    public IReadOnlyList<Vector2[]> Pieces
    {
        set
        {
            pieceCorners = [.. value.SelectMany(piece => piece)];
            sources = new Vector2[pieceCorners.Length];
            List<ushort> order = [];
            int first = 0;
            foreach (Vector2[] piece in value)
            {
                for (int i = 2; i < piece.Length; i++) order.AddRange([(ushort)first, (ushort)(first + i - 1), (ushort)(first + i)]);
                first += piece.Length;
            }

            indices = [.. order];
            fitted = default;
        }
    }

    protected internal override void Paint(Canvas canvas)
    {
        if (!canvas.ShowsPixels || Camera.Of(Object.Layer) is not { } camera) return;
        Rect whole = Rect.Centred(Painting.Size.X, Painting.Size.Y);
        Matrix3x2 place = camera.Place(Object);
        Rect pixels = ToPixels(whole, place);
        Texture texture = Painting.At(Math.Max(1, (int)pixels.Width), Math.Max(1, (int)pixels.Height));
        if (indices.Length == 0)
        {
            canvas.Texture(texture, whole, Colour.White);
            return;
        }

        if (pixels != fitted) Fit(pixels, place);
        canvas.Mesh(texture, pieceCorners, sources, indices, Colour.White);
    }

    protected internal override void OnDestroyed() => Painting.Forget();

    /// <summary>Whole pixels, as the canvas rounds them: each pixel of the painting then meets one of the screen.</summary>
    static Rect ToPixels(Rect rect, in Matrix3x2 place)
    {
        Vector2 low = ToPixel(new Vector2(rect.Left, rect.Bottom), place);
        Vector2 high = ToPixel(new Vector2(rect.Right, rect.Top), place);
        float left = MathF.Round(low.X), top = MathF.Round(high.Y);
        return new Rect(left, top, MathF.Round(high.X) - left, MathF.Round(low.Y) - top);
    }

    static Vector2 ToPixel(Vector2 point, in Matrix3x2 place)
    {
        Vector2 units = Vector2.Transform(point, place);
        return (new Vector2(units.X, -units.Y) * Screen.PixelsPerUnit) + (Screen.Size / 2f);
    }

    void Fit(Rect pixels, in Matrix3x2 place)
    {
        fitted = pixels;
        for (int i = 0; i < sources.Length; i++)
        {
            Vector2 part = (ToPixel(pieceCorners[i], place) - new Vector2(pixels.X, pixels.Y)) / pixels.Size;
            sources[i] = new Vector2(part.X, 1f - part.Y);
        }
    }
}
