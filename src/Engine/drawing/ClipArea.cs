using System.Numerics;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// What may be seen, in pixels, with edges along which pictures fade. Shapes are cut on the processor, so lists need no draw calls of their
/// own, and what lies outside costs nothing.
/// </summary>
internal readonly record struct ClipArea(Vector2 From, Vector2 To, Vector2 SoftFrom, Vector2 SoftTo)
{
    public const int MostCorners = 16;

    public bool Holds(Vector2 from, Vector2 to)
    {
        Vector2 innerFrom = From + SoftFrom, innerTo = To - SoftTo;
        return from.X >= innerFrom.X && from.Y >= innerFrom.Y && to.X <= innerTo.X && to.Y <= innerTo.Y;
    }

    public bool Misses(Vector2 from, Vector2 to) => from.X >= To.X || from.Y >= To.Y || to.X <= From.X || to.Y <= From.Y;

    /// <summary>The overlap of both areas. Each edge, with its softness, comes from the area that shows less.</summary>
    public ClipArea Within(in ClipArea outer)
    {
        Vector2 from = Vector2.Max(From, outer.From), to = Vector2.Max(from, Vector2.Min(To, outer.To));
        Vector2 softFrom = new(
            From.X >= outer.From.X ? SoftFrom.X : outer.SoftFrom.X, From.Y >= outer.From.Y ? SoftFrom.Y : outer.SoftFrom.Y);
        Vector2 softTo = new(To.X <= outer.To.X ? SoftTo.X : outer.SoftTo.X, To.Y <= outer.To.Y ? SoftTo.Y : outer.SoftTo.Y);
        Vector2 half = (to - from) / 2;
        return new ClipArea(from, to, Vector2.Min(softFrom, half), Vector2.Min(softTo, half));
    }

    /// <summary>
    /// One of nine fields: the middle, which shows fully, and those along the edges, in which pictures fade. Along a hard edge they have no
    /// extent.
    /// </summary>
    public (Vector2 From, Vector2 To) Field(int column, int row) =>
        (new Vector2(Edge(column, 0), Edge(row, 1)), new Vector2(Edge(column + 1, 0), Edge(row + 1, 1)));

    public float AlphaAt(Vector2 place) => Ramp(place.X, 0) * Ramp(place.Y, 1);

    /// <summary>Finds the part of a convex shape that lies in a field. Returns the number of its corners.</summary>
    public static int Cut(ReadOnlySpan<Vertex> shape, Vector2 from, Vector2 to, Span<Vertex> result)
    {
        Span<Vertex> other = stackalloc Vertex[MostCorners];
        int count = CutAt(shape, 0, from.X, 1, other);
        count = CutAt(other[..count], 0, to.X, -1, result);
        count = CutAt(result[..count], 1, from.Y, 1, other);
        return CutAt(other[..count], 1, to.Y, -1, result);
    }

    float Edge(int number, int axis) => number switch
    {
        0 => From[axis],
        1 => From[axis] + SoftFrom[axis],
        2 => To[axis] - SoftTo[axis],
        _ => To[axis],
    };

    float Ramp(float at, int axis)
    {
        float alpha = 1;
        if (SoftFrom[axis] > 0) alpha = MathF.Min(alpha, (at - From[axis]) / SoftFrom[axis]);
        if (SoftTo[axis] > 0) alpha = MathF.Min(alpha, (To[axis] - at) / SoftTo[axis]);
        return MathF.Max(0, alpha);
    }

    static int CutAt(ReadOnlySpan<Vertex> shape, int axis, float limit, int side, Span<Vertex> result)
    {
        int count = 0;
        for (int i = 0; i < shape.Length; i++)
        {
            ref readonly Vertex one = ref shape[i];
            ref readonly Vertex next = ref shape[i + 1 == shape.Length ? 0 : i + 1];
            float here = (one.Place[axis] - limit) * side, there = (next.Place[axis] - limit) * side;
            if (here >= 0) result[count++] = one;
            if ((here > 0 && there < 0) || (here < 0 && there > 0)) result[count++] = Between(one, next, here / (here - there));
        }

        return count;
    }

    static Vertex Between(in Vertex one, in Vertex other, float share) => new()
    {
        Place = Vector2.Lerp(one.Place, other.Place, share),
        Source = Vector2.Lerp(one.Source, other.Source, share),
        Colour = one.Colour == other.Colour ? one.Colour : Mix(one.Colour, other.Colour, share),
    };

    static uint Mix(uint one, uint other, float share)
    {
        uint mixed = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float from = (one >> shift) & 255, to = (other >> shift) & 255;
            mixed |= (uint)(from + ((to - from) * share) + 0.5f) << shift;
        }

        return mixed;
    }
}
