using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Felthaven.Core.Physics;

/// <summary>
/// Exponential, cube, sine and cosine whose bits don't depend on the system's maths library:
/// the two players of a match may sit at different systems and must see the same shot.
/// Each result is off by little more than half a unit in the last place.
/// </summary>
public static class ExactMath
{
    // ln 2 and π/2, each split into parts. The first parts have so few bits that small multiples of them are exact.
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

    public static (double Sin, double Cos) SinCos(double x)
    {
        // Even a huge angle needs a result, and the version for vectors returns NaN for it.
        if (Math.Abs(x) > 1e6) x %= Math.Tau;
        var (sin, cos) = SinCos(Vector256.Create(x));
        return (sin[0], cos[0]);
    }

    /// <summary>Meant for the turn of a ball in one step: angles beyond 1.6 million radians give NaN.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static (Vector256<double> Sin, Vector256<double> Cos) SinCos(Vector256<double> x)
    {
        Vector256<double> quarters = Vector256.Round(x * 0.6366197723675814);
        Vector256<double> high = x - quarters * HalfPi1;
        Vector256<double> middle = quarters * HalfPi2;
        Vector256<double> rest = high - middle;
        Vector256<double> lost = high - rest - middle - quarters * HalfPi3;
        Vector256<double> r = rest + lost;
        lost = rest - r + lost;

        // Taylor's series; |r| is at most π/4.
        Vector256<double> z = r * r;
        Vector256<double> sinSeries = Series(z,
            1.0 / 355687428096000, -1.0 / 1307674368000, 1.0 / 6227020800, -1.0 / 39916800, 1.0 / 362880, -1.0 / 5040, 1.0 / 120, -1.0 / 6);
        Vector256<double> cosSeries = Series(z,
            0, 1.0 / 20922789888000, -1.0 / 87178291200, 1.0 / 479001600, -1.0 / 3628800, 1.0 / 40320, -1.0 / 720, 1.0 / 24);
        Vector256<double> half = z * 0.5;
        Vector256<double> one = Vector256<double>.One - half;
        Vector256<double> sin = r + (r * z * sinSeries + lost * one);
        Vector256<double> cos = one + (Vector256<double>.One - one - half + (z * z * cosSeries - r * lost));

        // The quarter of the circle, 0 to 3, decides the signs, and whether sine and cosine change places.
        Vector256<double> quarter = quarters - Vector256.Floor(quarters * 0.25) * 4;
        Vector256<double> isFirst = Vector256.Equals(quarter, Vector256<double>.One);
        Vector256<double> isSecond = Vector256.Equals(quarter, Vector256.Create(2.0));
        Vector256<double> isThird = Vector256.Equals(quarter, Vector256.Create(3.0));
        Vector256<double> isSwapped = isFirst | isThird;
        Vector256<double> sign = Vector256.Create(-0.0);
        Vector256<double> isAnswered = Vector256.LessThan(Vector256.Abs(quarters), Vector256.Create(1048576.0));
        Vector256<double> noNumber = Vector256.AndNot(Vector256.Create(double.NaN), isAnswered);
        return (
            (Vector256.ConditionalSelect(isSwapped, cos, sin) ^ ((isSecond | isThird) & sign)) | noNumber,
            (Vector256.ConditionalSelect(isSwapped, sin, cos) ^ ((isFirst | isSecond) & sign)) | noNumber);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<double> Series(Vector256<double> z, double a, double b, double c, double d, double e, double f, double g, double h)
    {
        Vector256<double> sum = Vector256.Create(a) * z + Vector256.Create(b);
        sum = sum * z + Vector256.Create(c);
        sum = sum * z + Vector256.Create(d);
        sum = sum * z + Vector256.Create(e);
        sum = sum * z + Vector256.Create(f);
        sum = sum * z + Vector256.Create(g);
        return sum * z + Vector256.Create(h);
    }

    static double PowerOfTwo(int exponent) => BitConverter.Int64BitsToDouble((long)(exponent + 1023) << 52);

    /// <summary>How much a · b exceeds its rounded product, from exact products of their halves.</summary>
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
