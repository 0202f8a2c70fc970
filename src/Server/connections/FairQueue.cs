using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net;

namespace Felthaven.Server.Connections;

/// <summary>
/// Clients that wait for their turn. Addresses take turns, and so do the clients of each address: a flood of requests from many clients of
/// one machine hardly delays others.
/// </summary>
public sealed class FairQueue<T>
{
    readonly ConcurrentQueue<(T Client, IPAddress Address)> arrived = [];
    readonly Dictionary<IPAddress, Queue<T>> waiting = [];
    readonly Queue<IPAddress> turns = [];

    /// <summary>May be called on any thread.</summary>
    public void Enqueue(T client, IPAddress address) => arrived.Enqueue((client, address));

    public bool TryDequeue([MaybeNullWhen(false)] out T client)
    {
        while (arrived.TryDequeue(out (T Client, IPAddress Address) next))
        {
            if (!waiting.TryGetValue(next.Address, out Queue<T>? others))
            {
                waiting[next.Address] = others = [];
                turns.Enqueue(next.Address);
            }

            others.Enqueue(next.Client);
        }

        client = default;
        if (!turns.TryDequeue(out IPAddress? address)) return false;
        client = waiting[address].Dequeue();
        if (waiting[address].Count > 0) turns.Enqueue(address);
        else waiting.Remove(address);
        return true;
    }
}
