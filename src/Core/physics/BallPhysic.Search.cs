using static Felthaven.Core.Physics.BallPhysicDef;

namespace Felthaven.Core.Physics;

/// <summary>The search for the earliest contact of the time just passed.</summary>
public sealed partial class BallPhysic
{
    struct Contact
    {
        public int Kind;

        /// <summary>Seconds back from now, so below zero.</summary>
        public double Time;
        public BallType? Ball;
        public BallType? Other;
        public BorderType? Wall;
        public ObstacleType? Obstacle;
    }

    /// <summary>
    /// Sounds, cushion counts and the first contact are noted for each contact that is the earliest so far, even when an
    /// earlier one turns up later in the search. Opponents and stored replays count the same way.
    /// </summary>
    Contact FindEarliest(BallsType balls, BordersType borders, ObstaclesType obstacles, double dt)
    {
        Contact earliest = default;
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!IsConsidered(i) || !ball.in_game || ball.in_hole != 0 || !ball.in_table_show) continue;
            if (MayReachCushion(ball, i)) SearchWalls(ball, i, borders, dt, ref earliest);
            double range = !IsCarom && breakShot ? ball.d : ball.d * 3;
            SearchBalls(ball, i, balls, range, dt, ref earliest);
            SearchObstacles(ball, obstacles, range, dt, ref earliest);
        }
        return earliest;
    }

    bool MayReachCushion(BallType ball, int index) =>
        IsCarom || ((!breakShot || index == cueBallIndex) && !pt_in_table_area(ball, ball.d * 3));

    void SearchWalls(BallType ball, int index, BordersType borders, double dt, ref Contact earliest)
    {
        for (int j = 0; j < borders.nr; j++)
        {
            BorderType wall = borders.border[j];
            double time = calc_wall_collision_time(ball, wall);
            if (!(time < earliest.Time && time > -dt) || wall_dv_pos(ball, wall, -dt)) continue;
            PlaySoundBallCollision(ball);
            ball.wallcnt++;
            if (index == cueBallIndex && firstCollisionBallId < 0) queBallFirstWallCollision = true;
            earliest = new() { Kind = COLLTYPE_WALL, Time = time, Ball = ball, Wall = wall };
        }
    }

    void SearchBalls(BallType ball, int index, BallsType balls, double range, double dt, ref Contact earliest)
    {
        for (int j = 0; j < balls.nr; j++)
        {
            BallType other = balls.ball[j];
            if (j == index || !other.in_game || !other.in_table_show) continue;
            if (!(Vect.Distance(ball.r, other.r) < range)) continue;
            if (simulMode && !simulKissShow && firstCollisionBallId >= 0) continue;
            double time = calc_ball_collision_time(ball, other);
            if (!(time < earliest.Time && time > -dt) || ball_dv_pos(other, ball, -dt)) continue;
            PlaySoundBallCollision(ball, other);
            if (firstCollisionBallId < 0) firstCollisionBallId = j != 0 ? j : index;
            earliest = new() { Kind = COLLTYPE_BALL, Time = time, Ball = ball, Other = other };
        }
    }

    void SearchObstacles(BallType ball, ObstaclesType obstacles, double range, double dt, ref Contact earliest)
    {
        for (int k = 0; k < obstacles.obs.Count; k++)
        {
            ObstacleType obstacle = obstacles.obs[k];
            if (!(Vect.Distance(ball.r, obstacle.r) < range)) continue;
            double time = calc_obstacle_collision_time(ball, obstacle);
            if (!(time < earliest.Time && time > -dt) || obstacle_dv_pos(obstacle, ball, -dt)) continue;
            PlaySoundObstacleCollision(ball, obstacle);
            earliest = new() { Kind = COLLTYPE_OBSTALCE, Time = time, Ball = ball, Obstacle = obstacle };
        }
    }
}
