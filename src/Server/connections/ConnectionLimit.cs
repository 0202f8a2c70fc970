using System.Net;

namespace Felthaven.Server.Connections;

/// <summary>
/// Each connection costs memory, and anybody may open thousands. If there are too many new ones, the oldest of the address with the most
/// has to make room, so that a flood from one address harms no other. Among equal addresses, the oldest connection goes. May be used on any
/// thread.
/// </summary>
/// <param name="makeRoom">Closes a connection, unless it has got further by now, for example signed in.</param>
sealed class ConnectionLimit<T>(Action<T> makeRoom)
{
    const int Most = 1000;

    readonly Lock gate = new();
    readonly Dictionary<IPAddress, List<(T Connection, long Turn)>> all = [];
    long turn;
    int count;

    public void Add(T next, IPAddress address)
    {
        T first;
        lock (gate)
        {
            if (!all.TryGetValue(address, out List<(T, long)>? own)) all[address] = own = [];
            own.Add((next, turn++));
            if (++count <= Most) return;
            (IPAddress crowded, List<(T Connection, long Turn)> most) = all.MaxBy(static one => (one.Value.Count, -one.Value[0].Turn));
            first = most[0].Connection;
            Remove(first, crowded);
        }

        makeRoom(first);
    }

    /// <summary>Forgets a connection that has ended or got further, so that it no longer counts.</summary>
    public void Remove(T gone, IPAddress address)
    {
        lock (gate)
        {
            if (!all.TryGetValue(address, out List<(T Connection, long)>? own)) return;
            int place = own.FindIndex(one => Equals(one.Connection, gone));
            if (place < 0) return;
            own.RemoveAt(place);
            if (own.Count == 0) all.Remove(address);
            count--;
        }
    }
}
