namespace Felthaven.Server.Requests;

/// <summary>What is to be done later, by the server's clock.</summary>
sealed class Scheduler(TimeProvider clock)
{
    readonly PriorityQueue<(Action Action, string Name), (long Due, long Turn)> queue = new();
    readonly Dictionary<string, long> named = [];
    long turn;

    /// <param name="time">Counted from now.</param>
    /// <param name="name">Actions with the same name become one, for the earliest of their times.</param>
    public void Add(TimeSpan time, Action action, string name = "")
    {
        long due = clock.GetTimestamp() + (long)(time.TotalSeconds * clock.TimestampFrequency);
        if (name != "")
        {
            if (named.TryGetValue(name, out long scheduled) && scheduled <= due) return;
            named[name] = due;
        }

        queue.Enqueue((action, name), (due, turn++));
    }

    /// <summary>Time until the next action; endless without one.</summary>
    public TimeSpan TimeUntilNext
    {
        get
        {
            if (!queue.TryPeek(out _, out var next)) return Timeout.InfiniteTimeSpan;
            TimeSpan rest = clock.GetElapsedTime(clock.GetTimestamp(), next.Due);
            return rest > TimeSpan.Zero ? rest : TimeSpan.Zero;
        }
    }

    public bool TryTakeDue(out Action action)
    {
        action = static () => { };
        if (!queue.TryPeek(out _, out var next) || next.Due > clock.GetTimestamp()) return false;
        (Action due, string name) = queue.Dequeue();
        // This action was scheduled again for an earlier time, and has been carried out then.
        if (name != "" && named.GetValueOrDefault(name) != next.Due) return true;
        named.Remove(name);
        action = due;
        return true;
    }
}
