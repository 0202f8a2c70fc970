using System.Numerics;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Drawing;

public sealed partial class Canvas
{
    /// <summary>Null for names without a sprite.</summary>
    readonly Dictionary<string, PaintedSprite?> painted = [];

    /// <summary>The size a sprite was drawn in, (0, 0) for unknown names.</summary>
    public Vector2 SizeOf(string sprite) => sprites.Find(sprite)?.Size ?? Vector2.Zero;

    public void Sprite(string name, Rect rect) => Sprite(name, rect, Colour.White);

    /// <summary>
    /// Draws a vector picture by its name. The colour tints it: white leaves it as it is. An unknown or empty name draws nothing.
    /// </summary>
    public void Sprite(string name, Rect rect, Colour colour, Fill fill = default)
    {
        if (alpha <= 0 || colour.A == 0 || rect.IsEmpty || fill.ShowsNothing) return;
        if (!painted.TryGetValue(name, out PaintedSprite? sprite))
        {
            sprite = sprites.Find(name) is { } source ? new PaintedSprite(source) : null;
            painted.Add(name, sprite);
        }

        if (sprite == null)
        {
            if (name != "") Miss(name, rect);
            return;
        }

        // What is larger than a page is painted smaller and stretched.
        float wanted = MathF.Max(scale.X, scale.Y),
            fits = MathF.Min(1, AtlasPage.LargestPiece / (MathF.Max(rect.Width, rect.Height) * wanted));
        int width = Math.Max(1, (int)MathF.Round(rect.Width * wanted * fits));
        int height = Math.Max(1, (int)MathF.Round(rect.Height * wanted * fits));
        PaintedSize picture = sprite.At(width, height, wanted * fits, atlas);
        AtlasPiece piece = picture.Piece;
        Texture page = Use(piece);
        (Vector2 from, Vector2 to) = piece.Source;
        Patch patch;
        if (upright && fits == 1 && picture.Width == width && picture.Height == height)
        {
            Vector2 centre = Vector2.Transform(rect.Centre, toPixels);
            float left = MathF.Round(centre.X - (width / 2f)), top = MathF.Round(centre.Y - (height / 2f));
            patch = Patch.Upright(left - picture.Margin, top - picture.Margin, piece.Width, piece.Height, from, to);
        }
        else
        {
            Rect whole = rect.Grown(rect.Width * picture.Margin / picture.Width, rect.Height * picture.Margin / picture.Height);
            Vector2 corner = Vector2.Transform(new Vector2(whole.Left, whole.Top), toPixels);
            Vector2 across = Vector2.TransformNormal(new Vector2(whole.Width, 0), toPixels);
            Vector2 down = Vector2.TransformNormal(new Vector2(0, -whole.Height), toPixels);
            patch = new Patch(corner, across, down, from, to);
        }

        AddFilled(page, patch, Ink(colour), fill);
    }

    /// <summary>Draws a picture made of pixels. Null or a disposed texture draws nothing.</summary>
    public void Texture(Texture? texture, Rect rect, Colour colour, Fill fill = default) =>
        Texture(texture, rect, new Rect(0, 0, 1, 1), colour, fill);

    /// <summary>Draws a part of a picture; <paramref name="source"/> is in fractions of the picture, from its lower left corner.</summary>
    public void Texture(Texture? texture, Rect rect, Rect source, Colour colour, Fill fill = default)
    {
        if (texture is null or { Disposed: true } || rect.IsEmpty || fill.ShowsNothing) return;
        Patch patch = PatchOf(rect, new Vector2(source.Left, source.Top), new Vector2(source.Right, source.Bottom));
        AddFilled(texture, patch, Ink(colour), fill);
    }

    public void Box(Rect rect, Colour colour) => Box(rect, colour, colour);

    /// <summary>A plain rectangle that changes its colour from top to bottom.</summary>
    public void Box(Rect rect, Colour top, Colour bottom)
    {
        if (rect.IsEmpty) return;
        Add(WhitePage(out Vector2 white), PatchOf(rect, white, white), Ink(top), Ink(bottom));
    }

