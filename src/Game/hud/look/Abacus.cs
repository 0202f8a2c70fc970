namespace Felthaven.Game.Hud.Look;

/// <summary>
/// Beads on a rod, one for each point that is needed to win. A point scored slides a bead to the inner end, a point lost slides it back. In
/// a club race, which goes on after a full row, each full row becomes one golden bead.
/// </summary>
/// <param name="number">1 for the left player, 2 for the right one.</param>
public sealed class Abacus(int number) : Widget
{
    const int Beads = 15, MostGolden = 5;

    /// <summary>Place of the innermost bead, for the left and for the right player.</summary>
    const float LeftBase = -54f, RightBase = 60f;
    const float Step = 12f;

    /// <summary>Gap that a full rod leaves between the scored beads and the others.</summary>
    const float Free = 22f;
    const float Wide = 11f, High = 24f;

    const float FirstDelay = 0.5f, NextDelay = 0.1f;
    const float SlideTime = 0.24f;

    readonly (float Place, float From, float Wait)[] row = new (float, float, float)[Beads];
    int goal, beads, moved, golden;
    bool goesOn;

    float Base => number == 1 ? LeftBase : RightBase;

    float Outwards => number == 1 ? -1f : 1f;

    /// <summary>Lays out the beads for a match that is won with this many points; none for a match that isn't won by points.</summary>
    /// <param name="goesOn">Whether the match goes on after a full row.</param>
    public void Prepare(int goalScore, bool goesOn = false)
    {
        if (goal == goalScore) return;
        (goal, beads, this.goesOn) = (goalScore, Math.Max(0, goalScore) % (Beads + 1), goesOn);
        Put(0);
    }

    /// <summary>Shows a score at once, without sliding any beads.</summary>
    public void Put(int score) => Put(FullRows(score), score - FullRows(score) * goal);

    /// <summary>Slides bead after bead until the row shows the new score.</summary>
    public void Move(int score)
    {
        int rows = FullRows(score);
        if (rows != golden) Put(rows, rows > golden ? 0 : beads);
        int before = moved;
        moved = Math.Clamp(score - rows * goal, 0, beads);
        for (int i = 0; i < Math.Abs(moved - before); i++)
        {
            int bead = moved > before ? beads - before - i : beads - before + 1 + i;
            row[bead - 1] = (row[bead - 1].Place, row[bead - 1].Place, FirstDelay + NextDelay * i);
        }
    }

    /// <summary>Where a bead is now. Bead 1 is the outermost, and the last one is the first to slide.</summary>
    public float PlaceOf(int bead) => row[bead - 1].Place;

    /// <summary>The number of golden beads: one for each full row, but at most five.</summary>
    public int Golden => Math.Min(golden, MostGolden);

    int FullRows(int score) => goesOn && goal > 0 ? Math.Max(0, score) / goal : 0;

    void Put(int rows, int points)
    {
        (golden, moved) = (rows, Math.Clamp(points, 0, beads));
        for (int bead = 1; bead <= beads; bead++) row[bead - 1] = (GoalOf(bead), GoalOf(bead), -SlideTime);
    }

    float GoalOf(int bead) => bead > beads - moved ? Base + Outwards * (Golden + beads - bead) * Step : RestOf(bead);

    float RestOf(int bead) => Base + Outwards * (Free + (Beads - bead) * Step);

    protected override void OnMotion()
    {
        for (int i = 0; i < beads; i++)
        {
            (float place, float from, float wait) = row[i];
            if (wait <= -SlideTime) continue;
            wait -= Clock.Delta;
            if (wait < 0f) place = float.Lerp(from, GoalOf(i + 1), Curve.EaseInOut.At(Math.Min(1f, -wait / SlideTime)));
            row[i] = (place, from, wait);
        }
    }

    protected override void Paint(Canvas canvas)
    {
        if (beads == 0) return;
        float outer = RestOf(1) + Outwards * Wide, inner = Base - Outwards * Wide;
        canvas.Plane(Planes.White, Rect.Between(Math.Min(outer, inner), -1.5f, Math.Max(outer, inner), 1.5f), Palette.Ink4);
        for (int i = 0; i < Golden; i++) canvas.Sprite("bead_gold", Rect.Centred(new Vector2(Base + Outwards * i * Step, 0f), Wide, High));
        for (int i = 0; i < beads; i++) canvas.Sprite("bead", Rect.Centred(new Vector2(row[i].Place, 0f), Wide, High));
    }
}
