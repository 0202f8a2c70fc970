namespace Felthaven.Core.Physics;

/// <summary>Obstacles on the cloth. A removed one's number never comes again.</summary>
public partial class TableWorld
{
    /// <summary>It stands in the middle of the table until it is moved.</summary>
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

    /// <summary>Of equally near ones the older.</summary>
    public ObstacleType? FindNearObstacle(Vect pos) => obstacles.obs.MinBy(obstacle => Vect.Distance(obstacle.r, pos));
}