    /// <summary>A straight stroke, smooth at every angle: its edges fade out over a pixel, where a turned rectangle has steps.</summary>
    /// <param name="softness">Over how many units each edge fades out, at least a pixel; half of that lies within the stroke.</param>
    public void Line(Vector2 from, Vector2 to, float thickness, Colour colour, float softness = 0f)
    {
        Vector2 start = Vector2.Transform(from, toPixels), way = Vector2.Transform(to, toPixels) - start;
        float length = way.Length(), thick = thickness * scale.Y, fading = MathF.Max(1f, softness * scale.Y);
        // A stroke too thin to reach its full colour is fainter instead.
        uint ink = Ink(colour.Faded(MathF.Min(1f, thick / fading)));
        if (length < 0.01f || ink >> 24 == 0) return;
        Vector2 middle = start + (way / 2f), along = way / length, half = new Vector2(length, thick) / 2f;
        Vector2 full = Vector2.Max(half - new Vector2(fading / 2f), Vector2.Zero), gone = half + new Vector2(fading / 2f);
        Texture page = WhitePage(out Vector2 white);
        Add(page, [Corner(0, full, ink), Corner(1, full, ink), Corner(2, full, ink), Corner(3, full, ink)], smooth: false);
        for (int i = 0; i < 4; i++)
        {
            int next = (i + 1) % 4;
            Add(page, [Corner(i, full, ink), Corner(next, full, ink), Corner(next, gone, 0), Corner(i, gone, 0)], smooth: false);
        }

        Vertex Corner(int number, Vector2 reach, uint shade)
        {
            float x = number is 1 or 2 ? reach.X : -reach.X, y = number < 2 ? reach.Y : -reach.Y;
            return new Vertex { Place = middle + (along * x) + (new Vector2(-along.Y, along.X) * y), Source = white, Colour = shade };
        }
    }

    /// <summary>
    /// A convex plane in one colour, smooth at its edges. Each edge fades out over the pixel outside it, so that planes that share an edge
    /// leave no gap.
    /// </summary>
    /// <param name="corners">In their order around the plane, eight at most.</param>
    public void Facet(ReadOnlySpan<Vector2> corners, Colour colour)
    {
        uint ink = Ink(colour);
        if (ink >> 24 == 0) return;
        Span<Vertex> shape = stackalloc Vertex[corners.Length];
        for (int i = 0; i < shape.Length; i++) shape[i] = new Vertex { Place = Vector2.Transform(corners[i], toPixels), Colour = ink };
        AddSmooth(shape);
    }

    /// <summary>A triangle of light, smooth at its sides, that fades out from its first corner to the two others.</summary>
    public void Ray(Vector2 start, Vector2 end, Vector2 otherEnd, Colour colour)
    {
        uint ink = Ink(colour);
        if (ink >> 24 == 0) return;
        AddSmooth(
        [
            new Vertex { Place = Vector2.Transform(start, toPixels), Colour = ink },
            new Vertex { Place = Vector2.Transform(end, toPixels) },
            new Vertex { Place = Vector2.Transform(otherEnd, toPixels) },
        ]);
    }

    /// <summary>Adds a convex shape whose edges fade out over the pixel outside it.</summary>
    void AddSmooth(Span<Vertex> shape)
    {
        Texture page = WhitePage(out Vector2 white);
        foreach (ref Vertex corner in shape) corner.Source = white;
        float area = 0f;
        for (int i = 0; i < shape.Length; i++) area += Cross(shape[i].Place, shape[(i + 1) % shape.Length].Place);
        if (MathF.Abs(area) < 0.01f) return;
        Add(page, shape, smooth: false);
        for (int i = 0; i < shape.Length; i++)
        {
            Vertex start = shape[i], end = shape[(i + 1) % shape.Length];
            Vector2 along = end.Place - start.Place;
            if (along.LengthSquared() < 0.01f) continue;
            Vector2 outwards = Vector2.Normalize(new Vector2(along.Y, -along.X)) * MathF.Sign(area);
            Add(
                page,
                [
                    start, end,
                    end with { Place = end.Place + outwards, Colour = 0 },
                    start with { Place = start.Place + outwards, Colour = 0 },
                ],
                smooth: false);
        }

        static float Cross(Vector2 one, Vector2 other) => (one.X * other.Y) - (one.Y * other.X);
    }

