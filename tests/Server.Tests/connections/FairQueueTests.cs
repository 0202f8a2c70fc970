using System.Net;
using Felthaven.Server.Connections;

namespace Felthaven.Server.Tests.Connections;

public sealed class FairQueueTests
{
    [Fact]
    public void A_flood_from_one_address_costs_another_address_one_turn_each_time()
    {
        IPAddress crowded = IPAddress.Parse("127.0.0.2"), quiet = IPAddress.Parse("127.0.0.3");
        FairQueue<string> queue = new();
        foreach (string one in (string[])["Ben", "Cleo", "Dan"]) queue.Enqueue(one, crowded);
        queue.Enqueue("Anna", quiet);
        List<string> turns = [];
        while (turns.Count < 8 && queue.TryDequeue(out string? client))
        {
            turns.Add(client);
            queue.Enqueue(client, client == "Anna" ? quiet : crowded);
        }

        Assert.Equal(["Ben", "Anna", "Cleo", "Anna", "Dan", "Anna", "Ben", "Anna"], turns);
    }
}
