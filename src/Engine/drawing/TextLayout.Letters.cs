using System.Numerics;
using System.Text;

namespace Felthaven.Engine.Drawing;

public sealed partial class TextLayout
{
    readonly List<(int From, TextLook Look)> looks = [];
    readonly List<Letter> letters = [];
    readonly List<Line> lines = [];
    string plain = "";
    Vector2 measured;
    float shrink = 1;
    bool lettersKnown;
    bool placesKnown;
    bool hasLeftward;
    int fontsKnown;

    /// <summary>All lengths are in fractions of the letter size.</summary>
    /// <param name="IsLeftward">Whether the text goes on to the left here.</param>
    /// <param name="IsTurned">Whether the letter belongs to a stretch that goes from right to left. Its numbers don't.</param>
    internal readonly record struct Letter(Face Face, ushort Glyph, int Position, float Advance, float X, float Y, TextLook Look, bool IsSpace, bool IsLeftward = false, bool IsTurned = false);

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
        if (!lettersKnown || (!placesKnown && hasLeftward)) ReadLetters();
        if (!placesKnown) BreakLines();
        lettersKnown = placesKnown = true;
    }

    void ReadLetters()
    {
        plain = Text;
        looks.Clear();
        looks.Add((0, default));
        if (Markup) plain = TextMarkup.Read(Text, looks);
        letters.Clear();
        hasLeftward = false;
        for (int i = 0; i < looks.Count; i++)
        {
            int end = i + 1 < looks.Count ? looks[i + 1].From : plain.Length;
            ReadRun(looks[i].From, end, looks[i].Look);
        }

        if (hasLeftward) FindLeftward();
    }

    /// <summary>Splits a run of one look where another font is needed, and at line ends.</summary>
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
            if (lineEnd || (wanted != face && face != null))
            {
                Shape(face, start, i, look);
                start = i;
            }

            if (lineEnd)
            {
                if (letter.Value == '\n') letters.Add(new Letter(wanted, 0, i, 0, 0, 0, look, true));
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
        face.Shape(plain, from, to - from, EvenDigits, shaped);
        foreach (ShapedGlyph glyph in shaped)
        {
            bool space = EndsWord(glyph.Position);
            hasLeftward |= glyph.IsLeftward;
            // Numbers go to the right among Arabic words, too, also those in Arabic digits.
            bool isLeftward = glyph.IsLeftward && !space && !IsOfNumber(glyph.Position);
            (float advance, float x, float y) = (glyph.Advance * look.Scale, glyph.X * look.Scale, (glyph.Y * look.Scale) + look.Rise);
            letters.Add(new Letter(face, glyph.Glyph, glyph.Position, advance, x, y, look, space, isLeftward));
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

        if (hasLeftward) lines.ForEach(TurnLeftward);
        measured = new Vector2(Widest(), lines.Count * LineHeight) * (Size * shrink);
    }

    /// <summary>Makes the lines of a centred text as narrow as their number allows: a single word on the last one would look forgotten.</summary>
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

    /// <summary>
    /// Marks Hebrew and Arabic, with the punctuation and the numbers between their words. A text without other letters goes from right to left as a
    /// whole.
    /// </summary>
    void FindLeftward()
    {
        bool isWhole = !letters.Exists(IsRightward);
        for (int from = 0, to; from < letters.Count; from = to)
        {
            to = isWhole ? letters.Count : EndOfStretch(from, letters.Count, static letter => letter.IsLeftward, IsRightward);
            for (int i = from; i < to && (isWhole || letters[from].IsLeftward);)
            {
                bool isNumber = IsOfNumber(letters[i].Position);
                int end = EndOfStretch(i, to, letter => IsOfNumber(letter.Position), static letter => letter.IsLeftward || letter.IsSpace);
                for (; i < end; i++) letters[i] = letters[i] with { IsTurned = true, IsLeftward = !isNumber, Glyph = isNumber ? letters[i].Glyph : Mirrored(letters[i]) };
            }
        }
    }

    /// <summary>
    /// Returns the end of the longest stretch that begins and ends with a wanted letter and has no foreign one. Any other letter is a stretch of its
    /// own.
    /// </summary>
    int EndOfStretch(int from, int most, Predicate<Letter> isWanted, Predicate<Letter> isForeign)
    {
        int end = from + 1;
        for (int i = from; i < most && isWanted(letters[from]) && !isForeign(letters[i]); i++)
        {
            if (isWanted(letters[i])) end = i + 1;
        }

        return end;
    }

    bool IsRightward(Letter letter) => !letter.IsLeftward && char.IsLetter(plain[letter.Position]);

    /// <summary>Whether a digit stands here, or one of the two marks that separate only Arabic digits.</summary>
    bool IsOfNumber(int at) => char.IsDigit(plain[at]) || plain[at] is '\u066B' or '\u066C';

    /// <summary>Brackets open to the other side in a text that goes from right to left.</summary>
    ushort Mirrored(Letter letter)
    {
        const string Pairs = "()[]{}<>";
        int place = letter.IsLeftward ? -1 : Pairs.IndexOf(plain[letter.Position], StringComparison.Ordinal);
        return place < 0 ? letter.Glyph : letter.Face.GlyphOf(Pairs[place ^ 1]);
    }

    /// <summary>Puts the letters of a line in the order in which they stand from left to right.</summary>
    void TurnLeftward(Line line)
    {
        int end = line.To;
        while (end < letters.Count && end > line.From && letters[end - 1].IsSpace) end--;
        Reverse(static letter => letter.IsTurned);
        Reverse(static letter => letter is { IsTurned: true, IsLeftward: false });

        void Reverse(Predicate<Letter> isIn)
        {
            for (int from = line.From, to; from < end; from = to + 1)
            {
                to = from;
                while (to < end && isIn(letters[to])) to++;
                letters.Reverse(from, to - from);
            }
        }
    }

    static readonly List<ShapedGlyph> shaped = [];
}
