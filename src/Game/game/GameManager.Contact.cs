namespace Felthaven.Game.Game;

public sealed partial class GameManager
{
    /// <summary>
    /// How the cue ball and another one leave their contact, with the cue as it is held now. The other ball's direction is
    /// kept for the next shot, which sends it exactly there.
    /// </summary>
    public Vect SimulSecondBallVelocity(
        Vect firstBallPos, int secondBallIndex, ref Vect firstBallDir, ref Vect secondBallDir, double cuePower, double queueBallSpeed)
    {
        Vect stroke = PoolStroke(cuePower, queueBallSpeed).v;
        BallType other = balls.ball[secondBallIndex];
        secondBallDir = Vect.vec_unit(Physic.simul_ball_ball_velocity(balls.ball[0].m, firstBallPos, stroke, other, ref firstBallDir, ref secondBallDir));
        if (!MatchHelper.isVideoReplay()) whiteBallFCV = secondBallDir;
        return secondBallDir;
    }

    /// <summary>
    /// Where the cue ball of a pool table goes on from the first cushion or obstacle; zero when it meets none soon. A soft
    /// stroke is made half as strong as can be, else there would be nothing to show. Not while balls move.
    /// </summary>
    public Vect Simulaton8BallCushionLine(double queue_speed)
    {
        const int MostSteps = 100;
        if (IsCarom || !updatePause) return default;
        queue_strength = Math.Max(queue_strength, 0.5);
        Physic.break_shot_off();
        Physic.simulation_mode(true, false);
        Physic.reset_first_collision_ball_id();
        Physic.reset_queball_first_wall_collision();
        Physic.set_cutshot_value(cutshot_value);
        Physic.set_whiteball_fcv(whiteBallFCV);
        whiteBallFCV = default;
        BallType ball = NewBalls.Pool(1)[0];
        ball.Copy(balls.ball[0]);
        ForgetContacts(ball);
        ForgetCushion(ball);
        Strike(ball, PoolStroke(queue_strength, queue_speed));
        BallsType alone = new() { nr = 1, gametype = balls.gametype, ball = [ball] };
        for (int step = 0; step < MostSteps; step++)
        {
            Physic.proceed_dt(alone, walls, obstacles, StepTime, 0);
            if (ball.wallcnt > 0 || ball.obscollicnt > 0) return Vect.vec_unit(ball.v);
        }

        return default;
    }
}
