using static Felthaven.Core.Physics.BallPhysicDef;

namespace Felthaven.Core.Physics;

/// <summary>
/// The search for the next contact. A step moves all balls by its whole time, as if nothing were in their way, and then looks
/// back: which two bodies touched first in the time just passed? It returns to that moment, resolves the contact, and goes on
/// with the time that is left (<see cref="proceed_dt"/>).
/// <para>
/// Finding the moment of a contact takes roots and divisions, and nearly all bodies are far from each other. So two maps first
/// tell which can have touched at all: <see cref="WallMap"/> for cushions, <see cref="BallMap"/> for balls. They only save time;
/// without them a shot ends the same.
/// </para>
/// <para>
/// A contact's sound and counts (the cushions of a ball, the first ball of the shot) are noted as soon as it is the earliest found
/// so far, and stay noted when an earlier contact turns up. The opponent's client and stored replays count the same way.
/// </para>
/// </summary>
public sealed partial class BallPhysic
{
    struct Contact
    {
        public int Kind;

        /// <summary>Seconds from now; below zero, since the contact has passed.</summary>
        public double Time;
        public BallType? Ball;
        public BallType? Other;
        public BorderType? Wall;
        public ObstacleType? Obstacle;
    }

    /// <summary>How far back a contact still counts as within the step, as a share of the step.</summary>
    const double StepBegins = 1 - 1e-9;

    readonly BallMap ballMap = new();
    WallMap? wallMap;

    WallMap MapOf(BordersType borders) => wallMap?.IsOf(borders) == true ? wallMap : wallMap = new(borders);

    Contact FindEarliest(BallsType balls, BordersType borders, ObstaclesType obstacles, double dt)
    {
        Contact earliest = default, sinking = default;
        WallMap map = MapOf(borders);
        ballMap.Note(balls, dt);
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game || !ball.in_table_show || ball.in_hole != 0) continue;
            bool moves = ball.v != default;
            if (moves && MayReachCushion(ball, i)) SearchWalls(ball, i, borders, map, dt, ref earliest, ref sinking);
            double range = !IsCarom && breakShot ? ball.d : ball.d * 3;
            ulong others = ballMap.MayHaveTouched(i, range);
            while (others != 0) SearchBall(ball, i, balls, BallMap.TakeFirst(ref others), range, dt, ref earliest);
            if (moves && obstacles.obs.Count > 0) SearchObstacles(ball, obstacles, range, dt, ref earliest);
        }
        return earliest.Kind == COLLTYPE_NONE ? sinking : earliest;
    }

    bool MayReachCushion(BallType ball, int index) =>
        IsCarom || ((!breakShot || index == cueBallIndex) && !pt_in_table_area(ball, ball.d * 3));

    /// <param name="sinking">
    /// Set when a ball's middle sinks into a cushion, not into a pocket; counts if no other contact is found. The point of a jaw can push a
    /// ball into the cushion beside it. The ball has then touched that cushion before this step, and would roll on through the rubber.
    /// </param>
    void SearchWalls(BallType ball, int index, BordersType borders, WallMap map, double dt, ref Contact earliest, ref Contact sinking)
    {
        for (int j = map.NextNear(0, ball, dt); j >= 0; j = map.NextNear(j + 1, ball, dt))
        {
            BorderType wall = borders.border[j];
            if (!IsCarom && SinksInto(ball, wall) && ball_in_hole(ball, borders) == 0)
                sinking = new() { Kind = COLLTYPE_WALL, Time = -dt * StepBegins, Ball = ball, Wall = wall };
            if (!MayHaveTouched(ball, wall, dt)) continue;
            double time = calc_wall_collision_time(ball, wall);
            if (!(time < earliest.Time && time > -dt) || wall_dv_pos(ball, wall, -dt)) continue;
            PlaySoundBallCollision(ball);
            ball.wallcnt++;
            if (index == cueBallIndex && firstCollisionBallId < 0) queBallFirstWallCollision = true;
            earliest = new() { Kind = COLLTYPE_WALL, Time = time, Ball = ball, Wall = wall };
        }
    }

    void SearchBall(BallType ball, int index, BallsType balls, int j, double range, double dt, ref Contact earliest)
    {
        BallType other = balls.ball[j];
        if (!(Vect.Distance(ball.r, other.r) < range)) return;
        if (ball_dv_pos(other, ball, -dt)) return;
        double time = calc_ball_collision_time(ball, other);
        if (!(time < earliest.Time && time > -dt)) return;
        PlaySoundBallCollision(ball, other);
        if (firstCollisionBallId < 0) firstCollisionBallId = j != 0 ? j : index;
        earliest = new() { Kind = COLLTYPE_BALL, Time = time, Ball = ball, Other = other };
    }

    void SearchObstacles(BallType ball, ObstaclesType obstacles, double range, double dt, ref Contact earliest)
    {
        for (int k = 0; k < obstacles.obs.Count; k++)
        {
            ObstacleType obstacle = obstacles.obs[k];
            double distance = Vect.Distance(ball.r, obstacle.r);
            if (!(distance < range)) continue;
            double time = calc_obstacle_collision_time(ball, obstacle);
            // After a bounce, spin may drive the ball back while it still touches the obstacle. That contact began before this step, so it
            // counts from the step's start.
            if (time <= -dt && distance < (ball.d + obstacle.d) * 0.5) time = -dt * StepBegins;
            if (!(time < earliest.Time && time > -dt) || obstacle_dv_pos(obstacle, ball, -dt)) continue;
            PlaySoundObstacleCollision(ball, obstacle);
            earliest = new() { Kind = COLLTYPE_OBSTALCE, Time = time, Ball = ball, Obstacle = obstacle };
        }
    }
}
