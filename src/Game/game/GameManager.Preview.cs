namespace Felthaven.Game.Game;

/// <summary>
/// Where the cue ball of a carom player will go: the pending shot is played on a copy of the balls, and points of its way
/// are kept. The better the cue, the longer the way.
/// </summary>
public sealed partial class GameManager
{
    /// <summary>More extra points than these show nothing more.</summary>
    const int MostExtraAim = 4;

    BallsType? simul_balls;
    int simul_active_count;
    int simul_extra_active_count;
    int simul_wall_colli_count;
    PreviewRequest simul_request = new(0.7f, 10, 1, 0, false, 0);

    /// <param name="Strength">Of the stroke, 0 to 1.</param>
    /// <param name="Speed">Of a stroke of full strength.</param>
    /// <param name="ExtraAim">Points that a character adds.</param>
    readonly record struct PreviewRequest(double Strength, double Speed, int StatAim, int CharStatAim, bool KissShow, int ExtraAim);

    readonly List<SimulBallData> simulDataList = [];

    /// <summary>Only the first <see cref="GetSimulActiveCount"/> count; the others are left from longer ways.</summary>
    public IReadOnlyList<SimulBallData> GetSimulDataList() => simulDataList;

    public int GetSimulActiveCount() => simul_active_count;

    /// <summary>So many of the last points come from extra aim.</summary>
    public int GetSimulExtraActiveCount() => simul_extra_active_count;

    /// <summary>
    /// Looks ahead from the pending shot. What is looked at stays until the aim changes. Never while balls move: the
    /// look-ahead runs on the same simulation and would change their shot.
    /// </summary>
    public void SimulationBalls(double cue_strength, double cue_speed, int statAim, int charStatAim, bool kissShow, int extra_aim_count)
    {
        if (!IsCarom || is_simulation || !updatePause) return;
        simul_request = new(cue_strength, cue_speed, statAim, charStatAim, kissShow, extra_aim_count);
        simul_active_count = simul_extra_active_count = simul_wall_colli_count = 0;
        proceed_tick_num = 0;
        Physic.reset_first_collision_ball_id();
        Physic.reset_queball_first_wall_collision();
        Physic.clear_3chushion_event();
        Physic.simulation_mode(true, kissShow);
        simul_balls ??= new BallsType { nr = balls.nr, gametype = balls.gametype, ball = NewBalls.Carom(balls.nr) };
        for (int i = 0; i < balls.nr; i++)
        {
            simul_balls.ball[i].Copy(balls.ball[i]);
            ForgetContacts(simul_balls.ball[i]);
            ForgetCushion(simul_balls.ball[i]);
        }

        Strike(simul_balls.ball[cueBallIndex], CaromStroke(cue_strength, cue_speed));
        Physic.set_cutshot_value(cutshot_value);
        Physic.set_whiteball_fcv(whiteBallFCV);
        whiteBallFCV = default;
        is_simulation = true;
        FixedUpdateSU();
    }

    /// <summary>The same again, after the cut or the cue's height has changed.</summary>
    public void SimulationBallsFromSaveData()
    {
        is_simulation = false;
        var (strength, speed, statAim, charStatAim, kissShow, extraAim) = simul_request;
        SimulationBalls(strength, speed, statAim, charStatAim, kissShow, extraAim);
    }

    public void ResetSimulation() => is_simulation = false;

    /// <summary>Plays the copy until its way is long enough or it rests.</summary>
    void FixedUpdateSU()
    {
        PAM parameters = PAM.Instant;
        int usual = Math.Min(parameters.C3_MaxAim, parameters.GetAbilityCushion3Aim(simul_request.StatAim, simul_request.CharStatAim));
        int total = usual + Math.Min(simul_request.ExtraAim, MostExtraAim);
        if (!is_simulation || simul_balls == null || simul_active_count > total) return;
        bool moving;
        do
        {
            Physic.proceed_dt(simul_balls, walls, obstacles, StepTime, proceed_tick_num);
            if (Physic.first_collision_ball_id() > 0) Physic.break_shot_off();
            proceed_tick_num++;
            Physic.proceed_dt_3cushion_wall_deltatime(simul_balls, StepTime);
            moving = IsMoving(simul_balls);
            bool hasTouched = Physic.first_collision_ball_id() >= 0 || Physic.is_queball_first_wall_collision();
            if (hasTouched) NotePoint(simul_balls.ball[cueBallIndex]);
            if (!moving)
            {
                AdjustSimulBallData(simul_active_count);
                simul_extra_active_count = Math.Max(simul_active_count - usual, 0);
            }

            if (simul_active_count <= total) continue;
            AdjustSimulBallData(simul_active_count);
            simul_extra_active_count = Math.Max(simul_active_count - usual - 1, 0);
            break;
        }
        while (moving);
    }

    void NotePoint(BallType cueBall)
    {
        if (simul_active_count == simulDataList.Count) simulDataList.Add(new SimulBallData());
        SimulBallData point = simulDataList[simul_active_count++];
        point.wall_colli = cueBall.wallcnt != simul_wall_colli_count;
        point.r = cueBall.r with { z = 0 };
        simul_wall_colli_count = cueBall.wallcnt;
    }

    /// <summary>A fast ball's points lie far apart; draws them together, so that they read as one way.</summary>
    void AdjustSimulBallData(int active_count)
    {
        float widest = PAM.Instant.C3_MaxDistAimCircle;
        Vect course = default;
        for (int i = 1; i < active_count; i++)
        {
            SimulBallData from = simulDataList[i - 1], to = simulDataList[i];
            Vect way = Vect.vec_unit((to.r - from.r) with { z = 0 });
            float distance = (float)Vect.Distance(from.r, to.r);
            if (!to.wall_colli)
            {
                if (distance > widest) to.r = from.r + way * widest;
                if (way != default) course = way;
            }
            else if (i >= 2 && distance > widest + 0.01f)
            {
                // The way reaches the cushion by points of its own; the last one of all is lost for each.
                for (int k = active_count - 1; k > i; k--) simulDataList[k].Copy(simulDataList[k - 1]);
                to.wall_colli = false;
                to.r = from.r + (course != default ? course : way) * widest;
            }
        }
    }
}
