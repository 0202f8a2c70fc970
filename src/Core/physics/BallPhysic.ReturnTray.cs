/*
 * Queues potted balls in outletInfo and moves them by in_outlet_state, without the collision code
 * used on the bed. remove_balls_from_game gives a ball state 1 and registers it; repeated calls of
 * proceed_dt_holein_outlet then carry it along until it parks. The queue decides who waits for
 * whom, while parking is judged from the positions of balls already parked. A place and its ball
 * refer to each other through b and in_outletinfo_id, so a move has to update both.
 */
namespace Felthaven.Core.Physics;

/// <summary>
/// The return tray beside a pool table, where potted balls roll one behind the other to their parking places:
/// up the entry (+y), round a bend, along the tray (+x).
/// </summary>
public sealed partial class BallPhysic
{
    /// <summary>
    /// State of a parked ball; 1 to 4 are the stretches before it and 0 is outside the tray. It
    /// lies beyond the range 1 to 9 that still rolls.
    /// </summary>
    const int outlet_end_id = 100;
    const double outlet_speed = 0.699999988079071;
    const double outlet_state3_check_y = 1.065000057220459;
    /// <summary>
    /// Equals final_r_y, so a ball that leaves the bend is level with the parking places and only
    /// its x still separates it from them.
    /// </summary>
    const double outlet_state4_check_y = 1.0759999752044678;
    public const double final_r_x = 0.42500001192092896;
    public const double final_r_y = 1.0759999752044678;

    /// <summary>A ball parks as soon as it is nearer to the last parked one than this many diameters.</summary>
    const double outlet_ball_offset = 1.0149999856948853;

    public static readonly Vect TrayEntry = new(-0.3400000035762787, 1.0099999904632568, 0);
    static readonly Vect Bend = new(0.3499999940395355, 0.3499999940395355, 0);

    readonly BallOutletInfo[] outletInfo = [.. Enumerable.Range(0, 16).Select(_ => new BallOutletInfo())];

    public void init_ball_outlet_info()
    {
        foreach (BallOutletInfo place in outletInfo) SetPlace(place, null);
    }

    public void remove_all_outlet_info() => init_ball_outlet_info();

    static void SetPlace(BallOutletInfo place, BallType? ball)
    {
        place.valid = ball != null;
        place.ballId = ball?.nr ?? -1;
        place.b = ball;
    }

    /// <summary>
    /// The lowest free place is the end of the queue as long as there are no gaps; with all 16
    /// taken, the ball gets none.
    /// </summary>
    void register_outlet_info(BallType b)
    {
        int free = Array.FindIndex(outletInfo, place => !place.valid);
        if (free >= 0) force_register_outlet_info(b, free);
    }

    void force_register_outlet_info(BallType b, int index)
    {
        if (index < 0 || index >= outletInfo.Length) return;
        SetPlace(outletInfo[index], b);
        b.in_outletinfo_id = index;
    }

    /// <summary>Takes a ball out of the tray; those behind it move up and roll again.</summary>
    public void remove_outlet_info(BallType b)
    {
        int gap = -1;
        for (int i = 0; i < outletInfo.Length && gap < 0; i++)
        {
            if (outletInfo[i].valid && outletInfo[i].ballId == b.nr) gap = i;
        }
        if (gap < 0) return;
        b.in_outletinfo_id = -1;
        // Going from front to back reads each place before it is overwritten: if place 1 of 0 to 3
        // is vacated, 2 moves to 1, 3 to 2, and 3 becomes empty.
        for (int i = gap; i < outletInfo.Length - 1; i++)
        {
            BallType? next = outletInfo[i + 1].b;
            SetPlace(outletInfo[i], next);
            if (next == null) continue;
            next.in_outletinfo_id = i;
            force_outlet_state(next);
        }
        // The last place has no successor to copy; in a full queue its ball would otherwise be
        // listed twice.
        SetPlace(outletInfo[^1], null);
    }

    /// <summary>
    /// A parked ball lies exactly at outlet_state4_check_y, so &gt;= gives it state 4 and it rolls
    /// on along x.
    /// </summary>
    static void force_outlet_state(BallType b)
    {
        (b.in_outlet_state, b.v) = b.r.y >= outlet_state4_check_y ? (4, new Vect(outlet_speed, 0, 0))
            : b.r.y >= outlet_state3_check_y ? (3, Bend)
            : (2, new Vect(0, outlet_speed, 0));
    }

    /// <summary>Puts a potted ball at its parking place at once, when the table takes over a whole layout.</summary>
    public void force_position_holein_outlet(BallType ball, int hole_in_index)
    {
        ball.in_outlet_state = outlet_end_id;
        ball.r = new(final_r_x + hole_in_index * (ball.d * -0.9700000286102295), final_r_y, 0);
        force_register_outlet_info(ball, hole_in_index);
    }

    /// <summary>Rolls the balls in the tray on by dt seconds.</summary>
    public void proceed_dt_holein_outlet(BallsType balls, double dt)
    {
        if (balls.nr == 0) return;
        // With nothing parked, an imagined ball one diameter beyond the end stops the first one:
        // for d = 0.06 the target is x = 0.485, and parking starts within 0.0609, just before
        // final_r_x.
        Vect target = new(final_r_x + balls.ball[0].d, final_r_y, 0);
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game && ball.in_outlet_state == outlet_end_id && target.x > ball.r.x) target = ball.r;
        }
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball.in_game || ball.in_outlet_state == 0) continue;
            EnterNextStretch(ball);
            if (Vect.Distance(ball.r, target) < ball.d * outlet_ball_offset)
            {
                ball.v = default;
                ball.w = default;
                ball.in_outlet_state = outlet_end_id;
            }
            if (ball.in_outlet_state is >= 1 and <= 9) RollInTray(ball, dt);
        }
        frames.Finish(dt);
    }

    static void EnterNextStretch(BallType ball)
    {
        // Setting y back to the limit drops any overshoot of the last step, whatever dt was.
        switch (ball.in_outlet_state)
        {
            case 1:
                ball.v = new(0, outlet_speed, 0);
                ball.r = TrayEntry;
                ball.in_outlet_state = 2;
                break;
            case 2 when ball.r.y >= outlet_state3_check_y:
                ball.r.y = outlet_state3_check_y;
                ball.v = Bend;
                ball.in_outlet_state = 3;
                break;
            case 3 when ball.r.y >= outlet_state4_check_y:
                ball.r.y = outlet_state4_check_y;
                ball.v = new(outlet_speed, 0, 0);
                ball.in_outlet_state = 4;
                break;
        }
    }

    void RollInTray(BallType ball, double dt)
    {
        // Friction here changes only the spin; the speed stays that of the stretch, and a waiting
        // ball keeps turning.
        if (!WaitsBehindAnother(ball)) ball.r += ball.v * dt;
        Vect friction = SlidingFriction(perimeter_speed(ball.w, ball.d) + ball.v);
        ball.w += FrictionTorque(ball, friction) * (-1 / ball.I) * dt;
        frames.Add(ball, dt);
    }

    bool WaitsBehindAnother(BallType ball)
    {
        int place = ball.in_outletinfo_id;
        if (place < 1 || place >= outletInfo.Length) return false;
        BallType? ahead = outletInfo[place - 1].b;
        return ahead != null && ahead.in_outlet_state < outlet_end_id && Vect.Distance(ahead.r, ball.r) < ball.d;
    }
}
