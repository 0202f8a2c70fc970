namespace Felthaven.Game.Table.Cue;

/// <summary>
/// Shows the predicted way of the cue ball at carom, as a row of chalk points on the cloth. A second widget shows the points that extra aim
/// adds.
/// </summary>
public sealed class InGameCircleLine : Widget
{
    const float PointSize = 6f;
    const float ExtraSize = 11f;
    const float Gap = 13f;
    const int MostExtra = 5;

    bool runs;

    /// <summary>Whether this widget shows only the points that extra aim adds, as rings.</summary>
    public bool extraAim { get; init; }

    /// <summary>Switches the line on or off. While on, it shows whatever way the table has predicted.</summary>
    public void RunCircleLine(bool run) => runs = run;

    public void Clear() => runs = false;

    protected override void Paint(Canvas canvas)
    {
        if (!runs || GameManager.Instant is not { } table) return;
        int extra = table.GetSimulExtraActiveCount(), usual = table.GetSimulActiveCount() - extra;
        int first = extraAim ? usual : 0;
        int count = extraAim ? Math.Min(extra, MostExtra) : Math.Min(usual, PAM.Instant.C3_MaxAim + 1);
        IReadOnlyList<SimulBallData> points = table.GetSimulDataList();
        Vector2 last = new(float.PositiveInfinity);
        for (int i = first; i < first + count; i++)
        {
            // Where the ball slows down its points would run together, so some are left out.
            Vector2 middle = TableOnScreen.Place(points[i].r);
            if (Vector2.DistanceSquared(middle, last) < Gap * Gap) continue;
            last = middle;
            if (extraAim) canvas.Sprite("ball_stroke", Rect.Centred(middle, ExtraSize, ExtraSize));
            else canvas.Plane(Planes.White, Rect.Centred(middle, PointSize, PointSize), Palette.Chalk);
        }
    }
}
