namespace Felthaven.Core.Physics;

/// <summary>
/// Exponential, cube, sine and cosine whose bits don't depend on the system's maths library:
/// the two players of a match may sit at different systems and must see the same shot.
/// Each result is off by little more than half a unit in the last place.
/// </summary>
public static class ExactMath
{
    // ln 2 and π/2 in pieces; the first ones have so few bits that a small multiple of them is exact.
    const double Ln2High = 0.6931471803691238, Ln2Low = 1.9082149292705877e-10;
    const double HalfPi1 = 1.5707963267341256, HalfPi2 = 6.077100506303966e-11, HalfPi3 = 2.0222662487959506e-21;

    public static double Exp(double x)
    {
        if (double.IsNaN(x)) return x;
        if (x > 709.78) return double.PositiveInfinity;
        if (x < -708) return 0;
        double twos = Math.Round(x * 1.4426950408889634);
        double high = x - twos * Ln2High;
        double low = twos * Ln2Low;
        double r = high - low;
        double lost = high - r - low;

        // Taylor's series from r²/2 on; |r| is at most 0.35.
        double series = r * r * (1.0 / 2 + r * (1.0 / 6 + r * (1.0 / 24 + r * (1.0 / 120 + r * (1.0 / 720 + r * (1.0 / 5040
            + r * (1.0 / 40320 + r * (1.0 / 362880 + r * (1.0 / 3628800 + r * (1.0 / 39916800 + r * (1.0 / 479001600
            + r * (1.0 / 6227020800))))))))))));
        double sum = 1 + r;
        double rounding = r - (sum - 1);
        double result = sum + (series + (rounding + lost));

        // In two steps, since 2^1024 alone would overflow where the result doesn't.
        int half = (int)twos / 2;
        return result * PowerOfTwo(half) * PowerOfTwo((int)twos - half);
    }

    /// <summary>x to the power of 3, rounded once.</summary>
    public static double Cube(double x)
    {
        double square = x * x;
        double cube = square * x;
        return cube + (ProductError(square, x, cube) + ProductError(x, x, square) * x);
    }

    public static double Sin(double x) => SinCos(x).Sin;

    public static double Cos(double x) => SinCos(x).Cos;

    /// <summary>Meant for angles of a game: beyond some thousands of turns digits get lost.</summary>
    public static (double Sin, double Cos) SinCos(double x)
    {
        double quarters = Math.Round(x * 0.6366197723675814);
        if (!(Math.Abs(quarters) < 1 << 20)) return (double.NaN, double.NaN);
        double high = x - quarters * HalfPi1;
        double middle = quarters * HalfPi2;
        double rest = high - middle;
        double lost = high - rest - middle - quarters * HalfPi3;
        double r = rest + lost;
        lost = rest - r + lost;

        // Taylor's series; |r| is at most π/4.
        double z = r * r;
        double sinSeries = -1.0 / 6 + z * (1.0 / 120 + z * (-1.0 / 5040 + z * (1.0 / 362880 + z * (-1.0 / 39916800
            + z * (1.0 / 6227020800 + z * (-1.0 / 1307674368000 + z * (1.0 / 355687428096000)))))));
        double cosSeries = 1.0 / 24 + z * (-1.0 / 720 + z * (1.0 / 40320 + z * (-1.0 / 3628800
            + z * (1.0 / 479001600 + z * (-1.0 / 87178291200 + z * (1.0 / 20922789888000))))));
        double half = z * 0.5;
        double one = 1 - half;
        double sin = r + (r * z * sinSeries + lost * one);
        double cos = one + (1 - one - half + (z * z * cosSeries - r * lost));
        return ((int)quarters & 3) switch
        {
            0 => (sin, cos),
            1 => (cos, -sin),
            2 => (-sin, -cos),
            _ => (-cos, sin),
        };
    }

    static double PowerOfTwo(int exponent) => BitConverter.Int64BitsToDouble((long)(exponent + 1023) << 52);

    /// <summary>What rounding took from a · b, from the exact products of their halves.</summary>
    static double ProductError(double a, double b, double product)
    {
        var (aHigh, aLow) = Split(a);
        var (bHigh, bLow) = Split(b);
        return aLow * bLow - (product - aHigh * bHigh - aLow * bHigh - aHigh * bLow);
    }

    static (double High, double Low) Split(double a)
    {
        double spread = a * 134217729;
        double high = spread - (spread - a);
        return (high, a - high);
    }
}
