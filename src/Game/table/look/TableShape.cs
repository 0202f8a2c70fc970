namespace Felthaven.Game.Table.Look;

/// <summary>
/// The table's measures in units of the interface, counted from its middle; x to the right, y down, as the player sees
/// it. Everything that a ball can touch comes from the simulation's own numbers.
/// </summary>
public static class TableShape
{
    /// <summary>
    /// Half the distance between the noses of the left and right cushions; <see cref="Short"/> is that of the upper and lower ones.
    /// </summary>
    public static readonly double Long = BallPoolDef.TABLE_L / 2 * TableCamera.UnitsPerMetre;
    public static readonly double Short = BallPoolDef.TABLE_W / 2 * TableCamera.UnitsPerMetre;

    /// <summary>Half the table's width on the screen, rails included. A whole number, so that the outer edges are crisp.</summary>
    public const double Wide = 540;
    public const double High = 298;

    public const double Cushion = 16;

    public const double Corner = 40;

    /// <summary>How far from a corner the cushions end; <see cref="sideMouth"/> is how far from the middle of a side pocket.</summary>
    static readonly double cornerMouth = BallPoolDef.HOLE1_W() / Math.Sqrt(3) * TableCamera.UnitsPerMetre;
    static readonly double sideMouth = BallPoolDef.HOLE2_WH() * TableCamera.UnitsPerMetre;

    public readonly record struct Hole(double X, double Y, double Radius);

    /// <summary>Where a cushion's nose begins and ends along the rail, and where its back does.</summary>
    public readonly record struct CushionShape(Side Side, double From, double To, double BackFrom, double BackTo)
    {
        public (double X, double Y)[] Corners()
        {
            bool flat = Side is Side.Top or Side.Bottom;
            double nose = flat ? Short : Long;
            double back = nose + Cushion;
            if (Side is Side.Top or Side.Left) (nose, back) = (-nose, -back);
            return flat
                ? [(From, nose), (To, nose), (BackTo, back), (BackFrom, back)]
                : [(nose, From), (nose, To), (back, BackTo), (back, BackFrom)];
        }
    }

    public enum Side { Top, Bottom, Left, Right }

    /// <summary>Left to right, top row first.</summary>
    public static IReadOnlyList<Hole> Pockets { get; } = FindPockets();

    /// <summary>A pool table has six, a carom table four that meet in the corners.</summary>
    public static IReadOnlyList<CushionShape> Cushions(bool pockets)
    {
        List<CushionShape> all = [];
        foreach (Side side in new[] { Side.Top, Side.Bottom })
        {
            if (!pockets)
            {
                all.Add(new CushionShape(side, -Long, Long, -Long - Cushion, Long + Cushion));
                continue;
            }

            double end = Long - cornerMouth;
            double middle = sideMouth - BallPoolDef.HOLE2_TAN * Cushion;
            all.Add(new CushionShape(side, -end, -sideMouth, -end - Cushion, -middle));
            all.Add(new CushionShape(side, sideMouth, end, middle, end + Cushion));
        }

        double half = pockets ? Short - cornerMouth : Short;
        all.Add(new CushionShape(Side.Left, -half, half, -half - Cushion, half + Cushion));
        all.Add(new CushionShape(Side.Right, -half, half, -half - Cushion, half + Cushion));
        return all;
    }

    static List<Hole> FindPockets()
    {
        const double Unit = TableCamera.UnitsPerMetre;
        double cornerX = Long + BallPoolDef.HOLE1_YOFFS() * Unit;
        double cornerY = Short + BallPoolDef.HOLE1_XOFFS() * Unit;
        double sideY = Short + BallPoolDef.HOLE2_XYOFFS() * Unit;
        double corner = BallPoolDef.HOLE1_R * Unit;
        double side = BallPoolDef.HOLE2_R * Unit;
        return
        [
            new(-cornerX, -cornerY, corner), new(0, -sideY, side), new(cornerX, -cornerY, corner),
            new(-cornerX, cornerY, corner), new(0, sideY, side), new(cornerX, cornerY, corner),
        ];
    }
}
