using System.Numerics;
using System.Text;

namespace Felthaven.Engine.Drawing;

public sealed partial class TextLayout
{
    readonly List<(int From, TextLook Look)> looks = [];
    readonly List<Letter> letters = [];
    readonly List<Line> lines = [];
    string plain = "";

    /// <summary>The directions of the plain text, as <see cref="Directions.Of"/> returns them.</summary>
    byte[] levels = [];

    Vector2 measured;
    float shrink = 1;
    bool lettersKnown;
    bool placesKnown;
    int fontsKnown;

    /// <summary>All lengths are in fractions of the letter size.</summary>
    /// <param name="Level">As <see cref="Directions.Of"/> returns it.</param>
    internal readonly record struct Letter(
        Face Face, ushort Glyph, int Position, float Advance, float X, float Y, TextLook Look, bool IsSpace, int Level);

    /// <summary>A stretch of letters; its width leaves out the spaces at the end.</summary>
    /// <param name="Start">Where the line begins in the plain text.</param>
    internal readonly record struct Line(int From, int To, float Width, int Start);

    internal List<Letter> Letters => letters;

    internal List<Line> Lines => lines;

    internal void Update()
    {
        if (fontsKnown != Fonts.Changes) lettersKnown = placesKnown = false;
        fontsKnown = Fonts.Changes;
        // Lines break in the order in which the text was written.
        if (!lettersKnown || (!placesKnown && levels.Length > 0)) ReadLetters();
        if (!placesKnown) BreakLines();
        lettersKnown = placesKnown = true;
    }

    void ReadLetters()
    {
        plain = Text;
        looks.Clear();
        looks.Add((0, default));
        if (Markup) plain = TextMarkup.Read(Text, looks);
        levels = Directions.Of(plain);
        letters.Clear();
        for (int i = 0; i < looks.Count; i++)
        {
            int end = i + 1 < looks.Count ? looks[i + 1].From : plain.Length;
            ReadRun(looks[i].From, end, looks[i].Look);
        }
    }

    int LevelAt(int position) => levels.Length > 0 ? levels[position] : 0;

    /// <summary>Splits a run of one look where another font is needed, where the direction changes, and at line ends.</summary>
    void ReadRun(int from, int to, TextLook look)
    {
        Weight weight = look.Bold ? Weight.Bold : Weight;
        Face? face = null;
        int start = from;
        for (int i = from; i < to;)
        {
            Rune.DecodeFromUtf16(plain.AsSpan(i, to - i), out Rune letter, out int length);
            bool lineEnd = letter.Value is '\n' or '\r';
            bool anyFont = lineEnd || (face != null && Rune.IsWhiteSpace(letter));
            Face wanted = anyFont ? face ?? Fonts.Get(weight) : Fonts.For(letter.Value, weight);
            if (lineEnd || (face != null && (wanted != face || LevelAt(i) != LevelAt(start))))
            {
                Shape(face, start, i, look);
                start = i;
            }

            if (lineEnd)
            {
                if (letter.Value == '\n') letters.Add(new Letter(wanted, 0, i, 0, 0, 0, look, true, 0));
                start = i + length;
            }

            face = wanted;
            i += length;
        }

        Shape(face, start, to, look);
    }

    void Shape(Face? face, int from, int to, TextLook look)
    {
        if (face == null || to <= from) return;
        shaped.Clear();
        int level = LevelAt(from);
        face.Shape(plain, from, to - from, level == 1, EvenDigits, shaped);
        foreach (ShapedGlyph glyph in shaped)
        {
            bool space = EndsWord(glyph.Position);
            (float advance, float x, float y) = (glyph.Advance * look.Scale, glyph.X * look.Scale, (glyph.Y * look.Scale) + look.Rise);
            letters.Add(new Letter(face, glyph.Glyph, glyph.Position, advance, x, y, look, space, level));
        }
    }

    /// <summary>A space that a line may break at. The one in 12 500 isn't.</summary>
    bool EndsWord(int at) => plain[at] != NoBreak && char.IsWhiteSpace(plain[at])
        && !(at > 0 && at + 1 < plain.Length && char.IsAsciiDigit(plain[at - 1]) && char.IsAsciiDigit(plain[at + 1]));

