using static Felthaven.Core.Physics.BallPhysicDef;

namespace Felthaven.Core.Physics;

/// <summary>
/// Computes when a ball touched a cushion, a ball or an obstacle. Times count from now, so a contact in the step just passed is below zero.
/// For bodies at rest relative to each other the division by zero gives no valid time: they never touch.
/// </summary>
public sealed partial class BallPhysic
{
    /// <summary>The time returned for a cushion element that the ball passes beside.</summary>
    const double BesideElement = 20;

    static double calc_wall_collision_time(BallType ball, BorderType wall)
    {
        switch (wall.pnr)
        {
            case 3:
                double time = -(Vect.Dot(ball.r - wall.r1, wall.n) + ball.d * -0.5) / Vect.Dot(ball.v, wall.n);
                return inrange_advborder(ball, wall) ? time : BesideElement;
            case 2:
                Vect along = wall.r2 - wall.r1;
                time = TouchTime(Vect.vec_ncomp(ball.r - wall.r1, along), Vect.vec_ncomp(ball.v, along), ball.d);
                return inrange_advborder(ball, wall) ? time : BesideElement;
            case 1:
                return TouchTime(ball.r - wall.r1, ball.v, ball.d);
            default:
                return 0;
        }
    }

    /// <summary>Rules out most planes quickly: the ball has to approach the plane, and to have met it within the last dt seconds.</summary>
    static bool MayHaveTouched(BallType ball, BorderType wall, double dt)
    {
        if (wall.pnr != 3) return true;
        double approach = Vect.Dot(ball.v, wall.n);
        if (!(approach < 0)) return false;
        double gap = Vect.Dot(ball.r - wall.r1, wall.n) + ball.d * -0.5;
        return gap < 0 && gap > approach * dt * 1.001;
    }

    /// <summary>Whether the ball's middle lies behind a plane and moves further away from it.</summary>
    static bool SinksInto(BallType ball, BorderType wall) =>
        wall.pnr == 3 && Vect.Dot(ball.v, wall.n) < 0 && Vect.Dot(ball.r - wall.r1, wall.n) < 0 && inrange_advborder(ball, wall);

    /// <summary>Whether a ball lies partly in a straight cushion. A ball that hangs in a pocket's jaws doesn't count.</summary>
    internal static bool LiesIn(BallType ball, BorderType wall)
    {
        // Balls that rest against a cushion may reach into it by a hair.
        const double Touching = 0.002;
        bool isStraight = wall is { pnr: 3, n: { x: 0, z: 0 } or { y: 0, z: 0 } };
        return isStraight && Vect.Dot(ball.r - wall.r1, wall.n) < ball.d * 0.5 - Touching && inrange_advborder(ball, wall);
    }

    /// <summary>When a ball comes within half its diameter of a point. The offset leads from that point to the ball.</summary>
    static double TouchTime(Vect offset, Vect v, double d)
    {
        double speedSquare = Vect.vec_abssq(v);
        double b = Vect.Dot(v, offset) / speedSquare;
        double c = (Vect.vec_abssq(offset) + d * d * -0.25) / speedSquare;
        if (!(b * b > c)) return SQRTM1;
        double s = Math.Sqrt(b * b - c);
        return Math.Min(s - b, -b - s);
    }

    static bool inrange_advborder(BallType ball, BorderType wall)
    {
        if (wall.pnr == 3)
        {
            Vect e1 = wall.r2 - wall.r1;
            Vect e2 = wall.r3 - wall.r2;
            Vect e3 = wall.r1 - wall.r3;
            Vect n = Vect.vec_unit(Vect.vec_cross(e1, e2));
            return plane_dist(ball.r, wall.r1, Vect.vec_unit(Vect.vec_cross(n, e1))) >= 0
                && plane_dist(ball.r, wall.r2, Vect.vec_unit(Vect.vec_cross(n, e2))) >= 0
                && plane_dist(ball.r, wall.r3, Vect.vec_unit(Vect.vec_cross(n, e3))) >= 0;
        }
        if (wall.pnr != 2) return true;
        Vect along = wall.r2 - wall.r1;
        double length = Vect.vec_abs(along);
        double foot = Vect.Dot(ball.r - wall.r1, along) / length;
        return foot >= 0 && foot < length;
    }

    static double plane_dist(Vect r, Vect rp, Vect n) => Vect.Dot(r - rp, n);

    static double calc_ball_collision_time(BallType b1, BallType b2) => MeetingTime(b1.r, b1.v, b1.d, b2.r, b2.v, b2.d);

    static double calc_obstacle_collision_time(BallType b1, ObstacleType b2) => MeetingTime(b1.r, b1.v, b1.d, b2.r, b2.v, b2.d);

    static double MeetingTime(Vect r1, Vect v1, double d1, Vect r2, Vect v2, double d2)
    {
        Vect dv = v1 - v2;
        Vect dr = r1 - r2;
        double speedSquare = Vect.vec_abssq(dv);
        double b = Vect.Dot(dv, dr) / speedSquare;
        double reach = (d1 + d2) * 0.5;
        double c = (Vect.vec_abssq(dr) - reach * reach) / speedSquare;
        double s = b * b > c ? Math.Sqrt(b * b - c) : SQRTM1;
        return Math.Min(s - b, -b - s);
    }

    // The tests below ask whether two bodies moved apart at the start of the time just passed.

    static bool wall_dv_pos(BallType ball, BorderType wall, double dt)
    {
        Vect offset = ball.r + ball.v * dt - wall.r1;
        return wall.pnr switch
        {
            1 => Vect.Dot(offset, ball.v) > 0,
            2 => Vect.Dot(ball.v, Vect.vec_ncomp(offset, wall.r2 - wall.r1)) > 0,
            3 => Vect.Dot(ball.v, wall.n) > 0,
            _ => true,
        };
    }

    static bool ball_dv_pos(BallType b1, BallType b2, double dt) => MoveApart(b1.r, b1.v, b2.r, b2.v, dt);

    static bool obstacle_dv_pos(ObstacleType b1, BallType b2, double dt) => MoveApart(b1.r, b1.v, b2.r, b2.v, dt);

    static bool MoveApart(Vect r1, Vect v1, Vect r2, Vect v2, double dt) =>
        (v1 == default && v2 == default) || Vect.Dot(r2 + v2 * dt - (r1 + v1 * dt), v2 - v1) > 0;

    /// <summary>Whether the ball's centre keeps the given distance from the edge of the playing area.</summary>
    bool pt_in_table_area(BallType b, double inner_offset) =>
        tableArea.left + inner_offset <= b.r.x && b.r.x <= tableArea.right - inner_offset
        && tableArea.bottom + inner_offset <= b.r.y && b.r.y <= tableArea.top - inner_offset;
}
