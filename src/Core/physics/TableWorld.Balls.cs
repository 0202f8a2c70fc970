namespace Felthaven.Core.Physics;

/// <summary>Areas of the table, the cue ball, and balls that are put back on the cloth.</summary>
public partial class TableWorld
{
    // Just inside the cushion lines: where a player may put a ball.
    const double FreeX = 0.4336200145155844, FreeY = 0.8753660024967189;

    // Just outside the cushion lines: a ball that comes to rest beyond has left the table.
    const double ValidX = 0.4384380309211216, ValidY = 0.8788780620307932;

    protected int cueBallIndex;
    protected VRect breakBallArea;
    protected VRect freeBallArea;
    protected VRect validBallArea;

    public void InitFreeBallArea()
    {
        freeBallArea = new(-FreeX, FreeX, FreeY, -FreeY);
        breakBallArea = freeBallArea with { top = BallPoolDef.QUEUE_BALL_INIT_Y };
        validBallArea = new(-ValidX, ValidX, ValidY, -ValidY);
        Physic.table_area(freeBallArea);
    }

    /// <summary>The area behind the head string, made smaller by subtract_inside on the three sides with a cushion.</summary>
    public VRect GetBreakBallArea(double subtract_inside) => new(
        breakBallArea.left + subtract_inside, breakBallArea.right - subtract_inside,
        breakBallArea.top, breakBallArea.bottom + subtract_inside);

    public VRect GetFreeBallArea(double subtract_inside) => new(
        freeBallArea.left + subtract_inside, freeBallArea.right - subtract_inside,
        freeBallArea.top - subtract_inside, freeBallArea.bottom + subtract_inside);

    public bool isPtInFreeBallArea(Vect pos, double subtract_inside)
    {
        VRect area = GetFreeBallArea(subtract_inside);
        return area.left <= pos.x && pos.x <= area.right && area.bottom <= pos.y && pos.y <= area.top;
    }

    public int GetCueBallIndex() => cueBallIndex;
    public BallType GetCueBall() => balls.ball[cueBallIndex];
    public Vect GetCueBallPos() => GetCueBall().r;

    public void SetCueBallPos(double x, double y)
    {
        BallType ball = GetCueBall();
        ball.r.x = x;
        ball.r.y = y;
    }

    /// <summary>Carom players have different cue balls, 0 and 1. At pool it is always 0.</summary>
    public void SetCueBallIndex(int index)
    {
        cueBallIndex = 0;
        if (IsCarom)
        {
            if (index > 1) return;
            cueBallIndex = index;
        }
        Physic.set_cueball_index(cueBallIndex);
    }

    public bool isBallInHole(int index) => !balls.ball[index].in_game || balls.ball[index].in_hole != 0;

    /// <summary>Puts a ball back into play where it lies.</summary>
    public void InitBall(int index)
    {
        if (index >= balls.nr) return;
        BallType ball = balls.ball[index];
        BackIntoPlay(ball);
        ball.in_outlet_state = 1;
        ball.pathcnt = ball.pathsize = 0;
        ball.ballcollicnt = ball.obscollicnt = ball.wallcnt = 0;
        ball.special_type = ball.special_value = 0;
    }

    /// <summary>Takes a ball out of the return tray and puts it onto the middle of the table.</summary>
    public void InitBallCenter(BallType ball)
    {
        Physic.remove_outlet_info(ball);
        BackIntoPlay(ball);
        ball.r = default;
        ball.in_outlet_state = 0;
    }

    static void BackIntoPlay(BallType ball)
    {
        ball.v = ball.w = ball.w2 = default;
        ball.in_game = ball.in_table_show = true;
        ball.in_hole = ball.in_hole_store = 0;
        ball.in_outletinfo_id = -1;
    }

    public Vect GetInitCueBallCenter() => default;

    public Vect GetInitCueBallBreakCenter() => new(BallPoolDef.QUEUE_BALL_INIT_X, BallPoolDef.QUEUE_BALL_INIT_Y, 0);

    public void InitCueBallCenter()
    {
        InitBallCenter(balls.ball[0]);
        ForgetTurns(balls.ball[0]);
        whiteBallFCV = default;
    }

    /// <summary>Resets a ball's rotation: in the return tray it went on turning, for a different time on each player's table.</summary>
    static void ForgetTurns(BallType ball) => NewBalls.Pool(1)[0].b.CopyTo(ball.b, 0);

    public void InitCueBallBreakCenter()
    {
        InitCueBallCenter();
        balls.ball[0].r = GetInitCueBallBreakCenter();
    }

    /// <summary>Spots a potted ball again.</summary>
    public void PutBack(int ball, Vect place)
    {
        InitBallCenter(balls.ball[ball]);
        ForgetTurns(balls.ball[ball]);
        balls.ball[ball].r = place;
    }

    /// <summary>Where a potted 9 is spotted again: about where it lay in the rack, or on the nearest free place beside that.</summary>
    public Vect Find9BallSpot()
    {
        const double FootSpot = 0.5403724908828735, Step = 0.05795010215213292;
        foreach (int steps in (ReadOnlySpan<int>)[0, 1, -1, 2, -2, 3, -3, 4, -4])
        {
            Vect spot = new(steps * Step, FootSpot, 0);
            if (!balls.ball.Any(ball => ball.in_game && Vect.Distance(ball.r, spot) < ball.d)) return spot;
        }

        return new Vect(0, FootSpot, 0);
    }

    public void RemoveAllOutletInfo() => Physic.remove_all_outlet_info();
}
