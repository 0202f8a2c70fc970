/*
 * Orders that take a player and change or announce friendships directly, without a request from a
 * client. Those that name another player resolve the text through Find first, which throws if
 * nobody matches.
 */
using Felthaven.Server.Profile;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

static class FriendOrders
{
    [Order("makes two players friends; OTHER may be a bot")]
    public static void Befriend(Work work, Player player, string other)
    {
        Player friend = Find(work, other);
        // Compared after the lookup, so that players are caught whether they are given by name or
        // by serial.
        if (friend.Serial == player.Serial) throw new Refused(Refusal.Oneself);
        FriendRequests.Befriend(player, friend);
    }

    [Order("gives a player this many bots as friends")]
    public static void Friends(Work _, Player player, int amount)
    {
        foreach (Bot one in Bot.All.Take(amount)) player.Get<FriendBook>().Add(one.Serial);
    }

    [Order("has OTHER ask a player for friendship")]
    public static void AsksFriendship(Work work, Player player, string other) => FriendRequests.Tell(player, new Asker { Player = Find(work, other).Serial });

    /// <summary>
    /// The serial is tried first, so it wins over a player whose name is the same digits.
    /// </summary>
    static Player Find(Work work, string name) =>
        long.TryParse(name, CultureInfo.InvariantCulture, out long serial) && FriendBook.Exists(work, serial) ? work.PlayerOf(serial) : Names.Find(work, name) ?? throw new FormatException($"There is no player \"{name}\".");
}
