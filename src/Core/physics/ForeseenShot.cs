namespace Felthaven.Core.Physics;

/// <summary>
/// Plays a stroke to its end at once, on a table of its own, before the real balls have moved. Both tables agree to the last bit, so
/// comments made while the balls roll can take the shot's end into account.
/// </summary>
public sealed class ForeseenShot : TableWorld
{
    readonly List<int> dropped = [];

    public ForeseenShot(PhysicGameType game) => Enter(game, randomSeed: 0, randomRoll: false);

    /// <summary>Balls that have left the table, in the order in which they dropped.</summary>
    public IReadOnlyList<int> Dropped => dropped;

    /// <param name="struck">The real table, just after the stroke: its balls haven't moved yet.</param>
    public void Play(TableWorld struck)
    {
        Physic.remove_all_outlet_info();
        cueBallIndex = struck.GetCueBallIndex();
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i], real = struck.GetBall(i)!;
            ball.Copy(real);
            (ball.final_wall_id, ball.final_wall_deltatime) = (real.final_wall_id, real.final_wall_deltatime);
            ball.in_outlet_state = 0;
        }

        obstacles.obs.Clear();
        foreach (ObstacleType real in struck.GetObstaclesType().obs)
        {
            ObstacleType copy = new();
            copy.Copy(real);
            obstacles.obs.Add(copy);
        }

        Physic.Follow(struck.Physic);
        proceed_tick_num = 0;
        PlayOut(dropped);
    }
}
