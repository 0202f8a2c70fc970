using System.Collections.Concurrent;

namespace Felthaven.Server.Connections;

/// <summary>All connected clients.</summary>
sealed class Clients(GameServer server)
{
    // In seconds. A client that has ended closes its connection at once; one that is only silent may run on a busy machine, and come back.
    const int LongestSilence = 60;
    const int LongestAbsence = 30 * 60;

    /// <summary>
    /// Seconds of flooding after which a client is disconnected. Its requests pile up, and its player would seem to be here until the last
    /// one is handled.
    /// </summary>
    const int LongestFlood = 10;

    static readonly TimeSpan longestReservation = TimeSpan.FromSeconds(3);

    readonly ConcurrentDictionary<Client, bool> all = [];
    readonly ConnectionLimit<Client> limit = new(static first =>
    {
        if (first.Account == 0) first.Connection.Disconnect();
    });
    readonly Dictionary<long, Client> players = [];
    readonly Lock gate = new();
    long lastActivity = server.Clock.GetTimestamp(), lastReservation = server.Clock.GetTimestamp();
    bool isEnding;

    public ICollection<Client> All => all.Keys;

    /// <summary>How long nobody has been connected.</summary>
    public TimeSpan IdleTime => all.IsEmpty ? server.Clock.GetElapsedTime(lastActivity) : TimeSpan.Zero;

    /// <summary>Serials of those who have signed in.</summary>
    public IReadOnlyCollection<long> Players => players.Keys;

    public Client? Find(long player) => players.GetValueOrDefault(player);

    /// <summary>
    /// Called for each new socket: keeps the server from ending. A client checks that there is a server before it connects, and must not
    /// find it gone a moment later. May be called on any thread.
    /// </summary>
    public void NoteActivity() => lastActivity = server.Clock.GetTimestamp();

    /// <summary>
    /// Whether a client that looks for a server may connect to this one, which then keeps running for it. A client of another build may
    /// only if others are connected; if nobody is, this server ends for that build's. May be called on any thread.
    /// </summary>
    public bool TryReserve(bool isOfThisBuild)
    {
        lock (gate)
        {
            bool isAccepted = isOfThisBuild || !all.IsEmpty || server.IdleTimeout == null;
            if (isEnding && all.IsEmpty) return false;
            if (isAccepted) lastReservation = server.Clock.GetTimestamp();
            // The last client that was accepted may still be about to connect.
            else isEnding = server.Clock.GetElapsedTime(lastReservation) > longestReservation;
            return isAccepted;
        }
    }

    /// <summary>Whether nobody needs this server any more. Once that is so, <see cref="TryReserve"/> accepts no client.</summary>
    public bool TryEnd()
    {
        lock (gate) return isEnding = all.IsEmpty && (isEnding || IdleTime > server.IdleTimeout);
    }

    /// <summary>May be called on any thread.</summary>
    public void Add(Client client)
    {
        all[client] = true;
        limit.Add(client, client.Address);
    }

    public void SignIn(Client client, long player)
    {
        ClearAccount(client);
        limit.Remove(client, client.Address);
        client.Account = player;
        players[player] = client;
    }

    public void SignOut(Client client)
    {
        ClearAccount(client);
        limit.Add(client, client.Address);
    }

    public void Remove(Client client)
    {
        ClearAccount(client);
        limit.Remove(client, client.Address);
        all.TryRemove(client, out _);
        lastActivity = server.Clock.GetTimestamp();
    }

    /// <summary>
    /// Called each second: disconnects clients that have been silent for too long, or have flooded the server. Counts its calls, not time,
    /// so that nobody is lost when a test lets a week pass at once.
    /// </summary>
    public void Tick()
    {
        foreach ((Client client, _) in all)
        {
            client.FloodingTicks = client.RequestsThisTick == server.MostRequests ? client.FloodingTicks + 1 : 0;
            client.RequestsThisTick = 0;
            if (++client.SilentTicks > (client.IsMinimised ? LongestAbsence : LongestSilence) || client.FloodingTicks > LongestFlood)
                client.Connection.Disconnect();
        }
    }

    void ClearAccount(Client client)
    {
        if (Find(client.Account) == client) players.Remove(client.Account);
        client.Account = 0;
        client.RetryQueue.Clear();
    }
}
