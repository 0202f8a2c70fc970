/*
 * Stores four 3D vectors by component, so that one operation does the same step for all four. Lane
 * i of X, Y and Z together is vector i: the constructor packs the vectors, and the indexer takes
 * one out again. The operators work lane by lane, so no vector affects its neighbours.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Felthaven.Core.Physics;

/// <summary>Four vectors side by side. Each operation sums in the same order as for a single <see cref="Vect"/>.</summary>
readonly struct FourVects(Vector256<double> x, Vector256<double> y, Vector256<double> z)
{
    public readonly Vector256<double> X = x;
    public readonly Vector256<double> Y = y;
    public readonly Vector256<double> Z = z;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public FourVects(in Vect a, in Vect b, in Vect c, in Vect d)
        : this(Vector256.Create(a.x, b.x, c.x, d.x), Vector256.Create(a.y, b.y, c.y, d.y), Vector256.Create(a.z, b.z, c.z, d.z)) { }

    /// <summary>
    /// Lanes run from 0 to 3; any other index throws.
    /// </summary>
    public Vect this[int lane]
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => new(X[lane], Y[lane], Z[lane]);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FourVects operator +(FourVects a, FourVects b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FourVects operator -(FourVects a, FourVects b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FourVects operator *(FourVects a, Vector256<double> s) => new(a.X * s, a.Y * s, a.Z * s);

    /// <summary>
    /// Each vector has its own divisor. Zero throws nothing: that lane turns NaN or infinite.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FourVects operator /(FourVects a, Vector256<double> s) => new(a.X / s, a.Y / s, a.Z / s);

    /// <summary>
    /// Regrouping this sum, or fusing its products, could change the last bit.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<double> Dot(FourVects a, FourVects b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;

    /// <summary>
    /// Right-handed: (1, 0, 0) × (0, 1, 0) gives Z = 1 · 1 - 0 · 0 = 1.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FourVects Cross(FourVects a, FourVects b) =>
        new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);
}
