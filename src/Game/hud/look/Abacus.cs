namespace Felthaven.Game.Hud.Look;

/// <summary>Beads on a rod, one for each point that wins. A point sends one over to the inner end; taken away, it comes back.</summary>
/// <param name="number">1 is the left player's.</param>
public sealed class Abacus(int number) : Widget
{
    const int Beads = 15;

    /// <summary>Where the first point lies.</summary>
    const float LeftBase = -54f, RightBase = 60f;
    const float Step = 12f;

    /// <summary>What all beads leave free together.</summary>
    const float Free = 22f;
    const float Wide = 11f, High = 24f;

    const float FirstDelay = 0.5f, NextDelay = 0.1f;
    const float SlideTime = 0.24f;

    readonly (float Place, float From, float Wait)[] row = new (float, float, float)[Beads];
    int goal, beads, moved;

    float Base => number == 1 ? LeftBase : RightBase;

    float Outwards => number == 1 ? -1f : 1f;

    /// <summary>A row for a match that so many points win. Without one that can be counted there are no beads.</summary>
    public void Prepare(int goalScore)
    {
        if (goal == goalScore) return;
        (goal, beads) = (goalScore, Math.Max(0, goalScore) % (Beads + 1));
        Put(0);
    }

    /// <summary>Without any movement.</summary>
    public void Put(int score)
    {
        moved = Math.Clamp(score, 0, beads);
        for (int bead = 1; bead <= beads; bead++) row[bead - 1] = (GoalOf(bead), GoalOf(bead), -SlideTime);
    }

    /// <summary>Bead after bead slides to where the score wants it.</summary>
    public void Move(int score)
    {
        int before = moved;
        moved = Math.Clamp(score, 0, beads);
        for (int i = 0; i < Math.Abs(moved - before); i++)
        {
            int bead = moved > before ? beads - before - i : beads - before + 1 + i;
            row[bead - 1] = (row[bead - 1].Place, row[bead - 1].Place, FirstDelay + NextDelay * i);
        }
    }

    /// <summary>Where it is now. The last bead is the first to go.</summary>
    public float PlaceOf(int bead) => row[bead - 1].Place;

    float GoalOf(int bead) => bead > beads - moved ? Base + Outwards * (beads - bead) * Step : RestOf(bead);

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
        for (int i = 0; i < beads; i++) canvas.Sprite("bead", Rect.Centred(new Vector2(row[i].Place, 0f), Wide, High));
    }
}
