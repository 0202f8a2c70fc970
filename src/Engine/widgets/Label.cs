using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Widgets;

/// <summary>Letters of one kind, so that menus name what a text is instead of how it looks.</summary>
public sealed record TextStyle(float Size, Weight Weight, Colour Colour, bool EvenDigits = false, float LineHeight = 1.21f);

/// <summary>A text. Its size is right as soon as the text is set.</summary>
public sealed class Label : Widget
{
    readonly TextLayout layout = new();
    string text = "";
    bool resolved;

    public Label()
    {
    }

    public Label(string text, float fontSize, Weight weight = Weight.Regular)
    {
        layout.Size = fontSize;
        layout.Weight = weight;
        Text = text;
    }

    public Label(string text, TextStyle style)
    {
        Style = style;
        Text = text;
    }

    /// <summary>Turns the key of a text into the text; the game sets this to look it up in the player's language.</summary>
    public static Func<string, string> Texts { get; set; } = static text => text;

    /// <summary>As it was set, also while the label is hidden.</summary>
    public string Text
    {
        get => text;
        set
        {
            text = value ?? "";
            layout.Text = text;
            resolved = true;
        }
    }

    /// <summary>A fixed text by its key; looked up when the label is first shown, unless another text was set since.</summary>
    public string? Key
    {
        get;
        set
        {
            if (string.IsNullOrEmpty(value)) return;
            field = value;
            layout.Text = text = value;
            resolved = false;
        }
    }

    /// <summary>Letters, alignment, outline, shadow and all else about the writing.</summary>
    public TextLayout Writing => layout;

    /// <summary>Takes over letters and colour of a style.</summary>
    public TextStyle Style
    {
        set
        {
            layout.Size = value.Size;
            layout.Weight = value.Weight;
            layout.EvenDigits = value.EvenDigits;
            layout.LineHeight = value.LineHeight;
            Colour = value.Colour.Faded(Colour.Alpha);
        }
    }

    /// <summary>Also aligns the text to the same side, until another <see cref="Align"/> is set.</summary>
    public override Pivot Pivot
    {
        get => base.Pivot;
        set
        {
            base.Pivot = value;
            Align = (Align)((int)value % 3);
        }
    }

    public float FontSize
    {
        get => layout.Size;
        set => layout.Size = value;
    }

    public Align Align
    {
        get => layout.Align;
        set => layout.Align = value;
    }

    /// <summary>
    /// What happens when the text doesn't fit: the label grows with it, or it keeps the size that was set, with or
    /// without shrinking the letters.
    /// </summary>
    public TextSizing Sizing
    {
        get => layout.Sizing;
        set => layout.Sizing = value;
    }

    /// <summary>Lines break here, also in a label that grows.</summary>
    public float LineWidth
    {
        get => layout.BoxWidth;
        set => layout.BoxWidth = value;
    }

    public override int Width
    {
        get => Sizing == TextSizing.Grow ? (int)MathF.Ceiling(LineWidth > 0f ? LineWidth : layout.Width) : base.Width;
        set
        {
            base.Width = value;
            layout.BoxWidth = value;
        }
    }

    public override int Height
    {
        get => Sizing == TextSizing.Grow ? (int)MathF.Ceiling(layout.Height) : base.Height;
        set
        {
            base.Height = value;
            layout.BoxHeight = value;
        }
    }

    /// <summary>
    /// Makes the label as wide as its text, so that something can stand beside it. A text that is wider than allowed is shrunk.
    /// </summary>
    public void Write(string words, int widest, int height)
    {
        (Sizing, LineWidth, Text) = (TextSizing.Grow, 0f, words);
        if (Width > widest) (Sizing, Size) = (TextSizing.Shrink, (widest, height));
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (resolved || Key == null) return;
        resolved = true;
        Text = Texts(Key);
    }

    protected internal override void Paint(Canvas canvas) => canvas.Text(layout, Area, Colour);
}
