namespace Felthaven.Server.Working;

/// <summary>What is to be done later, by the server's clock.</summary>
sealed class Plans(TimeProvider clock)
{
    readonly PriorityQueue<(Action Deed, string Name), (long Due, long Turn)> plans = new();
    readonly Dictionary<string, long> named = [];
    long turn;

    /// <param name="time">Counted from now.</param>
    /// <param name="name">Plans with the same name become one, for the earliest of their times.</param>
    public void Add(TimeSpan time, Action deed, string name = "")
    {
        long due = clock.GetTimestamp() + (long)(time.TotalSeconds * clock.TimestampFrequency);
        if (name != "")
        {
            if (named.TryGetValue(name, out long planned) && planned <= due) return;
            named[name] = due;
        }

        plans.Enqueue((deed, name), (due, turn++));
    }

    /// <summary>Time until the next plan; endless without one.</summary>
    public TimeSpan Rest
    {
        get
        {
            if (!plans.TryPeek(out _, out var next)) return Timeout.InfiniteTimeSpan;
            TimeSpan rest = clock.GetElapsedTime(clock.GetTimestamp(), next.Due);
            return rest > TimeSpan.Zero ? rest : TimeSpan.Zero;
        }
    }

    public bool TakeDue(out Action deed)
    {
        deed = static () => { };
        if (!plans.TryPeek(out _, out var next) || next.Due > clock.GetTimestamp()) return false;
        (Action plan, string name) = plans.Dequeue();
        // This plan was made again for an earlier time, and has been carried out then.
        if (name != "" && named.GetValueOrDefault(name) != next.Due) return true;
        named.Remove(name);
        deed = plan;
        return true;
    }
}
