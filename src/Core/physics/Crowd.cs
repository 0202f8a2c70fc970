using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Felthaven.Core.Physics;

/// <summary>
/// Where the balls are and how far each came in the time just passed, side by side, so that a look at four of them costs
/// as much as a look at one. It names the pairs that can have met, on the safe side by a thousandth, far more than
/// rounding can err, and so never changes a shot.
/// </summary>
sealed class Crowd
{
    const double Safe = 1.001;
    const int Lanes = 4;

    // Balls that touch nothing, and the places after the last ball, are no numbers: no comparison with them holds.
    double[] x = [];
    double[] y = [];
    double[] velocityX = [];
    double[] way = [];
    double widest;
    int lastMoving;

    public void Note(BallsType balls, double dt)
    {
        int room = (balls.nr + Lanes - 1) / Lanes * Lanes;
        if (x.Length < room) (x, y, velocityX, way) = (new double[room], new double[room], new double[room], new double[room]);
        for (int i = balls.nr; i < x.Length; i++) x[i] = velocityX[i] = double.NaN;
        widest = 0;
        lastMoving = -1;
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball.d > widest) widest = ball.d;
            bool isPresent = ball.in_game && ball.in_table_show;
            x[i] = isPresent ? ball.r.x : double.NaN;
            y[i] = ball.r.y;
            velocityX[i] = isPresent ? ball.v.x : double.NaN;
            way[i] = (Math.Abs(ball.v.x) + Math.Abs(ball.v.y) + Math.Abs(ball.v.z)) * dt;
            if (way[i] != 0) lastMoving = i;
        }
    }

    /// <summary>
    /// The balls of the given number on that the ball may have met, as bits. Two at rest meet nobody. Two at nearly the same
    /// velocity divide by next to nothing and can "meet" from afar, which every client counts.
    /// </summary>
    public ulong MayHaveMet(int ball, double range, int from)
    {
        if (lastMoving < from && way[ball] == 0) return 0;
        Vector256<double> sameVelocity = Vector256.Create(range * 1.1e-5);
        Vector256<double> ownX = Vector256.Create(x[ball]), ownY = Vector256.Create(y[ball]);
        Vector256<double> ownVelocityX = Vector256.Create(velocityX[ball]), ownWay = Vector256.Create(way[ball]);
        ulong met = 0;
        for (int i = from / Lanes * Lanes; i < x.Length; i += Lanes)
        {
            Vector256<double> ways = ownWay + Load(way, i);
            Vector256<double> near = (ways + Vector256.Create(widest)) * Safe;
            Vector256<double> dx = ownX - Load(x, i), dy = ownY - Load(y, i);
            Vector256<double> isNear = Vector256.LessThanOrEqual(dx * dx + dy * dy, near * near);
            Vector256<double> isAlike = Vector256.LessThanOrEqual(Vector256.Abs(ownVelocityX - Load(velocityX, i)), sameVelocity);
            Vector256<double> moves = Vector256.GreaterThan(ways, Vector256<double>.Zero);
            met |= (ulong)((isNear | isAlike) & moves).ExtractMostSignificantBits() << i;
        }
        return met >> from << from & ~(1UL << ball);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<double> Load(double[] numbers, int index) =>
        Vector256.LoadUnsafe(ref MemoryMarshal.GetArrayDataReference(numbers), (nuint)index);

    /// <summary>Takes the lowest ball out of the bits.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int TakeFirst(ref ulong balls)
    {
        int first = BitOperations.TrailingZeroCount(balls);
        balls &= balls - 1;
        return first;
    }
}
