using System.Numerics;

namespace Felthaven.Engine.Drawing;

/// <summary>A picture's four corners on the screen, in pixels: its upper left one and the ways to the right and down.</summary>
internal readonly record struct Patch(Vector2 Corner, Vector2 Across, Vector2 Down, Vector2 SourceFrom, Vector2 SourceTo)
{
    /// <summary>A point of the picture; (0, 0) is its upper left corner, (1, 1) the lower right one.</summary>
    public Vertex At(float across, float down, uint colour) => new()
    {
        Place = Corner + (Across * across) + (Down * down),
        Source = new Vector2(float.Lerp(SourceFrom.X, SourceTo.X, across), float.Lerp(SourceFrom.Y, SourceTo.Y, down)),
        Colour = colour,
    };

    /// <summary>Whether each pixel of the screen shows exactly one pixel of the picture.</summary>
    public bool IsPixelForPixel(Vector2 pictureSize) => Across.Y == 0 && Down.X == 0
        && Meets(Corner.X, Across.X, SourceFrom.X * pictureSize.X, SourceTo.X * pictureSize.X)
        && Meets(Corner.Y, Down.Y, SourceFrom.Y * pictureSize.Y, SourceTo.Y * pictureSize.Y);

    static bool Meets(float place, float length, float from, float to)
    {
        // The inner fields of planes repeat the middle of one pixel.
        if (from == to) return IsWhole(from - 0.5f);
        return MathF.Abs(MathF.Abs(to - from) - length) < 0.01f && IsWhole(to > from ? place - from : place + from);
    }

    static bool IsWhole(float number) => MathF.Abs(number - MathF.Round(number)) < 0.01f;

    /// <summary>The part of the picture that shows while it fills from an edge.</summary>
    public Patch Part(Fill fill)
    {
        float amount = Math.Clamp(fill.Amount, 0, 1);
        (Vector2 from, Vector2 to) = fill.Kind switch
        {
            FillKind.FromLeft => (Vector2.Zero, new Vector2(amount, 1)),
            FillKind.FromRight => (new Vector2(1 - amount, 0), Vector2.One),
            FillKind.FromTop => (Vector2.Zero, new Vector2(1, amount)),
            FillKind.FromBottom => (new Vector2(0, 1 - amount), Vector2.One),
            _ => (Vector2.Zero, Vector2.One),
        };
        Vector2 corner = Corner + (Across * from.X) + (Down * from.Y), source = SourceTo - SourceFrom;
        (Vector2 across, Vector2 down) = (Across * (to.X - from.X), Down * (to.Y - from.Y));
        return new Patch(corner, across, down, SourceFrom + (source * from), SourceFrom + (source * to));
    }

    public static Patch Upright(float left, float top, float width, float height, Vector2 sourceFrom, Vector2 sourceTo) =>
        new(new Vector2(left, top), new Vector2(width, 0), new Vector2(0, height), sourceFrom, sourceTo);
}
