using System.Numerics;

namespace Felthaven.Engine.Drawing;

public sealed partial class Canvas
{
    readonly Dictionary<PlaneStyle, PreparedPlane> planes = [];

    public void Plane(PlaneStyle style, Rect rect) => Plane(style, rect, Colour.White);

    /// <summary>
    /// A rounded plane of any size. The rectangle holds face and side; the shadow falls outside. It is painted once and cut
    /// into nine fields, of which only the inner ones are stretched, so that a plane may change its size in every frame.
    /// </summary>
    public void Plane(PlaneStyle style, Rect rect, Colour tint)
    {
        if (alpha <= 0 || tint.A == 0 || rect.IsEmpty) return;
        if (!planes.TryGetValue(style, out PreparedPlane? plane)) planes.Add(style, plane = new PreparedPlane(style));

        // Fields are laid out in the piece's pixels, seen from the plane's upper left corner.
        Patch whole = PatchOf(rect, default, default);
        int zoom = ZoomStep(scale.Y / PixelsPerUnit);
        while (MathF.Max(rect.Width, rect.Height) * PixelsPerUnit * MathF.Pow(2, zoom / 2f) > AtlasPage.LargestPiece + 1) zoom--;
        float paintScale = zoom == 0 ? PixelsPerUnit : PixelsPerUnit * MathF.Pow(2, zoom / 2f);
        bool exact = upright && zoom == 0;
        float width = exact ? whole.Across.X : rect.Width * paintScale, height = exact ? whole.Down.Y : rect.Height * paintScale;
        if (width < 1 || height < 1) return;
        PreparedPicture picture = plane.At((int)MathF.Round(width), (int)MathF.Round(height), paintScale, zoom, atlas);
        AtlasPiece piece = picture.Piece;
        piece.Page!.LastUsed = frame;
        Vector2 right = whole.Across / width, down = whole.Down / height;
        Span<float> placesX = stackalloc float[4], placesY = stackalloc float[4];
        Span<float> sourcesX = stackalloc float[4], sourcesY = stackalloc float[4];
        Cut(width, picture.Width, picture.Margin, style.Pool == null, placesX, sourcesX);
        Cut(height, picture.Height, picture.Margin, false, placesY, sourcesY);
        uint ink = Ink(tint);
        Vector2 source = new(piece.X, piece.Y);
        for (int row = 0; row < 3; row++)
        {
            if (placesY[row + 1] <= placesY[row]) continue;
            for (int column = 0; column < 3; column++)
            {
                if (placesX[column + 1] <= placesX[column]) continue;
                Vector2 corner = whole.Corner + (right * placesX[column]) + (down * placesY[row]);
                Vector2 from = (source + new Vector2(sourcesX[column], sourcesY[row])) / AtlasPage.Size;
                Vector2 to = (source + new Vector2(sourcesX[column + 1], sourcesY[row + 1])) / AtlasPage.Size;
                Vector2 across = right * (placesX[column + 1] - placesX[column]), below = down * (placesY[row + 1] - placesY[row]);
                Add(piece.Page.Texture, new Patch(corner, across, below, from, to), ink);
            }
        }
    }

    /// <summary>Scaled widgets use pieces painted in steps of about 1.4, so that growing costs little and corners grow too.</summary>
    static int ZoomStep(float zoom) => zoom is > 0.999f and < 1.001f ? 0 : (int)MathF.Round(MathF.Log2(Math.Clamp(zoom, 0.1f, 8)) * 2);

    /// <summary>Where the three fields of one direction begin and end, on the screen and in the painted piece.</summary>
    static void Cut(float length, int painted, int margin, bool even, Span<float> places, Span<float> sources)
    {
        (places[0], places[3], sources[0], sources[3]) = (-margin, length + margin, 0, painted + (2 * margin));
        if (length == painted)
        {
            // One field is enough.
            (places[1], places[2], sources[1], sources[2]) = (places[0], places[3], sources[0], sources[3]);
            return;
        }

        float edge = MathF.Min(length, painted) / 2;
        (places[1], places[2]) = (edge, length - edge);
        (sources[1], sources[2]) = (margin + edge, margin + painted - edge);
        if (even) sources[1] = sources[2] = margin + (painted / 2f);
    }
}

/// <summary>A plane's look with the pieces that are painted of it.</summary>
internal sealed class PreparedPlane(PlaneStyle style)
{
    readonly Dictionary<int, PreparedSizes> zooms = [];

    public PreparedPicture At(int width, int height, float scale, int zoom, Atlas atlas)
    {
        if (!zooms.TryGetValue(zoom, out PreparedSizes? sizes)) zooms.Add(zoom, sizes = new PreparedSizes());
        // What lies between the rounded ends is the same all along, so a narrow piece serves every width.
        if (style.Pool == null) width = Math.Min(width, NarrowWidth(height, scale));
        return sizes.TryFind(width, height, scale, atlas.Frame, out PreparedPicture found)
            ? found
            : Prepare(sizes, width, height, scale, atlas);
    }

    PreparedPicture Prepare(PreparedSizes sizes, int width, int height, float scale, Atlas atlas)
    {
        int margin = (int)MathF.Ceiling(PlanePainter.Margin(style) * scale);
        AtlasPiece piece = atlas.Add(width + (2 * margin), height + (2 * margin), canvas =>
        {
            canvas.Translate(margin, margin);
            PlanePainter.Paint(canvas, style, width, height, scale);
        });
        return sizes.Add(new PreparedPicture(piece, width, height, margin, scale), atlas.Frame);
    }

    int NarrowWidth(int height, float scale)
    {
        float radius = MathF.Min(style.Radius * scale, height / 2f);
        float soft = style.Shadow.Alpha > 0 ? ((style.Shadow.Blur * 2.6f) + style.Shadow.Inset) * scale : 0;
        return (2 * (int)MathF.Ceiling(MathF.Max(radius, soft) + 2)) + 1;
    }
}
