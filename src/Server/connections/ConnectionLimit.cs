using System.Net;

namespace Felthaven.Server.Connections;

/// <summary>
/// Each line costs memory, and anybody may open thousands: whoever has got no further than to the door makes room when so many have come after him.
/// The first of the address with the most goes, so that nobody is sent away for what comes from elsewhere. May be used on any thread.
/// </summary>
/// <param name="makeRoom">Sends one away, unless he has come further.</param>
sealed class ConnectionLimit<T>(Action<T> makeRoom)
{
    const int Most = 1000;

    readonly Lock gate = new();
    readonly Dictionary<IPAddress, List<T>> all = [];
    int count;

    public void Add(T next, IPAddress address)
    {
        T first;
        lock (gate)
        {
            if (!all.TryGetValue(address, out List<T>? own)) all[address] = own = [];
            own.Add(next);
            if (++count <= Most) return;
            (IPAddress crowded, List<T> most) = all.MaxBy(static one => one.Value.Count);
            first = most[0];
            Remove(first, crowded);
        }

        makeRoom(first);
    }

    /// <summary>Who has gone by himself needs no room, and nobody makes room for him.</summary>
    public void Remove(T gone, IPAddress address)
    {
        lock (gate)
        {
            if (!all.TryGetValue(address, out List<T>? own) || !own.Remove(gone)) return;
            if (own.Count == 0) all.Remove(address);
            count--;
        }
    }
}
