/*
 * Checks that waiting clients get their turns address by address and not in the order they came,
 * and which addresses count as the same one.
 */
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
        // Each client queues again right after its turn, so the queue never runs empty and the
        // count of 8 ends the loop.
        while (turns.Count < 8 && queue.TryDequeue(out string? client))
        {
            turns.Add(client);
            queue.Enqueue(client, client == "Anna" ? quiet : crowded);
        }

        // The three from the crowded address share its turns, while Anna gets every second one.
        Assert.Equal(["Ben", "Anna", "Cleo", "Anna", "Dan", "Anna", "Ben", "Anna"], turns);
    }

    /// <summary>
    /// The first two cases differ after and within the first 64 bits of the address. An IPv4
    /// address equals its form mapped into IPv6.
    /// </summary>
    [Theory]
    [InlineData("2001:db8:1:2::3", "2001:db8:1:2:ffff::4", true)]
    [InlineData("2001:db8:1:2::3", "2001:db8:1:3::3", false)]
    [InlineData("192.0.2.1", "::ffff:192.0.2.1", true)]
    [InlineData("192.0.2.1", "::ffff:192.0.2.2", false)]
    public void All_IPv6_addresses_of_a_home_count_as_one(string one, string other, bool areOne) =>
        Assert.Equal(areOne, HomeAddress.Of(IPAddress.Parse(one)).Equals(HomeAddress.Of(IPAddress.Parse(other))));
}