    /// <summary>
    /// Free triangles: corners in the widget's units, their places in the picture in fractions from its lower left corner.
    /// Without a texture the colour alone shows.
    /// </summary>
    public void Mesh(Texture? texture, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> sources,
        ReadOnlySpan<ushort> indices, Colour colour)
    {
        if (texture is { Disposed: true }) return;
        Vector2 white = default;
        Texture used = texture ?? WhitePage(out white);
        uint ink = Ink(colour);
        if (ink >> 24 == 0) return;
        Span<Vertex> shape = stackalloc Vertex[3];
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            for (int corner = 0; corner < 3; corner++)
            {
                int index = indices[i + corner];
                shape[corner].Place = Vector2.Transform(corners[index], toPixels);
                shape[corner].Source = texture == null || sources.IsEmpty ? white : sources[index];
                shape[corner].Colour = ink;
            }

            // Unused squares of a mesh are collapsed to a point.
            if (shape[0].Place != shape[1].Place || shape[0].Place != shape[2].Place) Add(used, shape, smooth: texture != null);
        }
    }

    /// <summary>Every page has a white corner. Using the page of the last draw call saves another call.</summary>
    Texture WhitePage(out Vector2 white)
    {
        white = new Vector2(1.5f / AtlasPage.Size);
        return batch.CallCount > 0 && batch.Calls[^1].Texture is { IsPage: true } page ? page : atlas.AnyPage.Texture;
    }

    void AddFilled(Texture texture, in Patch patch, uint colour, Fill fill)
    {
        if (fill.ShowsAll) Add(texture, patch, colour);
        else if (fill.IsRound) AddRound(texture, patch, colour, fill);
        else Add(texture, patch.Part(fill), colour);
    }

    /// <summary>
    /// Draws a sector of the picture as triangles, one for each eighth of the turn: within an eighth the picture's edge is straight.
    /// </summary>
    void AddRound(Texture texture, in Patch patch, uint colour, Fill fill)
    {
        if (colour >> 24 == 0) return;
        bool smooth = IsSmooth(texture, patch);
        Span<Vertex> shape = stackalloc Vertex[3];
        for (int eighth = 0; eighth < 8; eighth++)
        {
            float from = eighth / 8f, to = MathF.Min(fill.Amount, (eighth + 1) / 8f);
            if (to <= from) break;
            shape[0] = patch.At(0.5f, 0.5f, colour);
            shape[1] = OnRim(patch, from, fill.Kind, colour);
            shape[2] = OnRim(patch, to, fill.Kind, colour);
            Add(texture, shape[..3], smooth);
        }
    }

    static Vertex OnRim(in Patch patch, float turn, FillKind kind, uint colour)
    {
        (float sine, float cosine) = MathF.SinCos(turn * MathF.Tau);
        if (kind == FillKind.Counterclockwise) sine = -sine;
        float reach = 0.5f / MathF.Max(MathF.Abs(sine), MathF.Abs(cosine));
        return patch.At(0.5f + (sine * reach), 0.5f - (cosine * reach), colour);
    }

    void Miss(string name, Rect rect)
    {
        if (!missing.TryGetValue(name, out TextLayout? label))
        {
            missing.Add(name, label = new TextLayout(name, 12));
            Stage.Log.Error($"There is no sprite \"{name}\".");
        }

        if (!ShowsMissingSprites) return;
        Colour red = 0xCB2C27;
        Box(rect with { Height = 1 }, red);
        Box(rect with { Y = rect.Top - 1, Height = 1 }, red);
        Box(rect with { Width = 1 }, red);
        Box(rect with { X = rect.Right - 1, Width = 1 }, red);
        Text(label, rect.Centre, red);
    }

    readonly Dictionary<string, TextLayout> missing = [];
}
