using static Felthaven.Core.Physics.BallPoolDef;

namespace Felthaven.Core.Physics;

/// <summary>Cushions, jaws and pockets of a pool table. The order of the elements decides ties between contacts.</summary>
public static class PoolWalls
{
    /// <summary>
    /// Where the cushion lines lie. X is half of the stored width, not 0.438 in single precision: that tiny difference would change the end
    /// of every shot that meets a long cushion.
    /// </summary>
    const double X = TABLE_W * 0.5;
    const double Y = TABLE_L * 0.5;
    const double R = BALL_R;

    /// <summary>The bed lies just below a ball.</summary>
    const double BedZ = -0.028674999419308733;

    static readonly double CornerCut = HOLE1_W() / 1.7320507764816284;

    /// <summary>Where the long and the short cushions end at a corner, and the long ones at a side pocket.</summary>
    static readonly double LongEnd = Y - CornerCut, ShortEnd = X - CornerCut, SideEnd = HOLE2_W() * 0.5;

    // Parts of unit normals: of the jaws' points, of the corners' 45° faces, of the side pockets' steep faces.
    const double Major = 0.89442719099991586, Minor = 0.44721359549995793, Diagonal = 0.70710678118654757;
    const double SideX = 0.34201995845840516, SideY = 0.93969268807206896;

    static readonly (int X, int Y)[] Corners = [(1, 1), (-1, 1), (1, -1), (-1, -1)];
    static readonly (int X, int Y)[] Sides = [(-1, 1), (-1, -1), (1, 1), (1, -1)];

    /// <summary>Shared by all tables, so it must not be changed.</summary>
    public static BordersType All { get; } = Create();

    static BordersType Create()
    {
        List<BorderType> border = [.. Cushions(), .. JawPoints(), .. JawFaces(), .. Bed()];
        for (int i = 0; i < border.Count; i++) border[i].nr = i;
        HoleType[] hole = [.. Pockets()];
        return new() { nr = border.Count, border = [.. border], holenr = hole.Length, hole = hole };
    }

    static IEnumerable<BorderType> Cushions()
    {
        foreach (int x in (int[])[1, -1])
        {
            foreach (int y in (int[])[1, -1])
                yield return Face(new(x * X, y * LongEnd, -R), new(x * X, y * SideEnd, 0), new(x * X, y * LongEnd, R), new(-x, 0, 0));
        }
        foreach (int y in (int[])[1, -1])
            yield return Face(new(-ShortEnd, y * Y, -R), new(ShortEnd, y * Y, 0), new(-ShortEnd, y * Y, R), new(0, -y, 0));
    }

    static IEnumerable<BorderType> JawPoints()
    {
        foreach (var (x, y) in Corners)
        {
            yield return Edge(x * X, y * LongEnd, new(-x * Major, y * Minor, 0));
            yield return Edge(x * ShortEnd, y * Y, new(x * Minor, -y * Major, 0));
        }
        foreach (var (x, y) in Sides) yield return Edge(x * X, y * SideEnd, new(-x * Major, -y * Minor, 0));
    }

    static IEnumerable<BorderType> JawFaces()
    {
        foreach (var (x, y) in Corners)
        {
            yield return Jaw(x * X, y * LongEnd, x * (X + 1), y * (LongEnd + 1), new(-x * Diagonal, y * Diagonal, 0));
            yield return Jaw(x * ShortEnd, y * Y, x * (ShortEnd + 1), y * (Y + 1), new(x * Diagonal, -y * Diagonal, 0));
        }
        foreach (var (x, y) in Sides)
            yield return Jaw(x * X, y * SideEnd, x * (X + 1), y * (SideEnd - HOLE2_TAN), new(-x * SideX, -y * SideY, 0));
    }

    static IEnumerable<BorderType> Bed()
    {
        Vect from = new(-X, -Y, BedZ);
        Vect to = new(X, Y, BedZ);
        foreach (Vect corner in (Vect[])[new(X, -Y, BedZ), new(-X, Y, BedZ)])
        {
            BorderType half = Face(from, corner, to, Vect.one_z);
            (half.mu, half.loss0, half.loss_max, half.loss_wspeed) = (0.2f, 0.6f, 0.99f, 1.5);
            yield return half;
        }
    }

    static BorderType Jaw(double x, double y, double farX, double farY, Vect n) => Face(new(x, y, -R), new(x, y, R), new(farX, farY, 0), n);

    static BorderType Face(Vect r1, Vect r2, Vect r3, Vect n) => Rubber(new() { pnr = 3, r1 = r1, r2 = r2, r3 = r3, n = n });

    static BorderType Edge(double x, double y, Vect n) => Rubber(new() { pnr = 2, r1 = new(x, y, -R), r2 = new(x, y, R), n = n });

    static BorderType Rubber(BorderType element)
    {
        (element.mu, element.loss0, element.loss_max, element.loss_wspeed) = (0.4f, 0.4f, 0.8f, 6);
        return element;
    }

    /// <summary>Two side pockets, then the corners, counter-clockwise from the far right one.</summary>
    static IEnumerable<HoleType> Pockets()
    {
        foreach (int x in (int[])[1, -1])
        {
            yield return new()
            {
                pos = new(x * (X + HOLE2_XYOFFS()), 0, 0),
                open_dir = new(-x, 0, 0),
                aim = new(x * (X - HOLE1_AIMOFFS), 0, 0),
                r = HOLE2_R,
            };
        }
        foreach (var (x, y) in ((int, int)[])[(1, 1), (-1, 1), (-1, -1), (1, -1)])
        {
            yield return new()
            {
                pos = new(x * (X + HOLE1_XOFFS()), y * (Y + HOLE1_YOFFS()), 0),
                open_dir = Vect.vec_unit(new(-x, -y, 0)),
                aim = new(x * (X - HOLE1_AIMOFFS), y * (Y - HOLE1_AIMOFFS), 0),
                r = HOLE1_R,
            };
        }
    }
}
