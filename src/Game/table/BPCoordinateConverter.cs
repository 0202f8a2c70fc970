namespace Felthaven.Game.Table;

/// <summary>
/// Converts between the table (in metres; x across, y along, z up) and the 3D scene, which is 20 times as large, has y up, and uses single
/// precision.
/// </summary>
public static class BPCoordinateConverter
{
    /// <summary>A ball's radius in the scene, from which the scene's scale follows.</summary>
    public const float transScale = 0.5715f;

    /// <summary>A ball's radius, in scene units, when looking for a free place on the table.</summary>
    public static float ballRadius = 0.5f;

    /// <summary>Metres by which the scene's table is shifted along x.</summary>
    public const float convertOffsetPosX = 0.1f;

    const double ToView = (double)(transScale + transScale) / BallPoolDef.BALL_D;
    const double ToPhysic = 1 / ToView;

    /// <summary>Returns a ball's place in the scene. The match scene sets this function.</summary>
    public static Func<int, Vector3>? ViewBallPosition { get; set; }

    public static double FooPhysicToViewScale() => ToView;
    public static double ViewToFooPhysicScale() => ToPhysic;

    public static Vector3 FooToViewPosition(Vect p) =>
        new((float)((p.x + convertOffsetPosX) * ToView), (float)(p.z * ToView), (float)(p.y * ToView));

    public static Vector3 FooToViewPosition(BallType ball) => FooToViewPosition(ball.r);

    public static Vector3 FooToViewCenterPosition() => new((float)(ToView * convertOffsetPosX), 0, 0);

    /// <summary>Unlike a position, a direction is neither scaled nor shifted.</summary>
    public static Vector3 FooToViewVector(Vect direction) => new((float)direction.x, (float)direction.z, (float)direction.y);

    public static Vect ViewToFooPosition(Vector3 q) => new(q.X * ToPhysic + -(double)convertOffsetPosX, q.Z * ToPhysic, q.Y * ToPhysic);

    /// <summary>Converts a direction on the screen, where the table lies on its side.</summary>
    public static Vect ViewToFooVector(Vector3 v) => new(-v.Y, v.X, 0);

    /// <summary>Returns the point on the table, or the nearest one in the area if it lies outside.</summary>
    public static Vect ViewToFooAreaInPosition(Vector3 q, VRect area)
    {
        Vect p = ViewToFooPosition(q);
        if (p.x < area.left) p.x = area.left;
        if (p.x > area.right) p.x = area.right;
        if (p.y < area.bottom) p.y = area.bottom;
        if (p.y > area.top) p.y = area.top;
        return p;
    }

    public static bool isViewToFooAreaIn(Vector3 q, VRect area)
    {
        Vect p = ViewToFooPosition(q);
        return !(area.top < p.y || area.right < p.x || p.x < area.left || p.y < area.bottom);
    }

    public static float GetViewBallRadius() => ballRadius;

    public static Vector3 GetViewBallPosition(int ballIndex) => ViewBallPosition?.Invoke(ballIndex) ?? default;

    public static Vect GetFooPhysicBallPosition(int ballIndex) => ViewToFooPosition(GetViewBallPosition(ballIndex));

    /// <summary>A ball's rotation in the scene. Its W is 0 if it can't be computed; the ball then keeps its last one.</summary>
    public static Quaternion FooToViewRotate(BallType ball)
    {
        // The matrix has the ball's axes as rows instead of columns, which gives the inverse rotation.
        Vector3 x = FooToViewVector(ball.b[0]), y = FooToViewVector(ball.b[2]), z = FooToViewVector(ball.b[1]);
        Quaternion back = MatrixToRotation(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
        return back.W != 0 ? Quaternion.Inverse(back) : back;
    }

    /// <summary>The rotation of a matrix for column vectors; all zero for half a turn, where this formula fails.</summary>
    public static Quaternion MatrixToRotation(Matrix4x4 m)
    {
        float w = MathF.Sqrt(m.M11 + 1 + m.M22 + m.M33) * 0.5f;
        float c = w * 4;
        if (c == 0) return default;
        Quaternion turn = new((m.M32 - m.M23) / c, (m.M13 - m.M31) / c, (m.M21 - m.M12) / c, w);
        return float.IsNaN(turn.X + turn.Y + turn.Z + turn.W) ? default : turn;
    }
}
