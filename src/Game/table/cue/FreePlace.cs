namespace Felthaven.Game.Table.Cue;

/// <summary>Finds room on the cloth for a ball or an obstacle. A Vector3 is a point of the scene, a Vect one of the table.</summary>
static class FreePlace
{
    const int MostPushes = 100;

    /// <summary>Balls and obstacles count as touching if their middles are nearer to each other than this many radii.</summary>
    const float Touching = 2.05f;

    /// <summary>Keeps rounding errors from moving a ball again that was put at exactly the touching distance.</summary>
    const float Rounding = 0.0001f;

    /// <summary>A ball that is pushed away ends at this many times the touching distance, which leaves a small gap.</summary>
    const float Air = 1.05f;

    /// <summary>Returns a free place inside the area, at the wanted point or beside what lies there; null if there is no room.</summary>
    /// <param name="moved">The ball or obstacle to place. Where it lies now counts as free.</param>
    public static Vect? Find(object moved, Vector3 wanted, VRect area) =>
        FindRoom(moved, Inside(wanted, area), area) is { } room ? BPCoordinateConverter.ViewToFooAreaInPosition(room, area) : null;

    /// <summary>Whether another ball or obstacle lies at this place.</summary>
    public static bool IsTaken(object moved, Vect place) => FindTouched(moved, BPCoordinateConverter.FooToViewPosition(place)) != null;

    static Vector3 Inside(Vector3 point, VRect area) =>
        BPCoordinateConverter.FooToViewPosition(BPCoordinateConverter.ViewToFooAreaInPosition(point, area));

    /// <summary>
    /// Pushes straight away from what lies at the place. In a corner that may lead into the cushions, so other angles are tried, too.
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
    /// Pushes on in the direction of the first push, which leads out of a cluster of balls, and turns back at the area's edge. Null if
    /// nothing free is found.
    /// </summary>
    static Vector3? PushOff(object moved, Vector3 place, VRect area, float aslant)
    {
        Vector3 direction = default;
        for (int pushes = 0; pushes < MostPushes; pushes++)
        {
            if (FindTouched(moved, place) is not { } other) return place;
            if (direction == default)
                direction = Vector3.Transform(Away(place - other), Quaternion.CreateFromAxisAngle(Vector3.UnitY, aslant));
            place = other + direction * TouchingDistance * Air;
            if (BPCoordinateConverter.isViewToFooAreaIn(place, area)) continue;
            direction = -direction;
            place = other + direction * TouchingDistance;
        }

        return null;
    }

    /// <summary>The direction from one thing to another. If both lie at exactly the same place, any direction will do.</summary>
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
