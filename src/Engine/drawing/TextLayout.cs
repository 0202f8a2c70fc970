using System.Numerics;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Drawing;

/// <summary>What a label does when its text changes.</summary>
public enum TextSizing
{
    /// <summary>The label becomes as large as its text. With a <see cref="TextLayout.BoxWidth"/> lines break there.</summary>
    Grow,

    /// <summary>The label keeps its box. Lines that don't fit are left out.</summary>
    Fixed,

    /// <summary>The label keeps its box, and the letters become smaller until all fit.</summary>
    Shrink,
}

public enum Align { Left, Centre, Right }

public enum Level { Top, Middle, Bottom }

/// <summary>A soft shadow under letters, in units: how far to the right and up it lies, and how soft it is.</summary>
public readonly record struct TextShadow(float X, float Y, float Blur, Colour Colour);

/// <summary>
/// A text with its letters placed. After a change all sizes are right at once, without a window too; without a change nothing is computed
/// again.
/// </summary>
public sealed partial class TextLayout : ICopiedWithOwner
{
    /// <summary>A space at which no line breaks.</summary>
    public const char NoBreak = '\u00A0';

    public TextLayout(string text = "", float size = 18, Weight weight = Weight.Regular)
    {
        Text = text;
        Size = size;
        Weight = weight;
    }

    /// <summary>As it was set, with its marks.</summary>
    public string Text { get; set => Set(ref field, value ?? "", newLetters: true); } = "";

    /// <summary>Whether marks such as [b] format the text instead of being shown. Never for a text that players have written.</summary>
    public bool Markup { get; set => Set(ref field, value, newLetters: true); }

    public Weight Weight { get; set => Set(ref field, value, newLetters: true); } = Weight.Regular;

    /// <summary>All digits take the same room, so that a running number doesn't tremble.</summary>
    public bool EvenDigits { get; set => Set(ref field, value, newLetters: true); }

    /// <summary>Letter size in units.</summary>
    public float Size { get; set => Set(ref field, value); } = 18;

    /// <summary>From one line to the next, in fractions of the letter size.</summary>
    public float LineHeight { get; set => Set(ref field, value); } = 1.21f;

    public TextSizing Sizing { get; set => Set(ref field, value); }

    /// <summary>0: as wide as the text.</summary>
    public float BoxWidth { get; set => Set(ref field, value); }

    /// <summary>0: as high as the text.</summary>
    public float BoxHeight { get; set => Set(ref field, value); }

    public Align Align { get; set => Set(ref field, value); } = Align.Centre;

    public Level Level { get; set; } = Level.Middle;

    /// <summary>Width of a line around each letter, in units; 0 for none.</summary>
    public float Outline { get; set; }

    public Colour OutlineColour { get; set; } = Colour.Black;

    public TextShadow Shadow { get; set; }

    /// <summary>The lower colour of a gradient; the upper one is the colour that the text is drawn with.</summary>
    public Colour? LowerColour { get; set; }

    /// <summary>Width and height of what is written.</summary>
    public Vector2 Measured
    {
        get
        {
            Update();
            return measured;
        }
    }

    public float Width => Measured.X;

    public float Height => Measured.Y;

    public int LineCount
    {
        get
        {
            Update();
            return lines.Count;
        }
    }

    /// <summary>What shows, without marks.</summary>
    public string PlainText
    {
        get
        {
            Update();
            return plain;
        }
    }

    /// <summary>The letter size in use: smaller than the wanted one when the text had to shrink.</summary>
    public float SizeInUse
    {
        get
        {
            Update();
            return Size * shrink;
        }
    }

    /// <summary>How far right of the line's left edge the caret stands before a letter of the plain text.</summary>
    public float CaretAt(int position)
    {
        int line = LineOf(position);
        if (lines.Count == 0) return 0;
        float x = 0, caret = 0;
        int next = int.MaxValue, last = -1;
        for (int i = lines[line].From; i < lines[line].To; i++)
        {
            (int at, float left, float right) = (letters[i].Position, x, x + letters[i].Advance);
            bool isLeftward = letters[i].Level == 1;
            // Before the letter that follows. If none does, behind the last one.
            if (at >= position && (at < next || (at == next && isLeftward))) (next, caret) = (at, isLeftward ? right : left);
            else if (next == int.MaxValue && (at > last || (at == last && !isLeftward))) (last, caret) = (at, isLeftward ? left : right);
            x = right;
        }

        return caret * Size * shrink;
    }

    /// <summary>How much room a part of the plain text takes, in units.</summary>
    public float WidthOf(int from, int to)
    {
        Update();
        float width = 0;
        foreach (Letter letter in letters)
        {
            if (letter.Position >= from && letter.Position < to) width += letter.Advance;
        }

        return width * Size * shrink;
    }

    /// <summary>
    /// Where a part of the plain text begins and ends in a line, in units from the line's left edge. Both are the same if the part lies in
    /// other lines.
    /// </summary>
    public (float Left, float Right) PartIn(int line, int from, int to)
    {
        Update();
        float x = 0, left = 0, right = 0;
        for (int i = lines[line].From; i < lines[line].To; i++)
        {
            bool isIn = letters[i].Position >= from && letters[i].Position < to;
            if (isIn && right == 0) left = x;
            x += letters[i].Advance;
            if (isIn) right = x;
        }

        return (left * Size * shrink, right * Size * shrink);
    }

    /// <summary>The line, from 0, in which the caret stands before a letter of the plain text.</summary>
    public int LineOf(int position)
    {
        Update();
        int line = lines.Count - 1;
        while (line > 0 && lines[line].Start > position) line--;
        return Math.Max(0, line);
    }

    void Set<T>(ref T field, T value, bool newLetters = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        placesKnown = false;
        if (newLetters) lettersKnown = false;
    }
}
