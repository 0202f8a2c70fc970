// Dormant until slot machines give experience.
namespace Felthaven.Game.Dormant;

/// <summary>Times the animation of won experience: bars fill one after the other, and then drain into the cue's levels.</summary>
public sealed class ExpPlan
{
    const float FillTime = 0.3f, LeastLevelTime = 0.2f, FollowDelay = 0.5f;

    /// <param name="levels">The table of the cue's levels.</param>
    /// <param name="sizes">Experience that fills each bar.</param>
    /// <param name="from">The cue's level and experience before the win.</param>
    /// <param name="to">The cue's level and experience after the win.</param>
    public ExpPlan(IReadOnlyList<BS_CUE_LVLUP> levels, IReadOnlyList<int> sizes, (int Level, int Exp) from, (int Level, int Exp) to)
    {
        for (int level = from.Level; level <= to.Level; level++)
        {
            // Without a row in the table, it is unknown how much experience the level needs.
            if (levels.FirstOrDefault(row => row.Lvl == level) is not { } row) break;
            int start = level == from.Level ? from.Exp : 0, end = level == to.Level ? to.Exp : (int)row.Exp;
            Levels.Add(new(start, (int)row.Exp, end - start, 0f));
            Goal += end - start;
        }

        AddFills(sizes);
        foreach (BarStep fill in Enumerable.Reverse(Fills))
            Drains.Add(fill with { From = fill.To, To = 0f, Seconds = fill.Seconds >= FillTime ? 1f : fill.Seconds / FillTime });
        DrainTime = Drains.Sum(static drain => drain.Seconds);
        for (int i = 0; i < Levels.Count; i++)
        {
            float seconds = Goal > 0 ? DrainTime / Goal * Levels[i].Added : 0f;
            Levels[i] = Levels[i] with { Seconds = Math.Max(LeastLevelTime, seconds) };
        }
    }

    /// <summary>All experience that was won.</summary>
    public int Goal { get; }

    public List<BarStep> Fills { get; } = [];

    /// <summary>How the bars drain, the last one first.</summary>
    public List<BarStep> Drains { get; } = [];

    public List<LevelStep> Levels { get; } = [];

    public float DrainTime { get; }

    /// <summary>Seconds from the start until the light effect of the drain begins.</summary>
    public float FollowTime =>
        Fills.Count == 0 ? 0f : Fills.Sum(static fill => fill.Seconds) + FollowDelay - (FillTime - Fills[^1].Seconds) / FillTime;

    void AddFills(IReadOnlyList<int> sizes)
    {
        int left = Goal;
        for (int i = 0; i < sizes.Count && left >= 0; i++)
        {
            bool isFull = left >= sizes[i];
            float share = isFull ? 1f : left / (float)(sizes[i] - (i > 0 ? sizes[i - 1] : 0));
            Fills.Add(new(i, 0f, share, isFull ? FillTime : FillTime * share, IsPerfect: isFull && i == sizes.Count - 1));
            left -= sizes[i];
        }
    }

    /// <param name="Bar">Index of the bar.</param>
    /// <param name="IsPerfect">Whether this is the last bar and the win fills it completely.</param>
    public readonly record struct BarStep(int Bar, float From, float To, float Seconds, bool IsPerfect);

    /// <param name="Start">The level's experience before the step.</param>
    /// <param name="Next">Experience that completes the level.</param>
    public readonly record struct LevelStep(int Start, int Next, int Added, float Seconds)
    {
        public bool IsComplete => Start + Added == Next;
    }
}
