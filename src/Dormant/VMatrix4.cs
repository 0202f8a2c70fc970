// Dormant until the physics needs rotations in three dimensions.
using System.Runtime.InteropServices;

namespace Felthaven.Game.Dormant;

/// <summary>
/// A transformation of points, which are rows on its left: p · M. So A · B applies A first, and the last row is the translation.
/// Right-handed, angles in radians.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public partial struct VMatrix4(
    double m11, double m12, double m13, double m14, double m21, double m22, double m23, double m24,
    double m31, double m32, double m33, double m34, double m41, double m42, double m43, double m44) : IEquatable<VMatrix4>
{
    /// <summary>
    /// Elements reads the sixteen fields as one run of doubles that starts at m11, so they have to
    /// stay in this order, with no other field between them.
    /// </summary>
    public double m11 = m11, m12 = m12, m13 = m13, m14 = m14;
    public double m21 = m21, m22 = m22, m23 = m23, m24 = m24;
    public double m31 = m31, m32 = m32, m33 = m33, m34 = m34;
    public double m41 = m41, m42 = m42, m43 = m43, m44 = m44;

    public static VMatrix4 Identity => new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1);

    /// <summary>
    /// The first three rows are where the x, y and z axes go, so setting one turns or stretches the
    /// object along it. The fourth element of the row stays as it is.
    /// </summary>
    public Vect Right { readonly get => new(m11, m12, m13); set => (m11, m12, m13) = (value.x, value.y, value.z); }
    public Vect Left { readonly get => -Right; set => Right = -value; }
    public Vect Up { readonly get => new(m21, m22, m23); set => (m21, m22, m23) = (value.x, value.y, value.z); }
    public Vect Down { readonly get => -Up; set => Up = -value; }
    /// <summary>
    /// Objects face -z, so the third row holds backward, and Forward negates it on reading and on
    /// writing.
    /// </summary>
    public Vect Backward { readonly get => new(m31, m32, m33); set => (m31, m32, m33) = (value.x, value.y, value.z); }
    public Vect Forward { readonly get => -Backward; set => Backward = -value; }
    public Vect Translation { readonly get => new(m41, m42, m43); set => (m41, m42, m43) = (value.x, value.y, value.z); }

    /// <summary>The elements row by row.</summary>
    static Span<double> Elements(ref VMatrix4 a) => MemoryMarshal.CreateSpan(ref a.m11, 16);

    public static double[] TodoubleArray(VMatrix4 a) => Elements(ref a).ToArray();

    /// <summary>
    /// The parameters are copies, so a can collect the sum, and the caller's matrix stays the same.
    /// The other methods that write into a rely on this, too.
    /// </summary>
    public static VMatrix4 Add(VMatrix4 a, VMatrix4 b)
    {
        for (int i = 0; i < 16; i++) Elements(ref a)[i] += Elements(ref b)[i];
        return a;
    }

    public static VMatrix4 Subtract(VMatrix4 a, VMatrix4 b)
    {
        for (int i = 0; i < 16; i++) Elements(ref a)[i] -= Elements(ref b)[i];
        return a;
    }

    public static VMatrix4 Negate(VMatrix4 a)
    {
        foreach (ref double element in Elements(ref a)) element = -element;
        return a;
    }

    public static VMatrix4 Multiply(VMatrix4 a, double s)
    {
        foreach (ref double element in Elements(ref a)) element *= s;
        return a;
    }

    /// <summary>
    /// Dividing by 0 multiplies by infinity: zeros become NaN, other numbers infinite.
    /// </summary>
    public static VMatrix4 Divide(VMatrix4 a, double s) => Multiply(a, 1 / s);

    /// <summary>Divides element by element. To undo the transformation b, use <see cref="Invert"/>.</summary>
    public static VMatrix4 Divide(VMatrix4 a, VMatrix4 b)
    {
        for (int i = 0; i < 16; i++) Elements(ref a)[i] /= Elements(ref b)[i];
        return a;
    }

    public static VMatrix4 Lerp(VMatrix4 a, VMatrix4 b, double t)
    {
        // t isn't limited to 0 to 1. Between two rotations the result is usually not a rotation:
        // halfway from the identity to a half turn about z, m11 and m22 are about 0, which
        // flattens the object.
        for (int i = 0; i < 16; i++) Elements(ref a)[i] += (Elements(ref b)[i] - Elements(ref a)[i]) * t;
        return a;
    }

    public static VMatrix4 Multiply(VMatrix4 a, VMatrix4 b)
    {
        // The product needs a matrix of its own: writing it into a or b would overwrite elements
        // that later sums still read.
        VMatrix4 result = default;
        Span<double> left = Elements(ref a), right = Elements(ref b), product = Elements(ref result);
        // row is the index of a row's first element: 0, 4, 8 or 12. With row 4 and column 2,
        // product[6], which is m23, gets the second row of a times the third column of b.
        for (int row = 0; row < 16; row += 4)
        {
            for (int column = 0; column < 4; column++)
            {
                product[row + column] = left[row] * right[column] + left[row + 1] * right[4 + column]
                    + left[row + 2] * right[8 + column] + left[row + 3] * right[12 + column];
            }
        }
        return result;
    }

    public static VMatrix4 Transpose(VMatrix4 a) => new(
        a.m11, a.m21, a.m31, a.m41, a.m12, a.m22, a.m32, a.m42, a.m13, a.m23, a.m33, a.m43, a.m14, a.m24, a.m34, a.m44);

    /// <summary>
    /// The determinant of the matrix, and those of all 2 × 2 blocks in its first two rows (d1 to d6) and in its last two (d7 to d12).
    /// </summary>
    public static void findDeterminants(
        VMatrix4 a, out double major, out double d1, out double d2, out double d3, out double d4, out double d5, out double d6,
        out double d7, out double d8, out double d9, out double d10, out double d11, out double d12)
    {
        // The blocks take the columns 1 and 2, 1 and 3, 1 and 4, 2 and 3, 2 and 4, 3 and 4, in
        // this order, and d7 to d12 take the same pairs.
        d1 = a.m11 * a.m22 - a.m12 * a.m21;
        d2 = a.m11 * a.m23 - a.m13 * a.m21;
        d3 = a.m11 * a.m24 - a.m14 * a.m21;
        d4 = a.m12 * a.m23 - a.m13 * a.m22;
        d5 = a.m12 * a.m24 - a.m14 * a.m22;
        d6 = a.m13 * a.m24 - a.m14 * a.m23;
        d7 = a.m31 * a.m42 - a.m32 * a.m41;
        d8 = a.m31 * a.m43 - a.m33 * a.m41;
        d9 = a.m31 * a.m44 - a.m34 * a.m41;
        d10 = a.m32 * a.m43 - a.m33 * a.m42;
        d11 = a.m32 * a.m44 - a.m34 * a.m42;
        d12 = a.m33 * a.m44 - a.m34 * a.m43;
        // Each block of the upper rows is multiplied by the lower block with the other two
        // columns, so the numbers in a product add up to 13, as in d1 and d12.
        major = d1 * d12 - d2 * d11 + d3 * d10 + d4 * d9 - d5 * d8 + d6 * d7;
    }

    /// <summary>
    /// Expands along the first row with alternating signs: each element times the determinant of
    /// what is left without its row and column. Apart from rounding, this equals major from
    /// findDeterminants.
    /// </summary>
    public static double Determinant(VMatrix4 a) =>
        a.m11 * Minor(a.m22, a.m23, a.m24, a.m32, a.m33, a.m34, a.m42, a.m43, a.m44)
        - a.m12 * Minor(a.m21, a.m23, a.m24, a.m31, a.m33, a.m34, a.m41, a.m43, a.m44)
        + a.m13 * Minor(a.m21, a.m22, a.m24, a.m31, a.m32, a.m34, a.m41, a.m42, a.m44)
        - a.m14 * Minor(a.m21, a.m22, a.m23, a.m31, a.m32, a.m33, a.m41, a.m42, a.m43);

    static double Minor(double a, double b, double c, double d, double e, double f, double g, double h, double i) =>
        a * (e * i - f * h) - b * (d * i - f * g) + c * (d * h - e * g);

    /// <summary>A matrix that has no inverse gives infinite or undefined elements.</summary>
    public static VMatrix4 Invert(VMatrix4 a)
    {
        findDeterminants(a, out double major, out double d1, out double d2, out double d3, out double d4, out double d5, out double d6,
            out double d7, out double d8, out double d9, out double d10, out double d11, out double d12);
        // Each element is a signed 3 × 3 determinant in transposed position, put together from the
        // blocks, and the factor at the end divides by the determinant. For a scale of 2, m11 is
        // m22 · d12 = 2 · 2 = 4, divided by 8, so 0.5.
        return Multiply(new(
            a.m22 * d12 - a.m23 * d11 + a.m24 * d10, -a.m12 * d12 + a.m13 * d11 - a.m14 * d10,
            a.m42 * d6 - a.m43 * d5 + a.m44 * d4, -a.m32 * d6 + a.m33 * d5 - a.m34 * d4,
            -a.m21 * d12 + a.m23 * d9 - a.m24 * d8, a.m11 * d12 - a.m13 * d9 + a.m14 * d8,
            -a.m41 * d6 + a.m43 * d3 - a.m44 * d2, a.m31 * d6 - a.m33 * d3 + a.m34 * d2,
            a.m21 * d11 - a.m22 * d9 + a.m24 * d7, -a.m11 * d11 + a.m12 * d9 - a.m14 * d7,
            a.m41 * d5 - a.m42 * d3 + a.m44 * d1, -a.m31 * d5 + a.m32 * d3 - a.m34 * d1,
            -a.m21 * d10 + a.m22 * d8 - a.m23 * d7, a.m11 * d10 - a.m12 * d8 + a.m13 * d7,
            -a.m41 * d4 + a.m42 * d2 - a.m43 * d1, a.m31 * d4 - a.m32 * d2 + a.m33 * d1), 1 / major);
    }

    public static VMatrix4 operator +(VMatrix4 a, VMatrix4 b) => Add(a, b);
    public static VMatrix4 operator -(VMatrix4 a, VMatrix4 b) => Subtract(a, b);
    public static VMatrix4 operator -(VMatrix4 a) => Negate(a);
    public static VMatrix4 operator *(VMatrix4 a, VMatrix4 b) => Multiply(a, b);
    public static VMatrix4 operator *(VMatrix4 a, double s) => Multiply(a, s);
    public static VMatrix4 operator *(double s, VMatrix4 a) => Multiply(a, s);
    public static VMatrix4 operator /(VMatrix4 a, VMatrix4 b) => Divide(a, b);
    public static VMatrix4 operator /(VMatrix4 a, double s) => Divide(a, s);

    /// <summary>
    /// Compares exactly, so matrices that differ by rounding are unequal, and one with a NaN isn't
    /// even equal to itself.
    /// </summary>
    public static bool operator ==(VMatrix4 a, VMatrix4 b)
    {
        for (int i = 0; i < 16; i++)
        {
            if (Elements(ref a)[i] != Elements(ref b)[i]) return false;
        }
        return true;
    }

    public static bool operator !=(VMatrix4 a, VMatrix4 b) => !(a == b);
    public readonly bool Equals(VMatrix4 other) => this == other;
    public override readonly bool Equals(object? obj) => obj is VMatrix4 other && this == other;
    /// <summary>
    /// Leaves out nine elements: equal matrices still have equal hashes, but matrices that differ
    /// only in m12, for example, share theirs, and Equals has to tell them apart.
    /// </summary>
    public override readonly int GetHashCode() => HashCode.Combine(m11, m22, m33, m44, m41, m42, m43);
}
