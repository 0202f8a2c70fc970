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

    static readonly TimeSpan longestWay = TimeSpan.FromSeconds(3);

    readonly ConcurrentDictionary<Client, bool> all = [];
    readonly ConnectionLimit<Client> limit = new(static first =>
    {
        if (first.Account == 0) first.Connection.Disconnect();
    });
    readonly Dictionary<long, Client> players = [];
    readonly Lock door = new();
    long lastSeen = server.Clock.GetTimestamp(), lastInvited = server.Clock.GetTimestamp();
    bool isEnding;

    public ICollection<Client> All => all.Keys;

    /// <summary>How long nobody has been connected.</summary>
    public TimeSpan Loneliness => all.IsEmpty ? server.Clock.GetElapsedTime(lastSeen) : TimeSpan.Zero;

    /// <summary>Serials of those who have signed in.</summary>
    public IReadOnlyCollection<long> Players => players.Keys;

    public Client? Of(long player) => players.GetValueOrDefault(player);

    /// <summary>
    /// Called for each new socket: keeps the server from ending. A client checks that there is a server before it connects, and must not
    /// find it gone a moment later. May be called on any thread.
    /// </summary>
    public void Knock() => lastSeen = server.Clock.GetTimestamp();

    /// <summary>
    /// Whether a client that looks for a server may connect to this one. A client of another build may only if others are connected; if
    /// nobody is, this server ends for that build's. May be called on any thread.
    /// </summary>
    public bool Invite(bool isOfThisBuild)
    {
        lock (door)
        {
            bool isWelcome = isOfThisBuild || !all.IsEmpty || server.Patience == null;
            if (isEnding && all.IsEmpty) return false;
            if (isWelcome) lastInvited = server.Clock.GetTimestamp();
            // The last invited client may still be about to connect.
            else isEnding = server.Clock.GetElapsedTime(lastInvited) > longestWay;
            return isWelcome;
        }
    }

    /// <summary>Whether nobody needs this server any more. Once that is so, no client is invited.</summary>
    public bool TryEnd()
    {
        lock (door) return isEnding = all.IsEmpty && (isEnding || Loneliness > server.Patience);
    }

    /// <summary>May be called on any thread.</summary>
    public void Enter(Client client)
    {
        all[client] = true;
        limit.Add(client, client.Address);
    }

    public void SignIn(Client client, long player)
    {
        Forget(client);
        limit.Remove(client, client.Address);
        client.Account = player;
        players[player] = client;
    }

    public void SignOut(Client client)
    {
        Forget(client);
        limit.Add(client, client.Address);
    }

    public void Leave(Client client)
    {
        Forget(client);
        limit.Remove(client, client.Address);
        all.TryRemove(client, out _);
        lastSeen = server.Clock.GetTimestamp();
    }

    /// <summary>
    /// Called each second: disconnects clients that have been silent for too long, or have flooded the server. Counts its calls, not time,
    /// so that nobody is lost when a test lets a week pass at once.
    /// </summary>
    public void LookAround()
    {
        foreach ((Client client, _) in all)
        {
            client.FullRounds = client.Asked == server.MostRequests ? client.FullRounds + 1 : 0;
            client.Asked = 0;
            if (++client.SilentRounds > (client.IsAway ? LongestAbsence : LongestSilence) || client.FullRounds > LongestFlood)
                client.Connection.Disconnect();
        }
    }

    void Forget(Client client)
    {
        if (Of(client.Account) == client) players.Remove(client.Account);
        client.Account = 0;
        client.Backlog.Clear();
    }
}
