using System.Collections.Concurrent;

namespace Felthaven.Server.Connections;

/// <summary>All who are connected.</summary>
sealed class Clients(GameServer server)
{
    // A game that has ended takes its line with it. One that only says nothing may stand on a machine that is busy, and come back.
    const int LongestSilence = 60;
    const int LongestAbsence = 30 * 60;

    /// <summary>What somebody sends in a second could be heard for an hour, and so long he would seem to be here.</summary>
    const int LongestFlood = 10;

    readonly ConcurrentDictionary<Client, bool> all = [];
    readonly ConnectionLimit<Client> latest = new(static first =>
    {
        if (first.Account == 0) first.Connection.Disconnect();
    });
    readonly Dictionary<long, Client> players = [];
    long lastSeen = server.Clock.GetTimestamp();
    volatile bool isRelieved;

    public ICollection<Client> All => all.Keys;

    /// <summary>How long nobody has been here.</summary>
    public TimeSpan Loneliness => !all.IsEmpty ? TimeSpan.Zero : isRelieved ? TimeSpan.MaxValue : server.Clock.GetElapsedTime(lastSeen);

    /// <summary>Serials of those who have signed in.</summary>
    public ICollection<long> Players => players.Keys;

    public Client? Of(long player) => players.GetValueOrDefault(player);

    /// <summary>
    /// Somebody is at the door. A game looks whether there is a server before it comes in, and must not find it gone a moment later. May be
    /// called on any thread.
    /// </summary>
    public void Knock() => lastSeen = server.Clock.GetTimestamp();

    /// <summary>
    /// Another build wants to serve here. False while somebody plays; else nobody need be waited for any more. May be called on any thread.
    /// </summary>
    public bool MakeWay() => isRelieved |= all.IsEmpty;

    /// <summary>May be called on any thread.</summary>
    public void Enter(Client client)
    {
        all[client] = true;
        latest.Add(client, client.Address);
    }

    public void SignIn(Client client, long player)
    {
        SignOut(client);
        client.Account = player;
        players[player] = client;
    }

    public void SignOut(Client client)
    {
        if (Of(client.Account) == client) players.Remove(client.Account);
        client.Account = 0;
    }

    public void Leave(Client client)
    {
        SignOut(client);
        all.TryRemove(client, out _);
        latest.Remove(client, client.Address);
        lastSeen = server.Clock.GetTimestamp();
    }

    /// <summary>
    /// Called each second. A game speaks every few seconds; one that doesn't is gone, even if its line still stands. Rounds are counted, not
    /// time, so that nobody gets lost when a test lets a week pass at once.
    /// </summary>
    public void LookAround()
    {
        foreach (Client client in all.Keys)
        {
            client.FullRounds = client.Asked == server.MostOfOneLine ? client.FullRounds + 1 : 0;
            client.Asked = 0;
            if (++client.SilentRounds > (client.IsAway ? LongestAbsence : LongestSilence) || client.FullRounds > LongestFlood) client.Connection.Disconnect();
        }
    }
}
