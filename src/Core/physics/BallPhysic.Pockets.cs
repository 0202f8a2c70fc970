using static Felthaven.Core.Physics.BallPhysicDef;

namespace Felthaven.Core.Physics;

/// <summary>A ball drops into a pocket, sinks between its narrowing walls and leaves play.</summary>
public sealed partial class BallPhysic
{
    /// <summary>How far inside a pocket's rim a ball's centre has to be for the ball to drop.</summary>
    internal const double RimWidth = 0.0057149998843669895;

    /// <summary>Down to here a sinking ball still bounces off the wall.</summary>
    const double BounceDepth = -0.05000000074505806;

    /// <summary>The pocket that the ball drops into, from 1; 0 for none.</summary>
    int ball_in_hole(BallType ball, BordersType borders)
    {
        if (MapOf(borders).IsFarFromPockets(ball.r)) return 0;
        for (int k = 0; k < borders.holenr; k++)
        {
            if (Vect.Distance(borders.hole[k].pos, ball.r) < borders.hole[k].r - RimWidth) return k + 1;
        }
        return 0;
    }

    void ProceedPocket(BallType ball, BordersType borders, double dt)
    {
        if (ball.in_hole == 0)
        {
            int pocket = ball_in_hole(ball, borders);
            if (pocket == 0) return;
            PlaySoundBallPocket(ball);

            // A slow ball is sped up, or it would hang on the rim.
            double speed = Vect.vec_abs(ball.v);
            if (speed < 1) ball.v += ball.v * ExactMath.Cube((1 - speed) * 2);
            ball.in_hole = pocket;
        }
        Sink(ball, borders.hole[ball.in_hole - 1], dt);
        if (ball.r.z < -0.029999999329447746) ball.in_hole_store = ball.in_hole;
    }

    static void Sink(BallType ball, HoleType hole, double dt)
    {
        double depth = Math.Abs(ball.r.z);
        ball.v.z -= dt * GRAVITY;
        double room = Math.Max(hole.r + depth * -10, hole.r * 0.800000011920929) - BallPoolDef.BALL_R;
        Vect middle = hole.pos + hole.open_dir * depth;
        Vect outwards = new(ball.r.x - middle.x, ball.r.y - middle.y, 0);
        if (!(Vect.vec_abs(outwards) > room)) return;

        Vect side = Vect.vec_unit(outwards);
        if (Vect.Dot(side, Vect.vec_unit(new(ball.v.x, ball.v.y, 0))) >= -0.30000001192092896)
        {
            Vect atWall = middle + side * room;
            ball.r.x = atWall.x;
            ball.r.y = atWall.y;
            if (ball.r.z > BounceDepth) ball.v -= Vect.vec_proj(ball.v, outwards) * 1.5;
        }
        if (ball.r.z < BounceDepth) ball.v += hole.open_dir * dt * Vect.vec_abs(ball.v) * 10;
    }

    void remove_balls_from_game(BallsType balls)
    {
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game || !(ball.r.z < -0.5)) continue;
            ball.in_game = false;
            ball.in_hole = 0;
            ball.in_outlet_state = 1;
            register_outlet_info(ball);
            ball.v = default;
            ball.r = default;
            ball.w = default;
            ball.w2 = default;
        }
    }
}
