/*
 * Holds three doubles by value and does the component arithmetic on which the products, lengths,
 * projections and rotations of vectors are built. Named forms such as vec_add call the operators,
 * so both spellings give the same bits. Equals and vec_equal lead to the exact ==, while
 * vec_nearly_equal allows a tolerance. The fields can be changed, but a changed copy leaves its
 * source as it was.
 */
using System.Runtime.CompilerServices;

namespace Felthaven.Core.Physics;

/// <summary>
/// A point or direction on the table in metres: x across, y along, z up out of the cloth.
/// Both players' clients compute each shot for themselves, so every operation keeps a fixed order of sums:
/// (x + y) + z, never fused, never rearranged.
/// </summary>
public partial struct Vect(double x, double y, double z) : IEquatable<Vect>
{
    public double x = x;
    public double y = y;
    public double z = z;

    public static Vect zero => default;
    public static Vect one_x => new(1, 0, 0);
    public static Vect one_y => new(0, 1, 0);
    public static Vect one_z => new(0, 0, 1);
    public static Vect vec_null => default;
    public static Vect vec_ex => one_x;
    public static Vect vec_ey => one_y;
    public static Vect vec_ez => one_z;

    /// <summary>
    /// An index other than 0, 1 or 2 reads as 0 and is ignored on writing, without an exception.
    /// </summary>
    public double this[int component]
    {
        readonly get => component switch { 0 => x, 1 => y, 2 => z, _ => 0 };
        set
        {
            switch (component)
            {
                case 0: x = value; break;
                case 1: y = value; break;
                case 2: z = value; break;
            }
        }
    }

    public void Set(double x, double y, double z)
    {
        this.x = x;
        this.y = y;
        this.z = z;
    }

    public static Vect vec_xyz(double x, double y, double z) => new(x, y, z);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vect operator +(Vect a, Vect b) => new(a.x + b.x, a.y + b.y, a.z + b.z);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vect operator -(Vect a, Vect b) => new(a.x - b.x, a.y - b.y, a.z - b.z);

    /// <summary>
    /// Turns 0 into -0, which default - a would not; == treats both as equal.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vect operator -(Vect a) => new(-a.x, -a.y, -a.z);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vect operator *(Vect a, double s) => new(a.x * s, a.y * s, a.z * s);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vect operator *(double s, Vect a) => a * s;

    /// <summary>
    /// Multiplies component by component and gives a vector; Dot gives the scalar product.
    /// </summary>
    public static Vect operator *(Vect a, Vect b) => new(a.x * b.x, a.y * b.y, a.z * b.z);

    public static Vect operator /(Vect a, Vect b) => new(a.x / b.x, a.y / b.y, a.z / b.z);

    /// <summary>Multiplies by the reciprocal, which rounds differently from three divisions.</summary>
    public static Vect operator /(Vect a, double s) => a * (1 / s);

    public static Vect vec_add(Vect a, Vect b) => a + b;
    public static Vect vec_diff(Vect a, Vect b) => a - b;
    public static Vect vec_scale(Vect a, double s) => a * s;

    /// <summary>
    /// Exact, without tolerance: a ball with the slightest speed left still differs from default
    /// and counts as moving. A vector with a NaN component equals nothing, not even itself.
    /// </summary>
    public static bool operator ==(Vect a, Vect b) => a.x == b.x && a.y == b.y && a.z == b.z;
    public static bool operator !=(Vect a, Vect b) => !(a == b);
    public static bool vec_equal(Vect a, Vect b) => a == b;

    /// <summary>
    /// Tests each axis by itself: with a tolerance of 0.01, points 0.009 apart on all three axes
    /// pass, though their distance is about 0.0156. A tolerance of 0 fails even for equal vectors.
    /// </summary>
    public static bool vec_nearly_equal(Vect a, Vect b, double tolerance) =>
        Math.Abs(a.x - b.x) < tolerance && Math.Abs(a.y - b.y) < tolerance && Math.Abs(a.z - b.z) < tolerance;

    public readonly bool Equals(Vect other) => this == other;
    public override readonly bool Equals(object? obj) => obj is Vect other && this == other;
    /// <summary>
    /// HashCode seeds itself anew in each process, so this value can't be stored or compared
    /// between clients.
    /// </summary>
    public override readonly int GetHashCode() => HashCode.Combine(x, y, z);
    public override readonly string ToString() => FormattableString.Invariant($"({x}, {y}, {z})");
}
