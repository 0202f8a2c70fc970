using static Felthaven.Core.Physics.BallPhysicDef;

namespace Felthaven.Core.Physics;

/// <summary>One step of the table: contacts in the order of time, then friction, then pockets.</summary>
public sealed partial class BallPhysic
{
    /// <summary>
    /// Advances the table by dt seconds; the tick is only noted with carom events.
    /// Returns 1 while a ball moves or spins.
    /// </summary>
    public int proceed_dt(BallsType balls, BordersType borders, ObstaclesType obstacles, double dt, int proceed_tick_num)
    {
        proceed_dt_euler_new(balls, borders, obstacles, dt, proceed_tick_num);
        int moving = 0;
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball.in_game && ProceedFriction(ball, dt)) moving = 1;
        }
        remove_balls_from_game(balls);
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball.in_game) ProceedPocket(ball, borders, dt);
        }
        return moving;
    }

    /// <summary>
    /// Moves the balls by the whole time, looks back for the earliest contact, returns to it, resolves it,
    /// and goes on with the time that is left.
    /// </summary>
    void proceed_dt_euler_new(BallsType balls, BordersType borders, ObstaclesType obstacles, double dt, int proceed_tick_num)
    {
        for (int pass = 0; pass < MAX_EVENT_NR; pass++)
        {
            proceed_dt_only(balls, dt);
            if (!IsCarom) proceed_breakshot_only(balls, dt);
            Contact contact = FindEarliest(balls, borders, obstacles, dt);
            if (contact.Kind == COLLTYPE_NONE) return;
            proceed_dt_only(balls, contact.Time);
            switch (contact.Kind)
            {
                case COLLTYPE_WALL:
                    ball_wall_interaction(contact.Ball!, contact.Wall!, proceed_tick_num);
                    break;
                case COLLTYPE_BALL:
                    ball_ball_interaction(contact.Other!, contact.Ball!, proceed_tick_num);
                    break;
                case COLLTYPE_OBSTALCE:
                    ball_obstacle_interaction(contact.Obstacle!, contact.Ball!);
                    break;
            }
            dt = -contact.Time;
        }
    }

    readonly FrameTurner frames = new();

    /// <summary>Moves the balls, and turns them if dt is positive: on the way back to a contact they keep their rotation.</summary>
    void proceed_dt_only(BallsType balls, double dt)
    {
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game) continue;
            ball.r += ball.v * dt;
            if (dt > 0) frames.Add(ball, dt);
        }
        frames.Finish(dt);
    }

    /// <summary>
    /// Makes a break livelier: in the rest of the step in which the cue ball first meets a ball, object balls gain speed, and the cue ball
    /// loses speed and may even turn back.
    /// </summary>
    void proceed_breakshot_only(BallsType balls, double dt)
    {
        if (!breakShot) return;
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball.v == default) continue;
            if (i == cueBallIndex && firstCollisionBallId < 0) continue;
            double gain = i == cueBallIndex ? dt * 40 * -5 : dt * 70;
            ball.v += Vect.vec_unit(ball.v) * gain;
            ball.w += Vect.vec_unit(ball.w) * gain;
            ball.w2 += Vect.vec_unit(ball.w2) * gain;
        }
    }
}
