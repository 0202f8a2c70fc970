/*
 * Supplies mathematical constants that part from their System.Math counterparts after about seven
 * digits, so exchanging one for the other changes the results computed with it.
 */
namespace Felthaven.Core.Physics;

/// <summary>Constants in single precision, widened: stored shots were computed with these values.</summary>
public static class VMath
{
    public const double M_E = 2.7182817459106445;
    public const double M_LOG2E = 1.4426950216293335;
    public const double M_LOG10E = 0.4342944920063019;
    public const double M_LN2 = 0.6931471824645996;
    public const double M_LN10 = 2.3025851249694824;
    /// <summary>
    /// About 0.00000009 above Math.PI. M_PI_2 and M_PI_4 are exactly its half and quarter.
    /// </summary>
    public const double M_PI = 3.1415927410125732;
    public const double M_PI_2 = 1.5707963705062866;
    public const double M_PI_4 = 0.7853981852531433;
    public const double M_1_PI = 0.31830987334251404;
    public const double M_2_PI = 0.6366197466850281;
    public const double M_2_SQRTPI = 1.128379225730896;
    public const double M_SQRT2 = 1.4142135381698608;
    public const double M_SQRT1_2 = 0.7071067690849304;
}
