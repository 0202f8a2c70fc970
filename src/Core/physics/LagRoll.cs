namespace Felthaven.Core.Physics;

/// <summary>
/// The roll that opens a carom match: all balls run up the table at nearly the same speed, scattered by the shared seed. 3-cushion scatters
/// them in double precision, 4-ball in single: both players' clients must do the same.
/// </summary>
public static class LagRoll
{
    public static void ThreeCushion(BallsType balls, int randomSeed)
    {
        var (random, baseX, baseY, baseSpeed) = Begin(randomSeed);
        for (int i = 0; i < balls.nr; i++)
        {
            double x = baseX + (random.rand() % 200 - 100) / 300.0;
            double y = baseY + random.rand() % 100 / 300.0;
            double speed = baseSpeed + random.rand() % 10 / 100.0;
            balls.ball[i].v = Vect.vec_unit(new(x, y, 0)) * speed;
        }
    }

    public static void FourBall(BallsType balls, int randomSeed)
    {
        var (random, baseX, baseY, baseSpeed) = Begin(randomSeed);
        for (int i = 0; i < balls.nr; i++)
        {
            float x = baseX + (random.rand() % 200 - 100) / 300f;
            float y = baseY + random.rand() % 100 / 300f;
            float speed = baseSpeed + random.rand() % 10 / 100f;
            balls.ball[i].v = Vect.vec_unit(new(x, y, 0)) * speed;
        }
    }

    static (SimpleRandom Random, float X, float Y, float Speed) Begin(int randomSeed)
    {
        SimpleRandom random = new();
        random.seed(randomSeed);
        float x = (random.rand() % 2000 - 1000) / 1000f;
        float y = random.rand() % 2000 / 1000f + 0.3f;
        float speed = (random.rand() % 2000 - 1000) / 1000f + 4f;
        return (random, x, y, speed);
    }
}
