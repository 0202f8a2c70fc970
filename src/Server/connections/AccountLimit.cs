using System.Net;

namespace Felthaven.Server.Connections;

/// <summary>
/// Limits how many accounts are made, so that nobody fills the disk with them. An address gets many more than a connection: all players who
/// come through a tunnel have the address of this machine.
/// </summary>
sealed class AccountLimit
{
    const int MostOfConnection = 10, MostOfAddress = 1000;

    static readonly TimeSpan untilNext = TimeSpan.FromMinutes(1);

    readonly GameServer server;
    readonly Dictionary<IPAddress, int> made = [];

    public AccountLimit(GameServer server)
    {
        this.server = server;
        server.Scheduler.Add(untilNext, AllowOneMore);
    }

    /// <summary>A connection may make several accounts, since a player can delete one and begin anew.</summary>
    public bool MayMakeAccount(Client client)
    {
        if (client.AccountsMade >= MostOfConnection) return false;
        if (made.GetValueOrDefault(client.Address) < MostOfAddress) return true;
        server.Requests.LogOnce($"{client.Address} has made {MostOfAddress} accounts and gets one more each minute.");
        return false;
    }

    public void Count(Client client)
    {
        client.AccountsMade++;
        made[client.Address] = made.GetValueOrDefault(client.Address) + 1;
    }

    void AllowOneMore()
    {
        foreach ((IPAddress address, int count) in made)
        {
            if (count > 1) made[address] = count - 1;
            else made.Remove(address);
        }

        server.Scheduler.Add(untilNext, AllowOneMore);
    }
}
