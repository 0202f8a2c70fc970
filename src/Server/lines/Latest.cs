using System.Collections.Concurrent;

namespace Felthaven.Server.Lines;

/// <summary>
/// Each line costs memory, and anybody may open thousands: whoever has got no further than to the door makes room when so many have come after him.
/// May be used on any thread.
/// </summary>
/// <param name="makeRoom">Sends one away, unless he has come further.</param>
sealed class Latest<T>(Action<T> makeRoom)
{
    const int Most = 1000;

    readonly ConcurrentQueue<T> all = [];

    public void Add(T next)
    {
        all.Enqueue(next);
        if (all.Count > Most && all.TryDequeue(out T? first)) makeRoom(first);
    }
}
