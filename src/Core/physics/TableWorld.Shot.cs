namespace Felthaven.Core.Physics;

/// <summary>The inputs of the next shot, and the shot itself. Equal inputs give equal bits on both players' clients.</summary>
public partial class TableWorld
{
    protected double Xque = BallPoolDef.INIT_MASSE_VALUE;
    protected double Zque;
    protected double queue_spin_x;
    protected double queue_spin_y;
    protected double queue_spin_ui_x;
    protected double queue_spin_ui_y;
    protected double queue_strength = 0.5;
    protected double cutshot_value = BallPoolDef.INIT_CUTSHOT_VALUE;
    protected Vect whiteBallFCV;

    /// <summary>How much more spin a raised cue gives; the game fills in its tuned value.</summary>
    public double MasseSpinWeight { get; set; } = 2;

    /// <summary>Degrees from +y towards +x.</summary>
    public void CueAngle(double angle) => Zque = angle;

    /// <summary>-83 degrees for a cue that isn't raised, more for a raised one.</summary>
    public void CueMasseAngle(double angle) => Xque = angle;

    /// <summary>Sets where the cue hits the ball: how far right of its middle, and how far below, in metres.</summary>
    public void SetSpinStrength(double spin_x, double spin_y)
    {
        queue_spin_x = spin_x;
        queue_spin_y = spin_y;
    }

    /// <summary>Sets where the spin control's marker stands; the shot doesn't use it.</summary>
    public void SetSpinUIValue(double spin_ui_x, double spin_ui_y)
    {
        queue_spin_ui_x = spin_ui_x;
        queue_spin_ui_y = spin_ui_y;
    }

    public void SetCuePower(double power) => queue_strength = power;
    public void SetCutShotValue(double value) => cutshot_value = value;

    /// <summary>Sets the direction that the aim line shows for the first object ball. Only the next shot uses it.</summary>
    public void SetWhiteBallFCV(Vect fcv) => whiteBallFCV = fcv;

    public double GetCurrentCueAngle() => Zque;
    public double GetCurrentCueMasseAngle() => Xque;
    public double GetCurrentCueSpinX() => queue_spin_x;
    public double GetCurrentCueSpinY() => queue_spin_y;
    public double GetCurrentCueSpinUIX() => queue_spin_ui_x;
    public double GetCurrentCueSpinUIY() => queue_spin_ui_y;
    public double GetCurrentCuePower() => queue_strength;
    public double GetCurrentCutShotValue() => cutshot_value;
    public Vect GetCurrentWhiteBallFCV() => whiteBallFCV;
    public bool isMasseMode() => Xque > BallPoolDef.INIT_MASSE_VALUE;

    /// <summary>Strikes the cue ball. breakShot counts at pool only.</summary>
    public void QueueShot(bool breakShot, double speed)
    {
        if (IsCarom) QueueShot3Cushion(speed);
        else QueueShot8Ball(breakShot, speed);
    }

    /// <summary>Strikes on a pool table; queue_speed is the ball's speed after a stroke of full strength.</summary>
    public void QueueShot8Ball(bool breakShot, double queue_speed)
    {
        if (breakShot) Physic.break_shot();
        else Physic.break_shot_off();
        BeginShot();
        balls.ball[0].Strike(PoolStroke(queue_strength, queue_speed));
        EndPreparation();
    }

    /// <summary>Strikes on a carom table.</summary>
    public void QueueShot3Cushion(double queue_speed)
    {
        Physic.clear_3chushion_event();
        BeginShot();
        for (int i = 0; i < balls.nr; i++) ForgetCushion(balls.ball[i]);
        BallType cueBall = GetCueBall();
        cueBall.Strike(CaromStroke(queue_strength, queue_speed));
        Physic.add_init_ball_event(cueBall, queue_spin_x, queue_spin_y);
        EndPreparation();
    }

    /// <summary>The pending stroke on a pool table. Previews may ask for another strength and speed than the shot will have.</summary>
    protected Stroke PoolStroke(double strength, double speed) => PendingStroke(strength, speed, strength);

    /// <summary>At carom the spin counts as if the stroke were a little stronger, so that soft strokes give some, too.</summary>
    protected Stroke CaromStroke(double strength, double speed) => PendingStroke(strength, speed, Math.Min(strength + 0.2f, 1));

    Stroke PendingStroke(double strength, double speed, double spinStrength) => Stroke.Of(
        Zque, Xque, queue_spin_x, queue_spin_y, strength, speed, spinStrength, isMasseMode() ? MasseSpinWeight : 1, balls.ball[0].d);

    static void ForgetCushion(BallType ball)
    {
        ball.final_wall_id = -1;
        ball.final_wall_deltatime = 0;
    }

    void BeginShot()
    {
        proceed_tick_num = 0;
        updatePause = false;
        Physic.reset_first_collision_ball_id();
        Physic.reset_queball_first_wall_collision();
        for (int i = 0; i < balls.nr; i++) balls.ball[i].ForgetContacts();
    }

    void EndPreparation()
    {
        Physic.set_cutshot_value(cutshot_value);
        Physic.set_whiteball_fcv(whiteBallFCV);
        whiteBallFCV = default;
    }
}
