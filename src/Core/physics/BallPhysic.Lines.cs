namespace Felthaven.Core.Physics;

/// <summary>Finds out whether and where a line meets a ball.</summary>
public sealed partial class BallPhysic
{
    public static bool isLineSphereIntersections(Vect linePoint0, Vect linePoint1, Vect circleCenter, double circleRadius) =>
        Discriminant(linePoint0, linePoint1, circleCenter, circleRadius, out _, out _) >= 0;

    /// <summary>
    /// The points where the line meets the sphere, first the one nearer to the middle between linePoint0 and linePoint1; null if it misses.
    /// </summary>
    public static Vect[]? LineSphereIntersections(Vect linePoint0, Vect linePoint1, Vect circleCenter, double circleRadius)
    {
        double discriminant = Discriminant(linePoint0, linePoint1, circleCenter, circleRadius, out double a, out double b);
        if (!(discriminant >= 0)) return null;
        double root = Math.Sqrt(discriminant);
        double first = (-b - root) / (2 * a);
        double second = (root - b) / (2 * a);
        Vect At(double part) => linePoint1 * part + linePoint0 * (1 - part);
        if (discriminant == 0) return [At(first)];
        return Math.Abs(first - 0.5) < Math.Abs(second - 0.5) ? [At(first), At(second)] : [At(second), At(first)];
    }

    static double Discriminant(Vect p0, Vect p1, Vect centre, double radius, out double a, out double b)
    {
        Vect d = p1 - p0;
        Vect f = p0 - centre;
        a = d.z * d.z + (d.x * d.x + d.y * d.y);
        double half = d.z * f.z + (d.x * f.x + d.y * f.y);
        b = half + half;
        double c = f.z * f.z + (f.x * f.x + f.y * f.y) - radius * radius;
        return b * b + a * -4 * c;
    }
}
