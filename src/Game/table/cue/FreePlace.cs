namespace Felthaven.Game.Table.Cue;

/// <summary>Finds room on the cloth for a ball or an obstacle. Points are those of the scene.</summary>
static class FreePlace
{
    const int MostPushes = 100;

    /// <summary>Two whose middles are nearer than so many radii count as touching.</summary>
    const float Touching = 2.05f;

    /// <summary>What is put at just that distance has found its place.</summary>
    const float Rounding = 0.0001f;

    /// <summary>What is pushed away keeps some air.</summary>
    const float Air = 1.05f;

    /// <summary>Off whatever lies at the wanted point, and inside the area. Null where there is no room.</summary>
    /// <param name="moved">The ball or the obstacle; it isn't in its own way.</param>
    public static Vect? Find(object moved, Vector3 wanted, VRect area) =>
        FindRoom(moved, Inside(wanted, area), area) is { } room ? BPCoordinateConverter.ViewToFooAreaInPosition(room, area) : null;

    /// <summary>Whether something lies where it is.</summary>
    public static bool IsTaken(object moved, Vect place) => FindTouched(moved, BPCoordinateConverter.FooToViewPosition(place)) != null;

    static Vector3 Inside(Vector3 point, VRect area) =>
        BPCoordinateConverter.FooToViewPosition(BPCoordinateConverter.ViewToFooAreaInPosition(point, area));

    /// <summary>
    /// Away from what lies there, or in a corner, where that leads into the cushions, aslant.
    /// </summary>
    static Vector3? FindRoom(object moved, Vector3 place, VRect area)
    {
        foreach (float aslant in (ReadOnlySpan<float>)[0f, MathF.PI / 2f, MathF.PI / 4f, -MathF.PI / 4f])
        {
            if (PushOff(moved, place, area, aslant) is not { } free) continue;
            Vector3 room = Inside(free, area);
            if (FindTouched(moved, room) == null) return room;
        }

        return null;
    }

    /// <summary>
    /// The direction of the first push serves for all: from one ball of a cluster to the next it leads out. Null where it
    /// doesn't.
    /// </summary>
    static Vector3? PushOff(object moved, Vector3 place, VRect area, float aslant)
    {
        Vector3 direction = default;
        for (int pushes = 0; pushes < MostPushes; pushes++)
        {
            if (FindTouched(moved, place) is not { } other) return place;
            if (direction == default) direction = Vector3.Transform(Away(place - other), Quaternion.CreateFromAxisAngle(Vector3.UnitY, aslant));
            place = other + direction * TouchingDistance * Air;
            if (BPCoordinateConverter.isViewToFooAreaIn(place, area)) continue;
            direction = -direction;
            place = other + direction * TouchingDistance;
        }

        return null;
    }

    /// <summary>What lies exactly on another goes anywhere rather than nowhere.</summary>
    static Vector3 Away(Vector3 offset) => offset == default ? Vector3.UnitZ : Vector3.Normalize(offset with { Y = 0f });

    static float TouchingDistance => Touching * BPCoordinateConverter.GetViewBallRadius();

    static Vector3? FindTouched(object moved, Vector3 place)
    {
        BallsType balls = GameManager.Instant!.GetBallsType();
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball != moved && ball is { in_game: true, in_table_show: true } && Touches(ball.r, place) is { } found) return found;
        }

        foreach (ObstacleType obstacle in GameManager.Instant.GetObstaclesType().obs)
        {
            if (obstacle != moved && obstacle.in_game && Touches(obstacle.r, place) is { } found) return found;
        }

        return null;
    }

    static Vector3? Touches(Vect other, Vector3 place)
    {
        Vector3 there = BPCoordinateConverter.FooToViewPosition(other);
        return Vector3.Distance(there, place) < TouchingDistance - Rounding ? there : null;
    }
}
