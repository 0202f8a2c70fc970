using static Felthaven.Core.Physics.BallPoolDef;

namespace Felthaven.Core.Physics;

/// <summary>
/// Places of the carom balls when a match opens: for the first shot or, if the opening roll comes before it, close together. Balls 0 and 1
/// are the players', the others red.
/// </summary>
public static class CaromBalls
{
    const double X = QUEUE_BALL_INIT_X;
    const double HeadY = QUEUE_BALL_INIT_Y;

    public static BallType[] ThreeCushion(bool randomRoll)
    {
        BallType[] balls = NewBalls.Carom(BALL_3CUSHION_NUM);
        double d = balls[0].d;
        balls[0].r = new(X + 0.55f * d, HeadY, 0);
        balls[1].r = new(X - 0.55f * d, HeadY, 0);
        balls[2].r = randomRoll ? new(X, 1.1f * d + HeadY, 0) : new(X, FIRST_BALL_INIT_Y, 0);
        return balls;
    }

    public static BallType[] FourBall(bool randomRoll)
    {
        BallType[] balls = NewBalls.Carom(BALL_4_NUM);
        double d = balls[0].d;
        if (randomRoll)
        {
            balls[0].r = new(X + 0.55f * d, HeadY, 0);
            balls[1].r = new(X - 0.55f * d, HeadY, 0);
            balls[2].r = new(X, 1.1f * d + HeadY, 0);
            balls[3].r = new(X, -1.1f * d + HeadY, 0);
            return balls;
        }
        balls[0].r = new(X + 0.75 * d, HeadY, 0);
        balls[1].r = new(X, SECOND_BALL_INIT_Y, 0);
        balls[2].r = new(X - 0.75 * d, HeadY, 0);
        balls[3].r = new(X, FIRST_BALL_INIT_Y, 0);
        return balls;
    }
}
