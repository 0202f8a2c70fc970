/*
 * Passes a volume, taken from the speed of the ball or the faster of two bodies, and the ball's
 * place to Sounds, if set. The contact search calls in before the bounce is resolved, so impact
 * speeds count.
 */
namespace Felthaven.Core.Physics;

/// <summary>How loud the balls are.</summary>
public sealed partial class BallPhysic
{
    void PlaySoundBallCollision(BallType ball)
    {
        Sounds?.Cushion(GetBallSoundVolume(Vect.vec_abs(ball.v)), ball.r);
    }

    void PlaySoundBallCollision(BallType ball, BallType other)
    {
        Sounds?.Balls(GetBallSoundVolume(Math.Max(Vect.vec_abs(ball.v), Vect.vec_abs(other.v))), ball.r);
    }

    void PlaySoundObstacleCollision(BallType ball, ObstacleType obs)
    {
        Sounds?.Balls(GetBallSoundVolume(Math.Max(Vect.vec_abs(ball.v), Vect.vec_abs(obs.v))), ball.r);
    }

    void PlaySoundBallPocket(BallType ball)
    {
        Sounds?.Pocket(GetPocketSoundVolume(Vect.vec_abs(ball.v)), ball.r);
    }

    /// <summary>The volume grows from 1 to 8 m/s; carom balls are heavier and louder.</summary>
    public float GetBallSoundVolume(double soundBallVelocity)
    {
        double quiet = IsCarom ? 0.4000000059604645 : 0.800000011920929;
        // At 1 m/s or less a pool ball gives (1 - 0.8) / 7, about 0.03, a carom ball about 0.09;
        // they reach the cap near 7.8 and 7.4 m/s.
        return (float)Math.Min(1, (Math.Max(Math.Min(soundBallVelocity, 8), 1) - quiet) / 7);
    }

    public static float GetPocketSoundVolume(double soundBallVelocity)
    {
        double speed = Math.Max(Math.Min(soundBallVelocity, 2), 0.05000000074505806);
        // Even the slowest ball gives about 0.8; the sum reaches 1 near 1 m/s and is capped from
        // there.
        return (float)Math.Min(1, (speed + -0.02500000037252903) / 1.949999999254942 * 0.4000000059604645 + 0.800000011920929);
    }
}