    void BreakLines()
    {
        shrink = 1;
        // A box of one line's height keeps a text on one line, however small it has to become.
        bool oneLine = Sizing == TextSizing.Shrink && BoxHeight > 0 && BoxHeight < 2 * Size * LineHeight;
        float width = BoxWidth > 0 && !oneLine ? BoxWidth : float.MaxValue;
        BreakLines(width);
        if (Sizing == TextSizing.Shrink && !Fits())
        {
            // Ten halvings come closer to the largest size that fits than anybody can see.
            float fits = 0.05f, tooLarge = 1;
            for (int i = 0; i < 10; i++)
            {
                shrink = (fits + tooLarge) / 2;
                BreakLines(width);
                if (Fits()) fits = shrink;
                else tooLarge = shrink;
            }

            shrink = fits;
            BreakLines(width);
        }

        if (Align == Align.Centre && lines.Count > 1) EvenOut();
        if (Sizing == TextSizing.Fixed && BoxHeight > 0)
        {
            int most = Math.Max(1, (int)MathF.Floor((BoxHeight / (Size * LineHeight)) + 0.01f));
            if (lines.Count > most) lines.RemoveRange(most, lines.Count - most);
        }

        if (levels.Length > 0) lines.ForEach(TurnLeftward);
        measured = new Vector2(Widest(), lines.Count * LineHeight) * (Size * shrink);
    }

    /// <summary>
    /// Makes the lines of a centred text as narrow as their number allows: a single word on the last one would look forgotten.
    /// </summary>
    void EvenOut()
    {
        int count = lines.Count;
        float tooNarrow = 0, enough = Widest();
        for (int i = 0; i < 8; i++)
        {
            float middle = (tooNarrow + enough) / 2;
            BreakLines(middle * Size * shrink);
            if (lines.Count == count && !BreaksWord() && Widest() <= middle + 0.001f) enough = middle;
            else tooNarrow = middle;
        }

        BreakLines(enough * Size * shrink);
    }

    float Widest()
    {
        float widest = 0;
        foreach (Line line in lines) widest = MathF.Max(widest, line.Width);
        return widest;
    }

    bool BreaksWord()
    {
        for (int i = 1; i < lines.Count; i++)
        {
            // A line break written in the text belongs to neither line, and counts as a space here.
            Letter last = letters[lines[i].From - 1];
            if (!last.IsSpace && plain[last.Position] != '-') return true;
        }

        return false;
    }

    bool Fits()
    {
        float size = Size * shrink;
        if (BoxHeight > 0 && lines.Count > 1 && lines.Count * LineHeight * size > BoxHeight + 0.01f) return false;
        if (BoxHeight > 0 && size > BoxHeight) return false;
        foreach (Line line in lines)
        {
            if (BoxWidth > 0 && line.Width * size > BoxWidth + 0.01f) return false;
        }

        return true;
    }

    void BreakLines(float boxWidth)
    {
        lines.Clear();
        if (letters.Count == 0) return;
        float limit = boxWidth == float.MaxValue ? boxWidth : (boxWidth / (Size * shrink)) + 0.001f;
        int start = 0, lastBreak = -1;
        float width = 0, widthAtBreak = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            Letter letter = letters[i];
            if (plain[letter.Position] == '\n')
            {
                AddLine(start, i);
                (start, lastBreak, width) = (i + 1, -1, 0);
                continue;
            }

            if (!letter.IsSpace && width + letter.Advance > limit && i > start)
            {
                // Without a space to break at, a long word breaks where it must; a shrinking text becomes smaller instead.
                bool atSpace = lastBreak > start;
                if (atSpace || Sizing != TextSizing.Shrink)
                {
                    int end = atSpace ? lastBreak : i;
                    AddLine(start, end);
                    width = atSpace ? width - widthAtBreak : 0;
                    (start, lastBreak) = (end, -1);
                }
            }

            width += letter.Advance;
            if (letter.IsSpace || plain[letter.Position] == '-') (lastBreak, widthAtBreak) = (i + 1, width);
        }

        AddLine(start, letters.Count);
    }

    void AddLine(int from, int to)
    {
        int end = to;
        while (end > from && letters[end - 1].IsSpace) end--;
        float width = 0;
        for (int i = from; i < end; i++) width += letters[i].Advance;
        lines.Add(new Line(from, to, width, from < letters.Count ? letters[from].Position : plain.Length));
    }

    /// <summary>Puts the letters of a line in the order in which they stand from left to right.</summary>
    void TurnLeftward(Line line)
    {
        int end = line.To;
        while (end < letters.Count && end > line.From && letters[end - 1].IsSpace) end--;
        for (int level = 1; level <= 2; level++)
        {
            for (int from = line.From, to; from < end; from = to + 1)
            {
                to = from;
                while (to < end && letters[to].Level >= level) to++;
                letters.Reverse(from, to - from);
            }
        }
    }

    static readonly List<ShapedGlyph> shaped = [];
}
