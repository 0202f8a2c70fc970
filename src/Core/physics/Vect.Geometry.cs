using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Felthaven.Core.Physics;

/// <summary>Products, lengths, projections and rotations.</summary>
public partial struct Vect
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static double Dot(Vect a, Vect b) => a.x * b.x + a.y * b.y + a.z * b.z;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static double vec_mul(Vect a, Vect b) => Dot(a, b);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vect vec_cross(Vect a, Vect b) =>
        new(a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);

    /// <summary><see cref="vec_cross"/>, except for the sign of a zero in y.</summary>
    public static Vect Cross(Vect a, Vect b) =>
        new(a.y * b.z - a.z * b.y, -(a.x * b.z - a.z * b.x), a.x * b.y - a.y * b.x);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static double vec_abssq(Vect a) => a.x * a.x + a.y * a.y + a.z * a.z;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static double vec_abs(Vect a) => Math.Sqrt(vec_abssq(a));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static double DistanceSquared(Vect a, Vect b) => vec_abssq(a - b);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static double Distance(Vect a, Vect b) => Math.Sqrt(DistanceSquared(a, b));

    /// <summary>The direction of a; zero for a vector that is too short to have one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vect vec_unit(Vect a)
    {
        double length = vec_abs(a);
        return length > 1e-50 ? Shorten(a, length) : default;
    }

    /// <summary>Unlike <see cref="vec_unit"/>, turns a zero vector into NaN, and every comparison with that fails.</summary>
    public static Vect Normalize(Vect a) => a * (1 / Distance(a, default));

    public void Normalize() => this = Normalize(this);

    /// <summary>Angle between two directions in radians.</summary>
    public static double vec_angle(Vect a, Vect b) => Math.Acos(Dot(vec_unit(a), vec_unit(b)));

    /// <summary>The part of a along b; a itself when b is zero.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vect vec_proj(Vect a, Vect b)
    {
        double square = vec_abssq(b);
        return square > 0 ? b * (Dot(a, b) / square) : a;
    }

    /// <summary>The part of a normal to b.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vect vec_ncomp(Vect a, Vect b) => a - vec_proj(a, b);

    /// <summary>Distance of p from the line through a and b.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static double vec_ndist(Vect p, Vect a, Vect b) => vec_abs(vec_ncomp(p - a, b - a));

    /// <summary>Divides a vector by its length: three divisions at the price of one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vect Shorten(Vect a, double length)
    {
        Vector256<double> result = Vector256.Create(a.x, a.y, a.z, 1) / Vector256.Create(length);
        return new(result[0], result[1], result[2]);
    }

    /// <summary>Where the line from c to p crosses the plane through q with the normal n.</summary>
    public static Vect vec_surf_proj(Vect c, Vect p, Vect n, Vect q)
    {
        Vect foot = vec_proj(q, n);
        double heightC = Dot(c, n) - Dot(foot, n);
        double heightP = Dot(p, n) - Dot(foot, n);
        double part = heightC / (heightC - heightP);
        Vect flatC = vec_ncomp(c, n);
        Vect flatP = vec_ncomp(p, n);
        return foot + (flatC + (flatP - flatC) * part);
    }

    /// <summary>Turns the first count vectors about the axis, counter-clockwise seen from its tip.</summary>
    public static void rot_ax(Vect axis, Span<Vect> vectors, int count, double angle)
    {
        if (angle == 0 || !(vec_abs(axis) > 0)) return;
        Vect n = vec_unit(axis);
        Vect reference = LeastAlong(n);
        double along = Dot(n, reference);
        Vect e1 = vec_unit(new(reference.x - n.x * along, reference.y - n.y * along, reference.z - n.z * along));
        Vect e2 = vec_cross(n, e1);
        var (sin, cos) = ExactMath.SinCos(angle);

        foreach (ref Vect v in vectors[..Math.Max(count, 0)])
        {
            double first = Dot(e1, v);
            double second = Dot(e2, v);
            double third = Dot(n, v);
            v = e1 * (cos * first - sin * second) + e2 * (sin * first + cos * second) + n * third;
        }
    }

    public static Vect vec_rotate(Vect a, Vect w)
    {
        rot_ax(vec_unit(w), new Span<Vect>(ref a), 1, vec_abs(w));
        return a;
    }

    /// <summary>The axis that n leans to least; z wins a tie before y, y before x.</summary>
    static Vect LeastAlong(Vect n)
    {
        double x = Math.Abs(n.x), y = Math.Abs(n.y), z = Math.Abs(n.z);
        if (z <= x && z <= y) return one_z;
        if (y <= z && y <= x) return one_y;
        if (x <= y && x <= z) return one_x;
        return default;
    }

    public static Vect tri_center(Vect p1, Vect p2, Vect p3) =>
        new((p1.x + p2.x + p3.x) / 3, (p1.y + p2.y + p3.y) / 3, (p1.z + p2.z + p3.z) / 3);

    /// <summary>Signed area seen from above, positive counter-clockwise.</summary>
    public static double tri_area_xy(Vect p1, Vect p2, Vect p3) =>
        ((p3.x - p1.x) * (p1.y + p3.y) + ((p1.x - p2.x) * (p1.y + p2.y) + (p2.x - p3.x) * (p2.y + p3.y))) * 0.5;

    /// <summary>Volume between a triangle and its shadow on the cloth.</summary>
    public static double tri_vol_xy(Vect p1, Vect p2, Vect p3) => (p1.z + p2.z + p3.z) / 3 * tri_area_xy(p1, p2, p3);
}
