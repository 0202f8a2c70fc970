using System.Runtime.CompilerServices;
using static Felthaven.Core.Physics.BallPhysicDef;

namespace Felthaven.Core.Physics;

/// <summary>Sliding, rolling, spinning on the spot and coming to rest.</summary>
public sealed partial class BallPhysic
{
    /// <summary>The share of speed and spin that a rolling ball keeps in each step, apart from what friction takes.</summary>
    const double RollingRest = 0.9980000257492065;

    /// <summary>Speed of the ball's lowest point due to spin.</summary>
    static Vect perimeter_speed(Vect w, double d) => Vect.vec_cross(w, new(0, 0, d * -0.5));

    /// <summary>Speed, due to spin, of the point where the ball touches a surface with this normal.</summary>
    static Vect perimeter_speed_normal(Vect w, double d, Vect normal) => Vect.vec_cross(w, normal * (d * -0.5));

    /// <summary>Keeps a ball at the height of the cloth unless it is falling into a pocket.</summary>
    static void reset_gravity_not_in_hole_ball(BallType ball)
    {
        if (ball.in_hole != 0) return;
        if (ball.v.z != 0) ball.v.z = 0;
        if (ball.r.z != 0) ball.r.z = 0;
    }

    /// <summary>Returns whether the ball moved or spun.</summary>
    bool ProceedFriction(BallType ball, double dt)
    {
        reset_gravity_not_in_hole_ball(ball);
        bool moves = Vect.vec_abssq(ball.v) != 0 || Vect.vec_abssq(ball.w) != 0;
        if (ball.r.z > 0) return moves;
        if (!moves)
        {
            ball.v = ball.w = ball.w2 = default;
            return false;
        }
        Vect slip = perimeter_speed(ball.w, ball.d) + ball.v;
        if (IsShorter(slip, SLIDE_THRESH_SPEED, orEqual: true)) Roll(ball, dt);
        else Slide(ball, slip, dt);
        reset_gravity_not_in_hole_ball(ball);
        return moves;
    }

    void Slide(BallType ball, Vect slip, double dt)
    {
        // A massé spin steers the cue ball until it touches a ball or a cushion.
        bool isMasse = ball.nr == cueBallIndex && ball.wallcnt == 0 && ball.ballcollicnt == 0;
        Vect before = ball.v;
        Vect friction = SlidingFriction(slip);
        ball.w += FrictionTorque(ball, friction) * (-1 / ball.I) * dt;
        ball.v += friction * dt;
        if (isMasse) SlideMasse(ball, before, dt);
        else if (HasPassedZero(slip, perimeter_speed(ball.w, ball.d) + ball.v)) ball.v = RollingVelocity(ball.w, ball.d);
        StopIfSlow(ball);
    }

    void SlideMasse(BallType ball, Vect before, double dt)
    {
        Vect slip = perimeter_speed(ball.w2, ball.d) + before;
        Vect friction = SlidingFriction(slip);
        Vect spinChange = FrictionTorque(ball, friction) * (-1 / ball.I);
        ball.w2 = spinChange != default ? ball.w2 + spinChange * dt : ball.w2 * 0.5;
        ball.v = before + friction * dt;
        if (HasPassedZero(slip, perimeter_speed(ball.w2, ball.d) + ball.v)) ball.v = RollingVelocity(ball.w2, ball.d);
    }

    Vect SlidingFriction(Vect slip) => Vect.vec_unit(slip) * (MU_SLIDE_VALUE * -GRAVITY);

    static Vect FrictionTorque(BallType ball, Vect friction) => Vect.vec_cross(friction, new(0, 0, ball.d * -0.5)) * ball.m;

    /// <summary>Whether the slip passed zero between the old and the new value: from then on the ball rolls.</summary>
    static bool HasPassedZero(Vect old, Vect now)
    {
        if (!(Vect.vec_ndist(default, old, now) <= SLIDE_THRESH_SPEED)) return false;
        double oldSide = Vect.Dot(old, old - now);
        double newSide = Vect.Dot(now, old - now);
        return (oldSide > 0 && newSide < 0) || (oldSide < 0 && newSide > 0);
    }

    static Vect RollingVelocity(Vect w, double d) => Vect.vec_cross(w, new(0, 0, d * 0.5));

    /// <summary>
    /// How strongly a rolling ball is braked, kept for the next one: all balls of a table are alike, and divisions are slow.
    /// </summary>
    (double m, double I, double d, double mu, double Brake, double PerInertia) rolling;

    void Roll(BallType ball, double dt)
    {
        Vect torque = default;
        if (Math.Abs(ball.w.z) > OMEGA_MIN)
            torque += Vect.vec_unit(new(0, 0, ball.w.z)) * (MU_SLIDE_VALUE * ball.m * GRAVITY * SPOT_R);
        if (rolling.m != ball.m || rolling.I != ball.I || rolling.d != ball.d || rolling.mu != MU_ROLL_VALUE)
        {
            double brake = MU_ROLL_VALUE * ball.I / ball.m / ball.d * (ball.m * GRAVITY);
            rolling = (ball.m, ball.I, ball.d, MU_ROLL_VALUE, brake, -1 / ball.I);
        }
        torque += Vect.vec_cross(new(0, 0, rolling.Brake), Vect.vec_unit(ball.v));
        ball.w += torque * rolling.PerInertia * dt;
        ball.v = RollingVelocity(ball.w, ball.d);
        StopIfSlow(ball);
        ball.v *= RollingRest;
        ball.w *= RollingRest;
        ball.w2 *= RollingRest;
    }

    static void StopIfSlow(BallType ball)
    {
        if (!IsShorter(ball.w, OMEGA_MIN) || !IsShorter(ball.v, V_MIN)) return;
        ball.v = default;
        ball.w = default;
        ball.w2 = default;
    }

    /// <summary>Whether a vector is shorter than the limit. Takes the slow root only where rounding could decide.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static bool IsShorter(Vect a, double limit, bool orEqual = false)
    {
        double square = Vect.vec_abssq(a), limitSquare = limit * limit;
        if (square > limitSquare * 1.000001) return false;
        if (square < limitSquare * 0.999999) return true;
        return orEqual ? Math.Sqrt(square) <= limit : Math.Sqrt(square) < limit;
    }
}
