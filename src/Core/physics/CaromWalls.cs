namespace Felthaven.Core.Physics;

/// <summary>
/// The four cushions of a carom table, numbered +x, -x, +y, -y. Each element's first and third point coincide:
/// it has no extent and acts as an endless plane.
/// </summary>
public static class CaromWalls
{
    const double X = BallPoolDef.TABLE_W * 0.5;
    const double Y = BallPoolDef.TABLE_L * 0.5;

    /// <summary>Shared by all tables, so it must not be changed.</summary>
    public static BordersType All { get; } = Create();

    static BordersType Create()
    {
        BorderType[] border =
        [
            Cushion(1, new(X, Y, 0), new(X, 0, 0), new(-1, 0, 0)),
            Cushion(1, new(X, -Y, 0), new(X, 0, 0), new(-1, 0, 0)),
            Cushion(2, new(-X, Y, 0), new(-X, 0, 0), new(1, 0, 0)),
            Cushion(2, new(-X, -Y, 0), new(-X, 0, 0), new(1, 0, 0)),
            Cushion(3, new(-X, Y, 0), new(X, Y, 0), new(0, -1, 0)),
            Cushion(4, new(-X, -Y, 0), new(X, -Y, 0), new(0, 1, 0)),
        ];
        return new() { nr = border.Length, border = border };
    }

    static BorderType Cushion(int nr, Vect r1, Vect r2, Vect n) =>
        new() { nr = nr, pnr = 3, r1 = r1, r2 = r2, r3 = r1, n = n, mu = 0.3f, loss0 = 0.3f, loss_max = 0.6f, loss_wspeed = 2 };
}
