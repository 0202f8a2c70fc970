namespace Felthaven.Core.Physics;

/// <summary>A ball rebounds from a cushion, a pocket's jaw or the bed.</summary>
public sealed partial class BallPhysic
{
    public void ball_wall_interaction(BallType ball, BorderType wall, int proceed_tick_num)
    {
        if (wall.pnr is < 1 or > 3) return;
        Vect normal = wall.pnr == 1 ? Vect.vec_unit(ball.r - wall.r1) : wall.n;
        Rebound(ball, wall, normal);
        ThrowSideways(ball, wall, normal);
        ball.w *= wall.loss_wspeed / -10 + 1;
        MatchSpinToRebound(ball);
        NoteCushion(ball, wall, proceed_tick_num);
    }

    static void Rebound(BallType ball, BorderType wall, Vect normal)
    {
        Vect impact = Vect.vec_proj(ball.v, normal);
        double softness = ExactMath.Exp(-Vect.vec_abs(impact) / wall.loss_wspeed);
        double loss = wall.loss0 + (1 - softness) * (wall.loss_max - wall.loss0);
        ball.v += impact * -(Math.Sqrt(1 - loss) + 1);
    }

    /// <summary>Side spin pushes the ball along the cushion: harder against the ball's direction, and on a steep rebound.</summary>
    static void ThrowSideways(BallType ball, BorderType wall, Vect normal)
    {
        Vect push = -perimeter_speed_normal(new(0, 0, ball.w.z), ball.d, normal) * wall.mu;
        double steepness = Math.Abs(Vect.Dot(Vect.vec_unit(ball.v), normal));
        double strength = push.x * ball.v.x + push.y * ball.v.y < 0 ? 0.699999988079071 : 0.5;
        ball.v.x += push.x * (steepness * strength);
        ball.v.y += push.y * (steepness * strength);
    }

    /// <summary>
    /// Adds roll in the new direction, and drops spin that is too weak for the ball's speed. One test ignores the sign of the spin, the
    /// other doesn't: the game has always played like that, and every client and stored replay relies on it.
    /// </summary>
    static void MatchSpinToRebound(BallType ball)
    {
        double x = ball.v.x * 30;
        double y = ball.v.y * 30;
        ref Vect w = ref ball.w;
        if (x * x + y * y > w.x * w.x + w.y * w.y)
        {
            w.x = 0;
            w.y = 0;
            return;
        }
        w.x = Math.Abs(y) > Math.Abs(w.x) ? 0 : w.x + ball.v.y * -30;
        w.y = Math.Abs(x) > w.y ? 0 : w.y + x;
    }

    void NoteCushion(BallType ball, BorderType wall, int proceed_tick_num)
    {
        if (IsCarom && !is_valid_3cushion_ball_wall_event_tick(ball, wall.nr)) return;
        ball.final_wall_id = wall.nr;
        ball.final_wall_deltatime = 0;
        if (IsCarom && RecordsEvents) AddCushionEvent(ball, wall, proceed_tick_num);
    }
}
