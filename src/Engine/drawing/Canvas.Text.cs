/*
 * Draws laid-out text as one textured patch per glyph, in up to three passes from back to front:
 * shadow, outline, letters. Each pass walks the lines from the top down with a pen in the widget's
 * units, y up, and turns it into pixels only when a glyph is placed. Glyph pictures come from
 * sheets chosen by face, look and pixel size, and lie on atlas pages. Update has to run before
 * lines or letters are read; the overload that takes a point does this for both.
 */
using System.Numerics;

namespace Felthaven.Engine.Drawing;

public sealed partial class Canvas
{
    readonly GlyphSheets sheets = new();

    /// <summary>
    /// Writes a text at a point. The text's own alignment says whether that is its left edge, middle or right edge,
    /// and its top, the middle of its capitals, or its bottom.
    /// </summary>
    public void Text(TextLayout text, Vector2 position, Colour colour)
    {
        if (alpha <= 0 || colour.A == 0) return;
        text.Update();
        if (text.Lines.Count == 0) return;
        TextShadow shadow = text.Shadow;
        if (shadow.Colour.A > 0)
        {
            Vector2 place = position + new Vector2(shadow.X, shadow.Y);
            // The shadow gets the outline's width as well, so that it matches the outlined shape
            // and not the bare letters.
            Write(text, place, shadow.Colour.Faded(colour.Alpha), null, text.Outline, shadow.Blur, plain: true);
        }

        if (text.Outline > 0) Write(text, position, text.OutlineColour.Faded(colour.Alpha), null, text.Outline, 0, plain: true);
        Write(text, position, colour, text.LowerColour, 0, 0, plain: false);
    }

    /// <summary>Writes a text into a rectangle, placed by its own alignment.</summary>
    public void Text(TextLayout text, Rect box, Colour colour)
    {
        float x = text.Align switch { Align.Left => box.Left, Align.Right => box.Right, _ => box.Centre.X };
        float y = text.Level switch { Level.Top => box.Top, Level.Bottom => box.Bottom, _ => box.Centre.Y };
        Text(text, new Vector2(x, y), colour);
    }

    /// <summary>
    /// One pass over the text. A plain pass keeps a single colour: it ignores colours marked in the
    /// text and leaves out underlines and strikes.
    /// </summary>
    void Write(TextLayout text, Vector2 position, Colour colour, Colour? lower, float outline, float blur, bool plain)
    {
        float size = text.SizeInUse, pixelSize = size * scale.Y;
        if (pixelSize < 0.5f) return;
        float baseline = position.Y - FirstBaseline(text, size);
        foreach (TextLayout.Line line in text.Lines)
        {
            // Widths and advances are in multiples of the text size: a centred line of width 5 at
            // size 20 starts 50 units left of the position.
            float x = position.X - (line.Width * size * text.Align switch { Align.Left => 0, Align.Right => 1, _ => 0.5f });
            GlyphSheet? sheet = null;
            GlyphLook look = default;
            float sheetSize = 0;
            for (int i = line.From; i < line.To; i++)
            {
                TextLayout.Letter letter = text.Letters[i];
                GlyphLook wanted = new(letter.Face.Number, outline * scale.Y, blur * scale.Y, letter.Look.Italic);
                float letterSize = pixelSize * letter.Look.Scale;
                // Neighbouring letters of the same look and size share one lookup.
                if (sheet == null || wanted != look || letterSize != sheetSize)
                {
                    (look, sheetSize) = (wanted, letterSize);
                    sheet = sheets.Get(letter.Face, look, letterSize, atlas.Frame);
                }

                Colour top = plain ? colour : Shown(letter.Look.Colour, colour), bottom = lower ?? top;
                if (!letter.IsSpace)
                {
                    Vector2 pen = new(x + (letter.X * size), baseline + (letter.Y * size));
                    Write(sheet, letter.Glyph, pen, letterSize, Ink(top), lower == null ? Ink(top) : Ink(bottom));
                }

                // Stands outside the check for spaces, so that an underline runs on between words.
                if (!plain && (letter.Look.Underlined || letter.Look.Struck)) Strike(letter, x, baseline, size, top);
                x += letter.Advance * size;
            }

            baseline -= size * text.LineHeight;
        }
    }

