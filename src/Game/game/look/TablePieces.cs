namespace Felthaven.Game.Game.Look;

/// <summary>Pieces of the table's pictures that are shown apart; from the pictures' middle, y up.</summary>
static class TablePieces
{
    /// <summary>All that stands higher than the cloth: each cushion, and the rails behind them.</summary>
    public static IReadOnlyList<Vector2[]> Raised(bool pockets)
    {
        List<Vector2[]> pieces = [.. TableShape.Cushions(pockets).Select(cushion => cushion.Corners().Select(Upwards).ToArray())];
        double x = TableShape.Long + TableShape.Cushion;
        double y = TableShape.Short + TableShape.Cushion;
        pieces.Add(Box(-TableShape.Wide, -TableShape.High, TableShape.Wide, -y));
        pieces.Add(Box(-TableShape.Wide, y, TableShape.Wide, TableShape.High));
        pieces.Add(Box(-TableShape.Wide, -y, -x, y));
        pieces.Add(Box(x, -y, TableShape.Wide, y));
        return pieces;
    }

    /// <summary>Only where one can look below the table.</summary>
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
