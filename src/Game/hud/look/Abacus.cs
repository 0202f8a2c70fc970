namespace Felthaven.Game.Hud.Look;

/// <summary>
/// Beads on a rod, one for each point that wins. A point sends one over to the inner end; taken away, it comes back. Where clubs race on
/// beyond that, each full row becomes one golden bead.
/// </summary>
/// <param name="number">1 is the left player's.</param>
public sealed class Abacus(int number) : Widget
{
    const int Beads = 15, MostGolden = 5;

    /// <summary>Where the first point lies.</summary>
    const float LeftBase = -54f, RightBase = 60f;
    const float Step = 12f;

    /// <summary>What all beads leave free together.</summary>
    const float Free = 22f;
    const float Wide = 11f, High = 24f;

    const float FirstDelay = 0.5f, NextDelay = 0.1f;
    const float SlideTime = 0.24f;

    readonly (float Place, float From, float Wait)[] row = new (float, float, float)[Beads];
    int goal, beads, moved, golden;
    bool goesOn;

    float Base => number == 1 ? LeftBase : RightBase;

    float Outwards => number == 1 ? -1f : 1f;

    /// <summary>A row for a match that so many points win. Without one that can be counted there are no beads.</summary>
    /// <param name="goesOn">A full row doesn't end the match.</param>
    public void Prepare(int goalScore, bool goesOn = false)
    {
        if (goal == goalScore) return;
        (goal, beads, this.goesOn) = (goalScore, Math.Max(0, goalScore) % (Beads + 1), goesOn);
        Put(0);
    }

    /// <summary>Without any movement.</summary>
    public void Put(int score) => Put(FullRows(score), score - FullRows(score) * goal);

    /// <summary>Bead after bead slides to where the score wants it.</summary>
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

    /// <summary>Where it is now. The last bead is the first to go.</summary>
    public float PlaceOf(int bead) => row[bead - 1].Place;

    /// <summary>What full rows have become.</summary>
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
