namespace Felthaven.Server.Connections;

/// <summary>
/// A client's requests that couldn't be stored, as on a full disk. They are tried again until they can, in their order: a shot has to come
/// before the report on it.
/// </summary>
sealed class RetryQueue(Scheduler scheduler)
{
    public static readonly TimeSpan RetryDelay = TimeSpan.FromSeconds(5);

    /// <summary>Further requests fail. Without a limit, a client could fill the memory.</summary>
    const int Most = 50;

    readonly Queue<Action<Action?>> waiting = [];

    public bool IsEmpty => waiting.Count == 0;

    /// <summary>Handles a request, or lets it wait behind earlier ones.</summary>
    /// <param name="request">Calls the action that it gets if it can't be stored. Without one it fails then.</param>
    public void Handle(Action<Action?> request)
    {
        if (waiting.Count == Most) request(null);
        else if (!IsEmpty) waiting.Enqueue(request);
        else request(() =>
        {
            waiting.Enqueue(request);
            scheduler.Add(RetryDelay, Retry);
        });
    }

    /// <summary>Forgets the requests of a player who has left.</summary>
    public void Clear() => waiting.Clear();

    void Retry()
    {
        if (!waiting.TryPeek(out Action<Action?>? next)) return;
        bool isStored = true;
        next(() => isStored = false);
        // The request may have been the player's leave.
        if (isStored) waiting.TryDequeue(out _);
        if (!IsEmpty) scheduler.Add(isStored ? TimeSpan.Zero : RetryDelay, Retry);
    }
}
