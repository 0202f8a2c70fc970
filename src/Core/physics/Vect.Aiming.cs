namespace Felthaven.Core.Physics;

/// <summary>Angles in degrees, and tests whether a ball is in the way, for aiming and for the analysis of shots.</summary>
public partial struct Vect
{
    /// <summary>180/π in single precision: stored shots and thresholds were made with it.</summary>
    public const double Degrees = 57.295780181884766;

    /// <summary>Signed angle at a from the ray to b to the ray to c: positive when c lies to the left.</summary>
    public static double ComputeAngleBAC(Vect a, Vect b, Vect c)
    {
        Vect toB = Normalize(b - a);
        Vect toC = Normalize(c - a);
        double side = Math.Asin(toB.x * toC.y - toB.y * toC.x) * Degrees;
        double half = 90 - Math.Acos(vec_abs(toB - toC) * 0.5) * Degrees;
        double angle = half + half;
        return side < 0 ? -angle : angle;
    }

    /// <summary>Distance of p from the line through a and b.</summary>
    public static double ComputeDistance(Vect a, Vect b, Vect p)
    {
        Vect toP = p - a;
        double angle = Math.Acos(Dot(Normalize(b - a), Normalize(toP)));
        return Math.Abs(vec_abs(toP) * ExactMath.Sin(angle));
    }

    /// <summary>Whether a ball at p keeps a ball at a from hitting one at b, even if it would only just graze b on either side.</summary>
    public static bool CheckBallRayBlockedByBall(Vect a, Vect b, Vect p, double radius)
    {
        if (!IsAhead(a, b, p)) return false;
        Vect u = Normalize(b - a);
        Vect left = new(b.x - u.y * radius * 2, b.y + u.x * radius * 2, b.z);
        Vect right = new(b.x + u.y * radius * 2, b.y - u.x * radius * 2, b.z);
        double reach = radius + radius;
        return ComputeDistance(a, left, p) < reach && ComputeDistance(a, right, p) < reach;
    }

    /// <summary>
    /// Which lines from a towards b a ball at p blocks, as a sum: 4 for the middle line, 1 for the left and 2 for the right one.
    /// </summary>
    public static int GetSidesBallRayBlockedByBall(Vect a, Vect b, double sideOffset, Vect p, double ballRadius)
    {
        if (!IsAhead(a, b, p)) return 0;
        double reach = ballRadius + ballRadius;
        int blocked = ComputeDistance(a, b, p) < reach ? 4 : 0;
        if (!(sideOffset > 0)) return blocked;
        Vect u = Normalize(b - a);
        Vect left = new(b.x - u.y * sideOffset, b.y + u.x * sideOffset, b.z);
        Vect right = new(b.x + u.y * sideOffset, b.y - u.x * sideOffset, b.z);
        if (ComputeDistance(a, left, p) < reach) blocked |= 1;
        if (ComputeDistance(a, right, p) < reach) blocked |= 2;
        return blocked;
    }

    static bool IsAhead(Vect a, Vect b, Vect p) =>
        Distance(a, b) - Distance(a, p) > 0 && Math.Abs(ComputeAngleBAC(a, b, p)) < 90;

    /// <summary>
    /// Finds where the lines AB and CD cross, seen from above: at A + S·(B − A) = C + T·(D − C). Parallel lines only cross if they
    /// coincide; then S and T mean nothing.
    /// </summary>
    public static bool lineIntersect2Dim(Vect A, Vect B, Vect C, Vect D, ref double S, ref double T)
    {
        if ((A.x == B.x && A.y == B.y) || (C.x == D.x && C.y == D.y)) return false;
        S = (A.y - C.y) * (D.x - C.x) - (A.x - C.x) * (D.y - C.y);
        T = (B.x - A.x) * (A.y - C.y) - (B.y - A.y) * (A.x - C.x);
        double denominator = (B.x - A.x) * (D.y - C.y) - (B.y - A.y) * (D.x - C.x);
        if (denominator == 0) return S == 0 || T == 0;
        S /= denominator;
        T /= denominator;
        return true;
    }

    /// <summary>Whether the line CD crosses between A and B.</summary>
    public static bool lineIntersect2DimInside(Vect A, Vect B, Vect C, Vect D)
    {
        double s = 0, t = 0;
        return lineIntersect2Dim(A, B, C, D, ref s, ref t) && s >= 0 && s <= 1;
    }
}
