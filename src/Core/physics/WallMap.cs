using System.Runtime.CompilerServices;

namespace Felthaven.Core.Physics;

/// <summary>
/// Tells quickly which cushion elements and pockets a ball can't have touched, so that the simulation checks only the others.
/// It errs on the safe side by a thousandth, far more than rounding can, and so never changes a shot.
/// </summary>
sealed class WallMap
{
    const double Safe = 1.001;

    readonly BorderType[] border;
    readonly HoleType[] hole;
    readonly Box[] boxes;
    readonly double pocketsFromX = double.PositiveInfinity;

    // Nearer to the table's middle than these lies nothing but the bed, which only a falling ball can touch.
    readonly double cushionsFromX = double.PositiveInfinity;
    readonly double cushionsFromY = double.PositiveInfinity;

    struct Box
    {
        public double Left, Right, Bottom, Top;

        public readonly double FromX => Math.Max(0, Math.Max(Left, -Right));
        public readonly double FromY => Math.Max(0, Math.Max(Bottom, -Top));
    }

    /// <summary>Reads the cushions once, since they never change. Another table needs another map.</summary>
    public WallMap(BordersType walls)
    {
        border = walls.border;
        hole = walls.hole;
        boxes = [.. border.Take(walls.nr).Select(Around)];
        for (int i = 0; i < boxes.Length; i++)
        {
            if (border[i] is { pnr: 3, n: { x: 0, y: 0, z: not 0 } }) continue;
            Box box = boxes[i];
            if (box.FromX * 2 > box.FromY) cushionsFromX = Math.Min(cushionsFromX, box.FromX);
            else cushionsFromY = Math.Min(cushionsFromY, box.FromY);
        }
        foreach (HoleType pocket in hole.Take(walls.holenr))
            pocketsFromX = Math.Min(pocketsFromX, Math.Abs(pocket.pos.x) - pocket.r);
    }

    public bool IsOf(BordersType walls) => border == walls.border && boxes.Length == walls.nr && hole == walls.hole;

    /// <summary>Whether the ball lies too far from the long cushions to drop into a pocket, as most balls do.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool IsFarFromPockets(in Vect r) => Math.Abs(r.x) < pocketsFromX;

    /// <summary>The next element from the given one on that a ball may have touched in the last dt seconds; -1 for none.</summary>
    public int NextNear(int element, BallType ball, double dt)
    {
        double reach = (ball.d * 0.5 + (Math.Abs(ball.v.x) + Math.Abs(ball.v.y) + Math.Abs(ball.v.z)) * dt) * Safe;
        double x = ball.r.x, y = ball.r.y;
        if (Math.Abs(x) + reach < cushionsFromX && Math.Abs(y) + reach < cushionsFromY && ball.v.z == 0) return -1;
        Box[] boxes = this.boxes;
        for (int i = element; i < boxes.Length; i++)
        {
            ref Box box = ref boxes[i];
            if (x + reach >= box.Left && x - reach <= box.Right && y + reach >= box.Bottom && y - reach <= box.Top) return i;
        }
        return -1;
    }

    static Box Around(BorderType element)
    {
        Box box = new() { Left = double.NegativeInfinity, Right = double.PositiveInfinity };
        (box.Bottom, box.Top) = (box.Left, box.Right);
        if (element.pnr == 3 && !IsBounded(element)) return box;
        if (element.pnr is < 1 or > 3) return box;
        Vect[] points = [element.r1, element.r2, element.r3];
        points = points[..element.pnr];
        return new()
        {
            Left = points.Min(point => point.x),
            Right = points.Max(point => point.x),
            Bottom = points.Min(point => point.y),
            Top = points.Max(point => point.y),
        };
    }

    /// <summary>False for the cushions of carom tables: triangles without an area, which act as endless planes.</summary>
    static bool IsBounded(BorderType triangle)
    {
        Vect n = Vect.vec_unit(Vect.vec_cross(triangle.r2 - triangle.r1, triangle.r3 - triangle.r2));
        return Math.Abs(Vect.Dot(n, triangle.n)) > 0.999999;
    }
}
