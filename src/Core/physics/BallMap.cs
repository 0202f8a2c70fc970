using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Felthaven.Core.Physics;

/// <summary>
/// Tells quickly which balls a ball can't have touched in the time just passed, so that the simulation checks only the others.
/// <para>
/// Two balls can have touched if their middles lie no further apart than a diameter and the ways that both have come. To
/// compare four balls at once, places and ways are copied out of the balls into rows of numbers (<see cref="Note"/>), and a
/// vector holds four numbers of a row. Each comparison leaves one bit, so the answer for the whole table is a single number:
/// with bit 3 set, ball 3 may have been touched.
/// </para>
/// <para>
/// One kind of pair is never left out, however far apart: two rolling balls at nearly the same velocity. The moment of their contact
/// is found by dividing by next to nothing, and can come out as "just now". All players' clients count such contacts.
/// </para>
/// It errs on the safe side by a thousandth, far more than rounding can, and so never changes a shot.
/// </summary>
sealed class BallMap
{
    const double Safe = 1.001;
    const int Lanes = 4;

    // NaN stands for balls out of play and for unused places: no comparison with NaN holds.
    double[] x = [];
    double[] y = [];
    double[] velocityX = [];
    double[] way = [];
    double widest;

    /// <summary>Notes where the balls lie after a move of dt seconds, and how far each has come.</summary>
    public void Note(BallsType balls, double dt)
    {
        int room = (balls.nr + Lanes - 1) / Lanes * Lanes;
        if (x.Length < room) (x, y, velocityX, way) = (new double[room], new double[room], new double[room], new double[room]);
        for (int i = balls.nr; i < x.Length; i++) x[i] = velocityX[i] = double.NaN;
        widest = 0;
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball.d > widest) widest = ball.d;
            bool isPresent = ball.in_game && ball.in_table_show;
            x[i] = isPresent ? ball.r.x : double.NaN;
            y[i] = ball.r.y;
            velocityX[i] = isPresent ? ball.v.x : double.NaN;
            way[i] = (Math.Abs(ball.v.x) + Math.Abs(ball.v.y) + Math.Abs(ball.v.z)) * dt;
        }
    }

    /// <summary>The balls that this one may have touched, as bits.</summary>
    public ulong MayHaveTouched(int ball, double range)
    {
        Vector256<double> sameVelocity = Vector256.Create(range * 1.1e-5);
        Vector256<double> ownX = Vector256.Create(x[ball]), ownY = Vector256.Create(y[ball]);
        Vector256<double> ownVelocityX = Vector256.Create(velocityX[ball]), ownWay = Vector256.Create(way[ball]);
        ulong touched = 0;
        for (int i = 0; i < x.Length; i += Lanes)
        {
            Vector256<double> ways = ownWay + Load(way, i);
            Vector256<double> reach = (ways + Vector256.Create(widest)) * Safe;
            Vector256<double> dx = ownX - Load(x, i), dy = ownY - Load(y, i);
            Vector256<double> isNear = Vector256.LessThanOrEqual(dx * dx + dy * dy, reach * reach);
            Vector256<double> isAlike = Vector256.LessThanOrEqual(Vector256.Abs(ownVelocityX - Load(velocityX, i)), sameVelocity);
            Vector256<double> oneMoves = Vector256.GreaterThan(ways, Vector256<double>.Zero);
            touched |= (ulong)((isNear | isAlike) & oneMoves).ExtractMostSignificantBits() << i;
        }
        return touched & ~(1UL << ball);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<double> Load(double[] row, int index) =>
        Vector256.LoadUnsafe(ref MemoryMarshal.GetArrayDataReference(row), (nuint)index);

    /// <summary>Takes the lowest ball out of the bits and returns it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int TakeFirst(ref ulong balls)
    {
        int first = BitOperations.TrailingZeroCount(balls);
        balls &= balls - 1;
        return first;
    }
}
