namespace Felthaven.Game.Table.Cue;

/// <summary>
/// The way that a carom player's cue ball will take, as a row of chalk points on the cloth. A second one shows the points
/// that a character adds.
/// </summary>
public sealed class InGameCircleLine : Widget
{
    const float PointSize = 6f;
    const float ExtraSize = 11f;
    const float Gap = 13f;
    const int MostExtra = 5;

    bool runs;

    /// <summary>Shows the added points, as rings.</summary>
    public bool extraAim { get; init; }

    /// <summary>Shows the way as long as the table knows one.</summary>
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
            // Where the ball slows down its points close up; they stay points all the same.
            Vector2 middle = TableOnScreen.Place(points[i].r);
            if (Vector2.DistanceSquared(middle, last) < Gap * Gap) continue;
            last = middle;
            if (extraAim) canvas.Sprite("ball_stroke", Rect.Centred(middle, ExtraSize, ExtraSize));
            else canvas.Plane(Planes.White, Rect.Centred(middle, PointSize, PointSize), Palette.Chalk);
        }
    }
}
