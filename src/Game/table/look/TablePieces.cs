namespace Felthaven.Game.Table.Look;

/// <summary>
/// Outlines of the parts of the table's pictures that are drawn separately. Points are counted from the pictures' middle, y up.
/// </summary>
static class TablePieces
{
    static readonly double x = TableShape.Long + TableShape.Cushion;
    static readonly double y = TableShape.Short + TableShape.Cushion;

    /// <summary>The bed, as far as it reaches under the cushions.</summary>
    public static IReadOnlyList<Vector2[]> Bed { get; } = [Box(-x, -y, x, y)];

    /// <summary>Cushions and rails, on which no ball casts its shadow, and the floor around them.</summary>
    public static IReadOnlyList<Vector2[]> Raised(bool pockets)
    {
        const double Right = TableArt.Left + TableArt.Wide, Bottom = TableArt.Top + TableArt.High;
        return
        [
            .. TableShape.Cushions(pockets).Select(cushion => cushion.Corners().Select(Upwards).ToArray()),
            Box(TableArt.Left, TableArt.Top, Right, -y), Box(TableArt.Left, y, Right, Bottom),
            Box(TableArt.Left, -y, -x, y), Box(x, -y, Right, y),
        ];
    }

    /// <summary>The pockets and the ball return, where one can look below the table.</summary>
    public static IReadOnlyList<Vector2[]> Below()
    {
        List<Vector2[]> pieces = [];
        foreach (TableShape.Hole hole in TableShape.Pockets)
        {
            double half = hole.Radius + 2;
            pieces.Add(Box(hole.X - half, hole.Y - half, hole.X + half, hole.Y + half));
        }

        pieces.Add(Box(TableShape.Wide, ReturnArt.Top - 2, TableArt.Left + TableArt.Wide, ReturnArt.Bottom + 2));
        return pieces;
    }

    static Vector2[] Box(double left, double top, double right, double bottom) =>
        [Upwards((left, top)), Upwards((right, top)), Upwards((right, bottom)), Upwards((left, bottom))];

    static Vector2 Upwards((double X, double Y) point) => new((float)point.X, -(float)point.Y - TableCamera.BelowMiddle);
}
