namespace Felthaven.Server.Working;

/// <summary>What is to be done later, by the server's clock.</summary>
sealed class Plans(TimeProvider clock)
{
    readonly PriorityQueue<Action, (long Due, long Turn)> plans = new();
    long turn;

    public void Add(TimeSpan time, Action deed) =>
        plans.Enqueue(deed, (clock.GetTimestamp() + (long)(time.TotalSeconds * clock.TimestampFrequency), turn++));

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
        deed = plans.Dequeue();
        return true;
    }
}
