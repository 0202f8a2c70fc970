namespace Felthaven.Core.Physics;

/// <summary>
/// A table without a scene: its balls, cushions and obstacles, the shot being prepared, and the steps that play it. The match scene, tools
/// and tests all play on it. A step moves the balls on by 0.0075 s but takes 0.02 s in a match, so there they roll slower than real ones.
/// </summary>
public partial class TableWorld
{
    /// <summary>0.0075 s in single precision.</summary>
    public const double StepTime = 0.007499999832361937;

    protected PhysicGameType gameType = PhysicGameType.GAME_8BALL;
    protected readonly BallsType balls = new();
    protected BordersType walls = new();
    protected readonly ObstaclesType obstacles = new();
    protected int proceed_tick_num;

    /// <summary>Holds the balls while the match waits for a shot; the return tray rolls on.</summary>
    protected bool updatePause;

    /// <summary>The simulation of this table. A new table starts with a fresh one, so no match inherits another's last shot.</summary>
    public BallPhysic Physic { get; } = new();

    public bool IsCarom => gameType is PhysicGameType.GAME_3CUSHION or PhysicGameType.GAME_4BALL;

    /// <summary>Sets up a table from the seed that both players share; randomRoll places carom balls for the opening roll.</summary>
    public void Enter(PhysicGameType gameType, int randomSeed, bool randomRoll)
    {
        obstacles.obs.Clear();
        this.gameType = gameType;

        // No shot comes before the opening roll to set the cut: both players need the neutral one.
        Physic.set_cutshot_value(BallPoolDef.INIT_CUTSHOT_VALUE);
        Physic.set_physic_mode((physic_mode)gameType);
        if (!IsCarom) SetCueBallIndex(0);
        SetBalls(gameType, gameType switch
        {
            PhysicGameType.GAME_8BALL => PoolRack.EightBall(randomSeed),
            PhysicGameType.GAME_9BALL => PoolRack.NineBall(randomSeed),
            PhysicGameType.GAME_3CUSHION => CaromBalls.ThreeCushion(randomRoll),
            PhysicGameType.GAME_4BALL => CaromBalls.FourBall(randomRoll),
        });
        walls = IsCarom ? CaromWalls.All : PoolWalls.All;
        InitFreeBallArea();
    }

    /// <summary>Plays one step. A paused table only moves the return tray.</summary>
    public void FixedUpdateCustom()
    {
        if (!updatePause)
        {
            Physic.proceed_dt(balls, walls, obstacles, StepTime, proceed_tick_num);
            if (Physic.first_collision_ball_id() > 0) Physic.break_shot_off();
            proceed_tick_num++;
            StopLostBalls();
        }
        if (IsCarom) Physic.proceed_dt_3cushion_wall_deltatime(balls, StepTime);
        else Physic.proceed_dt_holein_outlet(balls, StepTime);
    }

    /// <summary>Lets the balls of a shot roll until all stand, and returns how many steps that took.</summary>
    /// <param name="dropped">Filled with the balls that leave the table, in the order in which they drop.</param>
    public int PlayOut(List<int> dropped)
    {
        // Balls that just touch may stand still for a moment, so a shot lasts half a second at least. The upper limit is for balls that
        // never rest.
        const int LeastSteps = 25, MostSteps = 8000;
        int left = 0;
        for (int i = 0; i < balls.nr; i++)
        {
            if (balls.ball[i].in_game) left |= 1 << i;
        }

        dropped.Clear();
        int steps = 0;
        do
        {
            FixedUpdateCustom();
            for (int i = 0; i < balls.nr; i++)
            {
                if (balls.ball[i].in_game || (left >> i & 1) == 0) continue;
                left -= 1 << i;
                dropped.Add(i);
            }
        }
        while (++steps < LeastSteps || (!isShotFinish() && steps < MostSteps));
        return steps;
    }

    /// <summary>
    /// Once in half a million shots a fast ball flies over a corner pocket. It is stopped out there, so that no shot waits for it.
    /// </summary>
    void StopLostBalls()
    {
        const double OutsideX = 0.6, OutsideY = 1.05;
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game || ball.in_hole != 0 || (Math.Abs(ball.r.x) < OutsideX && Math.Abs(ball.r.y) < OutsideY)) continue;
            ball.v = ball.w = ball.w2 = default;
        }
    }

    public void SetUpdatePause(bool pause) => updatePause = pause;

    /// <summary>Whether all balls in play stand; one that only spins on the spot counts as standing.</summary>
    public bool isShotFinish() => !IsMoving(balls);

    protected static bool IsMoving(BallsType balls)
    {
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball.in_game && ball.in_table_show && ball.v != default) return true;
        }
        return false;
    }

    public BallsType GetBallsType() => balls;
    public BordersType GetBordesType() => walls;
    public ObstaclesType GetObstaclesType() => obstacles;
    public int GetBallCount() => balls.nr;
    public BallType? GetBall(int index) => index >= 0 && index < balls.nr ? balls.ball[index] : null;
}