    /// <summary>A colour that is marked in the text replaces the label's; the label's alpha counts for both.</summary>
    static Colour Shown(Colour? marked, Colour label) => marked is { } own ? own.Faded(label.Alpha) : label;

    static float FirstBaseline(TextLayout text, float size)
    {
        Face face = text.Letters[0].Face;
        float others = (text.Lines.Count - 1) * text.LineHeight;
        return size * text.Level switch
        {
            Level.Top => face.Ascent + ((text.LineHeight - face.Ascent - face.Descent) / 2),
            Level.Bottom => -(others + face.Descent + ((text.LineHeight - face.Ascent - face.Descent) / 2)),
            _ => (face.CapHeight - others) / 2,
        };
    }

    void Write(GlyphSheet sheet, ushort glyph, Vector2 pen, float wantedSize, uint above, uint below)
    {
        if (((above | below) >> 24) == 0) return;
        Vector2 place = Vector2.Transform(pen, toPixels);
        // Only then can the picture be copied pixel for pixel; otherwise it is stretched or turned
        // below.
        bool exact = upright && MathF.Abs(scale.X - scale.Y) < 0.001f && MathF.Abs(sheet.Size - wantedSize) < 0.07f;
        int step = 0;
        if (exact)
        {
            // Rounds to the nearest fraction of a pixel that has its own picture. With 4 steps,
            // 10.3 becomes pixel 10, step 1, and 10.9 carries over to pixel 11, step 0.
            float left = MathF.Floor((place.X * GlyphSheet.Steps) + 0.5f) / GlyphSheet.Steps;
            step = (int)((left - MathF.Floor(left)) * GlyphSheet.Steps);
            place = new Vector2(MathF.Floor(left), MathF.Round(place.Y));
        }

        PaintedGlyph painted = sheet.Get(glyph, step, atlas);
        if (painted.IsEmpty) return;
        AtlasPiece piece = painted.Piece!;
        Texture page = Use(piece);
        (Vector2 from, Vector2 to) = piece.Source;
        if (exact)
        {
            place += painted.Corner;
            Add(page, Patch.Upright(place.X, place.Y, piece.Width, piece.Height, from, to), above, below);
            return;
        }

        // Includes a clear pixel around the letter, or the edges of a turned one would have steps.
        Vector2 air = Vector2.One, airOnPage = air / AtlasPage.Size;
        float grow = wantedSize / sheet.Size;
        // The wanted size already contains scale.Y, so it is divided out here; uneven widths and
        // turns remain.
        Vector2 across = new Vector2(toPixels.M11, toPixels.M12) / scale.Y * grow;
        Vector2 down = -new Vector2(toPixels.M21, toPixels.M22) / scale.Y * grow;
        Vector2 first = painted.Corner - air, size = new Vector2(piece.Width, piece.Height) + (2 * air);
        Vector2 corner = place + (across * first.X) + (down * first.Y);
        Add(page, new Patch(corner, across * size.X, down * size.Y, from - airOnPage, to + airOnPage), above, below);
    }

    void Strike(in TextLayout.Letter letter, float x, float baseline, float size, Colour colour)
    {
        // At least one pixel thick in an unscaled widget, or thin lines could vanish at small
        // sizes.
        float thickness = MathF.Max(size * 0.07f, 1 / PixelsPerUnit);
        if (letter.Look.Underlined) Box(new Rect(x, baseline - (size * 0.16f), letter.Advance * size, thickness), colour);
        if (letter.Look.Struck) Box(new Rect(x, baseline + (size * 0.27f), letter.Advance * size, thickness), colour);
    }
}
