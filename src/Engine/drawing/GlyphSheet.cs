using System.Numerics;
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>How letters of one font are painted; outline and blur are in pixels.</summary>
internal readonly record struct GlyphLook(int Face, float Outline, float Blur, bool Italic);

/// <summary>A letter on the atlas; the corner is where its piece begins, seen from the pen.</summary>
internal readonly record struct PaintedGlyph(AtlasPiece? Piece, Vector2 Corner)
{
    /// <summary>True for a letter without a shape, such as a space.</summary>
    public bool IsEmpty => Piece == null;
}

/// <summary>All letters of one look and one size in pixels, each painted when it is first written.</summary>
internal sealed class GlyphSheet(Face face, GlyphLook look, float size)
{
    /// <summary>Letters are placed to a quarter of a pixel: even gaps, and still sharp.</summary>
    public const int Steps = 4;

    readonly Dictionary<int, PaintedGlyph> glyphs = [];

    public float Size => size;

    public PaintedGlyph Get(ushort glyph, int step, Atlas atlas)
    {
        int key = (glyph * Steps) + step;
        if (glyphs.TryGetValue(key, out PaintedGlyph found) && (found.Piece == null || found.Piece.Page != null)) return found;
        found = Paint(glyph, step / (float)Steps, atlas);
        glyphs[key] = found;
        return found;
    }

    /// <summary>Forgets the letters that the atlas has given up; false where none is left.</summary>
    public bool StillStands()
    {
        foreach ((int key, PaintedGlyph glyph) in glyphs)
        {
            if (glyph.Piece is { Page: null }) glyphs.Remove(key);
        }

        return glyphs.Count > 0;
    }

    PaintedGlyph Paint(ushort glyph, float shift, Atlas atlas)
    {
        using SKFont font = new(face.Typeface, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        if (look.Italic) font.SkewX = -0.2f;
        using SKPath? path = font.GetGlyphPath(glyph);
        if (path == null || path.IsEmpty) return new PaintedGlyph(null, default);
        float reach = look.Outline + (look.Blur * 3);
        SKRect bounds = path.TightBounds;
        int left = (int)MathF.Floor(bounds.Left + shift - reach), top = (int)MathF.Floor(bounds.Top - reach);
        int right = (int)MathF.Ceiling(bounds.Right + shift + reach), bottom = (int)MathF.Ceiling(bounds.Bottom + reach);
        AtlasPiece piece = atlas.Add(right - left, bottom - top, canvas =>
        {
            using SKPaint paint = new() { IsAntialias = true, Color = SKColors.White };
            if (look.Outline > 0)
            {
                paint.Style = SKPaintStyle.StrokeAndFill;
                paint.StrokeWidth = look.Outline * 2;
                paint.StrokeJoin = SKStrokeJoin.Round;
            }

            if (look.Blur > 0) paint.ImageFilter = SKImageFilter.CreateBlur(look.Blur, look.Blur);
            canvas.Translate(shift - left, -top);
            canvas.DrawPath(path, paint);
        });
        return new PaintedGlyph(piece, new Vector2(left, top));
    }
}

/// <summary>
/// The sheets of all fonts. A growing text asks for another size in every frame; it gets new letters only once in a
/// few frames and is scaled from the nearest size in between.
/// </summary>
internal sealed class GlyphSheets
{
    const int FramesBetween = 8;

    readonly Dictionary<GlyphLook, (List<GlyphSheet> Sizes, int LastMade)> sheets = [];

    public GlyphSheet Get(Face face, in GlyphLook look, float size, int frame)
    {
        size = MathF.Max(1, MathF.Round(size * 8) / 8);
        if (!sheets.TryGetValue(look, out (List<GlyphSheet> Sizes, int LastMade) known)) known = ([], -FramesBetween);
        GlyphSheet? nearest = null;
        float best = float.MaxValue;
        foreach (GlyphSheet sheet in known.Sizes)
        {
            if (sheet.Size == size) return sheet;
            float distance = sheet.Size > size ? sheet.Size - size : (size - sheet.Size) * 3;
            if (distance < best) (best, nearest) = (distance, sheet);
        }

        if (nearest != null && frame != known.LastMade && frame - known.LastMade < FramesBetween) return nearest;
        GlyphSheet made = new(face, look, size);
        known.Sizes.Add(made);
        sheets[look] = (known.Sizes, frame);
        return made;
    }

    /// <summary>Forgets what the atlas has given up.</summary>
    public void ForgetMissing()
    {
        foreach ((GlyphLook look, (List<GlyphSheet> sizes, int _)) in sheets)
        {
            sizes.RemoveAll(static sheet => !sheet.StillStands());
            if (sizes.Count == 0) sheets.Remove(look);
        }
    }
}
