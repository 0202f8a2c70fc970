namespace Felthaven.Server.Working;

/// <summary>What is to be done later, by the server's clock.</summary>
sealed class Plans(TimeProvider clock)
{
    readonly PriorityQueue<(Action Deed, string Name), (long Due, long Turn)> plans = new();
    readonly Dictionary<string, long> named = [];
    long turn;

    /// <param name="time">From now on.</param>
    /// <param name="deed">What is to be done then.</param>
    /// <param name="name">A plan that has one is made once, for the earliest time, however often somebody asks for it.</param>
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
        // One that was wanted earlier after all is done by now.
        if (name != "" && named.GetValueOrDefault(name) != next.Due) return true;
        named.Remove(name);
        deed = plan;
        return true;
    }
}
