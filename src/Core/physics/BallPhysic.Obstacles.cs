namespace Felthaven.Core.Physics;

/// <summary>Obstacles of event tables: balls bounce off, and hard or many hits wear them down.</summary>
public sealed partial class BallPhysic
{
    double obsBreakStrength = 5;
    double obsBreakValueWeight = 1;

    public delegate void ObstacleCollision(ObstacleType obs, int prev_count_value, float prev_gauge_value);

    /// <summary>Raised when a ball hits an obstacle that can break, with the hits and the strength that were left before.</summary>
    public event ObstacleCollision? ObstacleCollisionEvent;

    /// <summary>Sets the speed above which a hit lowers an obstacle's <see cref="ObstacleType.break_count"/>.</summary>
    public void set_obstacle_break_strength(double value) => obsBreakStrength = value;

    public void set_obstacle_break_value_weight(double value) => obsBreakValueWeight = value;

    /// <summary>The same impact as between two balls, with an obstacle that comes towards the ball at half its speed.</summary>
    public void ball_obstacle_interaction(ObstacleType obs, BallType b2)
    {
        b2.obscollicnt++;
        WearDown(obs, Vect.vec_abs(b2.v));

        Vect oncoming = b2.v * -0.5;
        Vect n = Vect.vec_unit(obs.r - b2.r);
        Vect relative = b2.v - oncoming;
        Vect along = n * Vect.Dot(n, relative);
        Vect across = relative - along;
        double masses = obs.m + b2.m;
        Vect change = across + along * ((b2.m - obs.m) / masses);
        Vect passedOn = along * (b2.m * 2 / masses);
        b2.v = oncoming + change + b2.v * I_BALL_VALUE;

        Vect friction = Vect.vec_unit(across) * -Vect.vec_abs(passedOn * obs.m);
        ExchangeSpin(ref obs.w, obs.d / obs.I, ref b2.w, b2.d / b2.I, n, ref friction);
        PushSideways(ref b2.v, friction, b2.m);
        obs.v = default;
        obs.w = default;
    }

    void WearDown(ObstacleType obs, double speed)
    {
        obs.ballcollicnt++;
        if (obs.break_count <= 0 && !(obs.break_gauge > 0)) return;
        int countBefore = Math.Max(obs.break_count, 0);
        if (countBefore > 0 && speed > obsBreakStrength) obs.break_count--;
        double gaugeBefore = 0;
        if (obs.break_gauge > 0)
        {
            gaugeBefore = obs.break_gauge;
            obs.break_gauge = Math.Max(0, gaugeBefore - speed * obsBreakValueWeight);
        }
        ObstacleCollisionEvent?.Invoke(obs, countBefore, (float)gaugeBefore);
    }
}
