/*
 * Describes an immutable rectangle with y pointing up, unlike the SKRect of the painters; its
 * edges are reckoned from corner and size, and the methods that change it return a new one.
 */
using System.Numerics;

namespace Felthaven.Engine.Drawing;

/// <summary>A rectangle, from its lower left corner; y points up.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Left => X;
    public float Bottom => Y;
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Centre => new(X + (Width / 2), Y + (Height / 2));
    public Vector2 Size => new(Width, Height);
    /// <summary>
    /// Put as a negation so that NaN counts as empty too, like zero and negative sizes.
    /// </summary>
    public bool IsEmpty => !(Width > 0 && Height > 0);

    /// <summary>Around the middle of the widget.</summary>
    public static Rect Centred(float width, float height) => new(-width / 2, -height / 2, width, height);

    public static Rect Centred(Vector2 centre, float width, float height) =>
        new(centre.X - (width / 2), centre.Y - (height / 2), width, height);

    public static Rect Between(float left, float bottom, float right, float top) => new(left, bottom, right - left, top - bottom);

    public Rect Grown(float by) => Grown(by, by);

    /// <summary>
    /// Negative amounts shrink it, and may turn the size negative: 10 wide grown by -6 is -2, which
    /// IsEmpty reports.
    /// </summary>
    public Rect Grown(float sideways, float upAndDown) =>
        new(X - sideways, Y - upAndDown, Width + (2 * sideways), Height + (2 * upAndDown));

    public Rect Moved(float x, float y) => this with { X = X + x, Y = Y + y };

    /// <summary>
    /// Rectangles that do not meet give size 0 rather than a negative one: 0 to 10 cut by 20 to 30
    /// starts at 20 with width 0.
    /// </summary>
    public Rect CutBy(Rect other)
    {
        float left = MathF.Max(Left, other.Left), bottom = MathF.Max(Bottom, other.Bottom);
        return new Rect(left, bottom, MathF.Max(0, MathF.Min(Right, other.Right) - left), MathF.Max(0, MathF.Min(Top, other.Top) - bottom));
    }

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;
}
