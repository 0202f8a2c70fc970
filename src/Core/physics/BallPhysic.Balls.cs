namespace Felthaven.Core.Physics;

/// <summary>
/// Two balls meet: an elastic impact along the line of their centres, a share of their own speed that they keep (carom),
/// and friction where they touch, which changes their spins and pushes them sideways.
/// </summary>
public sealed partial class BallPhysic
{
    public void ball_ball_interaction(BallType b1, BallType b2, int proceed_tick_num)
    {
        bool isPromised = !IsCarom && b2.nr == cueBallIndex && b2.ballcollicnt == 0
            && !queBallFirstWallCollision && whiteBallFCV != default;
        b1.ballcollicnt++;
        b2.ballcollicnt++;

        Vect n = Vect.vec_unit(b1.r - b2.r);
        Vect relative = b2.v - b1.v;
        Vect along = n * Vect.Dot(n, relative);
        Vect across = relative - along;
        double masses = b1.m + b2.m;
        Vect change2 = across + along * ((b2.m - b1.m) / masses);
        Vect change1 = along * ((b2.m + b2.m) / masses);
        double kept = I_BALL_VALUE * cutShotValue;
        b2.v = b1.v + change2 + b2.v * kept;
        b1.v = b1.v + change1 + b1.v * kept;

        Vect slip = across;
        if (IsCarom)
        {
            Vect surface1 = Vect.vec_cross(b1.w, n * (b1.d * -0.5));
            Vect surface2 = Vect.vec_cross(b2.w, n * (b2.d * 0.5));
            slip = surface2 - surface1 + across;
        }
        Vect friction = Vect.vec_unit(slip) * -(Vect.vec_abs(change1 * b1.m) * MU_BALL_VALUE);
        ExchangeSpin(ref b1.w, b1.d / b1.I, ref b2.w, b2.d / b2.I, n, ref friction);
        PushSideways(ref b1.v, friction, -b1.m);
        PushSideways(ref b2.v, friction, b2.m);

        if (isPromised) b1.v = Vect.vec_unit(whiteBallFCV) * Vect.vec_abs(b1.v);
        if (IsCarom) NoteBallContact(b1, b2, proceed_tick_num);
    }

    /// <summary>Lets friction change both spins, at most to their mean. Friction beyond that is removed.</summary>
    void ExchangeSpin(ref Vect w1, double lever1, ref Vect w2, double lever2, Vect n, ref Vect friction)
    {
        Vect turn = Vect.vec_cross(friction, n);
        Vect change2 = turn * lever2;
        Vect change1 = turn * lever1;
        Vect most2 = Vect.vec_proj(w2 - w1, change2) * 0.5;
        Vect most1 = Vect.vec_proj(w1 - w2, change2) * 0.5;
        if (Vect.vec_abs(change1) > Vect.vec_abs(most1) || Vect.vec_abs(change2) > Vect.vec_abs(most2))
        {
            friction *= Vect.vec_abs(most2) / Vect.vec_abs(change2);
            change1 = most1;
            change2 = most2;
        }
        double share = Math.Min(1, (1 - cutShotValue) * 0.8999999761581421 + 0.10000000149011612);
        w1 -= change1 * share;
        w2 -= change2 * share;
    }

    static void PushSideways(ref Vect v, Vect friction, double m)
    {
        v.x += friction.x * m;
        v.y += friction.y * m;
    }

    /// <summary>
    /// For the aim line: where a striking ball and the ball b2 go after their contact, without friction and spin.
    /// Returns the velocity of b2.
    /// </summary>
    public Vect simul_ball_ball_velocity(
        double firstMass, Vect firstPos, Vect firstV, BallType b2, ref Vect firstResult, ref Vect secondResult)
    {
        Vect n = Vect.vec_unit(firstPos - b2.r);
        Vect relative = b2.v - firstV;
        Vect along = n * Vect.Dot(n, relative);
        double masses = b2.m + firstMass;
        Vect change2 = relative - along + along * ((b2.m - firstMass) / masses);
        Vect change1 = along * (b2.m * 2 / masses);
        secondResult = firstV + change2;
        firstResult = firstV + change1 + firstV * (I_BALL_VALUE * cutShotValue);
        return secondResult;
    }
}
