using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Felthaven.Core.Physics;

/// <summary>
/// Turns the axes of rolling balls, <see cref="BallType.b"/>, four balls at a time. A turn is a long chain of roots and divisions, each
/// waiting for the one before; four chains side by side take no longer. The results equal those of <see cref="Vect.rot_ax"/> to the last
/// bit.
/// </summary>
sealed class FrameTurner
{
    const int Lanes = 4;

    /// <summary>Smaller angles turn nothing.</summary>
    const double Least = 1e-50;

    readonly BallType[] waiting = new BallType[Lanes];
    readonly BallType nobody = new();
    int count;

    /// <summary>Adds a ball to the next four. It is turned when they are complete, or by <see cref="Finish"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Add(BallType ball, double dt)
    {
        if (ball.w == default) return;
        waiting[count++] = ball;
        if (count == Lanes) Turn(dt);
    }

    public void Finish(double dt)
    {
        if (count == 0) return;
        while (count < Lanes) waiting[count++] = nobody;
        Turn(dt);
    }

    void Turn(double dt)
    {
        count = 0;
        BallType a = waiting[0], b = waiting[1], c = waiting[2], d = waiting[3];
        FourVects w = new(a.w, b.w, c.w, d.w);
        Vector256<double> speed = Vector256.Sqrt(FourVects.Dot(w, w));
        Vector256<double> angle = speed * dt;
        FourVects n = w / speed;
        FourVects reference = LeastAlong(n);
        FourVects raw = reference - n * FourVects.Dot(n, reference);
        FourVects e1 = raw / Vector256.Sqrt(FourVects.Dot(raw, raw));
        FourVects e2 = FourVects.Cross(n, e1);
        var (sin, cos) = ExactMath.SinCos(angle);
        for (int i = 0; i < 3; i++)
        {
            FourVects v = new(a.b[i], b.b[i], c.b[i], d.b[i]);
            Vector256<double> first = FourVects.Dot(e1, v), second = FourVects.Dot(e2, v);
            FourVects turned = e1 * (cos * first - sin * second) + e2 * (sin * first + cos * second) + n * FourVects.Dot(n, v);
            if (angle[0] > Least) a.b[i] = turned[0];
            if (angle[1] > Least) b.b[i] = turned[1];
            if (angle[2] > Least) c.b[i] = turned[2];
            if (angle[3] > Least) d.b[i] = turned[3];
        }
    }

    /// <summary>For each ball the axis that n leans to least; z wins a tie before y, y before x.</summary>
    static FourVects LeastAlong(FourVects n)
    {
        Vector256<double> x = Vector256.Abs(n.X), y = Vector256.Abs(n.Y), z = Vector256.Abs(n.Z), one = Vector256<double>.One;
        Vector256<double> isZ = Vector256.LessThanOrEqual(z, x) & Vector256.LessThanOrEqual(z, y);
        Vector256<double> isY = Vector256.AndNot(Vector256.LessThanOrEqual(y, z) & Vector256.LessThanOrEqual(y, x), isZ);
        return new(Vector256.AndNot(one, isZ | isY), one & isY, one & isZ);
    }
}
