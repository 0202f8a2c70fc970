using System.Numerics;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// Rounded planes. Painting one takes a thousand times longer than showing it, and a plane may have another size in every
/// frame. So each look is painted once, and what was painted is cut like this, the shadow outside included:
/// <code>
/// corner | edge   | corner      corners keep their size,
/// edge   | middle | edge        edges are stretched along,
/// corner | edge   | corner      the middle both ways.
/// </code>
/// A look is painted again only where stretching would show: for another height if it changes from top to bottom or has round ends, for
/// another width if it has a pool of light, and for scaled widgets, since their corners have to grow, too.
/// </summary>
public sealed partial class Canvas
{
    /// <summary>Planes for scaled widgets are painted larger or smaller in steps; this many of them double the size.</summary>
    const float ZoomStepsInDoubling = 2f;

    readonly Dictionary<(PlaneStyle Style, int Zoom), PaintedPlane> planes = [];

    public void Plane(PlaneStyle style, Rect rect) => Plane(style, rect, Colour.White);

    /// <summary>A rounded plane of any size. The rectangle holds face and side; the shadow falls outside.</summary>
    public void Plane(PlaneStyle style, Rect rect, Colour tint)
    {
        if (alpha <= 0 || tint.A == 0 || rect.IsEmpty) return;
        int zoom = ZoomOf(rect);
        float paintScale = PixelsPerUnit * SizeAt(zoom);
        Patch onScreen = PatchOf(rect, default, default);
        Vector2 size = upright && zoom == 0 ? new Vector2(onScreen.Across.X, onScreen.Down.Y) : rect.Size * paintScale;
        if (size.X < 1 || size.Y < 1) return;

        if (!planes.TryGetValue((style, zoom), out PaintedPlane? plane)) planes.Add((style, zoom), plane = new PaintedPlane(style));
        int height = (int)MathF.Round(size.Y);
        PaintedSize painted = plane.At((int)MathF.Round(size.X), height, paintScale, atlas);
        // Round ends have to grow with the height: if they kept their size, a growing ball would look square. An upright bar ends as wide
        // as it is.
        bool grows = painted.Height != height && size.Y < 2 * size.X && plane.IsRound(Math.Max(painted.Height, height), paintScale);
        float stretch = grows ? size.Y / painted.Height : 1;
        Span<PlaneField> columns = stackalloc PlaneField[3], rows = stackalloc PlaneField[3];
        PlaneField.Cut(size.X / stretch, painted.Width, painted.Margin, plane.IsEvenAcross, columns);
        PlaneField.Cut(size.Y / stretch, painted.Height, painted.Margin, plane.IsEvenDown, rows);

        Vector2 right = onScreen.Across * (stretch / size.X), down = onScreen.Down * (stretch / size.Y);
        Texture page = Use(painted.Piece);
        Vector2 piece = new(painted.Piece.X, painted.Piece.Y);
        uint ink = Ink(tint);
        foreach (PlaneField row in rows)
        {
            if (row.To <= row.From) continue;
            foreach (PlaneField column in columns)
            {
                if (column.To <= column.From) continue;
                Vector2 corner = onScreen.Corner + (right * column.From) + (down * row.From);
                Vector2 from = (piece + new Vector2(column.PaintedFrom, row.PaintedFrom)) / AtlasPage.Size;
                Vector2 to = (piece + new Vector2(column.PaintedTo, row.PaintedTo)) / AtlasPage.Size;
                Add(page, new Patch(corner, right * (column.To - column.From), down * (row.To - row.From), from, to), ink);
            }
        }
    }

    /// <summary>The zoom step nearest to the widget's own scale; a lower one if the plane would be too large for a page.</summary>
    int ZoomOf(Rect rect)
    {
        float own = scale.Y / PixelsPerUnit;
        int zoom = own is > 0.999f and < 1.001f ? 0 : (int)MathF.Round(MathF.Log2(Math.Clamp(own, 0.1f, 8)) * ZoomStepsInDoubling);
        while (MathF.Max(rect.Width, rect.Height) * PixelsPerUnit * SizeAt(zoom) > AtlasPage.LargestPiece + 1) zoom--;
        return zoom;
    }

    static float SizeAt(int zoom) => zoom == 0 ? 1f : MathF.Pow(2, zoom / ZoomStepsInDoubling);
}
