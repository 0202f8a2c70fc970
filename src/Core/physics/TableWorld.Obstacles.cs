namespace Felthaven.Core.Physics;

/// <summary>Obstacles on the cloth. The number of a removed obstacle is never used again.</summary>
public partial class TableWorld
{
    /// <summary>The new obstacle stands in the middle of the table until it is moved.</summary>
    public ObstacleType CreateObstacle()
    {
        BallType alike = NewBalls.Pool(1)[0];
        ObstacleType obstacle = new() { nr = obstacles.uniqueId++, m = alike.m, I = alike.I, d = alike.d, in_game = true };
        alike.b.CopyTo(obstacle.b, 0);
        obstacles.obs.Add(obstacle);
        return obstacle;
    }

    public ObstacleType? GetObstacle(int obsId) => obstacles.obs.Find(obstacle => obstacle.nr == obsId);

    public void DeleteObstacle(int obsId)
    {
        if (GetObstacle(obsId) is { } obstacle) obstacles.obs.Remove(obstacle);
    }

    /// <summary>The obstacle nearest to a place; of equally near ones the oldest.</summary>
    public ObstacleType? FindNearObstacle(Vect pos) => obstacles.obs.MinBy(obstacle => Vect.Distance(obstacle.r, pos));
}
