using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Widgets;

/// <summary>A vector picture by its name. An unknown or empty name draws nothing.</summary>
public sealed class Sprite : Widget
{
    string picture = "";

    public Sprite()
    {
    }

    /// <summary>In its natural size.</summary>
    public Sprite(string picture)
    {
        Picture = picture;
        FitToPicture();
    }

    public Sprite(string picture, int width, int height)
    {
        Picture = picture;
        Size = (width, height);
    }

    public string Picture
    {
        get => picture;
        set => picture = value ?? "";
    }

    public Fill Fill { get; set; }

    /// <summary>How much shows, from 0 to 1; from which side or corner, <see cref="Fill"/> says.</summary>
    public float FillAmount
    {
        get => Fill.Kind == FillKind.Whole ? 1f : Fill.Amount;
        set => Fill = new Fill(Fill.Kind == FillKind.Whole ? FillKind.FromLeft : Fill.Kind, value);
    }

    /// <summary>Takes the size that the picture was drawn in.</summary>
    public void FitToPicture()
    {
        Vector2 natural = Stage.Sprites.SizeOf(picture);
        if (natural != Vector2.Zero) Size = ((int)MathF.Round(natural.X), (int)MathF.Round(natural.Y));
    }

    /// <summary>As large as a square of this side has room for, in the picture's own proportions.</summary>
    public void FitInto(int side)
    {
        Vector2 natural = Stage.Sprites.SizeOf(picture);
        float scale = side / MathF.Max(1f, MathF.Max(natural.X, natural.Y));
        Size = ((int)MathF.Round(natural.X * scale), (int)MathF.Round(natural.Y * scale));
    }

    protected internal override void Paint(Canvas canvas) => canvas.Sprite(picture, Area, Colour, Fill);
}
