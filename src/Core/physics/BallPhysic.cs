using static Felthaven.Core.Physics.BallPhysicDef;

namespace Felthaven.Core.Physics;

/// <summary>
/// The ball simulation of one table. The balls belong to the caller; the simulation keeps the settings of the table and of the current
/// shot, the return tray and the events of a carom shot. It uses neither chance nor a clock: the same balls and calls give the same bits.
/// </summary>
public sealed partial class BallPhysic
{
    physic_mode physicMode = physic_mode.mode_8ball;
    double MU_ROLL_VALUE = MU_ROLL;
    double MU_SLIDE_VALUE = MU_SLIDE;
    double MU_BALL_VALUE = MU_BALL;
    double I_BALL_VALUE = I_BALL;
    int cueBallIndex;
    bool breakShot;
    bool queBallFirstWallCollision;
    int firstCollisionBallId = -1;
    Vect whiteBallFCV;
    VRect tableArea;
    double cutShotValue = BallPoolDef.INIT_CUTSHOT_VALUE;

    /// <summary>Plays the sounds of the balls; null for silence.</summary>
    public IBallSounds? Sounds { get; set; }

    /// <summary>Whether the events of a carom shot are recorded, for scoring and commentary.</summary>
    public bool RecordsEvents { get; init; } = true;

    bool IsCarom => physicMode is physic_mode.mode_3cushion or physic_mode.mode_4ball;

    public void set_physic_mode(physic_mode mode)
    {
        physicMode = mode;
        if (IsCarom)
        {
            MU_ROLL_VALUE = MU_3CUSHION_ROLL;
            MU_SLIDE_VALUE = MU_3CUSHION_SLIDE;
            MU_BALL_VALUE = MU_3CUSHION_BALL;
            I_BALL_VALUE = I_3CUSHION_BALL;
        }
        else
        {
            MU_ROLL_VALUE = MU_ROLL;
            MU_SLIDE_VALUE = MU_SLIDE;
            MU_BALL_VALUE = MU_BALL;
            I_BALL_VALUE = I_BALL;
            init_ball_outlet_info();
        }
    }

    /// <summary>
    /// Sets the cut of the shot, from 0 to 1: the higher it is, the less spin balls exchange when they meet. 0.5 is neutral.
    /// </summary>
    public void set_cutshot_value(double value) => cutShotValue = value < 0 ? 0 : value > 1 ? 1 : value;

    public void set_cueball_index(int index) => cueBallIndex = index;

    /// <summary>
    /// Sets the direction that the aim line has shown for the first object ball, zero for none. At pool that ball then goes exactly there,
    /// unless the cue ball meets a cushion first.
    /// </summary>
    public void set_whiteball_fcv(Vect fcv) => whiteBallFCV = fcv;

    /// <summary>Sets the area between the cushions.</summary>
    public void table_area(VRect area) => tableArea = area;

    public void break_shot() => breakShot = true;
    public void break_shot_off() => breakShot = false;
    public bool is_break_shot() => breakShot;

    public void reset_first_collision_ball_id() => firstCollisionBallId = -1;

    /// <summary>The ball of the shot's first contact, -1 before it.</summary>
    public int first_collision_ball_id() => firstCollisionBallId;

    public void reset_queball_first_wall_collision() => queBallFirstWallCollision = false;

    /// <summary>Whether the cue ball met a cushion before any ball.</summary>
    public bool is_queball_first_wall_collision() => queBallFirstWallCollision;

    /// <summary>Takes over a shot that another simulation has begun.</summary>
    internal void Follow(BallPhysic other)
    {
        (cueBallIndex, breakShot, cutShotValue, whiteBallFCV) =
            (other.cueBallIndex, other.breakShot, other.cutShotValue, other.whiteBallFCV);
        (queBallFirstWallCollision, firstCollisionBallId) = (other.queBallFirstWallCollision, other.firstCollisionBallId);
        event3CushionList.Clear();
        event3CushionList.AddRange(other.event3CushionList);
    }
}
